#include "minigames/framework/round_rehearsal.h"

#include "engine/enum_name.h"
#include "minigames/framework/mini_game.h"

namespace minigames::framework {
namespace {

constexpr double longest = 300;  // seconds, of anything in a round

const MiniGame& Need(const std::string& name) {
  if (const auto* game = MiniGameCatalog::Find(name)) return *game;
  throw engine::ArgumentException("There is no mini-game \"" + name + "\"");
}

engine::SceneSetup Round(const std::string& game, core::ActivityRoundSettings settings) {
  if (settings.fact == core::Multiplication()) settings.fact = exampleFact;
  return Need(game).Round(settings);
}

}  // namespace

RoundRehearsal::RoundRehearsal(const std::string& game, core::ActivityRoundSettings settings,
                               int seed)
    : Rehearsal(game, Round(game, settings), seed) {}

MultiplicationActivityController& RoundRehearsal::Game() const {
  return GetScene().container.Need<MultiplicationActivityController>();
}

bool RoundRehearsal::IsAsked() {
  engine::Scene& newest = *engine::Scene::All().back();
  const auto* timer = newest.container.Find<Timer>();
  if (!timer || !timer->IsPlaying()) return false;
  for (auto* between : {"ScStageStepTransition", "ScStageInfiniteModeTransition"})
    if (engine::Scene::Find(between)) return false;
  engine::Scene::SetActive(newest);
  FollowNewest();
  return true;
}

void RoundRehearsal::Hangs(const std::string& how) const {
  const auto& settings = Game().Setting();
  throw engine::InvalidOperationException(
      engine::Format("{0} {1}: {2}, {3}", GetScene().Name(), how, settings.fact,
                     std::string(engine::EnumName(settings.difficulty))));
}

void RoundRehearsal::Begin() {
  const auto runs = [this] {
    const auto* timer = GetScene().container.Find<Timer>();
    return timer && timer->IsPlaying();
  };
  if (!Until(runs, longest)) Hangs("does not begin");
}

bool RoundRehearsal::Judge(const std::function<void()>& play) {
  Begin();
  const auto verdict = std::make_shared<std::optional<bool>>();
  auto& game = Game();
  game.onFeedback.Add(&game, [verdict](bool isRight) { *verdict = isRight; });
  play();
  if (!Until([&] { return verdict->has_value(); }, longest)) Hangs("does not judge");
  return **verdict;
}

bool RoundRehearsal::Answer(bool isRight) {
  return Judge([&] { Need(GetScene().Name()).answer(*this, isRight); });
}

bool RoundRehearsal::Wait() {
  return Judge([] {});
}

bool RoundRehearsal::PressTimer() {
  return Judge([this] { Tap("TimerButton"); });
}

const core::ActivityState& RoundRehearsal::End() {
  const engine::Ref<MultiplicationActivityController> game = Game();
  const auto state = game->State();
  const auto isOver = [&] { return !game || !game->IsPlaying(); };
  for (double end = engine::loop.realTime + longest; !Until(isOver, 1); Tap("TimerButton"))
    if (engine::loop.realTime > end) Hangs("does not end");
  return *state;
}

}  // namespace minigames::framework
