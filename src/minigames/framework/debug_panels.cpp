#include "minigames/framework/debug_panels.h"

#include "app/build_env.h"
#include "app/debugger/debugger_look.h"
#include "app/look/widgets.h"
#include "engine/format.h"
#include "engine/screen.h"

namespace minigames::framework {
using app::AddDebuggerButton;
using engine::Node;

namespace {

/// Opens it in place of the one that is open.
void Reload(app::ISceneContextLoader& loader, const std::string& scene) {
  loader.LoadSceneAsync(scene, engine::LoadMode::Single, app::LoadSceneRelationship::Sibling);
}

}  // namespace

void ShowFlag(engine::Toggle& toggle, bool& flag, std::function<void()> onChange) {
  toggle.SetValue(flag);
  toggle.onValueChanged.Add(&toggle, [&, onChange, isChanging = false](bool) mutable {
    if (std::exchange(isChanging, true)) return;
    engine::Finally done([&] { isChanging = false; });
    flag = !flag;
    toggle.SetValue(flag);
    onChange();
  });
}

// ---------------------------------------------------------------- the hub

void HubDebugger::Start() {
  View::Start();
  ShowFlag(*activateTrainingModeToggle, applicationSettings->trainingModeEnabled,
           [this] { OnChange(); });
}

void HubDebugger::OnChange() {
  Reload(*sceneContextLoader, "ScHub");
  engine::Log(engine::Format("Is learning mode enabled : {0}",
                             applicationSettings->trainingModeEnabled ? "True" : "False"));
}

app::DebuggerView& BuildHubDebugger(Node& parent) {
  Node& row = app::AddDebuggerRow(parent, "HubDebugger");
  auto& view = row.Add<HubDebugger>();
  view.activateTrainingModeToggle = &app::AddDebuggerToggle(row, "Training mode");
  return view;
}

// ---------------------------------------------------------------- a mini-game

void MultGameDebugger::Start() {
  currentScene = sceneLoader->Context()->Name();
  View::Start();
  reloadSceneButton->onClick.Add(this, &MultGameDebugger::ReloadCurrentScene);
  winButton->onClick.Add(this, &MultGameDebugger::WinActivity);
  loseButton->onClick.Add(this, &MultGameDebugger::LoseActivity);
}

void MultGameDebugger::ReloadCurrentScene() { Reload(*sceneLoader, currentScene); }

app::DebuggerView& BuildMultGameDebugger(Node& parent) {
  Node& row = app::AddDebuggerRow(parent, "MultGameDebugger");
  auto& view = row.Add<MultGameDebugger>();
  view.reloadSceneButton = &AddDebuggerButton(row, "Reload");
  view.winButton = &AddDebuggerButton(row, "Win");
  view.loseButton = &AddDebuggerButton(row, "Lose");
  return view;
}

// ---------------------------------------------------------------- over a game

int TestAssistant::GetSizeOfScreenWidthPercentage(int percent) {
  return percent * int(engine::screen.pixels.width) / 100;
}

int TestAssistant::GetSizeOfScreenHeightPercentage(int percent) {
  return percent * int(engine::screen.pixels.height) / 100;
}

TestAssistant::Rect TestAssistant::CreateScreenPercentageRect(int x, int y, int width, int height) {
  return {GetSizeOfScreenWidthPercentage(x), GetSizeOfScreenHeightPercentage(y),
          GetSizeOfScreenWidthPercentage(width), GetSizeOfScreenHeightPercentage(height)};
}

engine::Button& TestAssistant::AddOption(Node& options, std::string text, Rect place) {
  const float unit = engine::Canvas::GetSize().height / engine::screen.pixels.height;
  const engine::Size size{place.width * unit, place.height * unit};
  auto& widget = AddWidget(options, "Place", {0, 1}, {place.left * unit, -place.top * unit}, size);
  widget.pivot = {0, 1};
  auto [button, face] = app::look::AddCard(widget.node, text, size);
  AddFilling(face, "Text", {.left = 8, .right = 8}).node.Add<engine::Label>(text, 24.f);
  return button;
}

void TestAssistant::AddVerdicts(Node& options, std::function<void(bool isRight)> decide) {
  for (const bool isRight : {true, false})
    AddOption(options, isRight ? "Win" : "Lose",
              CreateScreenPercentageRect(90, isRight ? 15 : 25, 10, 10))
        .onClick.Add(this, [=] { decide(isRight); });
}

void TestAssistant::Start() {
  if (app::isDevelopmentBuild && useDebug)
    Instantiate([this](Node& parent) -> Node& { return BuildCanvas(parent); }, node.Home().root);
}

Node& TestAssistant::BuildCanvas(Node& parent) {
  Node& canvas = parent.AddChild("TestAssistant");
  canvas.Add<engine::Canvas>();
  canvas.Add<engine::Group>().order = 1000;
  Node& options = AddFilling(canvas, "Options").node;
  DisplayGUI(options);
  options.Switch(false);
  auto& toggle = AddOption(canvas, "Display", CreateScreenPercentageRect(90, 0, 10, 5));
  toggle.onClick.Add(this, [&options, &label = *toggle.node.FindBelow<engine::Label>()] {
    options.Switch(!options.IsSwitchedOn());
    label.text = options.IsSwitchedOn() ? "Hide" : "Display";
  });
  return canvas;
}

void TestAssistant::DisplayGUI(Node& options) {
  AddOption(options, "Restart", CreateScreenPercentageRect(90, 5, 10, 10))
      .onClick.Add(this, [this] { engine::Scene::Load(node.Home().Name()); });
}

}  // namespace minigames::framework
