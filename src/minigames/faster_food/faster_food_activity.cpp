#include "engine/input.h"
#include "engine/rehearsal.h"
#include "minigames/faster_food/faster_food_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::faster_food {
using engine::Vector2;

/// The finger stays down from the first place to the last. Places are pixels.
void Carry(engine::Rehearsal& child, const std::vector<Vector2>& way) {
  Vector2 from = way.front();
  engine::input.Press(from);
  child.Frames(2);
  for (const Vector2 to : way) {
    const int steps = 1 + int((to - from).Length() / 24);
    for (int step = 1; step <= steps; step++) {
      engine::input.Move(Mix(from, to, float(step) / steps));
      child.Frames(1);
    }
    from = to;
  }
  engine::input.Release(from);
  child.Frames(2);
}

namespace {

/// Row by row, there and back: so the finger meets no other piece on its way.
std::vector<Vector2> PlacesOf(const engine::Rehearsal& child,
                              const std::vector<FasterFoodFood*>& sushi) {
  std::map<int, std::vector<Vector2>> rows;
  for (auto* food : sushi) {
    const Vector2 at = child.PixelOf(food->node);
    rows[-std::lround(at.y)].push_back(at);
  }
  std::vector<Vector2> places;
  bool isBack = false;
  for (auto& [height, row] : rows) {
    std::ranges::sort(row, {}, &Vector2::x);
    if (std::exchange(isBack, !isBack)) std::ranges::reverse(row);
    std::ranges::copy(row, std::back_inserter(places));
  }
  return places;
}

/// Gives each cat its share. Who shall be wrong gives the first one too much, and a single one
/// nothing.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<FasterFoodMain>();
  const auto& cats = game.Characters();
  if (!isRight && cats.size() == 1) return child.Tap("TimerButton");
  child.Seconds(.3);
  child.Think();
  const auto places = PlacesOf(child, game.Food());
  const size_t share = places.size() / cats.size() + (isRight ? 0 : 1);
  for (size_t i = 0; i < (isRight ? cats.size() : 1); i++) {
    std::vector<Vector2> way{places[i * share]};
    for (size_t piece = i * share + 1; piece < (i + 1) * share; piece++) {
      way.push_back({places[piece].x, way.back().y});
      way.push_back(places[piece]);
    }
    const Vector2 mouth = child.PixelOf(cats[i]->node);
    way.push_back({way.back().x, mouth.y});
    way.push_back(mouth);
    Carry(child, way);
  }
}

}  // namespace

framework::MiniGame DescribeFasterFood() {
  return {.icon = "🍣",
          .color = app::look::palette::coral,
          .duration = 12,
          // The tray has no more cells.
          .takes = [](core::Multiplication fact) { return fact.Product() <= 39; },
          .defaultProbability = .25f,
          .answer = Answer};
}

}  // namespace minigames::faster_food
