#include "main/child_at_home.h"

#include <filesystem>

#include "core/progression/progression_multiplication_table.h"
#include "engine/files.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "engine/widgets.h"
#include "main/screen_rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "modes/challenge/challenge_mode.h"
#include "modes/training/training_mode_progression.h"

namespace {
using engine::InvalidOperationException;
using engine::Scene;

ChildAtHome::Earnings Look() {
  const auto& profile = Scene::Find("ScProfile")->container;
  auto& learner = profile.Need<core::IProgressionMultiplicationTable>();
  ChildAtHome::Earnings earned{
      .brainLevel = learner.BrainLevel(),
      .brains = learner.BrainCount(),
      .challenges = profile.Need<modes::challenge::ChallengeMode>().ChallengeIndex(),
      .factLevels = learner.TotalFactLevel()};
  for (auto& table : profile.Need<modes::training::TrainingModeProgression>().tables)
    for (auto& challenge : table.challenges) earned.trainingChallenges += challenge.Completed();
  return earned;
}

bool IsOnScreen(engine::Vector2 pixel) {
  const auto& size = engine::screen.pixels;
  return pixel.x > 0 && pixel.y > 0 && pixel.x < size.width && pixel.y < size.height;
}

/// The files as they are now, whatever the program still writes when it ends.
class StoppedFiles {
 public:
  StoppedFiles() { std::filesystem::copy(files, copy, std::filesystem::copy_options::recursive); }
  ~StoppedFiles() {
    std::filesystem::remove_all(files);
    std::filesystem::rename(copy, files);
  }

 private:
  const std::filesystem::path files = engine::PersistentDataPath(), copy = files.string() + "-now";
};

}  // namespace

std::string ChildAtHome::Earnings::ToString() const {
  return engine::Format("level {0}, {1} brains, {2} challenges, {3} levels of facts, {4} trainings",
                        brainLevel, brains, challenges, factLevels, trainingChallenges);
}

ChildAtHome::ChildAtHome() {
  ScreenRehearsal first("ScHub");
  earned = ::Look();
}

void ChildAtHome::PlayDay(double minutes, Evening evening) {
  std::optional<StoppedFiles> stopped;  // put back once the program has ended
  Day day("ScProfile", engine::SceneSetup(), ++days);
  if (!day.Until([] { return Scene::Find("ScHub") != nullptr; }, 5))
    throw InvalidOperationException("The hub does not open");
  if (const Earnings found = ::Look(); found != earned)
    throw InvalidOperationException(engine::Format("Day {0} begins with {1}; there had been {2}",
                                                   days, found.ToString(), earned.ToString()));
  for (const double end = engine::loop.realTime + minutes * 60; engine::loop.realTime < end;)
    Look(day);
  if (evening == Evening::LeavesTheGame) GoHome(day);
  earned = ::Look();
  if (evening == Evening::EmptyBattery) stopped.emplace();
  for (auto& entry : day.TakeLog())
    if (entry.type != engine::LogType::Log && entry.type != engine::LogType::Warning)
      throw InvalidOperationException(engine::Format("Day {0} logs: {1}", days, entry.text));
}

void ChildAtHome::Look(Day& day) {
  Scene::SetActive(*Scene::All().back());  // what lies in front is played
  day.FollowNewest();
  const std::string screen = day.GetScene().Name();
  visits[screen]++;
  const bool isGame = minigames::framework::MiniGameCatalog::Find(screen);
  if (engine::random.Chance(isGame ? .01f : .06f))
    day.PressBack();
  else if (screen == "ScHub")
    PlayHub(day);
  else if (isGame)
    PlayRound(day);
  else
    PlayMenu(day);
  day.Seconds(engine::random.Float(.1f, 1.5f));
}

void ChildAtHome::PlayHub(Day& day) {
  static const std::vector<std::string> places{"Face", "Training", "Table", "MiniGames",
                                               "Storyline"};
  day.Tap(engine::random.Element(places));
}

/// Any button will do.
void ChildAtHome::PlayMenu(Day& day) {
  std::vector<engine::Vector2> places;
  for (const auto* button : day.GetScene().root.FindAllBelow<engine::Button>())
    if (const auto place = day.PixelOf(button->node); button->isInteractable && IsOnScreen(place))
      places.push_back(place);
  if (!places.empty()) day.Tap(engine::random.Element(places));
}

/// The larger the fact, the more often it is wrong.
void ChildAtHome::PlayRound(Day& day) {
  if (!day.IsAsked()) return;
  const float knows = .95f - .35f * float(day.Game().Setting().fact.Product()) / 100;
  struct IsLeft {};
  day.onFrame = [game = engine::Ref<Scene>(day.GetScene())] {
    if (!game) throw IsLeft();
  };
  engine::Finally looksUp([&] { day.onFrame = nullptr; });
  try {
    if (engine::random.Chance(.03f))
      day.Game().Setting().speed == core::ActivitySpeed::Infinite ? day.PressTimer() : day.Wait();
    else
      day.Answer(engine::random.Chance(knows));
    day.End();
  } catch (IsLeft) {
  }
}

void ChildAtHome::GoHome(Day& day) {
  const auto screen = [] { return Scene::All().back()->Name(); };
  const auto isHome = [=] { return screen() == "ScHub"; };
  for (int tries = 0; !isHome(); tries++) {
    if (tries == 30) throw InvalidOperationException(screen() + " can't be left");
    const std::string left = screen();
    day.PressBack();
    day.PressBack();  // a run asks first
    if (day.Until([&] { return screen() != left; }, 2)) continue;
    Scene::SetActive(*Scene::All().back());  // some ways only lead on, as that from a result
    PlayMenu(day);
  }
}
