#include "app/profiles/profile_session.h"

#include "engine/loop.h"

namespace app {

void ProfilePlaySession::Pause() {
  seconds = Elapsed().TotalSeconds();
  runningSince.reset();
}

void ProfilePlaySession::Resume() {
  if (!runningSince) runningSince = engine::loop.realTime;
}

void ProfilePlaySession::End() {
  Pause();
  endDateTime = engine::DateTime::UtcNow();
}

engine::TimeSpan ProfilePlaySession::Elapsed() const {
  return engine::TimeSpan::Seconds(seconds +
                                   (runningSince ? engine::loop.realTime - *runningSince : 0));
}

engine::Task<PlaySessionPtr> ProfileSession::TearDown() {
  co_return std::exchange(playSession, nullptr);
}

}  // namespace app
