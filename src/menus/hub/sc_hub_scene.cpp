// Islands above the clouds. The hero in their middle holds the next challenge, the menus stand
// around it, and the clouds close whenever the child goes on.
#include "app/audio/screen_sounds.h"
#include "app/build_env.h"
#include "app/debugger/debugger_mode_launcher_button.h"
#include "app/look/frame_corner.h"
#include "app/look/rewards.h"
#include "engine/layout.h"
#include "menus/commands/commands_debugger.h"
#include "menus/diagnostics/diagnostics_button_controller.h"
#include "menus/diagnostics/log_report_builder.h"
#include "menus/hub/challenge_mode_view_controller.h"
#include "menus/hub/hub_launcher.h"
#include "menus/hub/hub_life.h"
#include "menus/hub/parts.h"
#include "menus/rating/rating_request_triggers.h"
#include "minigames/framework/debug_panels.h"
#include "minigames/framework/flying_item_manager.h"
#include "minigames/framework/reward_flight.h"

namespace menus::hub {
using namespace app::look;
using engine::Node;

namespace {

/// Takes all touches from what lies behind it.
Node& AddBlocker(engine::Scene& scene, std::string name, int order) {
  Node& node = AddCanvas(scene, name + "Canvas", order).AddChild(name);
  node.Add<engine::TouchArea>();
  return node;
}

Node& AddPlace(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Sky", Far);
  canvas.AddChild("Place").Add<Place>(Sky);
  Node& whale = canvas.AddChild("Whale");
  whale.Add<engine::Drawing>(
      [&whale](Painter& paint) { Whale(paint, std::sin(whale.position.x * .025f)); });
  whale.Switch(false);
  return whale;
}

HubFirstPlanMask& AddMask(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Mask", Mask);
  auto& mask = canvas.AddChild("FirstPlanMask").Add<HubFirstPlanMask>();
  mask.unmaskFilter = &AddWidget(canvas, "Hole", {.875f, 1}, {0, -510}, {}).node;
  mask.node.Switch(false);
  return mask;
}

}  // namespace

/// Has no button to leave: it would end the program, right where an impatient child still taps the
/// game's own.
void BuildScHub(engine::Scene& scene) {
  scene.container.Install<minigames::framework::FlyingItemManagerInstaller>();
  Node& whale = AddPlace(scene);
  Node& islands = AddCanvas(scene, "Islands", Islands);
  AddWidget(islands, "HeroIsland", {.5f, 1}, {0, -592}, {})
      .node.Add<engine::Drawing>([](Painter& paint) {
        paint.Figure("hub hero's island", {530, 290}, [&] { HeroIsland(paint); });
      });
  const MenuIsland storyline = AddStoryline(islands), table = AddTable(islands),
                   games = AddMiniGames(islands), training = AddTraining(islands);
  Node& bars = engine::AddSafeArea(AddCanvas(scene, "Bars", Bars)).node;

  auto& animation = scene.AddChild("LoaderAnimation").Add<HubLoaderAnimation>();
  scene.container.Bind<app::ISceneLoaderAnimation>(animation);
  animation.touchBlocker = &AddBlocker(scene, "TouchBlocker", TouchBlocker);
  animation.titleBarView = &AddChapterTitle(bars);
  animation.frameAnimator = &AddFrame(scene);
  animation.challengeButton = &AddChallenge(scene);
  animation.firstPlanMask = &AddMask(scene);
  animation.trainingModeButton = training.pop.Find<HubButtonView>();
  animation.brainProgressBarView = &rewards::AddBrainProgressBar(bars);
  animation.popItems = {&games.pop, &storyline.pop, &table.pop};
  animation.transitionSFX = app::GetHubSounds().transitionSFX;
  animation.popSFX = app::GetResultSounds().countDoneButtonPopSFX;

  // What was earned appears above the hero, whose face stays free.
  Node& hero = *animation.challengeButton->node.FindChild("Body");
  Node& crown = hero.AddChild("Crown", {0, 150});
  constexpr Vector2 aroundCrown{3.4f, .4f};
  auto& brains = rewards::AddHubBrainSpawner(scene, *animation.brainProgressBarView);
  brains.spawner->spawnRange = aroundCrown;
  brains.defaultSpawnOrigin = &crown;
  brains.pythagorSpawnOrigin = &table.content;
  brains.trainingModeSpawnOrigin = &training.content;
  auto& stars = scene.AddChild("Stars").Add<HubStarSpawner>();
  stars.spawner = &minigames::framework::AddRewardFlight(scene, "StarFlight",
                                                         [](Painter& paint) { Star(paint, true); });
  stars.spawner->spawnRange = aroundCrown;
  stars.spawner->origin = &crown;
  stars.spawner->target = stars.spawner->shakeTarget = &table.content;
  stars.spawner->flyingItemArriveSFX = nullptr;
  stars.collectStarSFX = app::GetHubSounds().collectStarSFX;
  stars.noticeButton = &table.notice;
  auto& rewards = scene.AddChild("Rewards").Add<rewards::RewardViewController>();
  rewards.flyTargetMappings = {{"Activities", &games.content},
                               {"Stories", &storyline.content},
                               {"Tables", &training.content}};
  scene.AddChild("Rating").Add<rating::PlayRewardRatingRequestTrigger>().rewardViewController =
      &rewards;

  auto& controller = scene.AddChild("Feedback").Add<HubFeedbackController>();
  scene.container.Bind(controller);
  controller.playOnStartDelay = 0;  // its own clouds open while the cover goes
  controller.blockScreenImage = &AddBlocker(scene, "BlockScreen", BlockScreen);
  controller.blockScreenImage->Switch(false);
  controller.hubBrainSpawner = &brains;
  controller.hubStarSpawner = &stars;
  controller.rewardViewController = &rewards;

  auto& challenge = scene.AddChild("ChallengeMode").Add<ChallengeModeViewController>();
  challenge.title = animation.titleBarView;
  challenge.challengeButton = animation.challengeButton;
  challenge.music = app::GetHubSounds().music;
  challenge.startChallengeSFX = app::GetHubSounds().startChallengeSFX;
  challenge.challengeButtonLocalizedString = {"MultiplicationLocalization", "hub.challenge_button"};

  auto& life = scene.AddChild("Life").Add<HubLife>();
  life.clock = &life.node.Add<common::IdleClock>();
  life.hero = hero.Find<HubHero>();
  life.whale = &whale;
  life.floating = {&storyline.floating, &table.floating, &games.floating, &training.floating};
  life.flights = {brains.spawner->parent, stars.spawner->parent};
  for (auto* flight : life.flights) animation.flights.push_back(flight->Find<engine::Group>());

  app::AddDebuggerLauncher(bars);
  if (const auto* frame = scene.container.Find<FrameCorner>())  // testers tap at the very edge then
    FrameCorner::Add(bars, frame->build);
  Node& debugger = scene.AddChild("Debugger");
  debugger.Add<app::DebuggerInstaller>(minigames::framework::BuildHubDebugger);
  if (!diagnostics::ReportAddress(scene.container).empty())
    debugger.Add<app::DebuggerInstaller>(diagnostics::BuildDiagnosticsDebugger);
  if (!app::isDevelopmentBuild) return;
  for (auto* build : {BuildHubLauncher, BuildHubFeedbackTest})
    debugger.Add<app::DebuggerInstaller>(build);
  commands::AddCommandsDebugger(debugger);
}

}  // namespace menus::hub
