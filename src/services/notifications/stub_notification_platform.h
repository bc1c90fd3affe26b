// A device that needs none: it waits and writes to the log.
#pragma once

#include "services/notifications/pending_notification_storage.h"

namespace services::notifications {

struct StubGameNotification : PlainNotification {};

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
