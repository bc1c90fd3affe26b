// Notifications on devices that sort them into channels.
#pragma once

#include "services/notifications/device_notifications.h"
#include "services/notifications/game_notification.h"

namespace services::notifications {

/// Its group is the channel.
class AndroidGameNotification : public PlainNotification {
 public:
  AndroidGameNotification() { SetBadgeNumber(0), SetDeliveryTime(DateTime()); }
  /// One that the device has delivered.
  explicit AndroidGameNotification(const DeviceNotificationIntent& delivered);
  DeviceNotification InternalNotification() const;

  /// These devices show none.
  std::string Subtitle() const override { return ""; }
  void SetDeliveryTime(std::optional<DateTime> to) override;
  bool Scheduled() const override { return scheduled; }
  bool Repeat() const override { return repeatInterval.has_value(); }
  /// As often as it is still away, so its time comes first.
  void SetRepeat(bool to) override;

 private:
  friend class AndroidNotificationsPlatform;
  std::optional<engine::TimeSpan> repeatInterval;
  bool scheduled = false;
};

class AndroidNotificationsPlatform : public engine::Object, public IGameNotificationsPlatform {
 public:
  std::string defaultChannelId;

  explicit AndroidNotificationsPlatform(DeviceNotifications& device) : device(device) {}
  /// Tells of those that the device shows, until it is disposed of.
  void Listen() { device.onReceived.Add(this, &AndroidNotificationsPlatform::OnReceived); }
  void Dispose() { device.onReceived.RemoveAll(this); }

  std::shared_ptr<IGameNotification> CreateNotification() override;
  /// Only those that it has created itself.
  void ScheduleNotification(std::shared_ptr<IGameNotification> notification) override;
  void ScheduleNotification(AndroidGameNotification& notification);
  void CancelNotification(int id) override { device.CancelScheduled(id); }
  void DismissNotification(int id) override { device.CancelDisplayed(id); }
  void CancelAllScheduledNotifications() override { device.CancelAllScheduled(); }
  void DismissAllDisplayedNotifications() override { device.CancelAllDisplayed(); }
  std::shared_ptr<IGameNotification> GetLastNotification() override;
  void OnForeground() override {}
  void OnBackground() override {}

 private:
  void OnReceived(const DeviceNotificationIntent& delivered);

  DeviceNotifications& device;
};

}  // namespace services::notifications
