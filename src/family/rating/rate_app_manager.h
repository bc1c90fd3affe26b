// Where people's opinions of the game go: their stars to the store, their words to its makers.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::rating {

/// The store of the device, which asks for stars itself.
struct IReviewStore {
  virtual ~IReviewStore() = default;
  /// Ends when people have answered: what, only the store knows.
  virtual engine::Task<void> AskForReview() = 0;
};

/// Nobody hears of what goes wrong here: it is logged.
class RateAppManager : public engine::Object {
 public:
  /// None where the device has no store.
  static inline std::shared_ptr<IReviewStore> store;

  explicit RateAppManager(core::WumbaFamilyManager& manager) : manager(manager) {}
  engine::Task<void> RequestInAppRateDialog();
  /// With what the device is.
  engine::Task<void> SendUserFeedbackToSlackChannel(std::string review);

 private:
  core::WumbaFamilyManager& manager;
};

}  // namespace family::rating
