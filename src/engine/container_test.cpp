/*
 * Opens real scenes with bindings given as lambdas, runs a frame of the loop, and then asks each
 * scene's container for what was bound. A shop with a price, a till to be filled in and a count of
 * its initializations shows whether something was made, filled and started as often as expected.
 * The later tests stack scenes on one another, to tell what a scene finds in itself from what it
 * finds in the one it stands on.
 */
#include "engine/container.h"

#include <gtest/gtest.h>

#include "engine/errors_test.h"
#include "engine/scene.h"

namespace engine {
namespace {

struct IShop {
  virtual int Price() = 0;
};
struct Till : Object {};
// `initialized` counts the calls, so a test can tell one start from none or two. `till` shows
// whether the container has filled the object.
struct Shop : Object, IShop, IInitialize {
  explicit Shop(int price = 1) : price(price) {}
  int Price() override { return price; }
  void Initialize() override { initialized++; }
  Inject<Till> till;
  int price, initialized = 0;
};
struct Customer : Component {
  Inject<IShop> shop;
};
struct ShopInstaller : Object {
  explicit ShopInstaller(int price) : price(price) {}
  // `isOpen` is read while bindings are still being made, so it must be filled before this runs.
  // With true and 5 the shop gets the price 5, otherwise 0.
  void InstallBindings(Container& container) {
    container.BindNew<Shop, IShop, IInitialize>(*isOpen ? price : 0);
  }
  Inject<bool> isOpen;
  int price;
};

class Containers : public testing::Test {
 protected:
  // The frame comes before `Get`, which hands out the scene or throws what went wrong while it
  // opened. `under` lists the scenes whose bindings the new one can see.
  Scene& Open(std::function<void(Container&)> bindings, std::vector<Ref<Scene>> under = {}) {
    auto scene = Scene::Open({.under = std::move(under), .bindings = std::move(bindings)});
    loop.Frame();
    return *scene.Get();
  }
  // Closes what a test left open, so that the next one doesn't meet its scenes in `Scene::All`.
  ~Containers() override {
    for (auto* scene : Scene::All()) scene->Close();
    loop.Frame();
  }
};

TEST_F(Containers, MakeOneThingForAllItsNames) {
  auto& scene = Open([](auto& container) {
    container.template BindNew<Till>();
    container.template BindNew<Shop, IShop, IInitialize>(7);
  });
  auto& shop = scene.container.Need<Shop>();
  // `&shop` is converted to an `IShop` pointer before the two are compared, so this holds although
  // that base lies elsewhere in the object.
  EXPECT_EQ(scene.container.Find<IShop>(), &shop);
  EXPECT_EQ(shop.Price(), 7);
  EXPECT_EQ(shop.initialized, 1);
  EXPECT_EQ(shop.till.Get(), scene.container.Find<Till>());
}

TEST_F(Containers, TellWhatIsMissing) {
  // `Open` can't be used here: it calls `Get` itself, and the exception would leave the test
  // before it could be compared.
  auto scene = Scene::Open({.build = [](Scene& scene) { scene.AddChild().Add<Customer>(); }});
  loop.Frame();
  EXPECT_EQ(ErrorOf<InvalidOperationException>([&] { scene.Get(); }),
            "Nothing is bound for engine::(anonymous namespace)::IShop, which "
            "engine::(anonymous namespace)::Customer needs");
}

TEST_F(Containers, RunInstallersThatMayAskWhileInstalling) {
  auto& scene = Open([](auto& container) {
    container.template BindNew<Till>();
    // Must be bound before the installer is run, which reads it at once.
    container.Bind(std::make_shared<bool>(true));
    container.template Install<ShopInstaller>(5);
    // Asks for the shop while bindings are still being made. The check after the lambda shows that
    // such an early one is still initialized just once.
    EXPECT_EQ(container.template Need<IShop>().Price(), 5);
  });
  EXPECT_EQ(scene.container.Need<Shop>().initialized, 1);
}

TEST_F(Containers, CopyBelowWhatEachSceneNeedsForItself) {
  auto& above = Open([](auto& container) {
    container.template BindNew<Till>();
    container.template BindNew<Shop, IShop, IInitialize>(3).CopyBelow();
  });
  auto& middle = Open([](auto&) {}, {above});
  auto& below = Open([](auto&) {}, {middle});
  // Equal pointers fall together in a set, so a size of 3 means that no two scenes share a shop.
  std::set<Shop*> shops;
  for (auto* scene : {&above, &middle, &below}) {
    shops.insert(scene->container.Find<Shop>());
    EXPECT_EQ(scene->container.Need<Shop>().initialized, 1);
  }
  EXPECT_EQ(shops.size(), 3);
  // A container made on top of a scene's own gets no copy: it finds the shop of `middle`.
  Container part(middle.container);
  EXPECT_EQ(part.Find<Shop>(), middle.container.Find<Shop>());
}

TEST_F(Containers, FillAnAssetForEachSceneThatBindsIt) {
  // One shop made outside is bound in two scenes, one after the other. The second round shows that
  // its till is replaced by that of the new scene, and not kept from the closed one.
  const auto shop = Object::Make<Shop>();
  for (int i = 0; i < 2; i++) {
    auto& scene = Open([&](auto& container) {
      container.template BindNew<Till>();
      container.Bind(shop);
    });
    EXPECT_EQ(scene.container.Need<Shop>().till.Get(), scene.container.Find<Till>());
    scene.Close();
    loop.Frame();
  }
}

TEST_F(Containers, MakeNewOnesForEachWhoAsks) {
  auto& scene = Open([](auto& container) {
    container.template BindNew<Till>().EachTime();
    container.template BindFactory<Shop, int>();
  });
  EXPECT_NE(scene.container.Find<Till>(), scene.container.Find<Till>());
  auto& shops = scene.container.Need<Factory<Shop, int>>();
  // The argument goes to the constructor as the price, and 1 + 2 makes 3. The till is filled as
  // well, though the factory makes the shop.
  const auto one = shops.Create(1), two = shops.Create(2);
  EXPECT_EQ(one->price + two->price, 3);
  EXPECT_TRUE(one->till);
}

TEST_F(Containers, ReplaceOnlyWhatIsBoundHere) {
  auto number = [](int value) { return std::make_shared<int>(value); };
  auto& above = Open([&](auto& container) { container.Bind(number(1)); });
  auto& below = Open(
      [&](Container& container) {
        EXPECT_TRUE(container.Has<int>());
        EXPECT_FALSE(container.Has<int>(false));
        // Nothing is bound in this scene yet, so there is nothing to remove, and the 1 from above
        // is still found.
        container.Unbind<int>();
        EXPECT_EQ(*container.Find<int>(), 1);
        container.Bind(number(2));
        // A name makes it a binding of its own: the 2 without a name stays beside it.
        container.Bind(number(3)).Named("three");
      },
      {above});
  EXPECT_EQ(*below.container.Find<int>(), 2);
  EXPECT_EQ(*below.container.Find<int>("three"), 3);
  // Without its own 2, the scene sees the 1 from above again.
  below.container.Unbind<int>();
  EXPECT_EQ(*below.container.Find<int>(), 1);
}

TEST_F(Containers, AnEmptyBindingLeavesTheOwnValue) {
  struct Game : Component {
    InjectOr<int> speed;
    InjectOr<Till> till;
  };
  auto till = Object::Make<Till>();
  Game* game = nullptr;
  auto scene = Scene::Open({.bindings =
                                [](auto& container) {
                                  container.Bind(std::shared_ptr<int>());
                                  container.Bind(std::shared_ptr<Till>());
                                },
                            .build =
                                [&](Scene& scene) {
                                  // `game` is null until the scene is built, so it is read only
                                  // after the frame. The 4 and the till given here must outlast
                                  // the two null bindings.
                                  game = &scene.AddChild().Add<Game>();
                                  *game->speed = 4;
                                  game->till = till;
                                }});
  loop.Frame();
  EXPECT_EQ(*game->speed, 4);
  EXPECT_EQ(game->till.Get(), till.get());
}

}  // namespace
}  // namespace engine
