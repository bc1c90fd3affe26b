#include "accounts/shell/scene_customization.h"

#include "engine/canvas.h"
#include "engine/enum_name.h"
#include "engine/layout.h"
#include "engine/scene.h"
#include "engine/widgets.h"

namespace accounts::shell {
using engine::Node;

void SceneCustomizationContainer::AddCustomElement(const SceneCustomElement& element) {
  for (auto& [transform, anchor] : Containers) {
    if (anchor != element.anchor) continue;
    Node& added = engine::Instantiate(element.Template, *transform);
    if (element.siblingIndexMode == SiblingIndexMode::First) added.SetSiblingIndex(0);
    if (element.siblingIndexMode == SiblingIndexMode::Index)
      added.SetSiblingIndex(std::max(element.siblingIndex, 0));
  }
}

SceneCustomizationContainer& AddCustomizationPlaces(engine::Scene& scene) {
  constexpr float margin = 24;
  Node& canvas = engine::AddCanvas(scene, "Customization", 110);
  Node& safe = engine::AddSafeArea(canvas).node;
  auto& container = canvas.Add<SceneCustomizationContainer>();
  for (int i = 0; i < 9; i++) {
    const auto anchor = Anchor(i);
    const engine::Vector2 at{i % 3 / 2.f, 1 - i / 3 / 2.f};
    auto& place = engine::AddWidget(safe, std::string(engine::EnumName(anchor)), at,
                                    {margin * (1 - 2 * at.x), margin * (1 - 2 * at.y)}, {0, 64});
    place.pivot = at;
    place.node.Add<engine::Row>().gap = 12;
    container.Containers.push_back({&place.node, anchor});
  }
  return container;
}

}  // namespace accounts::shell
