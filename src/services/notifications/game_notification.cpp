#include "services/notifications/game_notification.h"

namespace services::notifications {

void CopyContent(const IGameNotification& from, IGameNotification& to) {
  to.SetTitle(from.Title());
  to.SetBody(from.Body());
  to.SetSubtitle(from.Subtitle());
  // A device derives from it how often one repeats, so it comes first.
  if (const auto time = from.DeliveryTime()) to.SetDeliveryTime(time);
  to.SetBadgeNumber(from.BadgeNumber());
  to.SetSmallIcon(from.SmallIcon());
  to.SetLargeIcon(from.LargeIcon());
  to.SetRepeat(from.Repeat());
  to.SetShouldAutoCancel(from.ShouldAutoCancel());
  to.SetId(from.Id());
  to.SetGroup(from.Group());
}

PendingNotification::PendingNotification(std::shared_ptr<IGameNotification> notification)
    : notification(std::move(notification)) {
  if (!this->notification) throw engine::ArgumentNullException("notification");
}

}  // namespace services::notifications
