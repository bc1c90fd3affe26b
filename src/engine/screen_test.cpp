#include "engine/screen.h"

#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/in_front.h"
#include "engine/scene.h"

namespace engine {
namespace {

struct Area : Picture {
  explicit Area(Size covers, int order = 0) {
    size = covers;
    this->order = order;
    isTouchable = true;
  }
  void Draw(Painter&) override {}
};

class Screens : public testing::Test {
 protected:
  void Open(std::function<void(Scene&)> build) {
    Scene::Open({.build = std::move(build)});
    loop.Frame();
  }
  std::string Under(Vector2 pixel) {
    Node* node = screen.Under(pixel);
    return node ? node->name : "";
  }
  ~Screens() override {
    for (auto* scene : Scene::All()) scene->Close();
    screen.pixels = {1280, 720};
    loop.Frame();
  }
};

TEST_F(Screens, CameraTurnsPixelsIntoPlacesAndBack) {
  const View flat;
  EXPECT_EQ(flat.ScreenToWorld({640, 360}, 10), Vector3(0, 0, 0));
  EXPECT_EQ(flat.ScreenToWorld({0, 720}).Flat(), Vector2(-5 * 16 / 9.f, 5));
  const View deep{.position = {1, 2, -4}, .isOrthographic = false, .fieldOfView = 90};
  for (const View& view : {flat, deep}) {
    const Vector3 point{1.5f, 1, 3}, seen = view.WorldToScreen(point);
    EXPECT_LT((view.ScreenToWorld(seen.Flat(), seen.z) - point).Length(), 1e-4f);
  }
}

TEST_F(Screens, TheFrontMostCatchesTheTouch) {
  Open([](Scene& scene) {
    scene.AddChild("back", {0, 0, 0}).Add<Area>(Size{720, 720});
    scene.AddChild("far", {0, 0, 2}).Add<Area>(Size{720, 720});
    scene.AddChild("front", {2, 0, 1}).Add<Area>(Size{72, 72}, 1);
    Node& turned = scene.AddChild("turned", {-2, 0, -1});
    turned.Add<Area>(Size{144, 14});
    turned.rotation = Quaternion::Euler(0, 60, 90);
    auto& group = scene.AddChild("group", {2, 0});
    group.Add<Group>().order = -1;
    group.AddChild("behind").Add<Area>(Size{72, 72}, 99);
  });
  struct Case {
    Vector2 place;
    const char* name;
  };
  for (auto& [place, name] : {Case{{0, 0}, "back"},
                              {{2, 0}, "front"},
                              {{2.4f, .4f}, "front"},
                              {{-2, .9f}, "turned"},
                              {{-1.9f, 0}, "back"},
                              {{7, 0}, ""}})
    EXPECT_EQ(Under(View().WorldToScreen(place).Flat()), name) << place.x << " " << place.y;
}

TEST_F(Screens, WhatIsInFrontCoversLaterScenes) {
  const auto add = [](std::string name, int order) {
    return [=](Scene& scene) {
      Node& canvas = AddCanvas(scene, "canvas", order);
      canvas.AddChild(name).Add<Area>(Size{72, 72});
      if (order > 0) canvas.Add<InFront>();
    };
  };
  Open(add("card", 2));
  Open(add("cover", 1));
  Open(add("game", 0));
  std::string names;
  for (auto& sight : screen.Sights()) names += sight.picture->node.name + " ";
  EXPECT_EQ(names, "game cover card ");
  EXPECT_EQ(Under({640, 360}), "card");
}

TEST_F(Screens, OrderFollowsSceneGroupsAndPicture) {
  const auto order = [] {
    std::string names;
    for (auto& sight : screen.Sights()) names += sight.picture->node.name + " ";
    return names;
  };
  const auto add = [](Node& parent, std::string name, int order) -> Node& {
    Node& node = parent.AddChild(std::move(name));
    node.Add<Area>(Size{72, 72}, order);
    return node;
  };
  Scene::Open({.build =
                   [&](Scene& scene) {
                     add(scene.root, "curtain", -9);
                     scene.AddChild("canvas").Add<Canvas>();
                   },
               .isApplication = true});
  Open([&](Scene& scene) {
    Node& eye = scene.AddChild("eye", {0, 0, -10});
    eye.Add<Camera>();
    eye.rotation = Quaternion::Euler(0, 30, 0);
    Node& outer = add(scene.root, "outer", 0);
    outer.Add<Group>().order = 1;
    Node& inner = add(outer, "inner", 9);
    inner.Add<Group>().order = -1;
    add(inner, "low", -9);
    add(scene.root, "beside", 0);
    Node& canvas = scene.AddChild("canvas");
    canvas.Add<Canvas>();
    canvas.Add<Group>().order = 2;
    for (float x : {300, -300, 0}) add(canvas, std::to_string(int(x)), 0).position.x = x;
  });
  Open([&](Scene& scene) { add(scene.root, "later", -99); });
  EXPECT_EQ(order(), "beside low inner outer 300 -300 0 later curtain ");
  EXPECT_EQ(Under(Camera::MainView().WorldToScreen({}).Flat()), "curtain");
  Scene::Application()->Close();
}

TEST_F(Screens, AWorldInPerspectiveStandsBehindTheFlatOne) {
  Open([](Scene& scene) {
    scene.AddChild("eye", {0, 0, -10}).Add<Camera>().layers = ~2u;
    Node& world = scene.AddChild("world");
    world.layer = 1;
    auto& camera = world.AddChild("walking", {50, 0, 0}).Add<Camera>();
    camera.node.rotation = Quaternion::Euler(0, 90, 0);
    camera.isOrthographic = false;
    camera.isMain = false;
    camera.order = -1;
    camera.layers = 2;
    for (bool isTurned : {false, true}) {  // each hides one side of itself
      Node& wall = world.AddChild(isTurned ? "back" : "front", {55, 0, 0});
      wall.rotation = Quaternion::Euler(0, isTurned ? -90 : 90, 0);
      wall.Add<Area>(Size{720, 720}, isTurned).isOneSided = true;
    }
    Node& behind = world.AddChild("behind the camera", {45, 0, 0});
    behind.rotation = Quaternion::Euler(0, 90, 0);
    behind.Add<Area>(Size{720, 720}, 9);
    Node& canvas = scene.AddChild("canvas");
    canvas.Add<Canvas>();
    canvas.AddChild("button", {400, 0}).Add<Area>(Size{80, 80});
  });
  EXPECT_EQ(Under({640, 360}), "front");
  EXPECT_EQ(Under({1040, 360}), "button");
  EXPECT_EQ(Camera::MainView().ScreenToWorld({640, 360}), Vector3(0, 0, -10));
}

TEST_F(Screens, WidgetsKeepTheirPlaceAtAnyShape) {
  Widget *corner = nullptr, *wide = nullptr;
  Open([&](Scene& scene) {
    Node& canvas = scene.AddChild("canvas");
    canvas.Add<Canvas>();
    corner = &canvas.AddChild("corner", {-60, -70}).Add<Widget>();
    corner->anchorMin = corner->anchorMax = {1, 1};
    corner->sizeDelta = {80, 80};
    corner->node.Add<Area>(Size{80, 80});
    wide = &canvas.AddChild("wide").Add<Widget>();
    wide->anchorMin = {0, 0};
    wide->anchorMax = {1, 0};
    wide->sizeDelta = {-40, 100};
    wide->pivot = {0, 0};
  });
  for (float width : {960.f, 1280.f, 1600.f}) {
    screen.pixels = {width, 720};
    loop.Frame();
    EXPECT_EQ(Under({width - 60, 650}), "corner");
    EXPECT_EQ(Under({width - 110, 650}), "");
    EXPECT_EQ(corner->AnchoredPosition(), Vector2(-60, -70));
    EXPECT_EQ(wide->GetSize(), (Size{width - 40, 100}));
    EXPECT_NEAR(View().WorldToScreen(wide->node.WorldPosition()).x, 0, .01f);
  }
}

}  // namespace
}  // namespace engine
