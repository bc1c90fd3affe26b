// For tests of those who use synchronisers.
#pragma once

#include "cloudsync/synchronization/synchronizer_base.h"

namespace cloudsync::synchronization {

/// The test says how each request ends, and reads what it was asked for.
class ToldSynchronizer : public SynchronizerBase, public ISafeguard {
 public:
  explicit ToldSynchronizer(app::ProfilePtr profile)
      : SynchronizerBase(std::move(profile), {}, {}) {}

  std::exception_ptr unexpectedError;
  std::string calls;

  /// The first of several.
  void Answer() { hasAnswer = true; }
  void End(SynchronizationState with) { end.Complete(with); }
  template <class Error>
  void Fail(Error error) {
    end.Fail(std::make_exception_ptr(error));
  }

  void Initialize() override {
    calls += "initialize ";
    SynchronizerBase::Initialize();
  }
  void Dispose() override {
    calls += "dispose ";
    SynchronizerBase::Dispose();
  }
  std::exception_ptr UnexpectedError() const override { return unexpectedError; }
  void EndPause() override {}
  void AllowLoss() override { calls += "allow "; }

 private:
  engine::Task<SynchronizationState> SynchronizeState(SynchronizationState from, int,
                                                      engine::Token cancellation) override {
    calls += engine::Format("{0} ", from);
    end = {};
    const auto cancelled = cancellation.OnCancel([end = end] { end.Cancel(); });
    co_return co_await end;
  }

  engine::CompletionSource<SynchronizationState> end;  // of the last request
};

}  // namespace cloudsync::synchronization
