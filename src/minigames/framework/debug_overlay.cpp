#include "minigames/framework/debug_overlay.h"

#include <deque>

#include "engine/canvas.h"
#include "engine/painter.h"
#include "engine/scene.h"
#include "engine/screen.h"

namespace minigames::framework {
namespace {
using engine::Painter;
using engine::Vector2;

constexpr int inFrontOfAll = 1000;
constexpr size_t longestTrail = 600;

template <class Draw>
void AddOverlay(engine::Component& owner, bool isOnCanvas, Draw draw) {
  auto build = [&](engine::Node& parent) -> engine::Node& {
    engine::Node& node = parent.AddChild("Debug");
    if (isOnCanvas) node.Add<engine::Canvas>();
    node.Add<engine::Drawing>(draw).order = inFrontOfAll;
    return node;
  };
  engine::Instantiate(build, owner.node.Home().root);
}

}  // namespace

void ShowDebugLines(engine::Component& owner, std::function<std::vector<std::string>()> lines) {
  AddOverlay(owner, true, [lines](Painter& paint) {
    const engine::Size canvas = engine::Canvas::GetSize(), pixels = engine::screen.pixels;
    const int letterHeight = int(pixels.width) / 50;
    const float size = letterHeight * canvas.height / pixels.height;
    Vector2 corner{size - canvas.width / 2, size - canvas.height / 2};
    for (const std::string& line : lines()) {
      const float width = Painter::TextWidth(line, size);
      paint.Text(line, corner + Vector2{width / 2, 0}, size, {0, 0, 0, 1});
      corner.y += size * 1.3f;
    }
  });
}

void ShowDebugTrail(engine::Component& owner, std::function<std::optional<Vector2>()> point) {
  AddOverlay(owner, false, [point, trail = std::deque<Vector2>()](Painter& paint) mutable {
    const auto next = point();
    if (!next) return trail.clear();
    trail.push_back(Vector2{next->x, -next->y} * engine::Picture::perWorldUnit);
    if (trail.size() > longestTrail) trail.pop_front();
    constexpr engine::Color yellow{1, .92156863f, .015686275f, 1};
    for (size_t i = 1; i < trail.size(); ++i) paint.Line(trail[i - 1], trail[i], 2, yellow);
  });
}

}  // namespace minigames::framework
