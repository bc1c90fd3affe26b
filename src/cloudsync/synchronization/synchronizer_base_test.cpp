#include "cloudsync/synchronization/synchronizer_base.h"

#include <gmock/gmock.h>

#include "engine/errors_test.h"
#include "engine/event.h"

namespace cloudsync::synchronization {
namespace {
using engine::Task;
using enum SynchronizationState;

struct OtherException : SynchronizationException {
  using SynchronizationException::SynchronizationException;
};

/// The test says how each request ends.
class Played : public SynchronizerBase {
 public:
  explicit Played(Triggers triggers = {})
      : SynchronizerBase(std::make_shared<app::Profile>("7"), std::move(triggers),
                         {true, {1, .5, 0, 2}}) {}
  engine::CompletionSource<SynchronizationState> end;
  std::vector<int> tokens;

 private:
  Task<SynchronizationState> SynchronizeState(SynchronizationState, int requestToken,
                                              engine::Token cancellation) override {
    tokens.push_back(requestToken);
    const auto cancelled = cancellation.OnCancel([end = end] { end.Cancel(); });
    co_return co_await end;
  }
};

struct Trigger : SynchronizationTrigger<Played> {
  std::string calls;
  using SynchronizationTrigger::Synchronizer;
  void Attach() override { calls += "attach "; }
  void Dispose() override { calls += "dispose "; }
};

class SynchronizerBaseTest : public testing::Test {
 protected:
  Task<SynchronizationState> Start() { return synchronization::Synchronize(*synchronizer); }
  void Begin() { synchronizer->end = {}; }
  template <class Error>
  Task<SynchronizationState> Fail(Error error) {
    Begin();
    const auto request = Start();
    synchronizer->end.Fail(std::make_exception_ptr(error));
    engine::Flow::RunReady();
    return request;
  }
  Task<SynchronizationState> End(SynchronizationState with) {
    Begin();
    const auto request = Start();
    synchronizer->end.Complete(with);
    engine::Flow::RunReady();
    return request;
  }

  const std::shared_ptr<Trigger> trigger = engine::Object::Make<Trigger>();
  const std::shared_ptr<Played> synchronizer = engine::Object::Make<Played>(Triggers{trigger});
};

TEST_F(SynchronizerBaseTest, RemembersWhatBecameOfARequest) {
  EXPECT_EQ(synchronizer->State(), None);
  EXPECT_EQ(End(NonSynchronized).Get(), NonSynchronized);

  EXPECT_EQ(Fail(OtherException(NonSynchronized)).Get(), Faulted);
  EXPECT_TRUE(std::dynamic_pointer_cast<OtherException>(synchronizer->Fault()));
  EXPECT_EQ(synchronizer->Fault()->RecoverAttempts, 0);
  EXPECT_EQ(Fail(SynchronizationException(None)).Get(), Faulted);
  EXPECT_EQ(synchronizer->Fault()->RecoverAttempts, 1);  // from one fault to the next
  EXPECT_EQ(synchronizer->Fault()->State, None);

  EXPECT_EQ(End(NonSynchronized).Get(), NonSynchronized);
  EXPECT_EQ(synchronizer->Fault()->RecoverAttempts, 2);  // it isn't mended yet
  EXPECT_EQ(End(Synchronized).Get(), Synchronized);
  EXPECT_EQ(synchronizer->Fault(), nullptr);

  EXPECT_THROW(Fail(engine::IOException("full")).Get(), engine::IOException);
  EXPECT_EQ(synchronizer->State(), Synchronized);
  EXPECT_EQ(synchronizer->Fault(), nullptr);
  EXPECT_FALSE(synchronizer->IsSynchronizing());
}

TEST_F(SynchronizerBaseTest, HasOneRequestAtATime) {
  const auto first = Start();
  const auto firstEnd = synchronizer->end;
  Begin();
  const auto second = Start();
  engine::Flow::RunReady();
  EXPECT_TRUE(first.WasCancelled());
  EXPECT_TRUE(synchronizer->IsSynchronizing());
  synchronizer->end.Complete(Synchronized);
  engine::Flow::RunReady();
  EXPECT_EQ(second.Get(), Synchronized);
  EXPECT_EQ(synchronizer->tokens, (std::vector{0, 1}));

  Begin();
  const auto last = Start();
  synchronizer->Dispose();
  engine::Flow::RunReady();
  EXPECT_TRUE(last.WasCancelled());
  EXPECT_EQ(engine::ErrorOf([&] { Start().Get(); }), "Synchronizing after dispose");
}

TEST_F(SynchronizerBaseTest, BindsItsTriggers) {
  EXPECT_EQ(trigger->Synchronizer(), nullptr);
  synchronizer->Initialize();
  EXPECT_EQ(trigger->Synchronizer(), synchronizer.get());
  synchronizer->Dispose();
  EXPECT_EQ(trigger->calls, "attach dispose ");

  struct Other : Played {};
  struct Choosy : SynchronizationTrigger<Other> {
    using SynchronizationTrigger::Synchronizer;
    void Attach() override {}
    void Dispose() override {}
  };
  const auto choosy = engine::Object::Make<Choosy>();
  choosy->Initialize(*synchronizer);
  EXPECT_THROW(choosy->Synchronizer(), engine::InvalidCastException);
}

TEST_F(SynchronizerBaseTest, SaysWhatItDoes) {
  const auto ear = std::make_shared<engine::Living>();
  std::vector<std::string> log;
  engine::OnLog().Add(ear.get(), [&](const engine::LogEntry& entry) { log.push_back(entry.text); });
  Fail(SynchronizationException(None, std::make_exception_ptr(engine::IOException("full"))));
  EXPECT_THAT(log, testing::ElementsAre(
                       "<color=#FF8000FF>[0] Played.Synchronize: Start Synchronization From State: "
                       "None</color>",
                       "<color=#FF8000FF>[0] Played.Synchronize: Faulted From State: None, Type: "
                       "SynchronizationException, Inner: full</color>"));
}

TEST_F(SynchronizerBaseTest, TellsEachChangeThatAFrameSees) {
  const auto states = std::make_unique<StateStream>(GetStateStream(*synchronizer));
  auto next = states->Next();
  engine::loop.Frame();
  EXPECT_FALSE(next.Ended());
  End(Synchronized);
  End(NonSynchronized);
  engine::loop.Frame();
  EXPECT_EQ(next.Get(), NonSynchronized);

  next = states->Next();
  End(Synchronized);
  End(NonSynchronized);
  engine::loop.Frame();
  EXPECT_FALSE(next.Ended());
}

}  // namespace
}  // namespace cloudsync::synchronization
