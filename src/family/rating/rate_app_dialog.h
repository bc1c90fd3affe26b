// Asks people whether the game is liked, and hands on what they say. Where neither a store nor a
// server takes that, nobody is asked.
#pragma once

#include "app/app_rating.h"
#include "family/rating/rate_app_manager.h"

namespace family::rating {

class RateAppDialogProvider
    : public app::UserDialogProvider<core::DialogParameters, app::RateAppDialogResult> {
 public:
  explicit RateAppDialogProvider(core::WumbaFamilyManager& manager)
      : manager(manager), rateAppManager(Make<RateAppManager>(manager)) {}
  engine::Task<void> Request(core::DialogParameters parameters,
                             engine::CompletionSource<app::RateAppDialogResult> answer) override;

 private:
  core::WumbaFamilyManager& manager;
  const std::shared_ptr<RateAppManager> rateAppManager;
};

}  // namespace family::rating
