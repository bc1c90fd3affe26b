#include <gtest/gtest.h>

#include "app/commands/commander.h"
#include "app/events/application_event_manager.h"
#include "engine/application.h"
#include "engine/rehearsal.h"

namespace app {
namespace {

struct Volume {
  int value;
};

/// Needs what it brings along, and what its scene has.
class Shout : public CommandScriptableObject, public ICommandParametersProvider {
 public:
  std::vector<engine::Token> runs;
  void BindParameters(engine::Container& container) override {
    container.Bind(std::make_shared<Volume>(Volume{11}));
  }
  engine::Task<void> Execute(engine::Token cancellation, Progress) override {
    EXPECT_EQ(volume->value, 11);
    EXPECT_EQ(*words, "Bravo!");
    runs.push_back(cancellation);
    co_return;
  }

 private:
  engine::Inject<Volume> volume;
  engine::Inject<std::string> words;
};

TEST(Commands, RunWithWhatTheirSceneHas) {
  const auto shout = engine::Object::Make<Shout>();
  engine::Rehearsal rehearsal(engine::SceneSetup{.build = [&](engine::Scene& scene) {
    scene.container.Bind(std::make_shared<std::string>("Bravo!"));
    scene.container.BindNew<CommanderManager, engine::IInitialize, engine::IDispose>();
    for (bool cancels : {false, true}) {
      auto& commander = scene.AddChild(cancels ? "Cancels" : "Starts").Add<Commander>();
      commander.command = shout;
      commander.executeOnStart = true;
      commander.cancelOnDestroy = cancels;
    }
  }});
  rehearsal.Frames(2);
  ASSERT_EQ(shout->runs.size(), 2);
  rehearsal.Get<Commander>("Starts").Execute();
  for (auto* name : {"Starts", "Cancels"}) engine::Destroy(rehearsal.Find(name));
  rehearsal.Frames(1);
  ASSERT_EQ(shout->runs.size(), 3);
  EXPECT_FALSE(shout->runs[0].Requested());
  EXPECT_TRUE(shout->runs[1].Requested());
}

struct Sleeper : engine::Object, IApplicationSleepHandler, IApplicationResumeHandler {
  std::string heard;
  bool fails = false;
  void OnApplicationSleep() override {
    heard += "sleep ";
    if (fails) throw engine::InvalidOperationException("a bad dream");
  }
  void OnApplicationResume(engine::TimeSpan inactivity) override {
    heard += inactivity.ticks > 0 ? "resume " : "at once ";
  }
};

TEST(ApplicationEvents, MakeOneSleepOfPauseAndFocus) {
  const auto first = engine::Object::Make<Sleeper>(), second = engine::Object::Make<Sleeper>();
  first->fails = true;
  engine::Rehearsal rehearsal(engine::SceneSetup{.bindings = [&](engine::Container& container) {
    for (auto& each : {first, second}) container.Bind<IApplicationEventHandler>(each);
  }});
  auto& manager = rehearsal.GetScene().container.Need<ApplicationEventManager>();
  manager.Add(*second);
  auto& device = engine::application;
  device.Focus(false);
  device.Pause(true);
  rehearsal.Frames(3);
  device.Pause(false);
  device.Focus(true);
  EXPECT_EQ(first->heard, "sleep resume ");
  EXPECT_EQ(second->heard, "sleep sleep resume resume ") << "it was added twice";
  manager.Remove(*second);
  device.Pause(true);
  device.Pause(false);
  EXPECT_EQ(second->heard.substr(26), "sleep at once ");
  const auto log = rehearsal.TakeLog();
  EXPECT_EQ(std::ranges::count(log, engine::LogType::Exception, &engine::LogEntry::type), 2);
}

}  // namespace
}  // namespace app
