/*
 * Drives managers with listeners that write down what they are told. Launch links come from a
 * static address and end when a test completes the listener's source; other links are raised
 * through the engine's event or the manual one. The checks compare the whole list of calls, so
 * order, repetition and silence count as well.
 */
#include "backend/deeplink/deep_link_manager.h"

#include <gtest/gtest.h>

#include "app/analytics/app_info_utility.h"
#include "engine/application.h"
#include "engine/errors_test.h"
#include "engine/loop.h"

namespace backend::deeplink {
namespace {
using engine::Task;

class DeepLinkManagerTest : public testing::Test {
 protected:
  using Calls = std::vector<std::string>;

  struct Listener : engine::Living, IDeepLinkListener {
    Listener(std::string name, Calls& calls) : name(std::move(name)), calls(calls) {}
    Task<void> OnLaunchWithDeepLink(std::string url) override {
      calls.push_back(name + " starts with " + url);
      // Stays open until the test completes or fails launched, which lets it choose who ends
      // first.
      co_await launched;
    }
    Task<void> OnDeepLinkActivated(std::string url) override {
      calls.push_back(name + " hears " + url);
      co_return;
    }
    void Dispose() override { calls.push_back(name + " goes"); }

    const std::string name;
    Calls& calls;
    const engine::CompletionSource<void> launched;
  };

  // The address is static and would otherwise start the next test with a link.
  ~DeepLinkManagerTest() override { app::AppInfoUtility::launchAddress.clear(); }
  std::shared_ptr<Listener> NewListener(std::string name) {
    return std::make_shared<Listener>(std::move(name), calls);
  }

  // Declared before manager and so destroyed after it: the listeners that the manager holds refer
  // to this list.
  Calls calls;
  const std::shared_ptr<DeepLinkManager> manager = engine::Object::Make<DeepLinkManager>();
};

TEST_F(DeepLinkManagerTest, WaitsForAllWhoHandleTheLaunch) {
  const auto first = NewListener("A"), second = NewListener("B");
  manager->AddListener(first);
  manager->AddListener(second);
  // Without a launch address the task has ended at once, and no listener is called.
  EXPECT_TRUE(manager->HandleLaunchUrl().Succeeded());
  EXPECT_EQ(calls, Calls());

  app::AppInfoUtility::launchAddress = "game://x";
  // Two launches wait for the same two sources. The second adds two more calls, so the check looks
  // at the first two alone.
  const auto handling = manager->HandleLaunchUrl(), failing = manager->HandleLaunchUrl();
  EXPECT_EQ(Calls(calls.begin(), calls.begin() + 2),
            Calls({"A starts with game://x", "B starts with game://x"}));
  // B is through but A isn't, so handling must stay open. When A then fails, both launches fail
  // with its exception.
  second->launched.Complete();
  engine::loop.Frame();
  EXPECT_FALSE(handling.Ended());
  first->launched.Fail(std::make_exception_ptr(DeepLinkException("not mine")));
  engine::loop.Frame();
  EXPECT_EQ(engine::ErrorOf<DeepLinkException>([&] { handling.Get(); }), "not mine");
  EXPECT_THROW(failing.Get(), DeepLinkException);
}

TEST_F(DeepLinkManagerTest, HandsOnEveryLinkUntilItIsDisposed) {
  // Both managers subscribe to the same events, and disposing one must leave the other listening:
  // C still hears "2" and "3".
  const auto other = engine::Object::Make<DeepLinkManager>();
  const auto first = NewListener("A");
  manager->AddListener(first);
  manager->AddListener(NewListener("B"));
  // Added a second time, A hears the link twice, and is disposed twice as well.
  manager->AddListener(first);
  other->AddListener(NewListener("C"));
  engine::application.onDeepLink("1");
  EXPECT_EQ(calls, Calls({"A hears 1", "B hears 1", "A hears 1", "C hears 1"}));

  calls.clear();
  manager->Dispose();
  DeepLinkManager::manualDeepLinkActivation("2");
  engine::application.onDeepLink("3");
  EXPECT_EQ(calls, Calls({"A goes", "B goes", "A goes", "C hears 2", "C hears 3"}));
}

TEST_F(DeepLinkManagerTest, RefusesListenersThatComeInBetween) {
  struct Adder : Listener {
    using Listener::Listener;
    Task<void> OnDeepLinkActivated(std::string) override {
      // Makes the list grow from 2 to 3 during the call. The manager throws right after it, so
      // neither B nor "late" hears anything and calls stays empty.
      manager->AddListener(std::make_shared<Listener>("late", calls));
      co_return;
    }
    // A bare pointer, since the manager owns its listeners: a shared one would make a circle that
    // is never released.
    DeepLinkManager* manager = nullptr;
  };
  const auto adder = std::make_shared<Adder>("A", calls);
  adder->manager = manager.get();
  manager->AddListener(adder);
  manager->AddListener(NewListener("B"));
  EXPECT_THROW(DeepLinkManager::manualDeepLinkActivation("1"), engine::InvalidOperationException);
  EXPECT_EQ(calls, Calls());
}

}  // namespace
}  // namespace backend::deeplink
