#include "cloudsync/synchronization/composite_synchronizer.h"

#include <gtest/gtest.h>

#include "cloudsync/synchronization/synchronizer_test.h"
#include "engine/errors_test.h"

namespace cloudsync::synchronization {
namespace {
using enum SynchronizationState;

struct Trigger : SynchronizationTrigger<CompositeSynchronizer> {
  std::string calls;
  using SynchronizationTrigger::Synchronizer;
  void Attach() override { calls += "attach "; }
  void Dispose() override { calls += "dispose "; }
};

class CompositeSynchronizerTest : public testing::Test {
 protected:
  engine::Task<SynchronizationState> Start() { return synchronization::Synchronize(*all); }
  std::string Calls() {
    return std::exchange(state->calls, "") + "| " + std::exchange(name->calls, "");
  }

  const app::ProfilePtr ann = std::make_shared<app::Profile>("7");
  const std::shared_ptr<ToldSynchronizer> state = engine::Object::Make<ToldSynchronizer>(ann),
                                          name = engine::Object::Make<ToldSynchronizer>(ann);
  const std::shared_ptr<Trigger> trigger = engine::Object::Make<Trigger>();
  const std::shared_ptr<CompositeSynchronizer> all = engine::Object::Make<CompositeSynchronizer>(
      ann, std::vector<SynchronizerPtr>{state, name}, Triggers{trigger});
};

TEST_F(CompositeSynchronizerTest, IsAsFarAsTheLast) {
  auto request = Start();
  EXPECT_TRUE(all->IsSynchronizing());
  name->End(Synchronized);
  engine::Flow::RunReady();
  EXPECT_FALSE(request.Ended());
  EXPECT_EQ(all->State(), None);
  state->End(NonSynchronized);
  engine::Flow::RunReady();
  EXPECT_EQ(request.Get(), NonSynchronized);
  EXPECT_FALSE(all->IsSynchronizing());
  EXPECT_EQ(Calls(), "None | None ");

  request = Start();
  name->Fail(SynchronizationException(Synchronized));
  state->End(Synchronized);
  engine::Flow::RunReady();
  EXPECT_EQ(request.Get(), Faulted);
  EXPECT_EQ(all->Fault(), name->Fault());
  EXPECT_EQ(Calls(), "NonSynchronized | Synchronized ");

  request = Start();
  name->End(Synchronized);
  state->End(Synchronized);
  engine::Flow::RunReady();
  EXPECT_EQ(request.Get(), Synchronized);
  EXPECT_EQ(all->Fault(), nullptr);
  EXPECT_EQ(Calls(), "Synchronized | Faulted ");
}

TEST_F(CompositeSynchronizerTest, FailsWithWhatOneLetsThroughWhileOthersGoOn) {
  const auto request = Start();
  name->Fail(engine::IOException("full"));
  engine::Flow::RunReady();
  EXPECT_EQ(engine::ErrorOf([&] { request.Get(); }), "full");
  EXPECT_TRUE(state->IsSynchronizing());
  state->End(Synchronized);
  engine::Flow::RunReady();
  EXPECT_EQ(state->State(), Synchronized);
}

TEST_F(CompositeSynchronizerTest, PassesOnWhatConcernsAll) {
  all->Initialize();
  EXPECT_EQ(trigger->Synchronizer(), all.get());
  all->AllowLoss();
  all->Dispose();
  EXPECT_EQ(Calls(), "initialize allow dispose | initialize allow dispose ");
  EXPECT_EQ(trigger->calls, "attach dispose ");

  EXPECT_EQ(all->UnexpectedError(), nullptr);
  name->unexpectedError = std::make_exception_ptr(engine::IOException("full"));
  EXPECT_EQ(all->UnexpectedError(), name->unexpectedError);
}

}  // namespace
}  // namespace cloudsync::synchronization
