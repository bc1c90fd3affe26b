// Notifications on devices that sort them into channels.
#pragma once

#include "services/notifications/device_notifications.h"
#include "services/notifications/game_notification.h"

namespace services::notifications {

class AndroidGameNotification : public IGameNotification {
 public:
  std::string deliveredChannel;

  AndroidGameNotification() = default;
  /// One that the device has delivered.
  explicit AndroidGameNotification(const DeviceNotificationIntent& delivered)
      : deliveredChannel(delivered.channel), record(delivered.notification), id(delivered.id) {}
  const DeviceNotification& InternalNotification() const { return record; }

  std::optional<int> Id() const override { return id; }
  void SetId(std::optional<int> to) override { id = to; }
  std::string Title() const override { return record.title; }
  void SetTitle(std::string to) override { record.title = std::move(to); }
  std::string Body() const override { return record.text; }
  void SetBody(std::string to) override { record.text = std::move(to); }
  /// These devices show none.
  std::string Subtitle() const override { return ""; }
  void SetSubtitle(std::string) override {}
  std::string Data() const override { return record.intentData; }
  void SetData(std::string to) override { record.intentData = std::move(to); }
  std::string Group() const override { return deliveredChannel; }
  void SetGroup(std::string to) override { deliveredChannel = std::move(to); }
  std::optional<int> BadgeNumber() const override {
    return record.number == noNumber ? std::nullopt : std::optional(record.number);
  }
  void SetBadgeNumber(std::optional<int> to) override { record.number = to.value_or(noNumber); }
  bool ShouldAutoCancel() const override { return record.shouldAutoCancel; }
  void SetShouldAutoCancel(bool to) override { record.shouldAutoCancel = to; }
  std::optional<DateTime> DeliveryTime() const override { return record.fireTime; }
  void SetDeliveryTime(std::optional<DateTime> to) override;
  bool Scheduled() const override { return scheduled; }
  std::string SmallIcon() const override { return record.smallIcon; }
  void SetSmallIcon(std::string to) override { record.smallIcon = std::move(to); }
  std::string LargeIcon() const override { return record.largeIcon; }
  void SetLargeIcon(std::string to) override { record.largeIcon = std::move(to); }
  bool Repeat() const override { return record.repeatInterval.has_value(); }
  /// As often as it is still away, so its time comes first.
  void SetRepeat(bool to) override;

 private:
  friend class AndroidNotificationsPlatform;
  static constexpr int noNumber = -1;

  DeviceNotification record;
  std::optional<int> id;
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
