#include "app/debugger/debugger.h"

#include <gtest/gtest.h>

#include "app/build_env.h"
#include "app/debugger/debugger_look.h"
#include "app/debugger/debugger_mode_launcher_button.h"
#include "engine/canvas.h"
#include "engine/rehearsal.h"

namespace app {
namespace {
using engine::Scene;

struct Note {
  std::string text;
};
/// Shows what its scene has bound.
struct NoteDebugger : DebuggerView {
  engine::InjectOptional<Note> note;
};
DebuggerView& BuildNoteDebugger(engine::Node& parent) {
  return AddDebuggerRow(parent, "Note").Add<NoteDebugger>();
}

struct DebuggerTest : testing::Test {
  static engine::SceneSetup Screen(std::string text) {
    return {.name = text, .build = [text](Scene& scene) {
              scene.container.Bind(std::make_shared<Note>(text));
              scene.AddChild("Debugger").Add<DebuggerInstaller>(BuildNoteDebugger);
              AddDebuggerLauncher(AddCanvas(scene, "Canvas", 0));
            }};
  }
  std::string Notes() const {
    std::string notes;
    for (auto* view : mode.GetDebuggerModeView().Debuggers())
      notes += dynamic_cast<NoteDebugger&>(*view).note->text + " ";
    return notes;
  }

  engine::Rehearsal rehearsal{Screen("a")};
  DebuggerMode& mode = Scene::Application()->container.Need<DebuggerMode>();
};

TEST_F(DebuggerTest, ThePanelHoldsTheControlsOfAllOpenScenes) {
  EXPECT_EQ(Notes(), "a ");
  Scene::Open(Screen("b"));
  rehearsal.Frames(1);
  EXPECT_EQ(Notes(), "a b ");
  Scene::Find("a")->Close();
  rehearsal.Frames(2);
  EXPECT_EQ(Notes(), "b ");
  mode.SetActive(true);
  dynamic_cast<DebuggerView*>(mode.GetDebuggerModeView().Debuggers()[0])
      ->SetDebuggerModeViewVisible(false);
  EXPECT_FALSE(mode.Active());
}

TEST_F(DebuggerTest, EachIsThereOnce) {
  Debugger debugger({BuildNoteDebugger}, rehearsal.GetScene().container);
  mode.Add(debugger);
  EXPECT_THROW(mode.Add(debugger), engine::ArgumentException);
  mode.Remove(debugger);
  mode.Remove(debugger);
  EXPECT_EQ(rehearsal.TakeLog().back().text, "Debugger Debugger is not registered");
  rehearsal.Frames(2);
  EXPECT_EQ(Notes(), "a ");
}

TEST_F(DebuggerTest, QuickTapsOpenThePanel) {
  struct {
    bool isDevelopment;
    std::vector<double> gaps;
    bool opens;
  } cases[] = {{false, {.3, .3, .3, .3, .3, .3}, true},
               {false, {.3, .3, .3, .3, .3}, false},
               {false, {.3, .3, .3, .5, .3, .3}, false},
               {false, {.4, .4, .4, .4, .4, .4}, true},
               {true, {.3, .3}, true},
               {true, {.3}, false}};
  auto& launcher = rehearsal.Get<DebuggerModeLauncherButton>();
  rehearsal.Frames(1);
  EXPECT_FALSE(mode.Active());
  const bool wasDevelopment = isDevelopmentBuild;
  for (auto& [isDevelopment, gaps, opens] : cases) {
    isDevelopmentBuild = isDevelopment;
    launcher.OnPointerClick({});
    for (double gap : gaps) {
      rehearsal.Seconds(gap);
      launcher.OnPointerClick({});
    }
    EXPECT_EQ(mode.Active(), opens) << gaps.size() + 1 << " taps";
    mode.SetActive(false);
    rehearsal.Seconds(1);
  }
  isDevelopmentBuild = wasDevelopment;
}

TEST(DebuggerModeInstallerTest, MayLeaveItOut) {
  for (bool enabled : {true, false}) {
    engine::Container container;
    container.Install<DebuggerModeInstaller>(enabled);
    EXPECT_EQ(container.Has<DebuggerMode>(), enabled);
  }
}

}  // namespace
}  // namespace app
