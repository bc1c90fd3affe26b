#include "accounts/accessibility/touch_blocker.h"

#include "engine/canvas.h"
#include "engine/choices.h"
#include "engine/scene.h"

namespace accounts::accessibility {

void TouchBlocker::OnPointerClick(const engine::PointerEvent& event) {
  isTouchable = false;
  engine::Node* thing = focus->StopAt(event.position);
  isTouchable = true;
  if (!thing) return;
  if (thing == focus->Focused())
    Press(*thing);
  else
    focus->GoTo(*thing);
}

void TouchBlocker::OnDragEnd(const engine::PointerEvent& event) {
  if (!event.endsByItself) focus->Go(event.position.x < event.pressPosition.x ? 1 : -1);
}

void TouchBlocker::Press(engine::Node& thing) {
  auto* slider = thing.Find<engine::Slider>();
  if (!slider) {
    focus->Press();
    return focus->Release();
  }
  // No finger pulls it: it goes on by steps, and begins anew.
  const float next = slider->Value() + (slider->to - slider->from) / 10;
  slider->SetValue(slider->Value() < slider->to ? std::min(next, slider->to) : slider->from);
}

TouchBlocker& AddTouchBlocker(app::look::KeyboardFocus& focus) {
  return engine::Instantiate(
      [&focus](engine::Node& root) -> TouchBlocker& {
        engine::Node& canvas = root.AddChild("TouchBlocker");
        canvas.Add<engine::Canvas>();
        canvas.Add<engine::Group>().order = 1999;
        auto& blocker = engine::AddFilling(canvas, "Touch").node.Add<TouchBlocker>();
        blocker.focus = focus;
        return blocker;
      },
      engine::Scene::Application()->root);
}

}  // namespace accounts::accessibility
