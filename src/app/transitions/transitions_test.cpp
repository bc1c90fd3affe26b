#include <gtest/gtest.h>

#include "app/scene_context_mono_loader.h"
#include "app/transitions/critter_transitioner.h"
#include "app/transitions/transitioner_manager.h"
#include "engine/application.h"
#include "engine/canvas.h"
#include "engine/input.h"
#include "engine/rehearsal.h"
#include "engine/scene_catalog.h"

namespace app {
namespace {
using engine::Scene;
using engine::Task;
using engine::Token;

// ---------------------------------------------------------------- changes of screen

/// A screen with two buttons and the back key, which leave it for others under the cover.
struct LeavingTest : testing::Test {
  LeavingTest() {
    engine::SceneCatalog::Add("CoveredScreen", [](Scene&) {});
    engine::SceneCatalog::Add("CoveredFault", [](Scene&) { throw engine::Exception("broken"); });
  }
  static void Build(Scene& scene) {
    engine::Node& canvas = AddCanvas(scene, "Canvas", 0);
    for (auto [x, to] : {std::pair{-200.f, "CoveredScreen"}, {200.f, "CoveredFault"}}) {
      engine::Node& button = AddWidget(canvas, to, {.5f, .5f}, {x, 0}, {100, 100}).node;
      button.Add<engine::TouchArea>();
      button.Add<engine::Button>();
      auto& loader = button.Add<SceneContextMonoLoader>();
      loader.settings->transitionEnabled = true;
      loader.settings->sceneToLoad = {to};
    }
    // The back key would end the program.
    scene.AddChild().Add<SceneContextMonoLoader>().SetLoadOnEvent(
        SceneContextMonoLoader::LoadEvent::Escape);
  }
  static std::vector<CritterTransitioner*> Walls() {
    return Scene::Application()->root.FindAllBelow<CritterTransitioner>();
  }
  static bool IsCovered() {
    return std::ranges::any_of(Walls(), [](auto* wall) { return wall->IsClosed(); });
  }
  void ExpectNothingIsLeft() {
    EXPECT_TRUE(rehearsal->Until([] { return Walls().empty(); }, 5));
    rehearsal->Frames(2);
  }

  std::optional<engine::Rehearsal> rehearsal{std::in_place,
                                             engine::SceneSetup{.name = "First", .build = Build}};
};

TEST_F(LeavingTest, AScreenChangesUnderTheCover) {
  bool wasCovered = false;
  auto ear = std::make_shared<engine::Living>();
  Scene::onLoaded.Add(ear.get(), [&](Scene&, engine::LoadMode) { wasCovered = IsCovered(); });
  rehearsal->Tap("CoveredScreen");
  for (int i = 0; i < 3; i++) rehearsal->Tap("CoveredScreen");  // an impatient child
  engine::input.PressKey(engine::Key::Back);
  rehearsal->Frames(1);
  engine::input.ReleaseKey(engine::Key::Back);
  rehearsal->Frames(1);
  EXPECT_FALSE(engine::application.IsQuitting());
  EXPECT_EQ(Walls().size(), 1);
  ASSERT_TRUE(rehearsal->Until([] { return Scene::Find("CoveredScreen"); }, 3));
  EXPECT_TRUE(wasCovered);
  ExpectNothingIsLeft();
  EXPECT_EQ(Scene::All().size(), 2);
}

TEST_F(LeavingTest, TheCoverGoesWhenTheNextScreenCantOpen) {
  rehearsal->Tap("CoveredFault");
  ASSERT_TRUE(rehearsal->Until(IsCovered, 3));
  ExpectNothingIsLeft();
  EXPECT_EQ(Scene::Active()->Name(), "First");
  auto log = rehearsal->TakeLog();
  std::erase_if(log, [](auto& entry) { return entry.type == engine::LogType::Log; });
  ASSERT_EQ(log.size(), 1);
  EXPECT_NE(log[0].text.find("broken"), std::string::npos);
}

TEST_F(LeavingTest, TwoWhoLeaveAtOnceShareACover) {
  for (int apart : {0, 1, 20, 70, 90, 130}) {
    rehearsal->Get<SceneContextMonoLoader>("CoveredFault").Load();
    rehearsal->Frames(apart);
    rehearsal->Get<SceneContextMonoLoader>("CoveredScreen").Load();
    rehearsal->Frames(1);
    ASSERT_TRUE(rehearsal->Until([] { return Scene::Find("CoveredScreen"); }, 4)) << apart;
    EXPECT_TRUE(IsCovered()) << apart;
    ExpectNothingIsLeft();
    Scene::Find("CoveredScreen")->Close();
    rehearsal->Frames(1);
  }
  rehearsal->TakeLog();
}

/// The rehearsal finds flows that are left behind.
TEST_F(LeavingTest, TheProgramMayEndOrBePutAwayAtAnyMoment) {
  for (int frame = 0; frame < 160; frame += 9) {
    rehearsal->Tap("CoveredScreen");
    rehearsal->Frames(frame);
    engine::application.Pause(true);
    engine::application.Pause(false);
    rehearsal->Frames(2);
    rehearsal.reset();
    rehearsal.emplace(engine::SceneSetup{.name = "First", .build = Build});
  }
}

// ---------------------------------------------------------------- one at a time

/// Writes down what happens to it. Each part takes two frames.
struct Cover : engine::Object, ITransitioner {
  std::string& told;
  explicit Cover(std::string& told) : told(told) {}
  Task<void> Intro(Token) override { return Tell("("); }
  Task<void> Outro(Token) override { return Tell(")"); }
  void Dispose() override { told += "."; }
  Task<void> Tell(std::string what) {
    told += what;
    co_await engine::NextFrame();
    co_await engine::NextFrame();
  }
};

struct TransitionerManagerTest : testing::Test {
  using State = ITransitionerManager::TransitionState;

  engine::Rehearsal rehearsal{engine::SceneSetup{}};
  std::string told;
  std::shared_ptr<Cover> cover = engine::Object::Make<Cover>(told);
  const std::shared_ptr<ITransitionerManager> manager = Make();

  std::shared_ptr<TransitionerManager> Make() {
    auto factory = std::make_shared<engine::Factory<ITransitioner>>();
    factory->Create = [this] { return cover; };
    auto& container = rehearsal.GetScene().container;
    container.Bind(factory);
    return container.New<TransitionerManager>();
  }
  auto Work(std::string name) {
    return [this, name](Token) { return cover->Tell(name); };
  }
};

TEST_F(TransitionerManagerTest, CoversTheScreenOnceForAllWhoAsk) {
  struct {
    int apart;  // frames between the two calls; from 5 on, the second one wants no intro
    const char* told;
  } cases[] = {{0, "(ba)."}, {1, "(ba)."}, {3, "(ab)."}, {5, "(a).(b)."}, {9, "(a).b)."}};
  for (auto [apart, expected] : cases) {
    const auto first = manager->Transition(Work("a"));
    rehearsal.Frames(apart);
    const auto second = manager->Transition(Work("b"), {}, apart < 5, true);
    rehearsal.Frames(20);
    EXPECT_TRUE(first.Succeeded() && second.Succeeded());
    EXPECT_EQ(std::exchange(told, ""), expected) << apart << " frames apart";
    EXPECT_EQ(manager->State(), State::NONE);
  }
}

TEST_F(TransitionerManagerTest, ThoseWhoWaitForTheCoverToGoTakeTurns) {
  manager->Transition(Work("a"));
  rehearsal.Frames(5);
  for (const char* name : {"b", "c"}) manager->Transition(Work(name));
  rehearsal.Frames(30);
  EXPECT_EQ(told, "(a).(b).(c).");
}

TEST_F(TransitionerManagerTest, GoesWithoutACoverAndAfterAnError) {
  const auto plain = manager->Transition(Work("a"), {}, false, false);
  EXPECT_EQ(manager->State(), State::TASK);
  rehearsal.Frames(4);
  EXPECT_EQ(std::exchange(told, ""), "a.");
  const auto failing =
      manager->Transition([](Token) -> Task<void> { throw engine::Exception("x"); });
  rehearsal.Frames(4);
  EXPECT_THROW(failing.Get(), engine::Exception);
  EXPECT_EQ(told, "(.");
  EXPECT_EQ(manager->State(), State::NONE);
}

TEST_F(TransitionerManagerTest, ACoverMayBeHeldInTheMiddleOfAFlow) {
  const auto held = Transition(*cover);
  rehearsal.Frames(3);
  EXPECT_EQ(told, "(");
  const auto gone = held.Get()->DisposeAsync();
  rehearsal.Frames(3);
  EXPECT_TRUE(gone.Succeeded());
  EXPECT_EQ(told, "()") << "whose cover it is disposes it";
}

TEST_F(TransitionerManagerTest, WhoeverGoesWhileTheCoverComesBeginsNothingUnderIt) {
  engine::CancellationSource gone;
  const auto leaving = Transition(*cover, Work("a"), gone);
  gone.Cancel();
  rehearsal.Frames(6);
  EXPECT_TRUE(leaving.WasCancelled());
  EXPECT_EQ(told, "()");
}

}  // namespace
}  // namespace app
