/*
 * Turns pending notifications into records under one storage key, and the records back into
 * notifications of a given platform. Both ways go through the injected collection: Serialize()
 * refills it and stores a copy, while Deserialize() copies what is stored into it and builds one
 * notification for each record. A stored date that can't be read is logged and counts as none.
 */
#include "services/notifications/pending_notification_storage.h"

#include "engine/log.h"

namespace services::notifications {

void DateTimeItem::AfterRead() {
  // Comes first, so that an empty or malformed text leaves DateTime::Least(), which IsEmpty()
  // takes for no date.
  Clear();
  if (dateString.empty()) return;
  try {
    date = DateTime::FromText(dateString);
  } catch (const engine::FormatException&) {
    engine::LogWarning("A notification was stored with no date: " + dateString);
  }
}

void GameNotificationStorer::Serialize(const PendingNotifications& notifications) {
  // Otherwise notifications from an earlier call would be stored again.
  notificationDataCollection->data.clear();
  for (auto& pending : notifications) notificationDataCollection->Add(*pending);
  // A copy: the store writes it as it is now.
  storage->Set(pendingNotificationDataKey,
               std::make_shared<NotificationDataCollection>(*notificationDataCollection));
}

std::vector<std::shared_ptr<IGameNotification>> GameNotificationStorer::Deserialize(
    IGameNotificationsPlatform& platform) {
  try {
    const auto stored = storage->HasKey(pendingNotificationDataKey)
                            ? storage->Get<NotificationDataCollection>(pendingNotificationDataKey)
                            : nullptr;
    if (stored) engine::CopyRecord(*stored, *notificationDataCollection);
  } catch (const engine::InvalidCastException&) {  // a later version wrote it
    engine::LogError("The stored notifications can't be read");
  }
  std::vector<std::shared_ptr<IGameNotification>> notifications;
  for (auto& data : notificationDataCollection->data) {
    CopyContent(data, *notifications.emplace_back(platform.CreateNotification()));
  }
  return notifications;
}

}  // namespace services::notifications
