// The list of prepared stages, for those who try them out. It takes the place of the mini-games.
#pragma once

#include "app/views/view.h"
#include "core/stages/stage.h"
#include "engine/widgets.h"

namespace menus::activities {

using LevelStageCollection = app::AssetCollection<core::Stage>;
/// One for each table, in which every mini-game asks a fact of it that it takes.
std::shared_ptr<LevelStageCollection> MakeLevelStages();

class StageView : public app::View, public engine::IPointerClick {
 public:
  // ---- set by the template
  engine::Label* name = nullptr;
  engine::SpriteRenderer *icon = nullptr, *lockImage = nullptr;

  engine::Event<StageView&> onActioned;

  void SetColor(engine::Color to) { icon->tint = to; }
  /// Without a lock it is enabled.
  void SetLockEnabled(bool enabled) { lockImage->SetEnabled(!enabled); }
  void OnPointerClick(const engine::PointerEvent&) override { onActioned(*this); }
};

class StageViewer : public app::View {
 public:
  // ---- set by the scene
  std::function<StageView&(engine::Node& parent)> stageViewPrefab;
  engine::Node* stageViewContainer = nullptr;
  std::shared_ptr<LevelStageCollection> stageCollection;

  engine::Event<std::shared_ptr<core::Stage>> onStageActioned;
  engine::Event<StageView&> onStageViewActioned;

  const std::shared_ptr<core::Stage>& GetStage(const StageView& view) const {
    return viewStageMap.at(&view);
  }
  void Start() override;

 private:
  void GenerateStageViews();
  void OnStageViewActioned(StageView& view);

  std::map<const StageView*, std::shared_ptr<core::Stage>> viewStageMap;
};

/// A button that shows either the mini-games or the stages.
class ModeViewController : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node *activityViewer = nullptr, *stageViewer = nullptr;
  bool stageMode = false;

  void Start() override {
    node.Find<engine::Button>()->onClick.Add(this, &ModeViewController::OnClickHandler);
  }

 private:
  void OnClickHandler() {
    stageMode = !stageMode;
    activityViewer->Switch(!stageMode);
    stageViewer->Switch(stageMode);
  }
};

}  // namespace menus::activities
