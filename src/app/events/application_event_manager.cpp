#include "app/events/application_event_manager.h"

#include "engine/application.h"
#include "engine/format.h"
#include "engine/loop.h"
#include "engine/type_name.h"

namespace app {

void ApplicationEventManager::Initialize() {
  engine::application.onPause.Add(this, &ApplicationEventManager::OnPause);
  engine::application.onFocus.Add(this, &ApplicationEventManager::OnFocus);
}

void ApplicationEventManager::Dispose() {
  engine::application.onPause.RemoveAll(this);
  engine::application.onFocus.RemoveAll(this);
}

void ApplicationEventManager::Remove(IApplicationResumeHandler& handler) {
  const auto first = std::ranges::find(handlers, static_cast<IApplicationEventHandler*>(&handler));
  if (first != handlers.end()) handlers.erase(first);
}

template <class Handler, class Call>
void ApplicationEventManager::CallEach(Call call) const {
  for (auto* each : std::vector<IApplicationEventHandler*>(handlers))
    if (auto* handler = dynamic_cast<Handler*>(each)) engine::Guarded([&] { call(*handler); });
}

void ApplicationEventManager::SetSleeping(bool to) {
  if (std::exchange(sleeping, to) == to) return;
  if (sleeping) {
    engine::Log("===> sleep");
    sleptAt = engine::loop.realTime;
    CallEach<IApplicationSleepHandler>([](auto& handler) { handler.OnApplicationSleep(); });
    return;
  }
  const auto inactivity = engine::TimeSpan::Seconds(engine::loop.realTime - sleptAt);
  engine::Log(engine::Format("===> resume {0} of inactivity", inactivity.ToText()));
  CallEach<IApplicationResumeHandler>([&](auto& handler) {
    engine::Log("===> resuming IApplicationResumeHandler " + engine::ShortName(typeid(handler)));
    handler.OnApplicationResume(inactivity);
  });
}

}  // namespace app
