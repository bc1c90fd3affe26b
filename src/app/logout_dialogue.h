// How people log out, where what children have reached may not be saved: they can try it again, and
// then go all the same. Each frame around the game says it in its own words.
#pragma once

#include "engine/object.h"

namespace app {

class LogoutDialogue : public engine::Object {
 public:
  enum class End { LoggedOut, ChangedTheirMinds, Failed };

  /// Fails with what no further try would mend.
  engine::Task<End> Run(int allowedRetries, bool allowForceQuit, engine::Token cancellation);

 protected:
  virtual engine::Task<bool> AskWhetherToLeave() = 0;
  virtual engine::Task<bool> AskWhetherToLeaveAnyway() = 0;
  /// True to try it again, where that is offered.
  virtual engine::Task<bool> TellOfFailure(std::exception_ptr error, bool allowTryAgain) = 0;
  virtual engine::Task<void> LogOut() = 0;
  virtual engine::Task<void> LogOutAnyway() = 0;
  virtual bool MayBeMended(const std::exception_ptr& error) const = 0;
};

}  // namespace app
