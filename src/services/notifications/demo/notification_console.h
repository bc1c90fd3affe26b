// For testers: which notifications wait, what happens to them, and sending one by hand.
#pragma once

#include "engine/text_field.h"
#include "engine/widgets.h"
#include "services/notifications/game_notification_manager.h"

namespace services::notifications::demo {

/// One that waits. It is a template: labels that a look doesn't need may be missing.
class PendingNotificationItem : public engine::Component {
 public:
  engine::Label *idLabel = nullptr, *titleLabel = nullptr, *timeLabel = nullptr;

  void Show(std::shared_ptr<PendingNotification> notificationToDisplay);
  /// For its button.
  void Cancel();

 private:
  engine::Inject<IGameNotificationManager> manager;
  std::shared_ptr<PendingNotification> notification;
};

/// Something that happened, also a template.
class NotificationEventItem : public engine::Component {
 public:
  engine::Label* eventLabel = nullptr;
  void Show(const std::string& eventText) { eventLabel->text = eventText; }
};

class NotificationConsoleView : public engine::Component {
 public:
  engine::Button* clearEventButton = nullptr;  // may be missing
  engine::Node* pendingNotificationsListParent = nullptr;
  std::function<PendingNotificationItem&(engine::Node& parent)> pendingNotificationPrefab;
  engine::Node* pendingEventParent = nullptr;
  std::function<NotificationEventItem&(engine::Node& parent)> eventPrefab;

  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;
  void LateUpdate() override;

 private:
  engine::Task<void> OnApplicationFocus(bool hasFocus);
  void OnQueueEvent(const std::string& eventText);
  void ClearEvents();
  void UpdatePendingNotifications();

  engine::Inject<IGameNotificationManager> manager;
  engine::Inject<GameNotificationLogger> logger;
  bool updatePendingNotifications = true;  // at the end of this frame
};

class NotificationCustomSender : public engine::Component {
 public:
  engine::Button* sendButton = nullptr;
  engine::TextField *titleField = nullptr, *bodyField = nullptr;
  engine::TextField* timeField = nullptr;   // minutes from now; 1 if it is no number
  engine::TextField* badgeField = nullptr;  // none if it is no whole number

  void Awake() override;

 private:
  void SendNotificationFromUi();
  engine::Inject<IGameNotificationManager> manager;
};

}  // namespace services::notifications::demo
