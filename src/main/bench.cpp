#include "main/bench.h"

#include <GLES2/gl2.h>

#include <chrono>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>

#include "app/storage/data_storage.h"
#include "core/activities/activity_play_info.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/errors.h"
#include "engine/files.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "engine/widgets.h"
#include "engine/window.h"
#include "main/child_at_home.h"
#include "main/play.h"
#include "main/screen_rehearsal.h"
#include "main/simulated_child.h"

namespace {
using engine::operator""_rgb;
using namespace minigames::framework;

using Clock = std::chrono::steady_clock;

double Milliseconds(const std::function<void()>& work) {
  const auto begin = Clock::now();
  work();
  return std::chrono::duration<double, std::milli>(Clock::now() - begin).count();
}

double Megabytes() {
  long pages = 0, resident = 0;
  std::ifstream("/proc/self/statm") >> pages >> resident;
  return resident * 4096 / 1e6;
}

void Row(const std::string& what, double measured, const std::string& unit, double goal) {
  std::cout << std::left << std::setw(58) << what << std::right << std::setw(9) << std::fixed
            << std::setprecision(measured < 10 ? 2 : 0) << measured << " " << std::left
            << std::setw(5) << unit << "goal " << std::setprecision(0) << goal << std::endl;
}

/// The graphics card, or the processor in its place, has finished each frame.
double FrameTime(engine::Rehearsal& rehearsal) {
  constexpr int frames = 300;
  rehearsal.Frames(10);
  return Milliseconds([&] {
           for (int i = 0; i < frames; i++) {
             rehearsal.Frames(1);
             if (engine::screen.painter) glFinish();
           }
         }) /
         frames;
}

double Start(const std::string& until) {
  return Milliseconds([&] {
    const auto call = "SDL_VIDEODRIVER=offscreen /proc/$PPID/exe " + until + " 2>/dev/null";
    if (std::system(call.c_str()) != 0)
      throw engine::InvalidOperationException("The game does not start");
  });
}

/// With one kid, as on most devices.
void MeasureStart() {
  {
    engine::Rehearsal firstVisit("WumbaFamilyIntro");
    firstVisit.FollowNewest();
    const auto comes = [&](const char* scene) {
      if (!firstVisit.Until([=] { return engine::Scene::Find(scene) != nullptr; }))
        throw engine::InvalidOperationException(scene + std::string(" doesn't open"));
    };
    comes("OnboardingProfile");
    firstVisit.Seconds(1);
    firstVisit.Tap("Next");
    comes("ScHub");
  }
  Row("start to a complete first picture", Start("--first-picture"), "ms", 250);
  Row("start to a hub that can be touched", Start("--first-hub"), "ms", 2000);
}

struct Drifts : engine::Component {
  void Update() override {
    node.position.x = 8 * std::sin(float(engine::loop.time) + node.position.y * 9);
  }
};

void BuildCrowd(engine::Scene& scene) {
  static const engine::Sprite ball{"ball", {40, 40}, [](engine::Painter& paint) {
                                     paint.Ellipse({0, 0}, {40, 40}, 0xFF7F73_rgb);
                                   }};
  for (int i = 0; i < 550; i++) {
    auto& node = scene.AddChild("", {0, engine::random.Float(-5, 5)});
    node.Add<Drifts>();
    if (i < 500)
      node.Add<engine::SpriteRenderer>(&ball);
    else
      node.Add<engine::Label>("3 x 4 = 12", 40.f);
  }
}

void MeasureFrames(const MiniGame& game, engine::Painter& painter) {
  RoundRehearsal round(game.Name());
  round.Begin();
  const double logic = FrameTime(round);
  engine::screen.painter = &painter;
  Row("one frame of " + game.Name() + ", drawn on the processor", FrameTime(round), "ms", 8);
  engine::screen.painter = nullptr;
  Row("of it game logic", logic, "ms", 1);
}

/// Of one core, at the pace of the program.
void MeasureRest(const std::string& what, engine::Window& window, double goal = 3) {
  constexpr double seconds = 3;
  const auto end = Clock::now() + std::chrono::duration<double>(seconds);
  const std::clock_t begin = std::clock();
  RunLoop(window, [=] { return Clock::now() > end; });
  Row(what, 100. * (std::clock() - begin) / CLOCKS_PER_SEC / seconds, "%", goal);
}

/// A screen around the games, as a child finds it after a week: while all comes and flies, and once
/// nobody has touched it for a while.
void MeasureScreen(const std::string& scene, engine::Window& window, engine::Painter& painter) {
  const auto screen = OpenAny(scene, "Week");
  engine::screen.painter = &painter;
  screen->Frames(60);
  constexpr int frames = 240;
  const double milliseconds = Milliseconds([&] {
    for (int i = 0; i < frames; i++) screen->Frames(1), glFinish();
  });
  Row("one frame of " + scene + ", drawn on the processor", milliseconds / frames, "ms", 8);
  engine::screen.painter = nullptr;
  screen->Seconds(60);
  engine::screen.painter = &painter;
  screen->Frames(10);
  MeasureRest(scene + " after a minute without a touch", window);
  if (scene == "ScHub") {  // which lives on for a while
    screen->Tap({640, 710});
    screen->Seconds(5);
    MeasureRest(scene + " five seconds after the last touch", window, 20);
  }
  engine::screen.painter = nullptr;
}

void MeasureCrowd() {
  engine::Rehearsal crowd({.build = BuildCrowd});
  Row("one frame with 500 moving sprites and 50 texts", FrameTime(crowd), "ms", 16);
}

void MeasureStillness(engine::Window& window) {
  engine::Rehearsal still({.build = [](engine::Scene& scene) {
    scene.AddChild().Add<engine::Label>("3 x 4 = 12", 100.f);
  }});
  MeasureRest("a screen on which nothing moves", window);
}

/// 300 days of 30 rounds. Each day the child collects its stars: nothing else would pile up.
void PlayAYear(engine::Container& profile) {
  auto& learner = profile.Need<core::IProgressionMultiplicationTable>();
  for (int round = 0; round < 300 * 30; round++) {
    if (round % 30 == 0) learner.Stars().clear();
    auto& game = **core::GetActivities().begin();
    profile.Need<core::IActivityPlayInfoCollection>().GetActivityPlayInfo(game)->playCount++;
    const auto fact = learner.Range().GetRandomMultiplication();
    for (const auto& each : {fact, core::Multiplication{fact.multiplicand, fact.multiplier}}) {
      auto& cell = learner.At(each);
      if (cell.Level() == 5) continue;
      cell.SetProgression(cell.Progression() + .15f);
      if (cell.Progression() >= 1) {
        cell.SetLevel(cell.Level() + 1);
        cell.SetProgression(0);
      }
      learner.Stars().push_back({each, {"ScHub"}});
    }
  }
}

/// Opens the profile. Returns how long that took.
double OpenProfile(const std::function<void(engine::Container&)>& play) {
  std::optional<engine::Rehearsal> profile;
  const double opening = Milliseconds([&] {
    profile.emplace("ScProfile");
    profile->Until([] { return engine::Scene::Find("ScHub") != nullptr; });
  });
  play(engine::Scene::Find("ScHub")->container);
  return opening;
}

/// The best of several: the disk is busy with others, too.
void MeasureProfile(const std::string& which) {
  double opening = 1e9, writing = 1e9;
  for (int times = 0; times < 10; times++)
    opening = std::min(opening, OpenProfile([&](engine::Container& profile) {
                         profile.Need<core::IProgressionMultiplicationTable>().Brain().count++;
                         auto& store = profile.Need<app::storage::IFullDataStorage>("Profile");
                         writing = std::min(writing, Milliseconds([&] { store.Save(); }));
                       }));
  Row("opening the program, " + which + " and its first screen", opening, "ms", 50);
  Row("writing " + which, writing, "ms", 5);
}

/// Those around the games.
constexpr const char* screens[] = {
    "ScHub",       "ScTrainingMode", "ScMultiplicationTable", "ScMiniGames",
    "ScStoryline", "ScTableSheet",   "ScStageStepTransition", "ScStageResultMenu"};
/// Those around the whole game that move most.
constexpr const char* frameScreens[] = {"MainMenu", "WumbaFamilyIslandsOverview",
                                        "WumbaFamilyLaunchpad"};

/// On average, in place of the one before.
void MeasureOpening(const std::string& scene, engine::Rehearsal& rehearsal, const auto& open) {
  constexpr int times = 20;
  const double all = Milliseconds([&] {
    for (int i = 0; i < times; i++) {
      const auto opened = open();
      rehearsal.Until([&] { return opened.Ended(); });
      opened.Get();
    }
  });
  Row("opening " + scene, all / times, "ms", 30);
}

void MeasureOpening(const MiniGame& game) {
  engine::Rehearsal rehearsal(engine::SceneSetup{.name = "Start"});
  MeasureOpening(game.Name(), rehearsal, [&] {
    return engine::Scene::Load(game.Name(), engine::LoadMode::Single,
                               game.Round({.fact = exampleFact}))
        ->opened;
  });
}

void MeasureOpening(const std::string& screen) {
  ScreenRehearsal rehearsal("ScHub", "Week");
  auto& loader = rehearsal.Profile().Need<app::ISceneContextLoader>();
  MeasureOpening(screen, rehearsal, [&] {
    return loader.LoadSceneAsync(screen, engine::LoadMode::Single,
                                 app::LoadSceneRelationship::Child);
  });
}

/// Somebody plays on and on.
void MeasurePlay(const std::string& what, SimulatedChild& child, int times,
                 const std::function<void()>& play) {
  double before = 0;
  const double start = engine::loop.time;
  const double milliseconds = Milliseconds([&] {
    for (int i = 0; i < times; i++) {
      play();
      child.Rehearsal().TakeLog();
      if (i == times / 10) before = Megabytes();
    }
  });
  const double played = engine::loop.time - start;
  Row(what + " of a simulated child, faster than real time", played * 1000 / milliseconds, "x",
      500);
  Row("memory after " + std::to_string(int(played / 60)) + " minutes of them, not drawn",
      Megabytes(), "MB", 80);
  Row("of it grown since the first tenth", Megabytes() - before, "MB", 0);
}

void MeasureChild() {
  {
    SimulatedChild child(MiniGameCatalog::All());
    MeasurePlay("rounds", child, 1000, [&] { child.PlayRound(); });
  }
  SimulatedChild child;
  MeasurePlay("whole runs", child, 100, [&] { child.PlayRun(); });
}

/// Without the logs, which begin anew when they are large.
double StoredKilobytes() {
  double bytes = 0;
  for (auto& entry : std::filesystem::recursive_directory_iterator(engine::PersistentDataPath()))
    if (entry.path().extension() == ".json") bytes += double(entry.file_size());
  return bytes / 1000;
}

/// The whole game, for a month.
void MeasureMonth() {
  constexpr int days = 30, minutes = 10;
  ChildAtHome child;
  double memory = 0, stored = 0;
  const double milliseconds = Milliseconds([&] {
    for (int day = 0; day < days; day++) {
      child.PlayDay(minutes, ChildAtHome::Evening(day % 3));
      if (day == days / 3) memory = Megabytes(), stored = StoredKilobytes();
    }
  });
  Row("a month of a simulated child, faster than real time", days * minutes * 6e4 / milliseconds,
      "x", 500);
  Row("memory grown in its last twenty days", Megabytes() - memory, "MB", 0);
  Row("profile grown in them", StoredKilobytes() - stored, "kB", 0);
}

}  // namespace

bool HasPicture() { return !engine::screen.Sights().empty(); }

bool IsHubTouchable() {
  const auto* hub = engine::Scene::Find("ScHub");
  const bool isCovered = engine::Scene::Application()->root.FindChild("FamilyCover");
  return hub && !isCovered && !hub->root.FindChild("TouchBlockerCanvas/TouchBlocker")->IsOn();
}

void Bench() {
  // What it stores is not the developer's own.
  std::string folder = std::filesystem::temp_directory_path() / "multiplication-XXXXXX";
  setenv("XDG_DATA_HOME", mkdtemp(folder.data()), true);  // also for the programs that it starts
  engine::Finally stored([&] { std::filesystem::remove_all(folder); });
  MeasureStart();
  MeasureProfile("a profile");
  OpenProfile(PlayAYear);
  MeasureProfile("a profile after a year");
  for (const auto* game : MiniGameCatalog::All()) MeasureOpening(*game);
  for (const char* screen : screens) MeasureOpening(screen);
  MeasureMonth();
  MeasureChild();  // before the driver takes its own memory
  engine::Window window("bench", {1280, 720}, false);
  engine::Painter painter;
  engine::Finally putAway([] { engine::screen.painter = nullptr; });
  for (const auto* game : MiniGameCatalog::All()) MeasureFrames(*game, painter);
  for (const char* screen : screens) MeasureScreen(screen, window, painter);
  for (const char* screen : frameScreens) MeasureScreen(screen, window, painter);
  engine::screen.painter = &painter;
  MeasureCrowd();
  MeasureStillness(window);
}
