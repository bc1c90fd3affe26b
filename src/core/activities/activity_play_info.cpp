#include "core/activities/activity_play_info.h"

namespace core {

std::shared_ptr<ActivityPlayInfo> ActivityPlayInfoCollection::GetActivityPlayInfo(
    const Activity& activity) {
  for (auto& info : infos)
    if (info->activityName == activity.Name()) return info;
  infos.push_back(std::make_shared<ActivityPlayInfo>(activity.Name()));
  return infos.back();
}

engine::Task<void> ActivityPlayInfoTracker::Count() {
  enum { Lost, Won, Uncounted } outcome = Lost;
  engine::Finally count([&] {
    if (outcome == Uncounted) return;
    const auto info = playInfoCollection->GetActivityPlayInfo(*activityController->GetActivity());
    info->playCount++;
    (outcome == Won ? info->playSuccessCount : info->playFailureCount)++;
  });
  const auto session = co_await Outcome(activityController->PlaySession());
  if (session.Succeeded())
    outcome = session.Get()->state == ActivityState::State::Complete ? Won : Lost;
  else if (!session.WasCancelled())
    outcome = Uncounted;
}

}  // namespace core
