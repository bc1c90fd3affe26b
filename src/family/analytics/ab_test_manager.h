// Experiments: the publisher's server tells which variants of the game this family gets. The last
// answer counts until the next one.
//
//   if (manager.ABTestingManager->GetExperimentValue("game.experiments.hearts") == "five") ...
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::analytics {

struct IABTestManager {
  virtual ~IABTestManager() = default;
  /// Never fails: without an answer the last one counts on.
  virtual engine::Task<void> FetchExperiments() = 0;
  /// None where the family takes no part.
  virtual std::optional<std::string> GetExperimentValue(
      const std::string& experimentName) const = 0;
};

class ABTestManager : public engine::Object, public IABTestManager {
 public:
  static inline const std::string CacheStorageKey = "ABTestCache";

  ABTestManager(core::WumbaFamilyManager& manager,
                std::shared_ptr<app::storage::IDataStorage> dataStorage)
      : manager(manager), dataStorage(std::move(dataStorage)) {}

  engine::Task<void> FetchExperiments() override;
  std::optional<std::string> GetExperimentValue(const std::string& experimentName) const override;

 private:
  std::string Address() const;
  void TakeOver(const std::string& answer);

  core::WumbaFamilyManager& manager;
  const std::shared_ptr<app::storage::IDataStorage> dataStorage;
};

}  // namespace family::analytics
