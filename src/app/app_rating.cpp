#include "app/app_rating.h"

#include "engine/format.h"

namespace app {

engine::Task<void> AppRatingController::RequestAppRating(engine::Token cancellation) {
  const auto answer = co_await engine::Outcome(userDialogManager->RequestRateApp(cancellation));
  if (answer.Succeeded())
    engine::Log(engine::Format("requesting review result: {0}", answer.Get()));
  else
    engine::LogException(answer.result->error);
}

engine::Task<void> AppRatingControllerStub::RequestAppRating(engine::Token) {
  engine::Log("Stub App rating requested!");
  co_return;
}

}  // namespace app
