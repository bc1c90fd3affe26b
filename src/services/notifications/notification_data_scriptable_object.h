// One kind of notification, as the game writes it: texts in the child's language, and how long
// after it is sent it comes.
#pragma once

#include "app/entity.h"
#include "engine/texts.h"
#include "services/notifications/game_notification.h"

namespace services::notifications {

enum class DeliveryDelayFormat { Hour = 0, Day = 1, Minute = 2 };

/// Texts and time are read anew each time; nobody else sets them.
class NotificationDataScriptableObject : public app::Asset, public PlainNotification {
 public:
  engine::LocalizedText localizedTitle, localizedBody, localizedSubtitle;
  double deliveryDelay = 0;
  DeliveryDelayFormat delayFormat = DeliveryDelayFormat::Hour;

  NotificationDataScriptableObject() { shouldAutoCancel = true; }
  std::string Title() const override { return localizedTitle.Text(); }
  void SetTitle(std::string) override {}
  std::string Body() const override { return localizedBody.Text(); }
  void SetBody(std::string) override {}
  std::string Subtitle() const override { return localizedSubtitle.Text(); }
  void SetSubtitle(std::string) override {}
  std::optional<DateTime> DeliveryTime() const override {
    return DateTime::Now() + engine::TimeSpan::Seconds(deliveryDelay * SecondsOf(delayFormat));
  }
  void SetDeliveryTime(std::optional<DateTime>) override {}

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
};

}  // namespace services::notifications
