#include "engine/tween.h"

#include <gtest/gtest.h>

#include <chrono>

#include "engine/canvas.h"
#include "engine/rehearsal.h"

namespace engine {
namespace {

TEST(EaseTest, AllBeginAt0AndEndAt1) {
  for (int ease = 0; ease <= int(Ease::InOutFlash); ease++) {
    EXPECT_NEAR(Eased(Ease(ease), 0), 0, 1e-3f) << ease;
    EXPECT_NEAR(Eased(Ease(ease), 1), 1, 1e-3f) << ease;
    EXPECT_NEAR(Eased(Ease(ease), .001f), 0, .02f) << ease;
    EXPECT_NEAR(Eased(Ease(ease), .999f), 1, .02f) << ease;
  }
  EXPECT_GT(Eased(Ease::OutBack, .7f), 1);
  EXPECT_EQ(Eased(Ease::OutQuad, .5f), .75f);
  EXPECT_LT(Eased(Ease::InFlash, .5f), .1f);
}

// ---------------------------------------------------------------- a ball, a cat and who waits

std::string said;  // by everything below

std::function<void()> Say(const char* text) {
  return [=] { said += text; };
}

struct Waiter : Component {
  Task<void> Wait(Task<void> tween) {
    const auto outcome = co_await Outcome(tween);
    said += outcome.WasCancelled() ? "cancelled " : "goes-on ";
  }
  Task<void> Race(Tween first, Tween second) {
    said += std::to_string(co_await FirstOf(first, second)) + " ";
    co_await AllOf(first, second);
    said += "all ";
  }
  Task<void> HearOfItsEnd() {
    const auto grown = co_await Outcome(Tween::Scale(node, 2, 1).Until(Gone()));
    said += grown.WasCancelled() ? "heard " : "GROWN ";
    co_await NextFrame();
    said += "NEVER ";
  }
  Routine Grow() {
    co_yield Tween::Scale(node, 2, .2f);
    said += "grown ";
  }
};

struct Play {
  Rehearsal rehearsal{{.build = [](Scene& scene) {
    scene.AddChild("ball").Add<Waiter>();
    scene.AddChild("cat").Add<Waiter>();
  }}};
  Node &ball = rehearsal.Find("ball"), &cat = rehearsal.Find("cat");
  Waiter& waiter = *cat.Find<Waiter>();

  /// Says where the ball is in each of the next frames of 0.1 s, after what was said in them.
  void Watch(int frames) {
    while (frames-- > 0) {
      loop.Frame(.1);
      std::ostringstream place;
      place << std::round(ball.position.x * 100) / 100 << " ";
      said += place.str();
    }
  }
  static Tween To(Node& node, float x, float seconds) {
    return Tween::Value(node, node.position.x, x, seconds).Eases(Ease::Linear);
  }
  Tween To(float x, float seconds) const { return To(ball, x, seconds); }
};

struct Case {
  const char* holds;
  std::string expected;
  std::function<void(Play&)> run;
};

const Case cases[] = {
    // ---- alone
    {"it waits, starts from where it is then, and goes there and back",
     "0 0 0.5 1 0.5 0 0.5 complete end 1 1 ",
     [](Play& play) {
       play.ball.position.x = 7;
       play.To(1, .2f).After(.2f).Loops(3, true).OnEnd(Say("end ")).OnComplete(Say("complete "));
       play.ball.position.x = 0;
       play.Watch(9);
     }},
    {"loops begin again, also within a frame", "0.5 1 0.5 1 1 0.5 ",
     [](Play& play) {
       play.To(1, .2f).Loops(2);
       play.Watch(5);
       play.ball.position.x = 0;
       play.To(1, .04f).Loops(Tween::forever);
       play.Watch(1);
     }},
    {"sixty frames make a second", "60 ",
     [](Play& play) {
       int frames = 0;
       auto second = play.To(1, 1).OnUpdate([&] { frames++; });
       while (second.IsPlaying()) loop.Frame(1 / 60.);
       said += std::to_string(frames) + " ";
     }},
    {"its speed may change while it plays", "1 1 3 3.5 ",
     [](Play& play) {
       auto way = play.To(10, 1);
       for (float speed : {1.f, 0.f, 2.f, .5f}) {
         way.SetSpeed(speed);
         play.Watch(1);
       }
     }},
    {"unscaled ones go on while game time stands still", "0.5 ",
     [](Play& play) {
       loop.timeScale = 0;
       play.To(1, .2f).Unscaled();
       Play::To(play.cat, 1, .2f);
       play.Watch(1);
       EXPECT_EQ(play.cat.position.x, 0);
     }},

    // ---- sequences
    {"a sequence plays its parts in turn or together, and calls on the way",
     "0.5 a 1 big 1 2 b complete 3 ",
     [](Play& play) {
       auto sequence = Tween::Sequence(play.ball);
       sequence.Append(play.To(1, .2f)).Call(Say("a ")).Wait(.1f).Append(play.To(3, .2f));
       sequence.Insert(.2f, Tween::Scale(play.ball, 2, .1f).OnComplete(Say("big ")));
       sequence.Call(Say("b ")).OnComplete(Say("complete "));
       EXPECT_FLOAT_EQ(sequence.Seconds(), .5f);
       play.Watch(5);
       EXPECT_TRUE(sequence.IsComplete());
       EXPECT_EQ(play.ball.scale, Vector3(2, 2, 2));
     }},
    {"one frame may hold all of it, in its order", "a b 3 ",
     [](Play& play) {
       Tween::Sequence(play.ball)
           .Append(play.To(9, .03f))
           .Call(Say("a "))
           .Append(play.To(3, .03f))
           .Call(Say("b "));
       play.Watch(1);
     }},
    {"when it begins again, everything is back where it was, and calls are due again",
     "a 1 1 a 1 1 ",
     [](Play& play) {
       Tween::Sequence(play.ball)
           .Call(Say("a "))
           .Append(play.To(1, .1f))
           .Append(Play::To(play.cat, 1, .1f))
           .Loops(2);
       play.Watch(3);
       EXPECT_EQ(play.cat.position.x, 0);
       play.Watch(1);
       EXPECT_EQ(play.cat.position.x, 1);
     }},
    {"backwards it ends where it began", "1 3 1 0 1 ",
     [](Play& play) {
       Tween::Sequence(play.ball)
           .Append(play.To(1, .1f))
           .Append(play.To(3, .1f))
           .Loops(Tween::forever, true);
       play.Watch(5);
     }},
    {"a callback may add to it", "more 0 1 2 ",
     [](Play& play) {
       auto sequence = Tween::Sequence(play.ball);
       sequence.Call([sequence, &play]() mutable {
         said += "more ";
         sequence.Append(play.To(2, .2f));
       });
       sequence.Wait(.1f);
       play.Watch(3);
     }},

    // ---- ends
    {"killed, it stands, calls once, and who awaits it goes on", "0.25 end goes-on 0.25 ",
     [](Play& play) {
       auto way = play.To(1, .4f).OnEnd(Say("end ")).OnComplete(Say("COMPLETE "));
       play.waiter.Wait(way);
       play.Watch(1);
       EXPECT_TRUE(Tween::IsAnyOn(&play.ball));
       Tween::KillAll(&play.ball);
       way.Kill();
       EXPECT_FALSE(way.IsComplete() || Tween::IsAnyOn(&play.ball));
       play.Watch(1);
     }},
    {"killing what is on a thing leaves the rest of a sequence", "0.5 0.5 goes-on 0.5 ",
     [](Play& play) {
       auto sequence = Tween::Sequence(play.cat).Append(play.To(1, .2f));
       sequence.Join(Play::To(play.cat, 3, .3f));
       play.waiter.Wait(sequence);
       play.Watch(1);
       Tween::KillAll(&play.ball);
       EXPECT_FALSE(Tween::IsAnyOn(&play.ball));
       play.Watch(2);
       EXPECT_EQ(play.cat.position.x, 3);
     }},
    {"a thing that is gone is moved no more, and those who wait for it are told",
     "end cancelled 4.5 goes-on 4.5 4.5 ",
     [](Play& play) {
       auto gone = Tween::Scale(play.ball, 2, 1).OnEnd([&] {
         said += play.ball.Alive() ? "end " : "TOO LATE ";
       });
       auto sequence = Tween::Sequence(play.cat).Append(play.To(9, .2f));
       play.waiter.Wait(gone);
       play.waiter.Wait(sequence);
       Destroy(play.ball);
       play.Watch(3);
     }},
    {"it ends with its owner and with its token, too", "cancelled end cancelled 0 ",
     [](Play& play) {
       CancellationSource source;
       play.waiter.Wait(play.To(1, 1).Until(source));
       play.To(1, 1).Named(play.ball.Find<Waiter>()).OnEnd(Say("end "));
       loop.Call([&] { source.Cancel(); });
       Tween::KillAll(play.ball.Find<Waiter>());
       play.waiter.Wait(play.To(1, 1).Until(source));
       play.Watch(1);
     }},
    {"a flow that waits with its object's token hears of its end, once", "heard ",
     [](Play& play) {
       play.waiter.HearOfItsEnd();
       Destroy(play.cat);
     }},
    {"an error of what it sets ends it, and one in a callback does not",
     "goes-on FormatException: call ArgumentException: set ",
     [](Play& play) {
       play.waiter.Wait(play.To(1, .1f).OnComplete([] { throw FormatException("call "); }));
       Tween::Value<float>(
           play.ball, [] { return 0.f; }, [](float) { throw ArgumentException("set "); }, 1, 1);
       loop.Frame(.1);
       std::string errors;
       for (auto& entry : play.rehearsal.TakeLog())
         if (entry.type == LogType::Exception) errors += entry.text;
       said += errors;
     }},
    {"completed from its own callback, it leaves out what it would still call",
     "a complete goes-on 5 5 ",
     [](Play& play) {
       auto sequence = Tween::Sequence(play.ball);
       sequence.Append(play.To(1, .1f)).Call(Say("a ")).Call([&] { sequence.Complete(); });
       sequence.Call(Say("LEFT OUT ")).Append(play.To(5, 1).OnComplete(Say("LEFT OUT ")));
       sequence.OnComplete(Say("complete "));
       play.waiter.Wait(sequence);
       play.Watch(2);
     }},
    {"or does it all at once", "a part complete 5 ",
     [](Play& play) {
       auto sequence = Tween::Sequence(play.ball).OnComplete(Say("complete "));
       sequence.Append(play.To(1, .1f)).Call(Say("a "));
       sequence.Append(play.To(5, 1).OnComplete(Say("part ")));
       sequence.Complete(true);
       play.Watch(1);
     }},
    {"restarted or rewound, it goes back to where it first began", "0.5 0.5 1 0.5 0 end 0 ",
     [](Play& play) {
       auto way = play.To(1, .2f);
       play.Watch(1);
       way.Restart();
       play.Watch(2);
       play.ball.position.x = 0;
       auto again = play.To(1, .2f).OnEnd(Say("end "));
       again.OnComplete([&] { again.Restart(); });
       play.Watch(2);
       Tween::RewindAll(&play.ball);
       play.Watch(1);
     }},

    // ---- with flows
    {"all move before anybody goes on: the first in the list wins", "0 all ",
     [](Play& play) {
       auto second = play.To(1, .1f);
       play.waiter.Race(Play::To(play.cat, 1, .1f), second);
       loop.Frame(.1);
     }},
    {"who awaits a part goes on when that is complete", "0.5 goes-on 1 1 ",
     [](Play& play) {
       auto part = play.To(1, .2f);
       Tween::Sequence(play.ball).Append(part).Wait(9);
       play.waiter.Wait(part);
       play.Watch(3);
     }},
    {"a routine waits for it, and one that never was has ended", "ended 0 grown 0 ",
     [](Play& play) {
       play.waiter.Run(play.waiter.Grow());
       Tween none;
       none.Kill();
       said += none.IsPlaying() ? "PLAYS " : "ended ";
       play.Watch(2);
     }},
};

class Tweens : public testing::TestWithParam<Case> {};

TEST_P(Tweens, Hold) {
  said.clear();
  {
    Play play;
    GetParam().run(play);
    loop.Frame(0);
  }
  EXPECT_EQ(said, GetParam().expected);
}

INSTANTIATE_TEST_SUITE_P(, Tweens, testing::ValuesIn(cases), [](auto& info) {
  std::string name = info.param.holds;
  std::ranges::replace_if(
      name, [](char letter) { return !std::isalnum(letter); }, '_');
  return name;
});

// ---------------------------------------------------------------- what moves

TEST(Moving, SwingsComeBackAndAddUp) {
  Play play;
  Node& ball = play.ball;
  Tween::ShakePosition(ball, {1, 1, 0}, .5f, {.vibrato = 40});
  Tween::PunchPosition(ball, {.5f, 0, 0}, .3f, {});
  Tween::ShakeRotation(ball, {0, 0, 30}, .5f, {}).Eases(Ease::InBack);
  Tween::PunchScale(ball, {.2f, .2f, 0}, .3f, {.vibrato = 1});
  Tween::ShakePosition(play.cat, {9, 9, 0}, .5f, {.vibrato = 40, .snaps = true});
  float farthest = 0;
  for (int i = 0; i < 32; i++) {
    loop.Frame(.016);
    farthest = std::max(farthest, ball.position.Length());
    EXPECT_EQ(play.cat.position.x, std::round(play.cat.position.x));
  }
  EXPECT_GT(farthest, .5f);
  EXPECT_LT(farthest, 2);
  EXPECT_LT(ball.position.Length(), 1e-4f);
  EXPECT_LT((ball.scale - Vector3(1, 1, 1)).Length(), 1e-4f);
  EXPECT_NEAR(ball.rotation.w, 1, 1e-4f);
}

TEST(Moving, TurnsTheShorterWayOrAsFarAsAsked) {
  Play play;
  struct Turning {
    Vector3 from, to, halfWay;
  };
  for (auto& [from, to, halfWay] : std::vector<Turning>{{{0, 0, 350}, {0, 0, 10}, {0, 0, 0}},
                                                        {{0, 0, 0}, {0, 0, 180}, {0, 0, 90}},
                                                        {{0, 0, 0}, {0, 0, -180}, {0, 0, -90}},
                                                        {{0, 180, 0}, {0, 0, 0}, {0, 90, 0}},
                                                        {{180, 0, 0}, {0, 0, 0}, {90, 0, 0}}}) {
    play.ball.rotation = Quaternion::Euler(from);
    Tween::Rotation(play.ball, to, .2f).Eases(Ease::Linear);
    loop.Frame(.1);
    const Vector3 up{.3f, 1, .5f};
    EXPECT_LT((play.ball.rotation * up - Quaternion::Euler(halfWay) * up).Length(), 1e-3f)
        << from.x << " " << from.y << " " << from.z << " to " << to.z;
    loop.Frame(.1);
  }
  play.ball.rotation = {};
  Tween::Turn(play.ball, {0, 0, 720}, .4f).Eases(Ease::Linear);
  loop.Frame(.1);
  EXPECT_NEAR(play.ball.rotation.EulerAngles().z, 180, .01f);
}

TEST(Moving, JumpsAndSlidesOnCanvases) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Node& canvas = scene.AddChild("canvas");
    canvas.Add<Canvas>();
    auto& panel = canvas.AddChild("panel").Add<Widget>();
    panel.anchorMin = panel.anchorMax = {1, 1};
  }});
  auto& panel = rehearsal.Get<Widget>("panel");
  Tween::AnchoredPosition(panel, {-10, 20}, .1f);
  loop.Frame(.1);
  EXPECT_EQ(panel.AnchoredPosition(), Vector2(-10, 20));
  EXPECT_GT(panel.node.position.x, 300);

  panel.node.position = {};
  Tween::Jump(panel.node, {5, 0, 0}, 10, 1, .4f, true);
  std::vector<Vector2> way;
  for (int i = 0; i < 4; i++) {
    loop.Frame(.1);
    way.push_back(panel.node.position.Flat());
  }
  EXPECT_EQ(way, (std::vector<Vector2>{{1, 8}, {2, 10}, {4, 8}, {5, 0}}));
}

TEST(Moving, FiveHundredTakeWellUnderAMillisecondAndLeaveNoMemory) {
  Play play;
  const auto memory = std::make_shared<int>();
  for (int i = 0; i < 500; i++) {
    auto tween = Tween::Position(play.ball, {1, 2, 3}, 1);
    tween.OnEnd([tween, memory] {});  // a circle
  }
  const auto begin = std::chrono::steady_clock::now();
  for (int i = 0; i < 50; i++) loop.Frame(.01);
  const std::chrono::duration<double> took = std::chrono::steady_clock::now() - begin;
  EXPECT_LT(took.count(), .25) << "most of it for the sanitizers";
  EXPECT_GT(memory.use_count(), 500);
  for (int i = 0; i < 60; i++) loop.Frame(.01);
  EXPECT_EQ(memory.use_count(), 1);
}

}  // namespace
}  // namespace engine
