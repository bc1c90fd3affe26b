#include <gtest/gtest.h>

#include "engine/application.h"
#include "engine/errors_test.h"
#include "engine/format.h"
#include "engine/rehearsal.h"
#include "services/notifications/play_reminder.h"
#include "services/notifications/stub_notification_platform.h"

namespace services::notifications {
namespace {
using engine::ErrorOf;
using engine::TimeSpan;

const DateTime evening({2026, 12, 23, 17, 0, 0}, DateTime::Kind::Local);

/// The program with its own manager, at a time that only the test moves.
struct NotificationsTest : testing::Test {
  DateTime now = evening;
  const std::function<DateTime()> realClock =
      std::exchange(DateTime::clock, [this] { return now.ToUtc(); });
  std::optional<engine::Rehearsal> rehearsal;
  std::vector<std::string> told;

  NotificationsTest() { rehearsal.emplace(engine::SceneSetup{.name = "Start"}); }
  ~NotificationsTest() override {
    engine::application.Focus(true);
    rehearsal.reset();
    DateTime::clock = realClock;
  }

  template <class T>
  T& Need(std::string_view name = "") {
    return engine::Scene::Application()->container.Need<T>(name);
  }
  GameNotificationManager& Manager() { return Need<GameNotificationManager>(); }
  DeviceNotifications& Device() { return Need<DeviceNotifications>(); }
  /// Without the reminder that every start sends.
  void Begin(OperatingMode mode = OperatingMode::QueueClearAndReschedule) {
    rehearsal->Seconds(.2);
    Manager().mode = mode;
    Manager().CancelAllNotifications();
    auto& manager = Manager();
    const auto tell = [&](auto& event, std::string what) {
      event.Add(&manager, [this, what](PendingNotification& pending) {
        told.push_back(what + " " + pending.Notification().Title());
      });
    };
    tell(manager.onSendNotification, "sent");
    tell(manager.onCancelNotification, "cancelled");
    tell(manager.onNotificationDelivered, "delivered");
    tell(manager.onNotificationExpired, "expired");
  }
  void Send(const std::string& title, double seconds, NotificationOptions options = {}) {
    Manager().SendNotification(title, "", "", now + TimeSpan::Seconds(seconds), options);
  }
  void Leave() { engine::application.Focus(false); }
  void ComeBack() {
    engine::application.Focus(true);
    rehearsal->Frames(1);
  }
  /// What the device will show, in the order of its time: "title badge".
  std::vector<std::string> Scheduled() {
    std::map<DateTime, std::string> byTime;
    for (auto& [id, intent] : Device().Scheduled())
      byTime[intent.notification.fireTime] =
          engine::Format("{0} {1}", intent.notification.title, intent.notification.number);
    std::vector<std::string> titles;
    for (auto& [time, title] : byTime) titles.push_back(title);
    return titles;
  }
};
using Titles = std::vector<std::string>;

TEST_F(NotificationsTest, AChildIsRemindedADayAfterItCameBack) {
  rehearsal->Seconds(.2);
  EXPECT_EQ(Device().Channels().size(), 3);
  now = now + TimeSpan::Seconds(1800);
  Leave();
  ASSERT_EQ(Device().Scheduled().size(), 1);
  const auto& reminder = Device().Scheduled().begin()->second;
  EXPECT_EQ(reminder.channel, "DefaultChannel");
  EXPECT_EQ(reminder.notification.title, "The critters are awake");
  EXPECT_EQ(reminder.notification.fireTime.ToText("dd HH:mm"), "24 17:00");
  now = now + TimeSpan::Days(.5);
  ComeBack();
  EXPECT_TRUE(Device().Scheduled().empty());
  rehearsal->Seconds(.2);
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  engine::GetTexts().Select("sv");
  Leave();
  EXPECT_EQ(Scheduled(), Titles{"Knytten har vaknat 1"}) << "only the new one, as it is read now";
}

TEST_F(NotificationsTest, TheDeviceGetsTheQueueWhenTheGameIsPutAway) {
  Begin();
  Send("ten", 600);
  Send("nine", 540);
  Send("eleven", 660);
  Send("too soon", 1);
  EXPECT_EQ(Scheduled(), Titles());
  Leave();
  EXPECT_EQ(Scheduled(), Titles({"nine 1", "ten 2", "eleven 3"}));

  ComeBack();
  EXPECT_EQ(Scheduled(), Titles());
  Send("ten", 600, {.badgeNumber = 7});
  Send("nine", 540);
  Leave();
  EXPECT_EQ(Scheduled(), Titles({"nine -1", "ten 7"})) << "nobody counts beside own numbers";
}

TEST_F(NotificationsTest, WhatIsDueWhileTheGameIsOpenIsNotShown) {
  Begin();
  Send("soon", 60);
  Send("later", 600);
  now = now + TimeSpan::Seconds(61);
  rehearsal->Frames(3);
  Manager().CancelNotification(12345);
  Manager().CancelNotification(*Manager().PendingNotifications().back()->Notification().Id());
  EXPECT_EQ(told, Titles({"sent soon", "sent later", "expired soon", "cancelled later"}));

  Begin(OperatingMode::NoQueue);
  told.clear();
  Send("at once", 60);
  EXPECT_EQ(Scheduled(), Titles({"at once -1"}));
  now = now + TimeSpan::Seconds(61);
  rehearsal->Frames(3);
  EXPECT_EQ(std::ranges::count(told, "delivered at once"), 2) << "to both who listen";
  EXPECT_EQ(Device().Displayed().size(), 1);
  EXPECT_FALSE(Manager().GetLastNotification());
  Device().Open(Device().Displayed().begin()->first);
  EXPECT_EQ(Manager().GetLastNotification()->Title(), "at once");
}

TEST_F(NotificationsTest, TheLogTellsWhatHappens) {
  Begin();
  rehearsal->TakeLog();
  Send("soon", 60);
  const int id = *Manager().PendingNotifications().back()->Notification().Id();
  Manager().CancelNotification(id);
  Need<GameNotificationLogger>().Dispose();
  Send("unheard", 60);
  const auto log = rehearsal->TakeLog();
  ASSERT_EQ(log.size(), 2);
  EXPECT_EQ(log[0].text, engine::Format("Queueing event with text \"Queued event with ID \"{0}\" "
                                        "at time 17:01\"",
                                        id));
}

TEST_F(NotificationsTest, SomeComeAgainAfterTheGameWasOpenedEarly) {
  Begin();
  Send("once", 3 * 86400);
  Send("again", 3 * 86400, {.repeat = true, .reschedule = true});
  Leave();
  ComeBack();
  Leave();
  EXPECT_EQ(Scheduled(), Titles({"again 1"}));
  EXPECT_EQ(Device().Scheduled().begin()->second.notification.fireTime.ToText("dd HH:mm"),
            "26 00:00");

  Manager().mode = OperatingMode::QueueAndClear;
  ComeBack();
  Leave();
  EXPECT_EQ(Scheduled(), Titles());
}

TEST_F(NotificationsTest, ARecordReadsBackAsItWasWritten) {
  StubGameNotification notification;
  notification.SetTitle("Hello");
  notification.SetDeliveryTime(DateTime({2026, 12, 24, 18, 30}));
  NotificationDataCollection collection;
  collection.data.emplace_back(notification);
  const std::string text = engine::ToJson(collection);
  EXPECT_NE(text.find(R"("badgeNumber":-1)"), text.npos);
  EXPECT_NE(text.find(R"("id":-1)"), text.npos);
  EXPECT_NE(text.find(R"("dateString":"12/24/2026")"), text.npos);
  auto read = engine::FromJson<NotificationDataCollection>(text);
  EXPECT_EQ(read.data[0].DeliveryTime()->ToText("yyyy-MM-dd HH:mm"), "2026-12-24 00:00");
  EXPECT_EQ(read.data[0].Id(), std::nullopt);

  for (std::string date : {"", "01/01/0001", "soon"}) {
    read = engine::FromJson<NotificationDataCollection>(
        R"({"data":[{"deliveryTime":{"dateString":")" + date + R"("}}]})");
    EXPECT_EQ(read.data[0].DeliveryTime(), std::nullopt) << date;
  }
}

TEST_F(NotificationsTest, WhatCannotBeReadIsForgotten) {
  Begin();
  Leave();
  auto& storage = Need<app::storage::IFullDataStorage>("App");
  storage.SetString("PendingNotificationData", "of a later version");
  storage.Save();
  ComeBack();
  const auto log = rehearsal->TakeLog();
  EXPECT_TRUE(std::ranges::any_of(
      log, [](auto& entry) { return entry.text == "The stored notifications can't be read"; }));
  Send("later", 600);
  Leave();
  EXPECT_EQ(Scheduled(), Titles({"later 1"}));
}

TEST_F(NotificationsTest, WrongCallsAreErrors) {
  Begin();
  EXPECT_EQ(ErrorOf([&] { Manager().Initialize(); }), "NotificationsManager already initialized.");
  const auto early = engine::Object::Make<GameNotificationManager>();
  EXPECT_EQ(ErrorOf([&] { early->CancelAllNotifications(); }), "Must call Initialize() first.");
  EXPECT_EQ(ErrorOf([&] {
              Manager().Platform()->ScheduleNotification(std::make_shared<StubGameNotification>());
            }),
            "Notification provided to ScheduleNotification isn't an AndroidGameNotification.");
  EXPECT_NE(ErrorOf([&] { Manager().SendNotification("", "", "", std::nullopt, {}); }), "");
}

TEST_F(NotificationsTest, TheStubWaitsAndTells) {
  const auto platform = engine::Scene::Application()->container.New<StubNotificationPlatform>();
  const auto schedule = [&](int id) {
    const auto notification = platform->CreateNotification();
    notification->SetId(id);
    notification->SetTitle("Hello");
    notification->SetDeliveryTime(now + TimeSpan::Seconds(2));
    platform->ScheduleNotification(notification);
  };
  int received = 0;
  platform->notificationReceived.Add(platform.get(), [&](auto) { received++; });
  schedule(1);
  schedule(2);
  platform->CancelNotification(2);
  platform->CancelNotification(3);
  rehearsal->Seconds(1.9);
  EXPECT_EQ(received, 0);
  rehearsal->Seconds(.2);
  EXPECT_EQ(received, 1);
  EXPECT_EQ(rehearsal->TakeLog().back().text, "Hello\n\nSmall icon: \tLarge icon: ");
}

}  // namespace
}  // namespace services::notifications
