#include "engine/input.h"
#include "engine/rehearsal.h"
#include "minigames/faster_food/faster_food_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::faster_food {
namespace {
using engine::Vector2;

/// Its finger stays on the screen from one place to the next.
class Finger {
 public:
  Finger(engine::Rehearsal& child, Vector2 at) : child(child), at(at) {
    engine::input.Press(at);
    child.Frames(2);
  }
  ~Finger() {
    engine::input.Release(at);
    child.Frames(2);
  }
  void MoveTo(Vector2 to) {
    const Vector2 from = at;
    const int steps = 1 + int((to - from).Length() / 24);
    for (int step = 1; step <= steps; step++) {
      at = Mix(from, to, float(step) / steps);
      engine::input.Move(at);
      child.Frames(1);
    }
  }
  Vector2 At() const { return at; }

 private:
  engine::Rehearsal& child;
  Vector2 at;
};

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

/// Gives each cat its share. Who shall be wrong gives the first one too much, or a single one
/// nothing.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<FasterFoodMain>();
  const auto& cats = game.Characters();
  if (!isRight && cats.size() == 1) return child.Tap("TimerButton");
  child.Seconds(.3);
  const auto places = PlacesOf(child, game.Food());
  const size_t share = places.size() / cats.size() + (isRight ? 0 : 1);
  for (size_t cat = 0; cat < (isRight ? cats.size() : 1); cat++) {
    Finger finger(child, places[cat * share]);
    for (size_t i = cat * share + 1; i < (cat + 1) * share; i++) {
      finger.MoveTo({places[i].x, finger.At().y});
      finger.MoveTo(places[i]);
    }
    const Vector2 mouth = child.PixelOf(cats[cat]->node);
    finger.MoveTo({finger.At().x, mouth.y});
    finger.MoveTo(mouth);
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
