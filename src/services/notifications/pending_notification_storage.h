// Keeps the notifications that shall be scheduled again when the game was opened before their time.
#pragma once

#include "app/storage/data_storage.h"
#include "engine/container.h"
#include "services/notifications/game_notification.h"

namespace services::notifications {

/// A day; its time gets lost when it is stored.
class DateTimeItem {
 public:
  DateTime date;

  bool IsEmpty() const { return date == DateTime::Least(); }
  void Clear() { date = DateTime::Least(); }

  template <class V>
  void Describe(V&& field) {
    // Only the text is a stored field. The date is right after reading only once AfterRead() has
    // run, and the text before writing only once BeforeWrite() has.
    field("dateString", dateString);
  }
  // 14 March 2024 at 18:30 becomes "03/14/2024". AfterRead() must be able to read this format.
  void BeforeWrite() { dateString = date.ToText("MM/dd/yyyy"); }
  /// What is no date counts as none.
  void AfterRead();

 private:
  std::string dateString;
};

/// Ids below 1 and badges below 0 stand for none.
class NotificationData : public PlainNotification {
 public:
  NotificationData() { shouldAutoCancel = true; }
  explicit NotificationData(const IGameNotification& from) { CopyContent(from, *this); }
  // Leaves no delivery time, so that BeforeWrite() puts DateTime::Least() in its place.
  void RefreshTime() { deliveryTime.reset(); }

  template <class V>
  void Describe(V&& field) {
    field("title", title);
    field("body", body);
    field("subtitle", subtitle);
    field("badgeNumber", storedBadgeNumber);
    field("smallIcon", smallIcon);
    field("largeIcon", largeIcon);
    field("repeat", repeat);
    field("shouldAutoCancel", shouldAutoCancel);
    field("id", storedId);
    field("group", group);
    field("deliveryTime", storedTime);
  }
  void BeforeWrite() {
    storedId = id.value_or(-1);
    storedBadgeNumber = badgeNumber.value_or(-1);
    // Sets only the date. The text is made by the item's own BeforeWrite(), which therefore has to
    // run after this.
    storedTime.date = deliveryTime.value_or(DateTime::Least());
  }
  // An id of 0 or -1 becomes none and 1 stays 1, but a badge number of 0 is kept and only negative
  // ones become none. The item's own AfterRead() must have run before, as IsEmpty() looks at the
  // date that it sets.
  void AfterRead() {
    id = storedId < 1 ? std::nullopt : std::optional(storedId);
    badgeNumber = storedBadgeNumber < 0 ? std::nullopt : std::optional(storedBadgeNumber);
    deliveryTime = storedTime.IsEmpty() ? std::nullopt : std::optional(storedTime.date);
  }

 private:
  // -1 means none for both, so a new record starts without id and badge number.
  int storedId = -1, storedBadgeNumber = -1;
  DateTimeItem storedTime;
};

struct NotificationDataCollection final : engine::Stored<NotificationDataCollection> {
  uint8_t version = 1;
  std::vector<NotificationData> data;

  // The explicit constructor of NotificationData is used here, which fills the new record with
  // CopyContent().
  void Add(const PendingNotification& pending) { data.emplace_back(pending.Notification()); }

  template <class V>
  void Describe(V&& field) {
    field("version", version);
    field("data", data);
  }
};

struct IPendingNotificationsSerializer {
  virtual ~IPendingNotificationsSerializer() = default;
  virtual void Serialize(const PendingNotifications& notifications) = 0;
  /// As notifications of that platform: it takes no others.
  virtual std::vector<std::shared_ptr<IGameNotification>> Deserialize(
      IGameNotificationsPlatform& platform) = 0;
};

class GameNotificationStorer : public engine::Object, public IPendingNotificationsSerializer {
 public:
  // Stored notifications are found by this text alone: with another key, those stored before would
  // no longer be read.
  static constexpr char pendingNotificationDataKey[] = "PendingNotificationData";

  void Serialize(const PendingNotifications& notifications) override;
  std::vector<std::shared_ptr<IGameNotification>> Deserialize(
      IGameNotificationsPlatform& platform) override;

 private:
  engine::Inject<app::storage::IFullDataStorage, "App"> storage;
  engine::Inject<NotificationDataCollection> notificationDataCollection;
};

}  // namespace services::notifications
