// A device that needs none: it waits and writes to the log.
#pragma once

#include "services/notifications/pending_notification_storage.h"

namespace services::notifications {

/// Holds what it is given.
class StubGameNotification : public IGameNotification {
 public:
  std::optional<int> Id() const override { return id; }
  void SetId(std::optional<int> to) override { id = to; }
  std::string Title() const override { return title; }
  void SetTitle(std::string to) override { title = std::move(to); }
  std::string Body() const override { return body; }
  void SetBody(std::string to) override { body = std::move(to); }
  std::string Subtitle() const override { return subtitle; }
  void SetSubtitle(std::string to) override { subtitle = std::move(to); }
  std::string Data() const override { return data; }
  void SetData(std::string to) override { data = std::move(to); }
  std::string Group() const override { return group; }
  void SetGroup(std::string to) override { group = std::move(to); }
  std::optional<int> BadgeNumber() const override { return badgeNumber; }
  void SetBadgeNumber(std::optional<int> to) override { badgeNumber = to; }
  bool ShouldAutoCancel() const override { return shouldAutoCancel; }
  void SetShouldAutoCancel(bool to) override { shouldAutoCancel = to; }
  std::optional<DateTime> DeliveryTime() const override { return deliveryTime; }
  void SetDeliveryTime(std::optional<DateTime> to) override { deliveryTime = to; }
  bool Scheduled() const override { return false; }
  std::string SmallIcon() const override { return smallIcon; }
  void SetSmallIcon(std::string to) override { smallIcon = std::move(to); }
  std::string LargeIcon() const override { return largeIcon; }
  void SetLargeIcon(std::string to) override { largeIcon = std::move(to); }
  bool Repeat() const override { return repeat; }
  void SetRepeat(bool to) override { repeat = to; }

 private:
  std::optional<int> id, badgeNumber;
  std::string title, body, subtitle, data, group, smallIcon, largeIcon;
  std::optional<DateTime> deliveryTime;
  bool shouldAutoCancel = false, repeat = false;
};

class StubNotificationPlatform : public engine::Object, public IGameNotificationsPlatform {
 public:
  std::shared_ptr<IGameNotification> CreateNotification() override {
    return std::make_shared<StubGameNotification>();
  }
  /// Of any class; one that waits already is an ArgumentException.
  void ScheduleNotification(std::shared_ptr<IGameNotification> notification) override;
  void CancelNotification(int id) override;
  void DismissNotification(int id) override { CancelNotification(id); }
  void CancelAllScheduledNotifications() override;
  void DismissAllDisplayedNotifications() override { CancelAllScheduledNotifications(); }
  /// The last one that was stored.
  std::shared_ptr<IGameNotification> GetLastNotification() override;
  void OnForeground() override {}
  void OnBackground() override {}

 private:
  engine::Task<void> Deliver(std::shared_ptr<IGameNotification> notification, engine::Token token);

  engine::Inject<NotificationDataCollection> collection;
  std::vector<std::pair<std::shared_ptr<IGameNotification>, engine::CancellationSource>> waiting;
};

}  // namespace services::notifications
