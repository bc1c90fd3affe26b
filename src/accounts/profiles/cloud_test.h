// For tests of children whose progress is in the cloud.
#pragma once

#include "app/sync/factory.h"
#include "cloudsync/storage/cloud_storage_service_stub.h"
#include "cloudsync/synchronization/cloud_storage_synchronizer.h"
#include "engine/container.h"

namespace accounts::profiles {

/// In memory: it outlasts every run of the program.
struct PlayedCloud {
  const std::shared_ptr<cloudsync::storage::CloudStorageStub> storage =
      std::make_shared<cloudsync::storage::CloudStorageStub>();
  const std::shared_ptr<cloudsync::storage::NetworkStub> network =
      std::make_shared<cloudsync::storage::NetworkStub>();

  void Bind(engine::Container& container) const {
    using cloudsync::synchronization::CloudPtr;
    container.Bind<app::IFactory<CloudPtr, app::ProfilePtr>>(
        std::make_shared<app::FuncFactory<CloudPtr, app::ProfilePtr>>(
            [this, &container](const app::ProfilePtr& profile) {
              return container.New<cloudsync::storage::CloudStorageServiceStubWithRefresh>(
                  profile->Id(), network, storage);
            }));
  }
};

}  // namespace accounts::profiles
