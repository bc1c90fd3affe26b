#include "app/views/view.h"

namespace app {
using engine::Routine;

void View::Initialize(bool to) {
  if (!root) root = &node;
  handlers = node.FindAll<IViewHandler>();
  std::erase_if(handlers, [this](auto* handler) { return handler == this || !handler->Enabled(); });
  auto initializers = node.FindAll<IViewInitializer>();
  std::erase(initializers, this);
  visible = to;
  for (auto* initializer : initializers) initializer->Initialize(visible);
  if (initializers.empty()) root->Switch(visible);
  initialized = true;
}

void View::Change(bool to) {
  if (std::exchange(visible, to) != to) onVisibilityChange(*this);
}

void View::SetVisible(bool to) {
  StopRoutines();
  Change(to);
  if (!node.IsOn()) node.Switch(true);
  Run(Animate());
}

Routine View::SetVisibleAsync(bool to) {
  Change(to);
  co_yield Animate();
}

Routine View::Animate() {
  if (!initialized) co_return;  // its start applies the flag
  std::vector<Routine> steps;
  for (auto* handler : handlers) steps.push_back(handler->SetVisibleAnimation(visible));
  co_yield SetVisibleAnimation(visible);
  while (true) {
    std::erase_if(steps, [](auto& routine) { return !routine.Step(); });
    if (steps.empty()) break;
    co_yield engine::NextFrame();
  }
}

Routine View::SetVisibleAnimation(bool to) {
  if (handlers.empty()) root->Switch(to);
  co_yield engine::NextFrame();
}

}  // namespace app
