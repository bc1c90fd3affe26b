// A sheet of paper on which crayons never dry. The sliders change how it wobbles, and the button
// lets the whole screen take part.
#include "app/look/choices.h"
#include "app/look/critters.h"
#include "engine/layout.h"
#include "engine/scene.h"
#include "services/doodle_effect/doodle_effect.h"

namespace services::doodle_effect {
using namespace app::look;
using engine::Node;

namespace {

constexpr float crayon = 11;

// ---------------------------------------------------------------- what is drawn

void Sun(Painter& paint) {
  paint.Arc({0, 0}, 40, crayon, 0, 360, palette::sun);
  for (int ray = 0; ray < 9; ray++) {
    const auto turn = paint.Place({0, 0}, ray * 40.f);
    paint.Line({0, -62}, {0, ray % 2 ? -92.f : -82.f}, crayon, palette::sun);
  }
}

void House(Painter& paint) {
  constexpr Color wall = palette::deepAqua, roof = palette::coral, door = palette::lilac;
  constexpr Vector2 outline[] = {{-80, 0}, {-76, -112}, {76, -108}, {80, 0}};
  for (int i = 0; i < 3; i++) paint.Line(outline[i], outline[i + 1], crayon, wall);
  paint.Line({-104, -104}, {4, -196}, crayon, roof);
  paint.Line({4, -196}, {106, -100}, crayon, roof);
  paint.Line({-104, -104}, {106, -100}, crayon, roof);
  paint.Curve({-14, 0}, {-16, -84}, {14, -72}, crayon, door);
  paint.Curve({14, -72}, {40, -64}, {36, 0}, crayon, door);
  paint.Arc({-48, -62}, 14, 9, 0, 360, wall);
}

void Flower(Painter& paint, Color color) {
  paint.Curve({0, 0}, {10, -26}, {0, -54}, 9, palette::leaf);
  paint.Curve({2, -14}, {20, -34}, {30, -26}, 9, palette::leaf);
  for (int petal = 0; petal < 5; petal++) {
    const auto turn = paint.Place({0, -72}, petal * 72.f);
    paint.Arc({0, -15}, 9, 8, 0, 360, color);
  }
}

void Sketch(Painter& paint) {
  const auto at = [&](Vector2 place, float scale, auto draw) {
    const auto there = paint.Place(place, 0, scale);
    draw();
  };
  paint.Curve({-410, 168}, {-200, 120}, {0, 160}, crayon, palette::leaf);
  paint.Curve({0, 160}, {200, 196}, {410, 150}, crayon, palette::leaf);
  at({330, -130}, 1, [&] { Sun(paint); });
  at({-250, 138}, 1.1f, [&] { House(paint); });
  at({-90, 150}, 1, [&] { Flower(paint, palette::coral); });
  at({230, 172}, 1.2f, [&] { Flower(paint, palette::lilac); });
  at({340, 160}, .9f, [&] { Flower(paint, palette::aqua); });
  at({80, 76}, 1.9f, [&] { Critter(paint, Tumble, Face::Joy); });
}

void Paper(Painter& paint, Size size) {
  paint.SoftBox({0, 12}, size, 20, 18, palette::ink.Faded(.22f));
  paint.RoundBox({0, 0}, size, 20, {palette::white, palette::cream, palette::creamLip, 6});
  for (float x = 40 - size.width / 2; x < size.width / 2 - 20; x += 48) {
    paint.Ellipse({x, 22 - size.height / 2}, {20, 20}, palette::creamLip);
    paint.Arc({x, 4 - size.height / 2}, 15, 7, 0, 250, palette::softInk);
  }
}

void CrayonBox(Painter& paint, Size size) {
  paint.SoftBox({0, 12}, size, 34, 18, palette::ink.Faded(.25f));
  paint.RoundBox({0, 0}, size, 34, {0xB8E6EE_rgb, 0x93D5E1_rgb, palette::deepAqua, 8});
}

// ---------------------------------------------------------------- what changes it

/// Moves one value of both effects.
void AddControl(Node& row, const char* name, float from, float to, float value,
                std::function<void(float)> change) {
  Node& node = AddWidget(row, std::string(name) + "Control", {196, 128}).node;
  node.AddChild("Text", {0, 38}).Add<engine::Label>(name, 38.f);
  auto& slider = AddSlider(node.AddChild("Place", {0, -22}), name, {190, 88});
  slider.from = from;
  slider.to = to;
  slider.SetValue(value);
  slider.onValueChanged.Add(&slider, std::move(change));
}

void AddControls(Node& canvas, DoodleEffect& drawing, TMPTextDoodleEffect& text,
                 PostProcessingEffect& screen) {
  Node& panel = AddWidget(canvas, "Controls", {.5f, 0}, {0, 96}, {912, 144}).node;
  panel.Add<engine::Drawing>(CrayonBox);
  Node& row = AddWidget(panel, "Row", {0, 144}).node;
  row.Add<engine::Row>().gap = 20;
  const auto both = [&](auto change) {
    return [&drawing, &text, change](float value) {
      for (DoodleParameters* effect :
           {static_cast<DoodleParameters*>(&drawing), static_cast<DoodleParameters*>(&text)})
        change(*effect, value);
    };
  };
  AddControl(row, "Far", 0, .02f, drawing.doodleMaxOffset.x, both([](auto& effect, float value) {
               effect.doodleMaxOffset = {value, value};
             }));
  AddControl(row, "Fine", 2, 40, drawing.doodleNoiseScale.x, both([](auto& effect, float value) {
               effect.doodleNoiseScale = {value, value};
             }));
  AddControl(row, "Slow", .05f, 1, drawing.doodleFrameTime,
             both([](auto& effect, float value) { effect.doodleFrameTime = value; }));
  const Card all = AddCard(row, "All", {200, 104});
  all.face.Add<engine::Label>("All", 44.f);
  all.button.onClick.Add(&screen, [&screen] { screen.enable = !screen.enable; });
}

}  // namespace

void BuildDoodle(engine::Scene& scene) {
  Node& eye = scene.AddChild("Camera", {0, 0, -10});
  eye.Add<engine::Camera>();
  auto& screen = eye.Add<PostProcessingEffect>();
  screen.material = std::make_shared<Material>(Material{{"_DoodleMaxOffset", {.008f, .008f}},
                                                        {"_DoodleNoiseScale", {5, 5}},
                                                        {"_DoodleTex", {1, 1}},
                                                        {"_DoodleFrameTime", {.2f}},
                                                        {"_DoodleFrameCount", {10}}});
  Node& canvas = AddCanvas(scene, "Canvas", 0);
  canvas.AddChild("Place").Add<Place>(Room);
  Node& paper = AddWidget(canvas, "Paper", {.5f, 1}, {0, -278}, {900, 500}).node;
  paper.Add<engine::Drawing>(Paper);

  auto& sketch = AddDrawing(paper, "Sketch", {0, -30}, Sketch);
  auto& drawing = sketch.node.Add<DoodleEffect>();
  drawing.renderer = &sketch;
  auto& title = paper.AddChild("Title", {30, 150}).Add<engine::Label>("Hello!", 110.f);
  auto& text = title.node.Add<TMPTextDoodleEffect>();
  text.text = &title;
  for (DoodleParameters* effect :
       {static_cast<DoodleParameters*>(&drawing), static_cast<DoodleParameters*>(&text)}) {
    effect->enableTest = true;
    effect->doodleMaxOffset = {.006f, .006f};
  }
  AddControls(canvas, drawing, text, screen);
}

}  // namespace services::doodle_effect
