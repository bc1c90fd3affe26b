// The bar that fills with the brains that the child earns. `AddBrainProgressBar` puts one on a
// screen; it comes and goes with `SetVisible`.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/widgets.h"
#include "app/views/view.h"
#include "core/progression/brain_progress_bar_view_state.h"
#include "core/progression/brain_progression.h"
#include "engine/particle_effect.h"

namespace menus::rewards {

class BrainProgressBarView : public app::View {
 public:
  /// One for all bars of a profile.
  using ViewState = core::BrainProgressBarViewState;
  using LevelUpAnimation = std::function<engine::Task<void>(ViewState target)>;

  // ---- set by the scene. What comes, goes and grows is the view's root, and the node above it
  // takes it where a new level has room.
  engine::Label *levelText = nullptr, *levelProgressionText = nullptr;
  app::look::FillBar* slider = nullptr;
  engine::LocalizedText levelLocalizedString;
  bool refreshOnStart = true;
  std::shared_ptr<app::AudioEvent> brainBarMaxSFX, progressBarFilledSFX;
  engine::Group* levelUpBackground = nullptr;  // dims what is behind the bar
  std::vector<engine::Node*> shakeParts;       // of the brain, at least one
  std::vector<engine::ParticleEffect*> levelUpFxs, levelUpFinishedFxs;
  float shakeStrength = 5, shakeBrainDuration = 1;
  engine::Vector2 levelUpWay{0, -26};

  ViewState& State() const { return *state; }
  void SetState(const ViewState& to);
  void Refresh();
  void RefreshProgression();

  /// Fills up to there, through the end of a level if need be. A level that is just complete stays
  /// full: `LevelUpFeedback` goes on to the next. One fill at a time: a new one takes over.
  engine::Task<void> Animate(ViewState target, float duration, engine::Token cancellationToken = {},
                             LevelUpAnimation levelUpAnimation = nullptr);
  engine::Task<void> Animate(float duration, int level, int levelProgression,
                             int levelProgressionMax) {
    return Animate({levelProgression, levelProgressionMax, level}, duration);
  }
  /// Ends with the target's level, still empty.
  engine::Task<void> LevelUpFeedback(ViewState target, engine::Token cancellationToken = {});
  engine::Task<void> ShakeBrain(engine::Token cancellationToken = {});

  void Awake() override { root->scale = {}; }
  void Start() override;
  engine::Routine SetVisibleAnimation(bool to) override;

 private:
  engine::Task<void> Fill(int brains, float seconds, engine::Token token);

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::InjectOptional<ViewState> state;
  engine::InjectOptional<core::BrainLevelCollection> levels;
  engine::CancellationSource filling;
  int fills = 0;
};

/// At the top, in the middle or in the right corner; hidden at first.
BrainProgressBarView& AddBrainProgressBar(engine::Node& safeArea, bool isInCorner = false);

}  // namespace menus::rewards
