#include "core/activities/activity_controller.h"

#include "core/activities/activity_play_info.h"
#include "engine/record.h"

namespace core {

std::string ActivityState::ToString() { return engine::ToJson(*this); }

engine::Task<std::shared_ptr<ActivityState>> ActivityController::PlaySession(engine::Token) {
  isPlaying = true;
  co_await engine::Until([this] { return state->state != ActivityState::State::Awake; });
  onEnd(*state);
  isPlaying = false;
  co_return state;
}

void ActivityController::SetState(std::shared_ptr<ActivityState> from) {
  engine::CopyRecord(*from, *state);
}

std::shared_ptr<ActivityState> ActivityController::GetState() {
  auto copy = std::make_shared<ActivityState>();
  engine::CopyRecord(*state, *copy);
  return copy;
}

void ActivityInstaller::InstallBindings(engine::Container& container) {
  container.Unbind<Activity>();
  container.Bind(activity);
  container.BindNew<ActivityPlayInfoTracker, engine::IInitialize>();
}

}  // namespace core
