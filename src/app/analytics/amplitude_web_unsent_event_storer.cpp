#include "app/analytics/amplitude_web_unsent_event_storer.h"

namespace app {
namespace {

constexpr char className[] = "AmplitudeWebUnsentEventStorer";

}  // namespace

void AmplitudeWebUnsentEventStorer::Initialize() {
  Load();
  Save();
}

void AmplitudeWebUnsentEventStorer::Load() {
  state = std::make_shared<State>();
  try {
    if (dataStorage->HasKey(storageKey))
      if (const auto stored = dataStorage->Get<State>(storageKey)) state = stored;
  } catch (const engine::InvalidCastException& error) {
    engine::LogWarning(error.what());
  }
  engine::Log(engine::Format("{0} Restored event queue of {1}", className, state->events.size()));
}

void AmplitudeWebUnsentEventStorer::Save(AmplitudeEvents events) {
  state->events = std::move(events);
  Save();
}

void AmplitudeWebUnsentEventStorer::Dispose() {
  Save();
  engine::Log(engine::Format("{0} Storing event queue of {1}", className, state->events.size()));
}

}  // namespace app
