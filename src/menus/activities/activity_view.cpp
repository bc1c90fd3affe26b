#include "menus/activities/activity_view.h"

#include "engine/random.h"

namespace menus::activities {

void ActivityView::SetColor(engine::Color to) {
  const float red = to.red - 1, green = to.green - 1, blue = to.blue - 1, alpha = to.alpha - 1;
  if (red * red + green * green + blue * blue + alpha * alpha < 9.9999994e-11f) {
    auto part = [] { return engine::random.Float(0, 1); };
    to.red = part(), to.green = part(), to.blue = part(), to.alpha = 1;
  }
  for (auto* picture : colored) picture->tint = to;
}

void ActivityView::SetDisabled(bool to) {
  for (auto* node : disabled) node->Switch(to);
  for (auto* node : enabled) node->Switch(!to);
}

}  // namespace menus::activities
