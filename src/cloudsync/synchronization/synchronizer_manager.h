// One synchroniser for each profile, made when it is first needed.
#pragma once

#include "app/sync/factory.h"
#include "cloudsync/synchronization/synchronizer.h"

namespace cloudsync::synchronization {

using ISynchronizerFactory = app::IFactory<SynchronizerPtr, app::ProfilePtr>;

struct ISynchronizerManager : ISynchronizerFactory {
  /// In the order in which they were made.
  virtual const std::vector<SynchronizerPtr>& Synchronizers() const = 0;
  /// Disposes the profile's synchroniser. False if there is none.
  virtual bool Remove(const app::IProfile& profile) = 0;

  /// None where there is none.
  SynchronizerPtr TryGet(const app::IProfile& profile) const;
  /// A KeyNotFoundException tells that there is none.
  SynchronizerPtr Get(const app::IProfile& profile) const;
  bool Contains(const app::IProfile& profile) const { return TryGet(profile) != nullptr; }
  SynchronizerPtr GetOrCreate(const app::ProfilePtr& profile);
  /// The lowest of all; nobody is behind where there is nobody.
  SynchronizationState GetState() const;
};

/// Stands still when the manager goes.
StateStream GetStateStream(ISynchronizerManager& manager);

/// A ProfileException tells that a profile has one already.
class ProfileSynchronizerManager : public engine::Object, public ISynchronizerManager {
 public:
  explicit ProfileSynchronizerManager(std::shared_ptr<ISynchronizerFactory> factory)
      : factory(std::move(factory)) {}

  const std::vector<SynchronizerPtr>& Synchronizers() const override { return synchronizers; }
  SynchronizerPtr Create(app::ProfilePtr profile) override;
  bool Remove(const app::IProfile& profile) override;

 private:
  const std::shared_ptr<ISynchronizerFactory> factory;
  std::vector<SynchronizerPtr> synchronizers;
};

}  // namespace cloudsync::synchronization
