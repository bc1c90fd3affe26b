#include "app/events/application_event_manager.h"

#include "engine/application.h"
#include "engine/format.h"
#include "engine/input.h"
#include "engine/loop.h"
#include "engine/type_name.h"

namespace app {

void ApplicationEventManager::Initialize() {
  engine::application.onPause.Add(this, &ApplicationEventManager::OnPause);
  engine::application.onFocus.Add(this, &ApplicationEventManager::OnFocus);
  lastSeen = engine::loop.realTime;
  AwaitTouches();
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
    lastSeen = engine::loop.realTime;
    return CallEach<IApplicationSleepHandler>([](auto& handler) { handler.OnApplicationSleep(); });
  }
  Resume(engine::loop.realTime - std::exchange(lastSeen, engine::loop.realTime));
}

engine::Task<void> ApplicationEventManager::AwaitTouches() {
  constexpr double hour = 3600;
  while (true) {
    co_await engine::Until([] { return !engine::input.Touches().empty(); });
    const double untouched = engine::loop.realTime - std::exchange(lastSeen, engine::loop.realTime);
    if (untouched > hour) Resume(untouched);
  }
}

void ApplicationEventManager::Resume(double secondsAway) {
  const auto inactivity = engine::TimeSpan::Seconds(secondsAway);
  engine::Log(engine::Format("===> resume {0} of inactivity", inactivity.ToText()));
  CallEach<IApplicationResumeHandler>([&](auto& handler) {
    engine::Log("===> resuming IApplicationResumeHandler " + engine::ShortName(typeid(handler)));
    handler.OnApplicationResume(inactivity);
  });
}

}  // namespace app
