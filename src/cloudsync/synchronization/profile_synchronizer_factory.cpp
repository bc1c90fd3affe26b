#include "cloudsync/synchronization/profile_synchronizer_factory.h"

#include "cloudsync/synchronization/composite_synchronizer.h"

namespace cloudsync::synchronization {

SynchronizerPtr ProfileSynchronizerFactory::Create(app::ProfilePtr profile) {
  std::vector<SynchronizerPtr> synchronizers;
  for (auto& factory : synchronizerFactories) synchronizers.push_back(factory->Create(profile));
  const auto all = engine::Object::Make<CompositeSynchronizer>(profile, std::move(synchronizers),
                                                               triggerFactory->Create());
  all->Initialize();
  return all;
}

}  // namespace cloudsync::synchronization
