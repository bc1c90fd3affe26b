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
    field("dateString", dateString);
  }
  void BeforeWrite() { dateString = date.ToText("MM/dd/yyyy"); }
  /// What is no date counts as none.
  void AfterRead();

 private:
  std::string dateString;
};

class NotificationData : public IGameNotification {
 public:
  NotificationData() = default;
  explicit NotificationData(const IGameNotification& from) { CopyContent(from, *this); }

  std::optional<int> Id() const override { return id < 1 ? std::nullopt : std::optional(id); }
  void SetId(std::optional<int> to) override { id = to.value_or(none); }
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
  std::optional<int> BadgeNumber() const override {
    return badgeNumber < 0 ? std::nullopt : std::optional(badgeNumber);
  }
  void SetBadgeNumber(std::optional<int> to) override { badgeNumber = to.value_or(none); }
  bool ShouldAutoCancel() const override { return shouldAutoCancel; }
  void SetShouldAutoCancel(bool to) override { shouldAutoCancel = to; }
  std::optional<DateTime> DeliveryTime() const override {
    return deliveryTime.IsEmpty() ? std::nullopt : std::optional(deliveryTime.date);
  }
  void SetDeliveryTime(std::optional<DateTime> to) override {
    deliveryTime.date = to.value_or(DateTime::Least());
  }
  void RefreshTime() { deliveryTime.Clear(); }
  bool Scheduled() const override { return false; }
  std::string SmallIcon() const override { return smallIcon; }
  void SetSmallIcon(std::string to) override { smallIcon = std::move(to); }
  std::string LargeIcon() const override { return largeIcon; }
  void SetLargeIcon(std::string to) override { largeIcon = std::move(to); }
  bool Repeat() const override { return repeat; }
  void SetRepeat(bool to) override { repeat = to; }

  template <class V>
  void Describe(V&& field) {
    field("title", title);
    field("body", body);
    field("subtitle", subtitle);
    field("badgeNumber", badgeNumber);
    field("smallIcon", smallIcon);
    field("largeIcon", largeIcon);
    field("repeat", repeat);
    field("shouldAutoCancel", shouldAutoCancel);
    field("id", id);
    field("group", group);
    field("deliveryTime", deliveryTime);
  }

 private:
  static constexpr int none = -1;

  std::string title, body, subtitle, smallIcon, largeIcon, group, data;
  int badgeNumber = none, id = none;
  bool repeat = false, shouldAutoCancel = true;
  DateTimeItem deliveryTime;
};

struct NotificationDataCollection final : engine::Stored<NotificationDataCollection> {
  uint8_t version = 1;
  std::vector<NotificationData> data;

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
  static constexpr char pendingNotificationDataKey[] = "PendingNotificationData";

  void Serialize(const PendingNotifications& notifications) override;
  std::vector<std::shared_ptr<IGameNotification>> Deserialize(
      IGameNotificationsPlatform& platform) override;

 private:
  engine::Inject<app::storage::IFullDataStorage, "App"> storage;
  engine::Inject<NotificationDataCollection> notificationDataCollection;
};

}  // namespace services::notifications
