// What keeps a profile in step: all that its parts need, or nothing where there is no cloud.
#pragma once

#include "cloudsync/synchronization/synchronization_trigger.h"
#include "cloudsync/synchronization/synchronizer_base.h"
#include "cloudsync/synchronization/synchronizer_manager.h"

namespace cloudsync::synchronization {

/// Makes one of those that its factories make, in their order. Its triggers may start it at once.
class ProfileSynchronizerFactory : public ISynchronizerFactory {
 public:
  ProfileSynchronizerFactory(std::vector<std::shared_ptr<ISynchronizerFactory>> factories,
                             std::shared_ptr<app::IFactory<Triggers>> triggerFactory)
      : synchronizerFactories(std::move(factories)), triggerFactory(std::move(triggerFactory)) {}
  SynchronizerPtr Create(app::ProfilePtr profile) override;

 private:
  const std::vector<std::shared_ptr<ISynchronizerFactory>> synchronizerFactories;
  const std::shared_ptr<app::IFactory<Triggers>> triggerFactory;
};

/// Finds everything in step.
class ProfileSynchronizerStub : public SynchronizerBase {
 public:
  explicit ProfileSynchronizerStub(app::ProfilePtr profile)
      : SynchronizerBase(std::move(profile), {}, {true, {0, 1, 1}}) {}
  std::string ToString() const override {
    return "ProfileSynchronizerStub(" + Entity()->Id() + ")";
  }

 private:
  engine::Task<SynchronizationState> SynchronizeState(SynchronizationState, int,
                                                      engine::Token) override {
    co_return SynchronizationState::Synchronized;
  }
};

struct ProfileSynchronizerFactoryStub : ISynchronizerFactory {
  SynchronizerPtr Create(app::ProfilePtr profile) override {
    return engine::Object::Make<ProfileSynchronizerStub>(std::move(profile));
  }
};

}  // namespace cloudsync::synchronization
