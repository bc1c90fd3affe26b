#include "family/frame/force_update_rects.h"

#include "engine/layout.h"

namespace family::frame {

void ForceUpdateRects::ForceUpdateAtEndOfFrame(std::function<void()> then) {
  waitingForEndOfFrame = true;
  onComplete = std::move(then);
}

void ForceUpdateRects::LateUpdate() {
  if (!std::exchange(waitingForEndOfFrame, false)) return;
  std::vector<engine::Node*> nodes = node.Children();
  for (size_t i = 0; i < nodes.size(); i++)
    std::ranges::copy(nodes[i]->Children(), std::back_inserter(nodes));
  for (int round = 0; round < iterations; round++)
    for (auto* each : std::views::reverse(nodes))
      for (int i = 0; i < iterations; i++) {
        if (auto* widget = each->Find<engine::Widget>()) widget->Place();
        if (auto* layout = each->Find<engine::Layout>()) layout->Arrange();
      }
  if (const auto then = std::exchange(onComplete, nullptr)) then();
}

}  // namespace family::frame
