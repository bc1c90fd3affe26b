// One kind of notification, as the game writes it: texts in the child's language, and how long
// after it is sent it comes.
#pragma once

#include "app/entity.h"
#include "engine/texts.h"
#include "services/notifications/game_notification.h"

namespace services::notifications {

enum class DeliveryDelayFormat { Hour = 0, Day = 1, Minute = 2 };

/// Texts and time are read anew each time; nobody else sets them.
class NotificationDataScriptableObject : public app::Asset, public IGameNotification {
 public:
  engine::LocalizedText title, body, subtitle;
  double deliveryDelay = 0;
  DeliveryDelayFormat delayFormat = DeliveryDelayFormat::Hour;
  int badgeNumber = -1;  // for none
  std::string smallIcon, largeIcon;
  bool repeat = false, shouldAutoCancel = true;

  std::optional<int> Id() const override { return id; }
  void SetId(std::optional<int> to) override { id = to; }
  std::string Title() const override { return title.Text(); }
  void SetTitle(std::string) override {}
  std::string Body() const override { return body.Text(); }
  void SetBody(std::string) override {}
  std::string Subtitle() const override { return subtitle.Text(); }
  void SetSubtitle(std::string) override {}
  std::string Data() const override { return data; }
  void SetData(std::string to) override { data = std::move(to); }
  std::string Group() const override { return group; }
  void SetGroup(std::string to) override { group = std::move(to); }
  std::optional<int> BadgeNumber() const override {
    return badgeNumber < 0 ? std::nullopt : std::optional(badgeNumber);
  }
  void SetBadgeNumber(std::optional<int> to) override { badgeNumber = to.value_or(-1); }
  bool ShouldAutoCancel() const override { return shouldAutoCancel; }
  void SetShouldAutoCancel(bool to) override { shouldAutoCancel = to; }
  std::optional<DateTime> DeliveryTime() const override {
    return DateTime::Now() + engine::TimeSpan::Seconds(deliveryDelay * SecondsOf(delayFormat));
  }
  void SetDeliveryTime(std::optional<DateTime>) override {}
  bool Scheduled() const override { return false; }
  std::string SmallIcon() const override { return smallIcon; }
  void SetSmallIcon(std::string to) override { smallIcon = std::move(to); }
  std::string LargeIcon() const override { return largeIcon; }
  void SetLargeIcon(std::string to) override { largeIcon = std::move(to); }
  bool Repeat() const override { return repeat; }
  void SetRepeat(bool to) override { repeat = to; }

 private:
  static double SecondsOf(DeliveryDelayFormat format) {
    switch (format) {
      case DeliveryDelayFormat::Hour:
        return 3600;
      case DeliveryDelayFormat::Day:
        return 86400;
      case DeliveryDelayFormat::Minute:
        return 60;
    }
    return 0;
  }

  std::optional<int> id;
  std::string data, group;
};

}  // namespace services::notifications
