// Notifications that the device shows later, also while the game isn't running: what they hold, and
// what a device must be able to do for them.
#pragma once

#include <optional>

#include "engine/date_time.h"
#include "engine/errors.h"
#include "engine/event.h"

namespace services::notifications {
using engine::DateTime;

/// One notification, whatever the device. Empty texts are missing ones.
struct IGameNotification {
  virtual ~IGameNotification() = default;
  virtual std::optional<int> Id() const = 0;  // the device's, by which it is cancelled
  virtual void SetId(std::optional<int> to) = 0;
  virtual std::string Title() const = 0;
  virtual void SetTitle(std::string to) = 0;
  virtual std::string Body() const = 0;
  virtual void SetBody(std::string to) = 0;
  virtual std::string Subtitle() const = 0;
  virtual void SetSubtitle(std::string to) = 0;
  virtual std::string Data() const = 0;  // handed back when it opens the game
  virtual void SetData(std::string to) = 0;
  virtual std::string Group() const = 0;  // its channel
  virtual void SetGroup(std::string to) = 0;
  virtual std::optional<int> BadgeNumber() const = 0;
  virtual void SetBadgeNumber(std::optional<int> to) = 0;
  virtual bool ShouldAutoCancel() const = 0;  // it goes when it is touched
  virtual void SetShouldAutoCancel(bool to) = 0;
  virtual std::optional<DateTime> DeliveryTime() const = 0;  // local
  virtual void SetDeliveryTime(std::optional<DateTime> to) = 0;
  /// Whether the device has it.
  virtual bool Scheduled() const = 0;
  virtual std::string SmallIcon() const = 0;
  virtual void SetSmallIcon(std::string to) = 0;
  virtual std::string LargeIcon() const = 0;
  virtual void SetLargeIcon(std::string to) = 0;
  virtual bool Repeat() const = 0;
  virtual void SetRepeat(bool to) = 0;
};

/// Holds what it is given.
class PlainNotification : public IGameNotification {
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

 protected:
  std::optional<int> id, badgeNumber;
  std::string title, body, subtitle, data, group, smallIcon, largeIcon;
  std::optional<DateTime> deliveryTime;
  bool shouldAutoCancel = false, repeat = false;
};

/// What the player is to see and when. The rest belongs to the device.
void CopyContent(const IGameNotification& from, IGameNotification& to);

/// Sent by the game, and not yet shown.
class PendingNotification {
 public:
  bool reschedule = false;  // it comes again if the game is opened before its time
  explicit PendingNotification(std::shared_ptr<IGameNotification> notification);
  IGameNotification& Notification() const { return *notification; }
  const std::shared_ptr<IGameNotification>& Shared() const { return notification; }

 private:
  std::shared_ptr<IGameNotification> notification;
};
using PendingNotifications = std::vector<std::shared_ptr<PendingNotification>>;

/// A device.
struct IGameNotificationsPlatform {
  engine::Event<std::shared_ptr<IGameNotification>> notificationReceived;  // while the game runs

  virtual ~IGameNotificationsPlatform() = default;
  virtual std::shared_ptr<IGameNotification> CreateNotification() = 0;
  /// It has an id afterwards, and is scheduled.
  virtual void ScheduleNotification(std::shared_ptr<IGameNotification> notification) = 0;
  virtual void CancelNotification(int id) = 0;
  /// Takes away one that is shown.
  virtual void DismissNotification(int id) = 0;
  virtual void CancelAllScheduledNotifications() = 0;
  virtual void DismissAllDisplayedNotifications() = 0;
  /// The one by which the player opened the game, if any.
  virtual std::shared_ptr<IGameNotification> GetLastNotification() = 0;
  virtual void OnForeground() = 0;
  virtual void OnBackground() = 0;
};

}  // namespace services::notifications
