// The device's own notifications. On a desktop they live and are shown in the program: its log
// tells of them, and they end with it.
#pragma once

#include <map>

#include "engine/container.h"
#include "engine/date_time.h"
#include "engine/event.h"

namespace services::notifications {

struct DeviceChannel {
  std::string id, name, description;
  int importance = 0;
  bool canBypassDoNotDisturb = false, canShowBadge = false, enableLights = false;
  bool enableVibration = false;
  std::vector<int64_t> vibrationPattern = {};  // milliseconds
  int lockScreenVisibility = 0;
};

struct DeviceNotification {
  std::string title, text, smallIcon, largeIcon, intentData;
  engine::DateTime fireTime;
  std::optional<engine::TimeSpan> repeatInterval;
  int number = 0;
  bool shouldAutoCancel = false;
};

struct DeviceNotificationIntent {
  int id = 0;
  std::string channel;
  DeviceNotification notification;
};

class DeviceNotifications : public engine::Object, public engine::ITick {
 public:
  engine::Event<const DeviceNotificationIntent&> onReceived;

  /// One with the same id takes the place of the earlier one.
  void RegisterChannel(DeviceChannel channel);
  const std::vector<DeviceChannel>& Channels() const { return channels; }

  /// Returns the id that it gets.
  int Send(const DeviceNotification& notification, const std::string& channel);
  void SendWithId(const DeviceNotification& notification, const std::string& channel, int id);
  void CancelScheduled(int id) { scheduled.erase(id); }
  void CancelAllScheduled() { scheduled.clear(); }
  void CancelDisplayed(int id) { displayed.erase(id); }
  void CancelAllDisplayed() { displayed.clear(); }
  const std::map<int, DeviceNotificationIntent>& Scheduled() const { return scheduled; }
  const std::map<int, DeviceNotificationIntent>& Displayed() const { return displayed; }

  /// The player touches one that is shown.
  void Open(int id);
  const std::optional<DeviceNotificationIntent>& LastIntent() const { return lastIntent; }

  /// Shows those that are due.
  void Tick() override;

 private:
  std::vector<DeviceChannel> channels;
  std::map<int, DeviceNotificationIntent> scheduled, displayed;
  std::optional<DeviceNotificationIntent> lastIntent;
  int lastId = 0;
};

}  // namespace services::notifications
