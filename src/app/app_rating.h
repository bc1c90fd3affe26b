// Asks whether the game is liked.
#pragma once

#include "engine/container.h"

namespace app {

struct IAppRatingController {
  virtual ~IAppRatingController() = default;
  /// Never fails.
  virtual engine::Task<void> RequestAppRating(engine::Token cancellation = {}) = 0;
};

enum class RateAppDialogResult { RatingRequested, RateSkipped, FeedbackSkipped, FeedbackSubmitted };
struct IRateAppDialog {
  virtual ~IRateAppDialog() = default;
  virtual engine::Task<RateAppDialogResult> RequestRateApp(engine::Token cancellation) = 0;
};

class AppRatingController : public engine::Object, public IAppRatingController {
 public:
  engine::Task<void> RequestAppRating(engine::Token cancellation) override;

 private:
  engine::Inject<IRateAppDialog> userDialogManager;
};

/// Where there is no dialog.
class AppRatingControllerStub : public engine::Object, public IAppRatingController {
 public:
  engine::Task<void> RequestAppRating(engine::Token) override;
};

}  // namespace app
