// Tells services when the program is put away and comes back.
#pragma once

#include "engine/container.h"
#include "engine/date_time.h"
#include "engine/event.h"
#include "engine/flows.h"

namespace app {

/// What every handler is bound as.
struct IApplicationEventHandler {
  virtual ~IApplicationEventHandler() = default;
};
struct IApplicationSleepHandler : virtual IApplicationEventHandler {
  /// It may be called several times for one sleep: by the manager of each open scene below its own.
  virtual void OnApplicationSleep() = 0;
};
struct IApplicationResumeHandler : virtual IApplicationEventHandler {
  virtual void OnApplicationResume(engine::TimeSpan inactivity) = 0;
};

struct IApplicationEventManager {
  virtual ~IApplicationEventManager() = default;
  virtual void Add(IApplicationResumeHandler& handler) = 0;
  virtual void Remove(IApplicationResumeHandler& handler) = 0;
};

/// One in each container, for all handlers that are bound there and above. Pause and loss of focus
/// make one sleep together. Whoever touches a program that nobody has touched for an hour comes
/// back to it, too.
class ApplicationEventManager : public engine::Object,
                                public engine::IInitialize,
                                public engine::IDispose,
                                public IApplicationEventManager {
 public:
  void Initialize() override;
  void Dispose() override;
  void Add(IApplicationResumeHandler& handler) override { handlers.push_back(&handler); }
  void Remove(IApplicationResumeHandler& handler) override;

 private:
  void OnPause(bool paused) { SetSleeping(paused); }
  void OnFocus(bool focus) { SetSleeping(!focus); }
  void SetSleeping(bool to);
  engine::Task<void> AwaitTouches();
  void Resume(double secondsAway);
  /// Calls those of one kind, whatever becomes of the others.
  template <class Handler, class Call>
  void CallEach(Call call) const;

  engine::InjectAll<IApplicationEventHandler> handlers;
  bool sleeping = false;
  double lastSeen = 0;  // somebody, by `engine::loop.realTime`
};

}  // namespace app
