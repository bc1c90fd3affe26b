#include "engine/physics.h"

#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/errors.h"
#include "engine/scene.h"

namespace engine {
namespace {

std::string told;

/// Tells whom its node meets.
struct Feeler : Component, IContact, ITrigger {
  void Say(const char* what, Collider& other) { told += what + other.node.name + " "; }
  void OnContactEnter(Collider& other) override { Say("+", other); }
  void OnContactExit(Collider& other) override { Say("-", other); }
  void OnTriggerEnter(Collider& other) override { Say("in:", other); }
  void OnTriggerExit(Collider& other) override { Say("out:", other); }
};

class Falling : public testing::Test {
 protected:
  Scene& Open(std::function<void(Scene&)> build) {
    auto scene = Scene::Open({.build = std::move(build)});
    loop.Frame(0);
    told.clear();
    return *scene.Get();
  }
  void Seconds(float seconds) {
    for (int i = 0; i < std::lround(seconds / .02f); i++) loop.Frame(.02);
  }
  ~Falling() override {
    for (auto* scene : Scene::All()) scene->Close();
    loop.Frame();
  }
};

TEST_F(Falling, BodiesFallAlikeInTheWorldAndOnACanvas) {
  Body *ball = nullptr, *text = nullptr;
  Open([&](Scene& scene) {
    ball = &scene.AddChild("ball").Add<Body>();
    Node& canvas = scene.AddChild("canvas");
    canvas.Add<Canvas>();
    text = &canvas.AddChild("text").Add<Body>(BodyKind::Kinematic);
  });
  Seconds(.1f);
  EXPECT_EQ(text->node.position, Vector3());
  text->SetKind(BodyKind::Dynamic);
  text->AddImpulse({0, -250});
  text->AddTorque(300);
  ball->SetVelocity({0, -250 / 72.f});
  ball->node.position = {};
  Seconds(.5f);
  EXPECT_NEAR(ball->node.position.y, -.5f * 250 / 72 - 9.81f / 8, .1f);
  EXPECT_NEAR(text->node.position.y, ball->node.position.y * 72, 1);
  EXPECT_NEAR(text->AngularVelocity(), 6 / radian, 1);
}

TEST_F(Falling, ThingsRestOnOthersUntilThoseMoveAway) {
  Node *floor = nullptr, *box = nullptr;
  Open([&](Scene& scene) {
    floor = &scene.AddChild("floor", {0, -2});
    floor->scale = {4, 1, 0};
    floor->Add<Collider>(Size{1, 1});
    box = &scene.AddChild("box");
    box->Add<Body>();
    box->Add<Feeler>();
    box->AddChild("side").Add<Collider>(Size{1, 1});
  });
  Seconds(3);
  EXPECT_NEAR(box->position.y, -1, .02f);
  EXPECT_EQ(told, "+floor ");
  floor->position.y = -4;
  Seconds(2);
  EXPECT_NEAR(box->position.y, -3, .02f);
  EXPECT_EQ(told, "+floor -floor +floor ");
}

TEST_F(Falling, SurfacesBounceAndSlowDown) {
  Collider* floor = nullptr;
  Node *ball = nullptr, *sledge = nullptr;
  Open([&](Scene& scene) {
    floor = &scene.AddChild("floor", {0, -2}).Add<Collider>(Size{99, 1});
    ball = &scene.AddChild("ball", {-20, 2});
    ball->Add<Body>();
    ball->Add<Collider>(.5f).bounce = .8f;
    sledge = &scene.AddChild("sledge", {0, -1});
    sledge->Add<Body>().SetVelocity({3, 0});
    sledge->Add<Collider>(Size{1, 1}).friction = 0;
  });
  Seconds(1.28f);  // it falls 3, for 0.78 s, and comes up again
  EXPECT_NEAR(ball->position.y, -1 + .64f * 3, .25f);
  EXPECT_NEAR(sledge->Find<Body>()->Velocity().x, 3, .01f);
  sledge->Find<Collider>()->friction = floor->friction = 1;
  Seconds(1);
  EXPECT_NEAR(sledge->Find<Body>()->Velocity().x, 0, .01f);
  ball->position.y = 9;
  ball->Find<Body>()->damping = 1;
  ball->Find<Body>()->SetVelocity({9, 0});
  Seconds(1);
  EXPECT_NEAR(ball->Find<Body>()->Velocity().x, 3.3f, .1f);
}

TEST_F(Falling, WhatIsSeenMovesInEveryFrame) {
  Node* look = nullptr;
  Open([&](Scene& scene) {
    Node& ball = scene.AddChild("ball");
    ball.Add<Body>().SetVelocity({6, 0});
    look = &ball.AddChild("look");
    look->Add<SmoothMotion>();
  });
  for (int i = 0; i < 5; i++) loop.Frame(1 / 60.);
  for (int i = 0; i < 30; i++) {
    const float before = look->WorldPosition().x;
    loop.Frame(1 / 60.);
    EXPECT_NEAR(look->WorldPosition().x - before, .1f, .001f);
  }
  look->Parent()->position = {-9, 0};
  loop.Frame(1 / 60.);
  EXPECT_NEAR(look->WorldPosition().x, -9, .2f) << "it doesn't fly there";
}

TEST_F(Falling, SleepersFeelWhatComesOntoThem) {
  Node *box = nullptr, *wall = nullptr;
  Scene& scene = Open([&](Scene& scene) {
    scene.AddChild("floor", {0, -1}).Add<Collider>(Size{9, 1});
    box = &scene.AddChild("box");
    box->Add<Body>();
    box->Add<Collider>(Size{1, 1});
    box->Add<Feeler>();
    wall = &scene.AddChild("wall", {5, 0});
    wall->Add<Collider>(Size{1, 1});
  });
  Seconds(2);
  wall->position = {.7f, 0};
  Seconds(2);
  EXPECT_EQ(told, "+floor +wall ");
  auto build = [](Node& parent) -> Node& {
    Node& lid = parent.AddChild("lid", {0, .7f});
    lid.Add<Collider>(Size{1, 1});
    return lid;
  };
  Instantiate(build, scene.root);
  Seconds(.1f);
  EXPECT_EQ(told, "+floor +wall +lid ");
}

TEST_F(Falling, TriggersTellHoweverTheirNodesMove) {
  Node *hand = nullptr, *plate = nullptr, *ghost = nullptr;
  Scene& scene = Open([&](Scene& scene) {
    hand = &scene.AddChild("hand", {-5, 0});
    hand->Add<Collider>(.5f);
    hand->Add<Feeler>();
    plate = &scene.AddChild("plate");
    plate->Add<Collider>(Size{2, 1}).isTrigger = true;
    plate->Add<Feeler>();
    ghost = &scene.AddChild("ghost");
    ghost->layer = 6;
    ghost->Add<Collider>(Size{9, 9}).isTrigger = true;
    ghost->Add<Feeler>();
    scene.Physics().IgnoreLayers(0, 6);
  });
  auto after = [&](auto change) {
    told.clear();
    change();
    Seconds(.04f);
    return told;
  };
  EXPECT_EQ(after([&] { hand->position = {1.3f, 0}; }), "in:plate in:hand ");
  EXPECT_EQ(after([&] { hand->position = {1.6f, 0}; }), "out:plate out:hand ");
  EXPECT_EQ(after([&] { plate->scale = {2, 1, 1}; }), "in:plate in:hand ");
  EXPECT_EQ(after([&] { Destroy(*plate); }), "out:plate ");
  EXPECT_EQ(after([&] { scene.Physics().IgnoreLayers(0, 6, false); }), "in:ghost in:hand ");
}

TEST_F(Falling, PointsAndRaysFindTheNearestFirst) {
  Scene& scene = Open([&](Scene& scene) {
    scene.AddChild("far", {0, 0, 1}).Add<Collider>(Size{2, 2});
    scene.AddChild("near", {.5f, 0}).Add<Collider>(Size{2, 2});
    scene.AddChild("flat", {3, 0}).Add<Collider>(Size{1, 1}).node.scale.x = 0;
  });
  auto& physics = scene.Physics();
  EXPECT_EQ(physics.ColliderAt({.2f, 0})->node.name, "near");
  EXPECT_EQ(physics.ColliderAt({-.8f, 0})->node.name, "far");
  EXPECT_EQ(physics.ColliderAt({3, 0}), nullptr);
  std::string met;
  for (auto& hit : physics.Cast({5, 0}, {-.1f, 0}))
    met += hit.collider->node.name + std::to_string(int(hit.distance * 10)) + " ";
  EXPECT_EQ(met, "near35 far40 ");
  EXPECT_TRUE(physics.Cast({5, 0}, {0, 0}).empty());
  scene.root.FindChild("near")->position = {9, 0};
  EXPECT_EQ(physics.Cast({5, 0}, {-1, 0}).front().collider->node.name, "far");
}

TEST_F(Falling, ABodyTakesItsCollidersAlongWhenItGoesOff) {
  Body* crate = nullptr;
  Scene& scene = Open([&](Scene& scene) {
    crate = &scene.AddChild("crate", {0, 1}).Add<Body>();
    crate->node.Add<Collider>(Size{1, 1});
    crate->node.AddChild("lid", {0, .6f}).Add<Collider>(Size{1, .2f});
    scene.AddChild("ball", {0, 9}).Add<Body>().node.Add<Collider>(.5f);
    scene.Physics().gravity = {};
  });
  crate->SetEnabled(false);
  EXPECT_EQ(scene.Physics().ColliderAt({0, 1}), nullptr);
  auto& ball = *scene.root.FindChild("ball")->Find<Body>();
  ball.SetVelocity({0, -10});
  Seconds(1);
  EXPECT_NEAR(ball.node.position.y, -1, .01f) << "it went through";
  crate->SetEnabled(true);
  EXPECT_TRUE(scene.Physics().ColliderAt({0, 1.6f}));
  crate->node.FindChild("lid")->Switch(false);
  crate->AddForce({100, 0});
  Seconds(.02f);
  EXPECT_NEAR(crate->Velocity().x, 2, .01f) << "it still weighs 1";
}

TEST_F(Falling, WhatGetsFlatIsOffAndComesBack) {
  std::vector<Node*> cards;
  Node* hidden = nullptr;
  Scene& scene = Open([&](Scene& scene) {
    scene.AddChild("floor", {0, -2}).Add<Collider>(Size{99, 1});
    for (int i = 0; i < 4; i++) {
      cards.push_back(&scene.AddChild("card", {i * 3.f, 0}));
      if (i < 3)
        cards.back()->Add<Collider>(Size{1.3f, .3f});
      else
        cards.back()->Add<Collider>(.5f);
    }
    hidden = &scene.AddChild("panel", {0, 9});
    hidden->AddChild("key", {1, 1}).Add<Body>().node.Add<Collider>(.5f);
  });
  for (int i = 1000; i >= -1000; i--) {  // past each thickness
    const float size = i * .001f;
    cards[0]->scale = {size, 1, 1};
    cards[1]->scale = {1, size, 1};
    cards[2]->scale = cards[3]->scale = {size, size, size};
    hidden->scale = {};
    scene.Physics().Step();
    for (auto* card : cards)
      if (i == 0) EXPECT_FALSE(scene.Physics().ColliderAt(card->position.Flat()));
  }
  for (auto* card : cards) EXPECT_TRUE(scene.Physics().ColliderAt(card->position.Flat()));
  EXPECT_EQ(hidden->FindChild("key")->position, Vector3(1, 1)) << "it waited";
}

TEST_F(Falling, OddNumbersHarmNobodyElse) {
  const float nan = std::nanf(""), huge = 1e30f;
  struct Case {
    Vector3 position, scale;
    std::vector<Vector2> corners;
    std::string error;
  };
  const std::vector<Vector2> box{{-1, -1}, {1, -1}, {1, 1}, {-1, 1}};
  for (auto& [position, scale, corners, error] :
       {Case{{nan, 0}, {1, 1, 1}, box, "\"odd\" is nowhere"},
        Case{{0, -huge}, {1, 1, 1}, box, "\"odd\" is nowhere"},
        Case{{}, {nan, 1, 1}, box, "The collider of \"odd\" is beyond measure"},
        Case{{}, {huge, huge, 1}, box, "The collider of \"odd\" is beyond measure"},
        Case{{}, {1, 1, 1}, {{0, 0}, {1, 0}, {2, 0}}, ""},              // on a line
        Case{{}, {1, 1, 1}, {{0, 0}, {1, 0}, {1, 0}}, ""},              // twice the same
        Case{{}, {1, 1, 1}, {{0, 0}, {2, 0}, {1, .5f}, {1, 2}}, ""},    // hollow
        Case{{}, {1, 1, 1}, {{900, 0}, {900.1f, 0}, {900, .1f}}, ""}})  // far from its node
    for (bool falls : {false, true}) {
      std::vector<std::string> errors;
      const auto ear = std::make_shared<Living>();
      OnLog().Add(ear.get(), [&](const LogEntry& entry) { errors.push_back(entry.text); });
      Node* ball = nullptr;
      Scene& scene = Open([&](Scene& scene) {
        ball = &scene.AddChild("ball", {0, 5});
        ball->Add<Body>();
        ball->Add<Collider>(.5f);
        Node& odd = scene.AddChild("odd", position);
        odd.scale = scale;
        odd.Add<Collider>(corners);
        if (falls) odd.Add<Body>().SetAngularVelocity(100);
      });
      Seconds(1);
      EXPECT_LT(ball->position.y, 4);
      EXPECT_EQ(errors.size(), error.empty() ? 0 : 1);
      if (!error.empty()) EXPECT_TRUE(errors.front().starts_with(error)) << errors.front();
      scene.Close();
      loop.Frame();
    }
}

TEST_F(Falling, BodiesRefuseToBeMovedByNoNumber) {
  Body* body = nullptr;
  Open([&](Scene& scene) { body = &scene.AddChild("ball").Add<Body>(); });
  EXPECT_THROW(body->SetVelocity({std::nanf(""), 0}), ArgumentException);
  EXPECT_THROW(body->AddForce({0, INFINITY}), ArgumentException);
}

TEST_F(Falling, TheLastExitNamesWhoWasDestroyed) {
  struct Listener : Component, IContact {
    void OnContactExit(Collider& other) override {
      told += other.node.name + (other.node.Find<Body>() ? " with body" : "");
    }
  };
  // This one frees what was destroyed.
  Scene::Open({.build =
                   [&](Scene& scene) {
                     scene.Physics().gravity = {};
                     for (float x : {0.f, .9f}) {
                       Node& ball = scene.AddChild(x == 0 ? "left" : "right", {x, 0});
                       ball.Add<Body>();
                       ball.Add<Collider>(.5f);
                       ball.Add<Listener>();
                     }
                   },
               .isApplication = true});
  loop.Frame(0);
  told.clear();
  loop.Frame(.02);
  Destroy(*Scene::Application()->root.FindChild("right"));
  Seconds(.1f);
  EXPECT_EQ(told, "right with body");
  Scene::Application()->Close();
}

TEST_F(Falling, AFrozenAxisAndHandlersThatDestroyDoNoHarm) {
  struct Eater : Component, IContact {
    void OnContactEnter(Collider& other) override {
      told += "ate ";
      Destroy(other.node);
      Destroy(node);
    }
  };
  Body* apple = nullptr;
  Open([&](Scene& scene) {
    apple = &scene.AddChild("apple").Add<Body>();
    apple->freezesX = true;
    apple->node.Add<Collider>(.5f);
    scene.AddChild("ramp", {-.3f, -2}).Add<Collider>(Size{1, 1}).node.rotation =
        Quaternion::Euler(0, 0, 30);
    scene.AddChild("mouth", {0, -5}).Add<Collider>(Size{9, 1}).node.Add<Eater>();
  });
  apple->SetVelocity({3, 0});
  Seconds(.6f);
  EXPECT_EQ(apple->node.position.x, 0);
  apple->node.position.y = -3;
  Seconds(1);
  EXPECT_EQ(told, "ate ");
  EXPECT_FALSE(apple->Alive());
}

}  // namespace
}  // namespace engine
