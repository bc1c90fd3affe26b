// Keeps the events that were not sent yet in the application's store.
#pragma once

#include "app/analytics/amplitude_event.h"
#include "app/storage/data_storage.h"
#include "engine/container.h"

namespace app {

struct UnsentEventQueue final : engine::Stored<UnsentEventQueue> {
  AmplitudeEvents events;

  template <class V>
  void Describe(V&& field) {
    field("unsentEvents", unsentEvents);
  }
  void BeforeWrite() {
    unsentEvents.clear();
    for (auto& event : events) unsentEvents.emplace_back(*event);
  }
  void AfterRead() {
    events.clear();
    for (auto& event : unsentEvents) events.push_back(event.ToEvent());
  }

 private:
  std::vector<UnsentEvent> unsentEvents;  // only while it is written or read
};

class AmplitudeWebUnsentEventStorer : public engine::Object,
                                      public engine::IInitialize,
                                      public engine::IDispose {
 public:
  using State = UnsentEventQueue;

  void Initialize() override;
  void Load();
  void Save() { dataStorage->Set(storageKey, state); }
  void Save(AmplitudeEvents events);
  const AmplitudeEvents& GetUnsentEvents() const { return state->events; }
  void Dispose() override;

 private:
  static inline const std::string storageKey = "amplitudeQueue";

  engine::Inject<storage::IFullDataStorage> dataStorage;
  std::shared_ptr<State> state = std::make_shared<State>();
};

}  // namespace app
