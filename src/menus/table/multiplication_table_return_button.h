// Back to the hub, by the button or the back key: the table shrinks away first.
#pragma once

#include "app/scene_context_loader.h"
#include "menus/table/multiplication_table_animation.h"
#include "menus/table/multiplication_table_line_complete_notice.h"

namespace menus::table {

class MultiplicationTableReturnButton : public engine::Component {
 public:
  MultiplicationTableLineCompleteNotice* completeNotice = nullptr;  // set by the scene

  void Start() override {
    node.Need<engine::Button>().onClick.Add(this, &MultiplicationTableReturnButton::OnClick);
  }
  void Update() override;

 private:
  /// Once, unless the hub can't open: then the table comes back.
  void OnClick() {
    if (!std::exchange(isLeaving, true)) Return();
  }
  engine::Task<void> Return();

  engine::Inject<MultiplicationTableAnimation> animation;
  engine::Inject<app::ISceneContextLoader> sceneContextLoader;
  bool isLeaving = false;
};

}  // namespace menus::table
