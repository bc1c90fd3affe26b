#include "app/debugger/debugger.h"

#include "app/debugger/debugger_look.h"
#include "engine/scene.h"
#include "engine/type_name.h"

namespace app {
using engine::Node;

DebuggerView& Debugger::Instantiate(Node& container) {
  auto& view = engine::Instantiate(settings.debugger, container);
  for (auto* component : view.node.FindAllBelow<engine::Component>(true))
    instantiator.Inject(*component);
  return view;
}

std::vector<View*> DebuggerModeView::Debuggers() const {
  std::vector<View*> views;
  for (auto* child : debuggerContainer->Children()) views.push_back(child->Find<View>());
  return views;
}

void DebuggerModeView::Add(View& debuggerView) {
  if (debuggerView.node.Parent() != debuggerContainer)
    debuggerView.node.SetParent(*debuggerContainer, false);
}

void DebuggerMode::Initialize() {
  debuggerModeView = engine::Instantiate(BuildDebuggerModeView, Home().root);
  for (auto* debugger : debuggers) Add(*debugger);
}

DebuggerView& DebuggerMode::Add(IDebugger& debugger) {
  if (debuggerViewMap.contains(&debugger))
    throw engine::ArgumentException("Debugger " + engine::ShortName(typeid(debugger)) +
                                    " already registered");
  auto& view = debugger.Instantiate(*debuggerModeView->debuggerContainer);
  debuggerViewMap[&debugger] = &view;
  return view;
}

void DebuggerMode::Remove(IDebugger& debugger) {
  const auto known = debuggerViewMap.find(&debugger);
  if (known == debuggerViewMap.end())
    return engine::LogWarning("Debugger " + engine::ShortName(typeid(debugger)) +
                              " is not registered");
  Node& view = known->second->node;
  view.Switch(false);  // at once: what it was injected with may go before the next frame
  Destroy(view);
  debuggerViewMap.erase(known);
}

void DebuggerMode::Dispose() {
  if (!debuggerModeView) return;
  while (!debuggerViewMap.empty()) Remove(*debuggerViewMap.begin()->first);
}

void DebuggerModeInstaller::InstallBindings(engine::Container& container) {
  if (enabled) container.BindNew<DebuggerMode, engine::IInitialize, engine::IDispose>();
}

void DebuggerInstaller::Awake() {
  debugger.emplace(settings, node.Home().container);
  if (debuggerMode)
    debuggerMode->Add(*debugger).onSetDebuggerModeViewVisible.Add(
        &debuggerMode->GetDebuggerModeView(), &DebuggerModeView::SetVisible);
}

void DebuggerInstaller::OnDestroy() {
  if (debugger && debuggerMode) debuggerMode->Remove(*debugger);
}

}  // namespace app
