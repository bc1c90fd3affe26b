// A hidden panel for people who build the game. A scene puts controls of its own into it, as long
// as it is open:
//
//   scene.AddChild("Debugger").Add<app::DebuggerInstaller>(BuildHubDebugger);
#pragma once

#include "app/views/view.h"
#include "engine/container.h"

namespace app {

/// The controls of one scene. They live in the panel, but are injected from the scene: from `Start`
/// on, as InjectOptional.
class DebuggerView : public View {
 public:
  engine::Event<bool> onSetDebuggerModeViewVisible;
  /// Shows or hides the whole panel.
  void SetDebuggerModeViewVisible(bool active) { onSetDebuggerModeViewVisible(active); }
};

struct IDebugger {
  virtual ~IDebugger() = default;
  virtual DebuggerView& Instantiate(engine::Node& container) = 0;
  virtual bool DeveloperMode() const = 0;
};

class Debugger : public IDebugger {
 public:
  struct Settings {
    std::function<DebuggerView&(engine::Node& parent)> debugger;
    bool developerMode = false;
  };

  /// The container is that of the scene whose controls these are.
  Debugger(Settings settings, engine::Container& instantiator)
      : settings(std::move(settings)), instantiator(instantiator) {}
  DebuggerView& Instantiate(engine::Node& container) override;
  bool DeveloperMode() const override { return settings.developerMode; }

 private:
  const Settings settings;
  engine::Container& instantiator;
};

/// The panel.
class DebuggerModeView : public View {
 public:
  engine::Node* debuggerContainer = nullptr;
  std::vector<View*> Debuggers() const;
  void Add(View& debuggerView);
};

/// One for the whole program.
class DebuggerMode : public engine::Object, public engine::IInitialize, public engine::IDispose {
 public:
  /// Makes the panel, with all debuggers that are bound.
  void Initialize() override;
  /// Throws an ArgumentException for one that is there already.
  DebuggerView& Add(IDebugger& debugger);
  void Remove(IDebugger& debugger);
  bool Active() const { return debuggerModeView->Visible(); }
  void SetActive(bool to) { debuggerModeView->SetVisible(to); }
  DebuggerModeView& GetDebuggerModeView() const { return *debuggerModeView; }
  void Dispose() override;

 private:
  engine::InjectAll<IDebugger> debuggers;
  engine::Ref<DebuggerModeView> debuggerModeView;
  std::map<IDebugger*, DebuggerView*> debuggerViewMap;
};

/// Without it no scene has a debug mode.
class DebuggerModeInstaller : public engine::Object {
 public:
  explicit DebuggerModeInstaller(bool enabled = true) : enabled(enabled) {}
  void InstallBindings(engine::Container& container);

 private:
  const bool enabled;
};

/// Puts a scene's controls into the panel.
class DebuggerInstaller : public engine::Component {
 public:
  explicit DebuggerInstaller(std::function<DebuggerView&(engine::Node& parent)> debuggerView,
                             bool developerMode = false)
      : settings{std::move(debuggerView), developerMode} {}
  void Awake() override;
  void OnDestroy() override;

 private:
  const Debugger::Settings settings;
  engine::InjectOptional<DebuggerMode> debuggerMode;
  std::optional<Debugger> debugger;
};

}  // namespace app
