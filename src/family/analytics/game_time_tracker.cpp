#include "family/analytics/game_time_tracker.h"

#include "app/analytics/app_info_utility.h"
#include "engine/application.h"
#include "engine/loop.h"
#include "family/core/date_time_extensions.h"
#include "family/service/wumba_family_service.h"

namespace family::analytics {
using core::DateTimeExtensions;

void GameTimeTracker::Start() {
  manager = &node.Need<core::WumbaFamilyManager>();
  startTime = engine::loop.time;
  engine::application.onFocus.Add(this, &GameTimeTracker::OnFocus);
}

void GameTimeTracker::OnFocus(bool has) {
  if (has) return void(startTime = engine::loop.time);
  const auto seconds = int32_t(engine::loop.time - startTime);
  PostGameTime(seconds);
  manager->Analytics->LogEvent("Session", {{"sessionSeconds", seconds}});
}

engine::Task<void> GameTimeTracker::PostGameTime(int32_t seconds) {
  const auto userId = manager->Session->Data.userId();
  const auto profile = manager->ProfileManager->Current();
  if (!userId || !profile || profile->Id().empty()) co_return;
  const auto sent = co_await Outcome(manager->Service->PostLearningPath(
      *userId, profile->Id(), app::AppInfoUtility::GetBundleId(),
      {.lastPlayTime = DateTimeExtensions::ToUnixTimestampMilliseconds(engine::DateTime::UtcNow()),
       .lastPlayDuration = seconds * 1000}));
  if (sent.Succeeded())
    engine::Log("sent Learning path");
  else
    engine::LogWarning(engine::ErrorText(sent.result->error));
}

}  // namespace family::analytics
