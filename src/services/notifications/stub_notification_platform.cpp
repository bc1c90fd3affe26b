/*
 * Acts as the device's notification service inside the running program. ScheduleNotification()
 * keeps each notification in a waiting list with its own cancellation source and starts Deliver(),
 * which waits for the delivery time, logs the content, calls notificationReceived and removes the
 * entry. Cancelling signals the source and removes the entry at once.
 */
#include "services/notifications/stub_notification_platform.h"

#include "engine/log.h"
#include "engine/loop.h"

namespace services::notifications {

void StubNotificationPlatform::ScheduleNotification(
    std::shared_ptr<IGameNotification> notification) {
  // Pointers are compared, not ids, so two notifications with the same id can wait side by side.
  for (auto& [other, cancellation] : waiting)
    if (other == notification) throw engine::ArgumentException("The notification waits already");
  waiting.emplace_back(notification, engine::CancellationSource());
  Deliver(notification, waiting.back().second);
}

engine::Task<void> StubNotificationPlatform::Deliver(
    std::shared_ptr<IGameNotification> notification, engine::Token token) {
  const auto time = notification->DeliveryTime();
  if (!time) throw engine::InvalidOperationException("The notification has no delivery time");
  // At 18:00:00, a delivery time of 18:00:30 gives a delay of 30 seconds.
  co_await engine::DelayUnscaled((*time - DateTime::Now()).TotalSeconds(), token);
  std::string text = notification->Title() + "\n";
  if (!notification->Subtitle().empty()) text += notification->Subtitle() + "\n";
  engine::Log(text + notification->Body() + "\nSmall icon: " + notification->SmallIcon() +
              "\tLarge icon: " + notification->LargeIcon());
  notificationReceived(notification);
  // Searches by pointer, since the list may have changed during the wait.
  std::erase_if(waiting, [&](auto& entry) { return entry.first == notification; });
}

void StubNotificationPlatform::CancelNotification(int id) {
  // Takes the first one with this id. An id that nobody has changes nothing.
  const auto found =
      std::ranges::find_if(waiting, [&](auto& entry) { return entry.first->Id() == id; });
  if (found == waiting.end()) return;
  // Has to come before the erase, which destroys the source.
  found->second.Cancel();
  waiting.erase(found);
}

void StubNotificationPlatform::CancelAllScheduledNotifications() {
  for (auto& [notification, cancellation] : waiting) cancellation.Cancel();
  waiting.clear();
}

std::shared_ptr<IGameNotification> StubNotificationPlatform::GetLastNotification() {
  if (collection->data.empty())
    throw engine::InvalidOperationException("No notification is stored");
  auto last = std::make_shared<StubGameNotification>();
  CopyContent(collection->data.back(), *last);
  last->SetData(collection->data.back().Data());
  return last;
}

}  // namespace services::notifications
