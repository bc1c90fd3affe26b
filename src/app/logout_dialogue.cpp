#include "app/logout_dialogue.h"

#include "engine/cause.h"
#include "engine/loop.h"

namespace app {

engine::Task<LogoutDialogue::End> LogoutDialogue::Run(int allowedRetries, bool allowForceQuit,
                                                      engine::Token cancellation) {
  if (!co_await AskWhetherToLeave()) co_return End::ChangedTheirMinds;
  for (int retries = allowedRetries;; retries--) {
    const auto logout = co_await engine::Outcome(LogOut());
    if (logout.Succeeded()) co_return End::LoggedOut;
    if (logout.WasCancelled()) co_return End::ChangedTheirMinds;
    const auto error = logout.result->error;
    engine::LogWarning("The log-out failed. " + engine::ErrorText(error) + engine::CausesOf(error));
    if (!MayBeMended(error)) std::rethrow_exception(error);
    if (retries > 0) {
      if (!co_await TellOfFailure(error, true)) co_return End::ChangedTheirMinds;
      continue;
    }
    if (!allowForceQuit || allowedRetries == 0) co_await TellOfFailure(error, false);
    break;
  }
  if (!allowForceQuit) co_return End::Failed;
  co_await engine::DelayUnscaled(.2, std::move(cancellation));
  if (!co_await AskWhetherToLeaveAnyway()) co_return End::ChangedTheirMinds;
  co_await LogOutAnyway();
  co_return End::LoggedOut;
}

}  // namespace app
