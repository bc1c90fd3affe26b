// Turns the child's choice into a run of that mini-game.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/transitions/transitioner.h"
#include "core/stages/activity_stage_single_player.h"
#include "menus/activities/activity_viewer.h"
#include "menus/activities/multiplication_activity_launch_parameter_view.h"

namespace menus::activities {

class MultiplicationActivityLauncher : public engine::Component {
 public:
  using AudioEvent = std::shared_ptr<app::AudioEvent>;
  struct Settings {
    bool parameterMenuEnabled = false;  // ask how to play
    core::ActivityCompletionMode singleActivityCompletionMode = core::ActivityCompletionMode::Loop;
    core::ActivityGameplayMode singleActivityGameplayMode = core::ActivityGameplayMode::Crescendo;
  };

  // ---- set by the scene
  ActivityViewer* viewer = nullptr;
  MultiplicationActivityLaunchParameterView* parameterView = nullptr;  // may be missing
  AudioEvent musicMenuFadeInSnapshot, gameFadeInSnapshot, musicMenuFadeOutSnapshot;
  engine::InjectOr<Settings> settings;

  void Start() override;
  /// One at a time. When it ends by itself, this menu opens again.
  engine::Task<void> LaunchActivity(std::shared_ptr<core::Activity> activity,
                                    core::ActivityGameplayMode mode,
                                    core::MultiplicationTableRange range, core::ActivitySpeed speed,
                                    core::ActivityDifficulty difficulty);

 private:
  using Bindings = app::ISceneContextLoader::Bindings;

  void OnActivityActioned(std::shared_ptr<core::Activity> activity);
  void OnLaunch(std::shared_ptr<core::Activity> activity);
  Bindings Bind(std::shared_ptr<core::Stage> stage, core::ActivityGameplayMode mode,
                const core::MultiplicationTableRange& range, Bindings choice) const;
  /// What the panel says now, for the next one.
  Bindings BindChoice() const;
  engine::Task<void> ComeBack(app::ISceneContextLoader& game, std::string menu, Bindings choice);

  engine::Inject<app::IAudioEventManager> audioEventManager;
  engine::Inject<app::ISceneContextLoader> sceneLoader;
  engine::Inject<app::ITransitioner> transitioner;
  engine::Inject<ActivityViewDatas> activityViewDataList;
  bool isLaunching = false;
};

}  // namespace menus::activities
