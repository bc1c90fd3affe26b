// Makes synchronisers for profiles, all with the same cloud.
#pragma once

#include "app/sync/factory.h"
#include "cloudsync/synchronization/cloud_storage_synchronizer.h"

namespace cloudsync::profiles {

class CloudSynchronizerFactory
    : public app::IFactory<synchronization::SynchronizerPtr, app::ProfilePtr> {
 public:
  using TriggerFactory = app::IFactory<synchronization::Triggers>;
  using SettingsFactory = app::IFactory<synchronization::CloudStorageSynchronizerSettings>;

  CloudSynchronizerFactory(synchronization::CloudPtr cloud,
                           std::shared_ptr<TriggerFactory> triggerFactory,
                           std::shared_ptr<SettingsFactory> settingsFactory)
      : cloud(std::move(cloud)),
        triggerFactory(std::move(triggerFactory)),
        settingsFactory(std::move(settingsFactory)) {}

 protected:
  template <class T, class... Own>
  std::shared_ptr<T> Make(app::ProfilePtr profile, Own... own) const {
    return engine::Object::Make<T>(std::move(profile), std::move(own)..., cloud,
                                   triggerFactory->Create(), settingsFactory->Create());
  }

 private:
  const synchronization::CloudPtr cloud;
  const std::shared_ptr<TriggerFactory> triggerFactory;
  const std::shared_ptr<SettingsFactory> settingsFactory;
};

}  // namespace cloudsync::profiles
