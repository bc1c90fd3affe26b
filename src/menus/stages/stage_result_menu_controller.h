// After a run: shows what it has earned, and tells when the child wants to go on.
//
//   auto settings = std::make_shared<StageResultMenuController::Settings>();
//   ...
//   co_await loader->LoadSceneAsync("ScStageResultMenu", engine::LoadMode::Additive,
//                                   app::LoadSceneRelationship::Child,
//                                   [=](auto& container) { container.Bind(settings); });
//   co_await settings->task;
//   loader->UnloadSceneAsync("ScStageResultMenu");
#pragma once

#include "core/stages/stage_result_settings.h"
#include "menus/stages/stage_result_menu_view.h"

namespace menus::stages {

/// Starts after its view, which resets the sounds that the controller lets it play.
class StageResultMenuController : public engine::Component {
 public:
  using Settings = core::StageResultSettings;

  engine::Event<const Settings&> onStageResultComplete;  // all is counted
  engine::InjectOr<Settings> settings;
  StageResultMenuView* stageResultMenu = nullptr;  // set by the scene

  void Start() override;

 private:
  void OnStageResultComplete() { onStageResultComplete(*settings); }
  engine::Task<void> Play();
};

}  // namespace menus::stages
