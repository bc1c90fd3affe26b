#include "services/notifications/demo/notification_console.h"

#include "engine/application.h"

namespace services::notifications::demo {

// ---------------------------------------------------------------- one that waits

void PendingNotificationItem::Show(std::shared_ptr<PendingNotification> notificationToDisplay) {
  notification = std::move(notificationToDisplay);
  const auto& shown = notification->Notification();
  if (idLabel && shown.Id()) idLabel->text = std::to_string(*shown.Id());
  if (titleLabel) titleLabel->text = shown.Title();
  if (const auto time = shown.DeliveryTime(); time && timeLabel)
    timeLabel->text = time->ToText("yy-MM-dd HH:mm:ss");
}

void PendingNotificationItem::Cancel() { manager->CancelNotification(*notification); }

// ---------------------------------------------------------------- both lists

namespace {

/// They stay until the frame ends, but nobody sees them any more.
void DestroyChildren(engine::Node& parent) {
  for (auto* child : parent.Children()) {
    child->Switch(false);
    Destroy(*child);
  }
}

}  // namespace

void NotificationConsoleView::Awake() {
  if (clearEventButton) clearEventButton->onClick.Add(this, &NotificationConsoleView::ClearEvents);
  engine::application.onFocus.Add(this, [this](bool hasFocus) { OnApplicationFocus(hasFocus); });
}

void NotificationConsoleView::OnEnable() {
  logger->onQueueEvent.Add(this, &NotificationConsoleView::OnQueueEvent);
}

void NotificationConsoleView::OnDisable() { logger->onQueueEvent.RemoveAll(this); }

engine::Task<void> NotificationConsoleView::OnApplicationFocus(bool hasFocus) {
  if (!hasFocus) co_return;
  co_await engine::NextFrame();  // the manager empties its queue in this one
  updatePendingNotifications = true;
}

void NotificationConsoleView::OnQueueEvent(const std::string& eventText) {
  engine::Instantiate(eventPrefab, *pendingEventParent).Show(eventText);
  updatePendingNotifications = true;
}

void NotificationConsoleView::ClearEvents() { DestroyChildren(*pendingEventParent); }

void NotificationConsoleView::LateUpdate() {
  if (updatePendingNotifications) UpdatePendingNotifications();
}

void NotificationConsoleView::UpdatePendingNotifications() {
  engine::Log("Updating pending list.");
  updatePendingNotifications = false;
  DestroyChildren(*pendingNotificationsListParent);
  for (auto& pending : manager->PendingNotifications())
    engine::Instantiate(pendingNotificationPrefab, *pendingNotificationsListParent).Show(pending);
}

// ---------------------------------------------------------------- sending by hand

void NotificationCustomSender::Awake() {
  sendButton->onClick.Add(this, &NotificationCustomSender::SendNotificationFromUi);
}

void NotificationCustomSender::SendNotificationFromUi() {
  const auto& culture = engine::Culture::Device();
  const auto badge = culture.ReadNumber(badgeField->text);
  const bool isWhole = badge && std::trunc(*badge) == *badge && std::abs(*badge) <= INT32_MAX;
  constexpr double longest = 1e8;  // minutes, two hundred years: no date lies much further away
  const double minutes =
      std::clamp(culture.ReadNumber(timeField->text).value_or(1), -longest, longest);
  manager->SendNotification(titleField->text, bodyField->text, "",
                            DateTime::Now() + engine::TimeSpan::Seconds(minutes * 60),
                            {.badgeNumber = isWhole ? std::optional(int(*badge)) : std::nullopt});
}

}  // namespace services::notifications::demo
