#include "engine/scene.h"

#include <gmock/gmock.h>

#include "engine/errors_test.h"
#include "engine/random.h"
#include "engine/rehearsal.h"

namespace engine {
namespace {

using Invalid = InvalidOperationException;

std::string said;

std::string OpenScenes() {
  std::string open;
  for (auto* scene : Scene::All()) open += scene->Name() + " ";
  return open;
}

struct Price : Object {};
struct Shop : Object, IInitialize, IDispose {
  void Initialize() override { said += "initialize "; }
  void Dispose() override { said += "dispose "; }
  Inject<Price> price;
};
struct Guest : Component {
  void Awake() override { said += "awake "; }
  void OnDestroy() override { said += "destroy "; }
  Task<void> Wait() {
    Finally left([] { said += "left "; });
    co_await Delay(100);
  }
};
struct Customer : Guest {
  Inject<Price> price;
};
auto& BuildGuest(Node& parent) { return parent.AddChild().Add<Guest>(); }
void BindPrice(Container& container) { container.BindNew<Price>(); }

// ---------------------------------------------------------------- opening

TEST(SceneTest, OneThatCantOpenReplacesNone) {
  const std::function<void(Scene&)> faults[] = {
      [](Scene&) { throw InvalidOperationException("a fault in one game"); },
      [](Scene& scene) { scene.AddChild().Add<Customer>(); },
      [](Scene& scene) { scene.container.BindNew<Shop, IInitialize, IDispose>(); },
  };
  Rehearsal rehearsal(SceneSetup{.name = "Menu"});
  for (auto& fault : faults) {
    said.clear();
    const auto build = [&](Scene& scene) {
      BuildGuest(scene.root).Wait();
      fault(scene);
    };
    const auto opening = Scene::Open({.name = "Game", .build = build}, LoadMode::Single);
    rehearsal.Frames(2);
    EXPECT_NE(ErrorOf<Invalid>([&] { opening.Get(); }), "");
    EXPECT_EQ(OpenScenes(), "Menu ");
    EXPECT_EQ(said, "left ") << "what it has begun ends, and nothing else runs";
  }
}

TEST(SceneTest, ItIsReadyBeforeTheOthersCloseAndWakesAfterThem) {
  const SceneSetup shop{.name = "Shop", .bindings = BindPrice, .build = [](Scene& scene) {
                          said += "build ";
                          scene.container.BindNew<Shop, IInitialize, IDispose>();
                          scene.AddChild().Add<Customer>();
                        }};
  Rehearsal rehearsal(shop);
  said.clear();
  Scene::Open(shop, LoadMode::Single);
  rehearsal.Frames(1);
  EXPECT_EQ(said, "build dispose destroy awake initialize ");
}

TEST(SceneTest, OpeningsAndClosingsTakeTurnsAndTheLastWins) {
  for (int apart : {0, 1}) {
    Rehearsal rehearsal(SceneSetup{.name = "Menu"});
    Scene::Open({.name = "Sheet", .bindings = BindPrice, .build = [](Scene& scene) {
                   scene.container.BindNew<Shop, IDispose>();
                   BuildGuest(scene.root).Wait();
                 }});
    rehearsal.Frames(1);
    said.clear();
    for (int i = 0; i < 2; i++) Scene::Find("Sheet")->Close();
    for (auto* name : {"First", "Second"}) {
      Scene::Open({.name = name}, LoadMode::Single);
      rehearsal.Frames(apart);
    }
    rehearsal.Frames(1);
    EXPECT_EQ(OpenScenes(), "Second ");
    EXPECT_EQ(said, "left dispose destroy ");
  }
}

// ---------------------------------------------------------------- nodes that go

TEST(SceneTest, ErrorsNameWhatIsMissing) {
  struct Early : Component {
    Early() : error(ErrorOf<Invalid>([this] { price->Alive(); })) {}
    Inject<Price> price;
    std::string error;
  };
  Rehearsal rehearsal({.name = "Menu", .bindings = BindPrice, .build = [](Scene& scene) {
                         scene.AddChild("Early").Add<Early>();
                         scene.AddChild("Guest");
                       }});
  Scene::Open({.name = "Other"});
  rehearsal.Frames(1);
  Node& guest = rehearsal.Find("Guest");
  const Ref<Node> left = guest;
  const auto asset = Object::Make<Price>();
  EXPECT_THAT(rehearsal.Get<Early>().error, testing::HasSubstr("Price: it has gone, or was never"));
  EXPECT_THAT(ErrorOf<Invalid>([&] { asset->Home(); }),
              testing::HasSubstr("Price lives in no scene"));
  EXPECT_THAT(ErrorOf<Invalid>([&] { guest.Need<Customer>(); }),
              testing::HasSubstr("\"Guest\" has no "));
  EXPECT_EQ(ErrorOf<Invalid>([&] { guest.SetParent(Scene::Find("Other")->root); }),
            "\"Guest\" lives in the scene Menu and can't move to Other");
  Destroy(guest);
  rehearsal.Frames(1);
  EXPECT_THAT(ErrorOf<Invalid>([&] { left->Switch(false); }),
              testing::HasSubstr("There is no engine::Node"));
  const std::string destroyed = "\"Guest\" in the scene Menu was destroyed";
  EXPECT_EQ(ErrorOf<Invalid>([&] { Instantiate(BuildGuest, guest); }), destroyed);
  EXPECT_EQ(ErrorOf<Invalid>([&] { guest.SetParent(rehearsal.Find("Early")); }), destroyed);
}

TEST(SceneTest, WhatTheApplicationsSceneHoldsIsFoundFromEveryOther) {
  const SceneSetup scene{.build = [](Scene& scene) { BuildGuest(scene.root); }};
  const Finally restore(
      [before = Rehearsal::applicationSetup] { Rehearsal::applicationSetup = before; });
  Rehearsal::applicationSetup = [&] { return scene; };
  Rehearsal rehearsal(scene);
  const auto guests = Scene::FindAll<Guest>();
  ASSERT_EQ(guests.size(), 2u);
  EXPECT_EQ(&guests[0]->node.Home(), Scene::Application());
  guests[0]->node.Switch(false);
  EXPECT_EQ(Scene::FindAll<Guest>().size(), 1u);
}

TEST(SceneTest, OneThatStaysOpenFreesTogetherWhatWentTogether) {
  struct Clock : Component, ITick {
    void Tick() override { said += node.name; }
  };
  struct Popup : Component {
    Task<void> Fade() {
      co_await OutliveScene();
      co_await Delay(.1);
      said += title->name;  // of a node that was destroyed with this one
    }
    Node* title = nullptr;
  };
  Rehearsal rehearsal({.build = [](Scene& scene) {
    scene.staysOpen = true;
    scene.container.Bind<ITick>(scene.AddChild("tick ").Add<Clock>());
  }});
  Scene& scene = rehearsal.GetScene();
  Node& popup = Instantiate(
      [](Node& parent) -> auto& {
        Node& node = parent.AddChild();
        node.Add<Popup>().title = &node.AddChild("title ");
        return node;
      },
      scene.root);
  const std::weak_ptr<const Living> title = popup.Children()[0]->weak_from_this();
  popup.Find<Popup>()->Fade();
  said.clear();
  for (auto* node : std::vector(scene.root.Children())) {
    Destroy(*node);
    rehearsal.Frames(2);
  }
  EXPECT_FALSE(title.expired());
  rehearsal.Seconds(.2);
  EXPECT_TRUE(title.expired());
  EXPECT_EQ(said, "tick title ");
}

// ---------------------------------------------------------------- all of it at once

struct Wanderer : Component {
  static inline int count = 0;
  Wanderer() { count++; }
  ~Wanderer() override { count--; }
  void Start() override { Wait(); }
  void Update() override { neighbour = node.Parent()->Children().front(); }
  void OnDestroy() override { said = neighbour ? neighbour->name : ""; }
  Task<void> Wait() {
    Finally undo([this] { node.SiblingIndex(); });
    co_await Delay(random.Float(0, 1));
    if (random.Chance(.5f)) Destroy(node);
    if (random.Chance(.1f)) co_await Home().Close();
  }
  Node* neighbour = nullptr;
};
auto& BuildWanderer(Node& parent) { return parent.AddChild("Wanderer").Add<Wanderer>(); }

SceneSetup AnyScene() {
  const auto all = Scene::All();
  SceneSetup setup{.name = "Any"};
  for (auto* scene : all)
    if (random.Chance(.3f)) setup.under.push_back(*scene);
  if (random.Chance(.3f) && !setup.under.empty())
    setup.replaces = [above = setup.under[0]](auto& open) { return above && open.IsUnder(*above); };
  setup.build = [](Scene& scene) {
    scene.staysOpen = random.Chance(.5f);
    for (int i = 0; i < 3; i++) BuildWanderer(BuildWanderer(scene.root).node);
    scene.container.Bind(*scene.root.FindBelow<Wanderer>(true));
    if (random.Chance(.2f)) throw InvalidOperationException("broken");
  };
  return setup;
}

TEST(SceneTest, AnythingMayOpenAndCloseAtAnyTime) {
  for (int seed = 1; seed <= 20; seed++) {
    {
      Rehearsal rehearsal(SceneSetup{.name = "First"}, seed);
      for (int frame = 0; frame < 300; frame++) {
        while (random.Chance(.3f))
          Scene::Open(AnyScene(), random.Chance(.2f) ? LoadMode::Single : LoadMode::Additive)
              .Ignore();
        for (auto* scene : Scene::All()) {
          if (random.Chance(.05f)) scene->Close();
          if (random.Chance(.3f)) Instantiate(BuildWanderer, scene->root);
        }
        rehearsal.Frames(1);
      }
    }
    ASSERT_EQ(Wanderer::count, 0) << "left in memory with seed " << seed;
  }
}

}  // namespace
}  // namespace engine
