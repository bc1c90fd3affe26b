#include "engine/application.h"
#include "engine/input.h"
#include "engine/painter_test.h"
#include "engine/rehearsal.h"
#include "menus/common/beater.h"
#include "menus/common/idle_clock.h"
#include "menus/common/screen_configurator.h"
#include "menus/common/timed_button.h"

namespace menus::common {
namespace {

struct Held : testing::Test {
  static inline bool resets = false;
  static void Build(engine::Scene& scene) {
    engine::Node& node = scene.AddChild("Button");
    auto& bar = node.Add<app::look::FillBar>();
    bar.size = {400, 200};
    bar.isTouchable = true;
    auto& button = node.Add<TimedButton>();
    button.background = &bar;
    button.duration = 2;
    button.resetOnEnd = resets;
    node.Add<QuitButton>();
    node.Add<BackButton>();
  }
  std::optional<engine::Rehearsal> rehearsal;
  std::string events;

  void Open(bool resetOnEnd) {
    resets = resetOnEnd;
    rehearsal.emplace(engine::SceneSetup{.build = Build});
    auto& button = rehearsal->Get<TimedButton>();
    button.timerStart.Add(&button, [&](auto&) { events += "start "; });
    button.timerReset.Add(&button, [&](auto&) { events += "reset "; });
    rehearsal->Get<BackButton>().onBackButton = [&] { events += "back "; };
  }
  void Hold(double seconds) {
    engine::input.Press({640, 360});
    rehearsal->Seconds(seconds);
    engine::input.Release({640, 360});
    rehearsal->Frames(1);
  }
  float Filled() { return rehearsal->Get<app::look::FillBar>().fillAmount; }
};

TEST(IdleClocks, GoOnWhenSomebodyTurnsTheWheel) {
  engine::Rehearsal rehearsal(
      {.build = [](engine::Scene& scene) { scene.AddChild("Clock").Add<IdleClock>(); }});
  const auto& clock = rehearsal.Get<IdleClock>();
  rehearsal.Seconds(clock.secondsAwake + 1);
  EXPECT_FALSE(clock.IsAwake());
  engine::wheel.Turn({640, 360}, {0, 1});
  rehearsal.Frames(1);
  EXPECT_TRUE(clock.IsAwake());
}

TEST_F(Held, DrainsWhenItIsLeftEarly) {
  Open(false);
  Hold(1);
  EXPECT_NEAR(Filled(), .5f, .02f);
  rehearsal->Seconds(.5);
  EXPECT_NEAR(Filled(), .25f, .02f);
  EXPECT_EQ(events, "start reset ");
  EXPECT_FALSE(engine::application.IsQuitting());
}

TEST_F(Held, FiresOnceAndStaysFull) {
  Open(false);
  Hold(1.97);  // let go right after it fired
  EXPECT_EQ(events, "start back ");
  EXPECT_TRUE(engine::application.IsQuitting());
  rehearsal->Seconds(1);
  EXPECT_EQ(Filled(), 1);
  Hold(3);
  EXPECT_EQ(events, "start back start ");
}

TEST_F(Held, FiresAgainWhereItResets) {
  Open(true);
  Hold(2.5);
  EXPECT_EQ(Filled(), 0);
  Hold(2.5);
  EXPECT_EQ(events, "start back reset start back reset ");
}

TEST_F(Held, IgnoresASecondFinger) {
  Open(false);
  engine::input.Press({640, 360}, 1);
  rehearsal->Seconds(.5);
  Hold(.5);
  rehearsal->Seconds(1);
  EXPECT_EQ(events, "start back ");
  engine::input.Release({640, 360}, 1);
  rehearsal->Frames(1);
}

TEST(Beater, BeatsAndRests) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    auto& beater = scene.AddChild("Heart").Add<Beater>();
    beater.pauseVariationMin = beater.pauseVariationMax = 200;
  }});
  const float& width = rehearsal.Find("Heart").scale.x;
  for (int beat = 0; beat < 3; beat++) {
    EXPECT_TRUE(rehearsal.Until([&] { return width > 1.3f; }, .3));
    EXPECT_TRUE(rehearsal.Until([&] { return width == 1; }, .3));
  }
}

struct ScreenConfiguratorTest : engine::PainterTest {};

TEST_F(ScreenConfiguratorTest, ChangesTheWindow) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    auto& dropdown = scene.AddChild().Add<engine::Dropdown>();
    scene.AddChild().Add<ScreenConfigurator>().resolutionDropDown = &dropdown;
  }});
  rehearsal.Frames(1);
  for (auto [index, width] : {std::pair{2, 1366.f}, {5, 1366.f}, {1, 1600.f}, {3, 1280.f}}) {
    rehearsal.Get<engine::Dropdown>().SetValue(index);
    window.ReadEvents();
    EXPECT_EQ(engine::screen.pixels.width, width);
  }
}

}  // namespace
}  // namespace menus::common
