// Asks people whether the game is liked, and hands on what they say.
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
