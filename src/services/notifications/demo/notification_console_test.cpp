#include "services/notifications/demo/notification_console.h"

#include <gtest/gtest.h>

#include "engine/application.h"
#include "engine/rehearsal.h"

namespace services::notifications::demo {
namespace {

struct NotificationConsoleTest : testing::Test {
  engine::Rehearsal rehearsal{"NotificationConsole"};

  GameNotificationManager& Manager() {
    return engine::Scene::Application()->container.Need<GameNotificationManager>();
  }
  /// In place of what is there.
  void Type(std::string_view field, const std::string& text) {
    rehearsal.Tap(field);
    HoldBackspace(.8);
    engine::input.Type(text);
    rehearsal.Frames(1);
  }
  void HoldBackspace(double seconds) {
    engine::input.PressKey(engine::Key::Backspace);
    rehearsal.Seconds(seconds);
    engine::input.ReleaseKey(engine::Key::Backspace);
    rehearsal.Frames(1);
  }
  /// How many lines of a list somebody sees.
  template <class Item>
  size_t Count() {
    return rehearsal.GetScene().root.FindAllBelow<Item>().size();
  }
};

TEST_F(NotificationConsoleTest, SendsListsAndCancels) {
  const engine::Culture device = std::exchange(engine::Culture::Device(), engine::Culture("fr-FR"));
  rehearsal.Seconds(.2);
  const size_t before = Count<PendingNotificationItem>();
  EXPECT_EQ(before, Manager().PendingNotifications().size());

  Type("Title", "Tééa");
  HoldBackspace(.1);
  const struct {
    std::string minutes, badge;
    double seconds;
    std::optional<int> number;
  } cases[] = {{"", "", 60, {}}, {"2,5", "a", 150, {}}, {"x", "3", 60, 3}, {"1", "1,5", 60, {}}};
  for (auto& each : cases) {
    Type("Minutes", each.minutes);
    Type("Badge", each.badge);
    rehearsal.Tap("Send");
    rehearsal.Frames(2);
    const auto& sent = Manager().PendingNotifications().back()->Notification();
    EXPECT_EQ(sent.Title(), "Téé");
    EXPECT_NEAR((*sent.DeliveryTime() - DateTime::Now()).TotalSeconds(), each.seconds, 5);
    EXPECT_EQ(sent.BadgeNumber(), each.number);
  }
  engine::Culture::Device() = device;
  EXPECT_EQ(Count<PendingNotificationItem>(), before + 4);

  const size_t events = Count<NotificationEventItem>();
  rehearsal.Tap("Cancel");  // the first one
  rehearsal.Frames(2);
  EXPECT_EQ(Manager().PendingNotifications().size(), before + 3);
  EXPECT_EQ(Count<PendingNotificationItem>(), before + 3);
  EXPECT_EQ(Count<NotificationEventItem>(), events + 1);
  rehearsal.Tap("Clear");
  rehearsal.Frames(2);
  EXPECT_EQ(Count<NotificationEventItem>(), 0);
}

TEST_F(NotificationConsoleTest, ShowsWhatWaitsAfterTheGameWasAway) {
  rehearsal.Seconds(.2);
  engine::application.Focus(false);
  engine::application.Focus(true);
  rehearsal.Frames(2);
  EXPECT_EQ(Count<PendingNotificationItem>(), 0);
  rehearsal.Seconds(.2);
  EXPECT_EQ(Count<PendingNotificationItem>(), 1) << "the new reminder";
}

}  // namespace
}  // namespace services::notifications::demo
