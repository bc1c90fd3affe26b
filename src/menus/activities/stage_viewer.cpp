#include "menus/activities/stage_viewer.h"

#include "engine/random.h"
#include "minigames/framework/mini_game.h"

namespace menus::activities {

std::shared_ptr<LevelStageCollection> MakeLevelStages() {
  auto stages = engine::Object::Make<LevelStageCollection>();
  for (int table = 1; table <= 10; table++) {
    auto stage = engine::Object::Make<core::Stage>();
    stage->name = "Table " + std::to_string(table);
    for (auto* game : minigames::framework::MiniGameCatalog::All()) {
      auto facts = game->Facts();
      std::erase_if(facts, [=](auto& fact) { return fact.multiplier != table; });
      if (facts.empty()) continue;
      auto& step = stage->AddComponent<core::ManualSubStage>();
      step.activities = {game->activity};
      step.multiplications = {engine::random.Element(facts)};
    }
    stages->Add(std::move(stage));
  }
  return stages;
}

void StageViewer::Start() {
  View::Start();
  GenerateStageViews();
}

void StageViewer::GenerateStageViews() {
  for (auto& stage : *stageCollection) {
    StageView& view = engine::Instantiate(stageViewPrefab, *stageViewContainer);
    view.node.name = stage->name;
    view.name->text = stage->name;
    view.onActioned.Add(this, &StageViewer::OnStageViewActioned);
    viewStageMap[&view] = stage;
  }
}

void StageViewer::OnStageViewActioned(StageView& view) {
  onStageActioned(GetStage(view));
  onStageViewActioned(view);
}

}  // namespace menus::activities
