#include "minigames/gardening/garden_bed.h"

#include "minigames/framework/round_set.h"

namespace minigames::gardening {
using namespace app::look;
using engine::Node;
using framework::AddDrawing;
using framework::unit;

namespace {

/// What is below it stands upright on the ground.
Node& AddUpright(Node& parent) {
  Node& node = parent.AddChild("Upright");
  node.scale = {1, 1 / slant, 1};
  return node;
}

GardeningPlant& BuildPlant(Node& parent, const GardenLook& look) {
  Node& node = parent.AddChild("Plant");
  auto& plant = node.Add<GardeningPlant>();
  Node& upright = AddUpright(node);
  const auto addIcon = [&](std::string name, GardenLook::Draw draw) {
    Node& icon = upright.AddChild(std::move(name));
    if (draw) icon.Add<engine::Drawing>(draw);
    return &icon;
  };
  plant.defaultIcon = addIcon("Default", look.plant);
  plant.dryIcon = addIcon("Dry", look.dry);
  plant.wetIcon = addIcon("Wet", look.wet);
  plant.fruit = addIcon("Fruit", look.fruit);
  plant.fxDry = &upright.Add<engine::ParticleEffect>(
      [](Painter& paint, float seconds) {
        for (float way : {-1.f, -.3f, .4f, 1.f})
          paint.SoftSpot({way * 110 * seconds, 20 - 70 * seconds}, Size{1, 1} * (40 + 70 * seconds),
                         (0xF4DDB4_rgb).Faded(.8f - 1.6f * seconds), .3f);
      },
      .5f);
  plant.fruitPop = &upright.Add<engine::ParticleEffect>(
      [](Painter& paint, float seconds) {
        const auto place = paint.Place({0, -34});
        const float far = 30 + 90 * EaseOut(seconds / .4f);
        Sparks(paint, 8, far, far, 15 * (1 - seconds / .4f), {palette::white, 0xFFE79A_rgb});
      },
      .4f);
  return plant;
}

GardeningObstacle& BuildObstacle(Node& parent, const GardenLook& look) {
  Node& node = parent.AddChild("Obstacle");
  auto& obstacle = node.Add<GardeningObstacle>();
  obstacle.imageVisual = &AddUpright(node).Add<engine::SpriteRenderer>();
  obstacle.sprites = look.obstacles;
  return obstacle;
}

GardeningDimensionText& BuildDimensionText(Node& parent, std::string name, Vector2 beside) {
  Node& node = parent.AddChild(std::move(name));
  auto& text = node.Add<GardeningDimensionText>();
  Node& sign = AddUpright(node).AddChild("Sign", beside * unit);
  sign.Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, 0}, {56, 48}, 16, {palette::white, palette::cream, 0xD8B27C_rgb, 4});
  });
  text.text = &sign.Add<engine::Label>("", 40.f);
  return text;
}

/// How far the lines keep from the plants, whose heads rise above the last row.
constexpr Vector2 aside{22, 28};
constexpr Color tape = 0xFFF3CF_rgb;

void AddMeasures(Node& parent, GardeningBoard& board) {
  Node& corner = parent.AddChild("Corner");
  board.dimensionInfoRect = &corner;
  board.dimensionLineX =
      &corner.AddChild("LineX").Add<engine::Drawing>([](Painter& paint, Size size) {
        if (size.width > 1)
          paint.RoundBox({-size.width / 2, -aside.y / slant}, {size.width - 8, 7}, 3, tape);
      });
  board.dimensionLineY =
      &corner.AddChild("LineY").Add<engine::Drawing>([](Painter& paint, Size size) {
        if (size.height > 1)
          paint.RoundBox({aside.x, size.height / 2}, {6, size.height - 8}, 3, tape);
      });
  board.textDimensionX = &BuildDimensionText(corner, "Columns", {0, aside.y});
  board.textDimensionY = &BuildDimensionText(corner, "Rows", {aside.x, 0});
}

}  // namespace

GardeningBoard& AddBoard(Node& parent, Vector2 middle, const GardenLook& look) {
  const Size size{look.width, look.width};
  Node& node = parent.AddChild("Board", engine::Vector3(middle) * unit);
  node.scale = {1, slant, 1};
  node.Add<engine::Group>();
  auto& board = node.Add<GardeningBoard>();
  board.width = look.width * unit;
  board.audioGrowPlant = look.grow;
  AddDrawing(node, "Soil", {}, 0, [look, size](Painter& paint) {
    const float frame = 34;
    paint.SoftBox({0, 16}, {size.width + frame, size.height + frame}, 30, 16,
                  palette::ink.Faded(.25f));
    paint.RoundBox({0, 0}, {size.width + frame, size.height + frame}, 26, look.frame);
    paint.RoundBox({0, 0}, size, 12, look.soil);
  });
  const auto addLines = [&](std::string name, float thickness, Color color) {
    auto& lines = node.AddChild(std::move(name)).Add<GridLines>();
    lines.size = size;
    lines.thickness = thickness;
    lines.color = color;
    return &lines;
  };
  board.boardGridBG = addLines("FineGrid", 2, look.fineLine);
  board.boardGrid = addLines("Grid", 4, look.line);
  const Vector2 corner = Vector2{-look.width, -look.width} / 2 * unit;
  board.boardParent = &node.AddChild("Cells", corner);
  board.plantPrefab = [look](Node& cells) -> GardeningPlant& { return BuildPlant(cells, look); };
  board.obstaclePrefab = [look](Node& cells) -> GardeningObstacle& {
    return BuildObstacle(cells, look);
  };
  AddMeasures(node.AddChild("Measures", corner), board);
  return board;
}

}  // namespace minigames::gardening
