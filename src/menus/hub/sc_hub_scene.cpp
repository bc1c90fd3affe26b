// Where a profile begins. The hub takes this place: until then, its one button starts a run.
#include <numeric>

#include "app/debugger/debugger_mode_launcher_button.h"
#include "app/look/bars.h"
#include "app/scene_context_loader_extensions.h"
#include "core/progression/progression_multiplication_table.h"
#include "core/stages/stage_player.h"
#include "core/stages/stage_result_settings.h"
#include "engine/layout.h"
#include "minigames/framework/bonus_xp.h"
#include "minigames/framework/debug_panels.h"

namespace menus::hub {
using namespace app::look;
using app::ISceneContextLoader;
using app::LoadSceneRelationship;
using engine::LoadMode;
using engine::Task;

namespace {

constexpr char profile[] = "Profile";

core::StageResultSettings Earned(const core::IStageResult& result, engine::Container& container) {
  const minigames::framework::BrainXpSettings brains;
  const auto& judges = container.Need<minigames::framework::BonusXpControllerFactory>();
  core::StageResultSettings earned{
      .success = result.IsStageComplete(),
      .brains = brains.GetDefaultBrainAmount(result.IsStageComplete())};
  for (auto& [state, activity] : result.activityResults) {
    earned.stars += state->success;
    const int bonus = judges.Create(state)->GetBrainBonusXp(brains);
    if (bonus > 0) earned.bonusXp.push_back(bonus);
  }
  return earned;
}

/// Before the child sees them.
void Credit(const core::StageResultSettings& earned, engine::Container& container) {
  auto& learner = container.Need<core::IProgressionMultiplicationTable>().Brain();
  const auto& levels = container.Need<core::BrainLevelCollection>();
  learner.AddBrains(std::reduce(earned.bonusXp.begin(), earned.bonusXp.end(), earned.brains),
                    levels.GetBrainMaxForNextLevel(learner.level), levels.levelMax);
}

Task<void> ShowResult(ISceneContextLoader& loader, core::StageResultSettings settings) {
  co_await loader.LoadSceneAsync(
      "ScStageResultMenu", LoadMode::Additive, LoadSceneRelationship::Child,
      [settings](engine::Container& container) {
        container.Bind(std::make_shared<core::StageResultSettings>(settings));
      });
  co_await settings.task;
}

/// Belongs to the profile: the hub goes meanwhile. Ends where the child leaves a game for the hub.
Task<void> PlayRun(ISceneContextLoader& loader) {
  using Leave = app::SceneContextMonoLoader;
  const auto leave = std::make_shared<Leave::Settings>(
      Leave::Settings{.transitionEnabled = true,
                      .loadOnEvent = Leave::LoadEvent::Escape,
                      .sceneToLoad = {"ScHub"},
                      .ancestorContextContractOrSceneName = profile});
  const auto run = co_await loader.LoadSceneAsync(
      "StagePlayer", LoadMode::Single, LoadSceneRelationship::Child,
      [leave](engine::Container& container) { container.Bind(leave); });
  auto& container = run->Context()->container;
  const auto result = co_await container.Need<core::IStagePlayer>().Play();
  const auto earned = Earned(*result, container);
  Credit(earned, container);
  co_await ShowResult(loader, earned);
  co_await loader.LoadSceneAsync("ScHub", LoadMode::Single, LoadSceneRelationship::Child);
}

class PlayButton : public engine::Component {
 public:
  void Start() override { node.Need<engine::Button>().onClick.Add(this, &PlayButton::Play); }

 private:
  /// Once: the hub closes.
  void Play() {
    if (!std::exchange(isPlaying, true)) PlayRun(GetLoaderOfAncestor(*loader, profile));
  }

  engine::Inject<ISceneContextLoader> loader;
  bool isPlaying = false;
};

}  // namespace

/// Has no button to leave: it would end the program, right where an impatient child still taps the
/// game's own.
void BuildScHub(engine::Scene& scene) {
  AddCanvas(scene, "Background", -100).AddChild("Place").Add<Place>(Meadow);
  engine::Node& safe = engine::AddSafeArea(AddCanvas(scene, "Menu", 0)).node;
  engine::Node& play = AddWidget(safe, "Play", {.5f, .5f}, {}, {220, 220}).node;
  play.Add<engine::Button>();
  play.Add<ButtonFace>(skipButton, 220.f);
  play.Add<PlayButton>();
  app::AddDebuggerLauncher(safe);
  scene.AddChild("Debugger").Add<app::DebuggerInstaller>(minigames::framework::BuildHubDebugger);
}

}  // namespace menus::hub
