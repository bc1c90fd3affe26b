// Tells the publisher's server what a child has achieved. What can't be sent waits in a file, the
// oldest first.
#pragma once

#include <deque>

#include "family/core/wumba_family_manager.h"

namespace family::analytics {

struct WumbaUserEvent {
  using Properties = engine::OrderedMap<std::string, std::string>;

  std::string event_type, user_id;
  Properties user_properties, event_properties;

  template <class V>
  void Describe(V&& field) {
    field("event_type", event_type);
    field("user_id", user_id);
    field("user_properties", user_properties);
    field("event_properties", event_properties);
  }
};

class WumbaEventManager : public engine::Object {
 public:
  WumbaEventManager(core::WumbaFamilyManager& wumbaFamilyManager, std::string endpoint)
      : wumbaFamilyManager(wumbaFamilyManager), endpoint(std::move(endpoint)) {}
  /// Right after its making: sends what waits.
  void Initialize();

  /// Of the current child. An InvalidOperationException tells that there is none.
  void TriggerMilestoneEvent(const std::string& milestone_name);
  const std::deque<WumbaUserEvent>& UnsentEvents() const { return unsentEvents; }

 private:
  WumbaUserEvent CreateUserEvent(const std::string& milestone_name) const;
  engine::Task<bool> SendEvent(WumbaUserEvent wumbaEvent);
  engine::Task<void> TrySendUnsentEvents();
  void SaveUnsentEvents();
  void LoadUnsentEvents();

  const engine::Ref<core::WumbaFamilyManager> wumbaFamilyManager;
  const std::string endpoint;
  std::deque<WumbaUserEvent> unsentEvents;
  bool isSending = false;
};

}  // namespace family::analytics
