#include "minigames/framework/draggable.h"

#include <gtest/gtest.h>

#include "engine/picture.h"
#include "engine/random.h"
#include "engine/rehearsal.h"

namespace minigames::framework {
namespace {
using engine::Vector2;
using engine::Vector3;

/// Writes down what it hears.
struct Listener : engine::Component {
  std::string told;
  void Say(const std::string& what, Vector2 at) {
    char text[64];
    std::snprintf(text, sizeof text, "%s(%g,%g) ", what.c_str(), std::round(at.x * 10) / 10 + 0.,
                  std::round(at.y * 10) / 10 + 0.);
    told += text;
  }
  std::string Take() { return std::exchange(told, ""); }
};

class PlayArea : public testing::Test {
 protected:
  void SetUp() override {
    listener = &rehearsal.Get<Listener>();
    timer = &rehearsal.Get<Timer>();
    controller = &rehearsal.Get<InputController2D>();
    timer->Initialize(100, true);
  }
  static void Build(engine::Scene& scene) {
    scene.container.Bind(scene.AddChild().Add<Timer>());
    engine::Node& area = scene.AddChild("area", {0, 0, 50});
    area.Add<engine::TouchArea>();
    scene.container.Bind(area.Add<InputController2D>());
    scene.AddChild("button", {6, 0}).Add<engine::TouchArea>().size = {72, 72};
    for (auto* name : {"far", "near"}) {
      engine::Node& thing = scene.AddChild(name, {0, 0, name[0] == 'f' ? 3.f : 1.f});
      thing.Add<engine::Collider>(engine::Size{2, 2});
      thing.Add<DraggableCollider2D>();
    }
    engine::Node& card = scene.AddChild("card", {-6, 0, 1});
    card.Add<engine::TouchArea>().size = {72, 72};
    card.Add<DraggableGraphicRaycast>();
    scene.AddChild().Add<Listener>();
  }
  static Vector2 Pixel(float x, float y) { return engine::View().WorldToScreen({x, y, 0}).Flat(); }
  void Press(float x, float y) {
    engine::input.Press(Pixel(x, y));
    engine::loop.Frame(.1);
  }
  void Move(float x, float y) {
    engine::input.Move(Pixel(x, y));
    engine::loop.Frame(.1);
  }
  void Release(float x, float y) {
    engine::input.Release(Pixel(x, y));
    engine::loop.Frame(.1);
  }
  void Hear(IDraggable& thing, const std::string& name) {
    auto say = [=, this](const char* what) {
      return [=, this](Vector3 pos, IDraggable&) { listener->Say(name + what, pos.Flat()); };
    };
    thing.onDragBegin.Add(listener, say("+"));
    thing.onDrag.Add(listener, say("~"));
    thing.onDragEnd.Add(listener, say("-"));
  }

  engine::Rehearsal rehearsal{{.build = Build}};
  Listener* listener;
  Timer* timer;
  InputController2D* controller;
};

TEST_F(PlayArea, TellsGesturesWithTheirMeanSpeed) {
  controller->onDragStart.Add(listener, [&](Vector2 pos) { listener->Say("start", pos); });
  controller->onDrag.Add(listener, [&](Vector2 pos) { listener->Say("drag", pos); });
  controller->onDragEnd.Add(listener, [&](Vector2 pos, Vector2 force, float magnitude) {
    listener->Say("end", pos);
    listener->Say("force", force);
    EXPECT_NEAR(magnitude, force.x * force.x + force.y * force.y, .01f);
  });

  Press(0, 0);
  Move(1.5f, 2);
  Move(3, 4);
  for (int i = 0; i < 2; i++) engine::loop.Frame(.1);
  Release(3, 4);
  EXPECT_EQ(listener->Take(),
            "start(0,0) drag(0,0) drag(1.5,2) drag(3,4) drag(3,4) drag(3,4) end(3,4) force(6,8) ");

  engine::input.isMobile = true;
  Press(2, 2);
  Release(2, 2);
  EXPECT_EQ(listener->Take(), "start(2,2) end(2,2) force(0,0) ") << "a tap tells its own place";

  Press(6, 0);
  Release(6, 0);
  EXPECT_EQ(listener->Take(), "") << "what a button takes isn't meant for the game";

  Press(1, 1);
  timer->StopTimer();
  engine::loop.Frame(.1);
  Move(2, 2);
  EXPECT_EQ(listener->Take(), "start(1,1) end(1,1) force(0,0) ") << "the end of the time lets go";
  EXPECT_TRUE(controller->EndedByItself());
  timer->PauseTimer(false);
  Move(3, 3);
  Release(3, 3);
  EXPECT_EQ(listener->Take(), "") << "a press from before counts no more";

  Press(1, 1);
  engine::input.Cancel();
  engine::loop.Frame(.1);
  controller->SetBlock(true);
  Press(2, 2);
  EXPECT_EQ(listener->Take(), "start(1,1) end(1,1) force(0,0) ");
}

TEST_F(PlayArea, FollowsTheFingerThatPressedItLast) {
  controller->onDragStart.Add(listener, [&](Vector2 pos) { listener->Say("start", pos); });
  controller->onDrag.Add(listener, [&](Vector2 pos) { listener->Say("drag", pos); });
  controller->onDragEnd.Add(listener,
                            [&](Vector2 pos, Vector2, float) { listener->Say("end", pos); });
  engine::input.isMobile = true;
  for (const Vector2 resting : {Vector2{6, 0}, {-3, -4}}) {  // on the button, on the area
    Press(resting.x, resting.y);
    listener->Take();
    engine::input.Press(Pixel(1, 1), 1);
    engine::loop.Frame(.1);
    engine::input.Move(Pixel(2, 1), 1);
    Move(resting.x, resting.y + .1f);
    engine::input.Release(Pixel(2, 1), 1);
    engine::loop.Frame(.1);
    Move(resting.x, resting.y);
    EXPECT_EQ(listener->Take(), resting.x > 0 ? "start(1,1) drag(2,1) end(2,1) "
                                              : "end(-3,-4) start(1,1) drag(2,1) end(2,1) ");
    Release(resting.x, resting.y);
  }
}

TEST_F(PlayArea, PicksUpTheFrontMostThingWhereItIsGrabbed) {
  auto& near = *rehearsal.Find("near").Find<DraggableCollider2D>();
  Hear(near, "near");
  Hear(*rehearsal.Find("far").Find<DraggableCollider2D>(), "far");
  Press(.3f, 0);
  Move(2.3f, 1);
  EXPECT_EQ(near.node.position, Vector3(2, 1, 1));
  near.ForceDragStop();
  Move(4, 1);
  near.ForceDragBegin();
  near.moveWithDrag = false;
  Move(5, 1);
  Release(5, 1);
  EXPECT_EQ(near.node.position, Vector3(2, 1, 1));
  EXPECT_EQ(
      listener->Take(),
      "near+(0.3,0) near~(0.3,0) near~(2.3,1) near-(2.3,1) near+(4,1) near~(5,1) near-(5,1) ");
  Press(-3, 3);
  Move(0, 0);
  EXPECT_EQ(listener->Take(), "") << "what a gesture only passes stays";
}

TEST_F(PlayArea, WhatGoesOffUnderAFingerIsLetGoOf) {
  for (auto* name : {"near", "card"}) {
    auto& thing = *rehearsal.Find(name).Find<DraggableBase>();
    int ends = 0;
    thing.onDragEnd.Add(listener, [&](Vector3, IDraggable&) { ends++; });
    const float x = thing.node.position.x;
    Press(x, 0);
    Move(x + 1, 0);
    EXPECT_TRUE(thing.IsDragging());
    thing.node.Switch(false);
    Move(x + 2, 0);
    thing.node.Switch(true);
    Move(x + 3, 0);
    Release(x + 3, 0);
    EXPECT_TRUE(ends == 1 && thing.EndedByItself() && !thing.IsDragging()) << name;
  }
}

TEST_F(PlayArea, WhateverFingersDoEachGestureEnds) {
  int held = 0;
  controller->onPointerDown.Add(listener, [&](Vector2) { EXPECT_EQ(held++, 0); });
  controller->onDrag.Add(listener, [&](Vector2) { EXPECT_EQ(held, 1); });
  controller->onPointerUp.Add(listener, [&](Vector2) { EXPECT_EQ(held--, 1); });
  for (int i = 0; i < 5000; i++) {
    const int finger = engine::random.Integer(0, 3);
    const Vector2 place{engine::random.Float(0.f, 1280.f), engine::random.Float(0.f, 720.f)};
    if (engine::random.Chance(.3f)) engine::input.Press(place, finger);
    if (engine::random.Chance(.5f)) engine::input.Move(place, finger);
    if (engine::random.Chance(.25f)) engine::input.Release(place, finger);
    if (engine::random.Chance(.02f)) engine::input.Cancel(finger);
    if (engine::random.Chance(.02f)) controller->SetBlock(!controller->Block());
    if (engine::random.Chance(.02f)) controller->SetEnabled(!controller->Enabled());
    if (engine::random.Chance(.02f))
      controller->EnableInteractionsAfterGameEnd(engine::random.Chance(.5f));
    if (engine::random.Chance(.02f)) timer->SetPlaying(!timer->IsPlaying());
    engine::loop.timeScale = engine::random.Chance(.1f) ? 0 : 1;
    if (engine::random.Chance(.5f)) engine::loop.Frame();
  }
  engine::loop.timeScale = 1;
  controller->SetEnabled(true);
  engine::input.CancelAll();
  rehearsal.Seconds(1);
  EXPECT_FALSE(held || controller->IsInputDown());
  for (auto* name : {"near", "far", "card"})
    EXPECT_FALSE(rehearsal.Find(name).Find<DraggableBase>()->IsDragging());
}

TEST_F(PlayArea, PicturesAreDraggedWhateverTheTimerDoes) {
  timer->StopTimer();
  auto& card = *rehearsal.Find("card").Find<DraggableGraphicRaycast>();
  Hear(card, "card");
  card.onPointerDown.Add(listener, [&](Vector3 pos) { listener->Say("down", pos.Flat()); });
  Press(-6, 0);
  Move(-4, 2);
  Move(-3, 2);
  Release(-3, 2);
  EXPECT_EQ(listener->Take(), "down(208,360) card+(-6,0) card~(-4,2) card~(-3,2) card-(-3,2) ");
  EXPECT_EQ(card.node.position, Vector3(-3, 2, 1)) << "the grab counts from where it was touched";
}

TEST(TiltTest, TellsHowTheDeviceIsHeldWhileTheTimeRuns) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    scene.container.Bind(scene.AddChild().Add<Timer>());
    scene.AddChild().Add<GyroscopeController>();
    scene.AddChild().Add<Listener>();
  }});
  auto& gyroscope = rehearsal.Get<GyroscopeController>();
  auto& ear = rehearsal.Get<Listener>();
  gyroscope.onGyroChanged.Add(&ear, [&](engine::Quaternion turn) {
    ear.Say("", {turn.z, turn.w});
  });
  engine::input.Tilt({0, 0, .6f, .8f});
  engine::loop.Frame();
  EXPECT_FALSE(engine::input.WantsAttitude());
  rehearsal.Get<Timer>().Initialize(1, true);
  engine::loop.Frame();
  EXPECT_TRUE(engine::input.WantsAttitude());
  gyroscope.SetBlock(true);
  engine::loop.Frame();
  EXPECT_EQ(ear.Take(), "(-0.6,-0.8) ");
}

}  // namespace
}  // namespace minigames::framework
