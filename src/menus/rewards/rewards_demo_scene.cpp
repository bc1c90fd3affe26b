// Bar, flight, level-up and banners, until the screens stand that use them.
#include "engine/layout.h"
#include "menus/rewards/hub_brain_spawner.h"
#include "menus/rewards/reward_view_controller.h"
#include "minigames/framework/flying_item_manager.h"

namespace menus::rewards {
using namespace app::look;

namespace {

struct RewardsDemo : engine::Component {
  HubBrainSpawner* brains = nullptr;
  RewardViewController* rewards = nullptr;
  void Start() override { Play(); }
  engine::Task<void> Play() {
    co_await engine::Delay(.5);
    brains->brainProgressBarView->SetVisible(true);
    co_await engine::Delay(.3);
    const bool levelUp = co_await brains->SpawnBrainsLevelUp();
    co_await rewards->PlayRewards(levelUp);
    co_await brains->SpawnBrains();
    brains->brainProgressBarView->State().onChanged();
    co_await rewards->GainTrainingMode();
  }
};

}  // namespace

void BuildRewardsDemo(engine::Scene& scene) {
  scene.container.Install<minigames::framework::FlyingItemManagerInstaller>();
  AddCanvas(scene, "Background", -100).AddChild("Place").Add<Place>(Meadow);
  engine::Node& safe = engine::AddSafeArea(AddCanvas(scene, "Bars", 99)).node;
  auto& bar = AddBrainProgressBar(safe);
  auto& demo = scene.AddChild("Demo").Add<RewardsDemo>();
  demo.brains = &AddHubBrainSpawner(scene, bar);
  demo.brains->defaultSpawnOrigin = &safe;
  demo.brains->spawner->spawnRange = {3.2f, 2.3f};
  demo.rewards = &demo.node.Add<RewardViewController>();
  float x = -380;
  for (std::string type : {"Activities", "Stories", "Tables"}) {
    const Card card = AddCard(safe, type, {150, 150});
    card.button.node.position = {x += 190, -250};
    card.face.Add<engine::Label>(type, 30.f);
    demo.rewards->flyTargetMappings.push_back({type, &card.button.node});
  }
}

}  // namespace menus::rewards
