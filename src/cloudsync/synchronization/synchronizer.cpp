#include "cloudsync/synchronization/synchronizer.h"

#include "engine/log.h"

namespace cloudsync::synchronization {

std::function<bool()> HasAnswered(ISynchronizer& synchronizer) {
  return [held = engine::Ref(synchronizer)] {
    return held && held->IsSynchronizing() && held->HasAnswer();
  };
}

StateStream GetStateStream(ISynchronizer& synchronizer) {
  return StateStream([last = synchronizer.State(), held = engine::Ref(synchronizer)]() mutable {
    if (held) last = held->State();
    return last;
  });
}

void DebugMessage(const ISynchronizer& synchronizer, std::string_view method,
                  std::string_view message, engine::Color color, std::optional<int> requestToken) {
  const auto channel = [](float part) {
    return int(std::lround(std::clamp(part, 0.f, 1.f) * 255));
  };
  engine::Log(engine::Format("<color=#{0:X2}{1:X2}{2:X2}{3:X2}>{4}{5}.{6}: {7}</color>",
                             channel(color.red), channel(color.green), channel(color.blue),
                             channel(color.alpha),
                             requestToken ? engine::Format("[{0}] ", *requestToken) : "",
                             synchronizer.ToString(), method, message));
}

}  // namespace cloudsync::synchronization
