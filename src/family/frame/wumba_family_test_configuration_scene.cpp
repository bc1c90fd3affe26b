// Where testers begin. What they choose here holds until the program ends.
#include "app/debugger/debugger_look.h"
#include "app/look/choices.h"
#include "app/look/page.h"
#include "engine/canvas.h"
#include "engine/layout.h"
#include "engine/scene.h"
#include "family/core/test_settings.h"
#include "family/frame/cover.h"

namespace family::frame {
using namespace app::look;
using core::testSettings;
using engine::Node;

namespace {

constexpr Size choice{420, 72};

/// Beside its name. Shows the first option, and tells of what is chosen from then on.
engine::Dropdown& AddChoice(Node& column, std::string text, std::vector<std::string> options,
                            std::function<void(int)> choose) {
  Node& row = AddWidget(column, text + "Row", {740, choice.height}).node;
  row.Add<engine::Row>().gap = 20;
  AddWidget(row, "Text", {300, choice.height}).node.Add<engine::Label>(text, 30.f).align.x = 0;
  auto& dropdown = AddDropdown(row, text, choice);
  dropdown.options = std::move(options);
  dropdown.onValueChanged.Add(&dropdown, std::move(choose));
  return dropdown;
}

template <class T>
void AddEnumChoice(Node& column, std::string text, T last, T& setting) {
  std::vector<std::string> names;
  for (int i = 0; i <= int(last); i++) names.push_back(engine::ToText(T(i)));
  AddChoice(column, std::move(text), names, [&setting](int value) { setting = T(value); });
}

/// Browsers stay as they are until somebody chooses one.
void AddBrowserChoice(Node& column, std::string text, std::string second,
                      core::TestSettings::BrowserMode& mode) {
  AddChoice(column, std::move(text), {"Default", std::move(second), "Fullscreen"},
            [&mode](int value) { mode = core::TestSettings::BrowserMode(value); })
      .SetValueWithoutNotify(2);
}

engine::Task<void> OpenIntro() { co_await engine::Scene::Load("WumbaFamilyIntro")->opened; }

void Begin() {
  testSettings.TestEnvironment = true;
  app::Transition(Cover(), [](const engine::Token&) { return OpenIntro(); });
}

}  // namespace

void BuildWumbaFamilyTestConfiguration(engine::Scene& scene) {
  testSettings.Reset();
  Node& canvas = AddCanvas(scene, "TestConfiguration", 0);
  canvas.AddChild("Place").Add<Place>(QuietMeadow);
  Node& panel = AddWidget(canvas, "Panel", {840, 660}).node;
  panel.Add<PanelPicture>(40.f);
  auto& rows = panel.Add<engine::Column>();
  rows.gap = 16;
  rows.before = rows.after = 32;

  Node& switches = app::AddDebuggerRow(panel, "Switches");
  for (auto [text, setting] : {std::pair{"Fresh start", &testSettings.freshStart},
                               {"Test analytics", &testSettings.useTestAnalytics}})
    app::AddDebuggerToggle(switches, text).onValueChanged.Add(&canvas, [setting](bool to) {
      *setting = to;
    });

  AddBrowserChoice(panel, "iOS browser", "VisibleStatusBars", testSettings.iosBrowserSettings);
  AddBrowserChoice(panel, "Android browser", "ExternalBrowserApp",
                   testSettings.androidBrowserSettings);
  AddEnumChoice(panel, "Server", core::BackendEnvironment::stub, testSettings.backendEnvironment);
  AddEnumChoice(panel, "Children", core::SyncMode::Local,
                testSettings.profileSystemInstallationSyncMode);
  app::AddDebuggerButton(panel, "Start").onClick.Add(&canvas, Begin);
}

}  // namespace family::frame
