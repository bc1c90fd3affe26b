#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "app/analytics/amplitude_analytics.h"
#include "app/analytics/amplitude_web_analytics.h"
#include "app/analytics/app_info_utility.h"
#include "app/analytics/debug_log_analytics.h"
#include "app/storage/file_base_data_storage.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"
#include "engine/web_server_test.h"

namespace app {
namespace {
using engine::Soon;
using engine::WebServer;

enum class Mood { Sad, Happy };

struct LaunchAddress {
  explicit LaunchAddress(const std::string& address) { AppInfoUtility::launchAddress = address; }
  ~LaunchAddress() { AppInfoUtility::launchAddress.clear(); }
};

TEST(Analytics, AreTheLogsWhereNobodyElseListens) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  rehearsal.TakeLog();
  DebugLogAnalytics analytics;
  analytics.Initialize("secret", "Shop");
  analytics.LogEvent("Level Up", {{"a", 1}, {"b", true}, {"mood", Mood::Happy}});
  analytics.SetUserProperty("stars", 2.5f);
  std::vector<std::string> lines;
  for (auto& entry : rehearsal.TakeLog()) lines.push_back(entry.text);
  EXPECT_THAT(lines,
              testing::ElementsAre(
                  "Analytics of Shop start with a key",
                  "Analytics Event: Level Up with properties [a] = 1, [b] = True, [mood] = Happy",
                  "User property: stars = 2.5"));
}

TEST(Analytics, KnowHowTheProgramWasOpened) {
  const struct {
    std::string address;
    std::optional<std::string> value;
  } cases[] = {{"game://go?USERID=42&x=1", "42"},
               {"game://go?userId=", ""},
               {"game://go?foouserId=7", "7"},
               {"game://go?user=7", {}},
               {"", {}}};
  for (auto& each : cases) {
    const LaunchAddress launch(each.address);
    EXPECT_EQ(AppInfoUtility::ExtractLaunchParameter("userId"), each.value) << each.address;
    EXPECT_EQ(AppInfoUtility::IsLaunchParameterPresent("userId"), each.value.has_value());
  }
  EXPECT_EQ(AppInfoUtility::GetPlatformName(engine::Device::Platform::AppleTv), "ios");
  EXPECT_THROW(AppInfoUtility::GetPlatformName(engine::Device::Platform::Web),
               engine::NotSupportedException);
}

TEST(Analytics, LeaveItToThePhonesLibrary) {
  struct Library : IAmplitude {
    void SetLogging(bool) override { calls += "logging "; }
    void SetCoppaControl(bool on) override { calls += on ? "children " : ""; }
    void Initialize(const std::string& key, const std::string&) override { calls += key + " "; }
    void LogEvent(const std::string& name) override { calls += name + " "; }
    void LogEvent(const std::string& name, const Properties&) override { calls += name + " "; }
    void SetUserProperty(const std::string& name, const Value&) override { names.push_back(name); }
    void SetUserProperties(const Properties&) override {}
    void SetUserID(const std::string& id) override { calls += id + " "; }
    std::string calls;
    std::vector<std::string> names;
  };
  const auto library = std::make_shared<Library>();
  AmplitudeAnalytics::library = library;
  AmplitudeAnalytics analytics;
  analytics.Initialize("key", "Shop");
  AmplitudeAnalytics().Initialize("other", "Shop");
  analytics.LogEvent("Level Up", {{"a", 1}});
  analytics.SetUserID("7");
  EXPECT_EQ(library->calls, "logging children key Level Up 7 ");
  EXPECT_THAT(library->names,
              testing::ElementsAre("app_name", "app_version", "app_identifier",
                                   "app_installer_name", "app_install_mode", "app_bundle_id",
                                   "app_full_version", "app_is_debug_build"));
}

TEST(AnalyticsEvents, AreSentAndStoredAsTheyHappened) {
  const AmplitudeEvent event("Level Up", {{"level", 3}, {"done", true}, {"mood", Mood::Sad}},
                             {{.userId = "7", .deviceId = "12345"}, {{"app_name", "\xff;"}}}, 5);
  EXPECT_EQ(event.json,
            R"({"event_type":"Level Up","event_properties":{"level":3,"done":true,"mood":"Sad"},)"
            R"("time":5,"user_properties":{"app_name":"�;"},"user_id":"7","device_id":"12345"})");
  UnsentEvent stored(event);
  EXPECT_THAT(stored.eventProperties,
              testing::ElementsAre("level;System.Int32;3", "done;System.Boolean;True",
                                   "mood;System.String;Sad"));
  EXPECT_EQ(stored.ToEvent()->json, event.json);

  stored.eventProperties = {"a;System.Int64;5000000000",
                            "b;System.Double;1.5E+20",
                            "c;System.Single;0.5",
                            "d;System.Int32;5000000000",
                            "e;System.Int32;many",
                            "f;Some.Class;1",
                            "g;System.Int32",
                            "",
                            "h;System.Boolean;maybe",
                            "i;System.String;null"};
  const IAnalytics::Properties readable{
      {"a", int64_t(5'000'000'000)}, {"b", 1.5e20}, {"c", .5f}, {"i", "null"}};
  EXPECT_EQ(stored.ToEvent()->eventProperties, readable);
}

// ---------------------------------------------------------------- over the wire

/// A store that is saved when the program has ended.
struct Store : storage::FileBaseDataStorage {
  Store()
      : FileBaseDataStorage(std::make_shared<storage::ObjectFileStorer>(
            std::make_shared<storage::JsonUtilitySerializor>(),
            engine::PersistentDataPath() / "app.json")) {
    if (std::filesystem::exists(engine::PersistentDataPath() / "app.json")) Load();
  }
  ~Store() override { Save(); }
};

/// The program from its start to its end.
class Program {
 public:
  explicit Program(AmplitudeWebService::Settings settings)
      : rehearsal({.bindings = [=](engine::Container& container) {
          container.Bind<storage::IFullDataStorage>(std::make_shared<Store>());
          container.BindNew<AmplitudeWebService>(settings);
          container.BindNew<AmplitudeWebUnsentEventStorer, engine::IInitialize, engine::IDispose>();
          container.BindNew<AmplitudeWebAnalytics, IAnalytics, engine::IDispose>(settings);
        }}) {
    Need<IAnalytics>().Initialize("", "Shop");
  }
  void Log(int count) {
    while (count-- > 0) Need<IAnalytics>().LogEvent("Event", {{"number", ++number}});
  }
  bool Keeps(size_t count) {
    return Soon(
        [&] { return Need<AmplitudeWebUnsentEventStorer>().GetUnsentEvents().size() == count; });
  }
  bool Logs(const std::string& begin) {
    return Soon([&] {
      return std::ranges::any_of(rehearsal.TakeLog(),
                                 [&](auto& entry) { return entry.text.starts_with(begin); });
    });
  }

  static inline int number;

 private:
  template <class T>
  T& Need() {
    return rehearsal.GetScene().container.Need<T>();
  }
  engine::Rehearsal rehearsal;
};

class WebAnalytics : public engine::FilesTest {};

TEST_F(WebAnalytics, ArriveOnceThroughRefusalsAndRestarts) {
  const auto accept = WebServer::Reply("200 OK", "{}");
  WebServer server({accept,
                    WebServer::Reply("400 Bad Request", "secret"),
                    {""},
                    {accept.text, std::chrono::milliseconds(2)},
                    accept,
                    {""},
                    accept});
  const AmplitudeWebService::Settings settings{
      .ApiKey = "key", .endpoint = server.Url("/2/httpapi"), .timeout = 1};
  Program::number = 0;
  {
    Program program(settings);
    program.Log(4);
    EXPECT_TRUE(program.Keeps(4));
    program.Log(1);
    EXPECT_TRUE(program.Keeps(0));
    program.Log(10);
    EXPECT_TRUE(program.Logs("AmplitudeWebAnalytics batch of 10 not sent, Error=400 : "));
    program.Log(10);
    EXPECT_TRUE(program.Logs("AmplitudeWebAnalytics batch of 20 not sent, Error=0 : Request time"));
    program.Log(90);  // while the first 30 are on their way, the first 10 of them are forgotten
    EXPECT_TRUE(program.Keeps(100));
    EXPECT_TRUE(program.Keeps(80));
  }
  EXPECT_TRUE(Program(settings).Keeps(50));
  {
    Program ending(settings);
    EXPECT_TRUE(Soon([&] { return server.Requests().size() == 6; }));
  }
  {
    Program off({});
    off.Log(20);
    EXPECT_TRUE(off.Keeps(50));
  }
  EXPECT_TRUE(Program(settings).Keeps(20));

  std::vector<std::pair<int, int>> batches;
  for (auto& request : server.Requests()) {
    const auto body = nlohmann::json::parse(request.substr(request.find("\r\n\r\n") + 4));
    EXPECT_EQ(body["api_key"], "key");
    const auto number = [](auto& event) { return int(event["event_properties"]["number"]); };
    batches.emplace_back(number(body["events"].front()), number(body["events"].back()));
  }
  EXPECT_THAT(batches, testing::ElementsAre(std::pair(1, 5), std::pair(6, 15), std::pair(6, 25),
                                            std::pair(6, 35), std::pair(36, 65), std::pair(66, 95),
                                            std::pair(66, 95)));
}

}  // namespace
}  // namespace app
