#include "accounts/accessibility/screen_reader.h"

#include "accounts/accessibility/words.h"

namespace accounts::accessibility {
using app::look::KeyboardFocus;
using engine::Node;

void ScreenReader::Update() {
  if (std::exchange(isUnread, false) && front) manager->Say(TextBelow(*front));
  if (Node& now = focus->Reach(); front.Get() != &now) {
    front = now;
    isUnread = true;
  }
  const Node* thing = focus->Focused();
  if (std::string name = thing ? NameOf(*thing) : ""; name != said) {
    const bool goesOn = !std::exchange(said, name).empty();
    manager->Say(name, goesOn);
  }
}

void ScreenReader::OnDestroy() {
  if (touches) engine::Destroy(*touches->node.Parent());
}

void ScreenReader::Leave() {
  if (isFocusOwn) engine::Destroy(*focus->node.Parent());
  engine::Destroy(node);
}

ScreenReader& AddScreenReader(engine::Scene& scene) {
  return engine::Instantiate(
      [&scene](Node& root) -> ScreenReader& {
        auto& reader = root.AddChild("ScreenReader").Add<ScreenReader>();
        reader.focus = root.FindBelow<KeyboardFocus>();
        reader.isFocusOwn = !reader.focus;
        if (reader.isFocusOwn) reader.focus = &app::look::AddKeyboardFocus(scene);
        if (scene.container.Need<AccessibilityManager>().IsTouchBlockerEnabled)
          reader.touches = AddTouchBlocker(*reader.focus);
        return reader;
      },
      scene.root);
}

void AccessibleGroupViewAdapter::Awake() {
  node.Need<app::View>().OnVisibleChange().Add(this, &AccessibleGroupViewAdapter::OnVisibleChange);
}

void AccessibleGroupViewAdapter::Update() {
  if (std::exchange(isUnread, false)) manager->Say(TextBelow(node));
}

}  // namespace accounts::accessibility
