// What the screen after a run counts and flies with.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/views/view.h"
#include "engine/animator.h"
#include "engine/particle_effect.h"
#include "engine/widgets.h"

namespace menus::stages {

/// Every number that it shows makes it jump.
class ScoreCounterView : public app::View {
 public:
  // ---- set by the scene
  engine::ParticleEffect* fxAdd = nullptr;
  engine::Label* text = nullptr;
  int score = 0;  // that it begins with

  int Score() const { return score; }
  void SetScore(int to);
  /// In steps, up to the target and never beyond it.
  engine::Task<void> AddScoreAnimation(int targetScore, int addCount, engine::Token token);
  engine::Task<void> SetScoreAnimation(int targetScore, engine::Token token);
  void Start() override { SetScore(score); }
};

class StageResultScoreBarView : public app::View {
 public:
  // ---- set by the scene
  engine::Animator* animator = nullptr;  // knows "show" and "hide"
  ScoreCounterView *brainCounterView = nullptr, *starCounterView = nullptr;
  engine::SpriteRenderer* background = nullptr;
  const engine::Sprite *successBackground = nullptr, *failedBackground = nullptr,
                       *emptyBackground = nullptr;

  ScoreCounterView& BrainCounter() const { return *brainCounterView; }
  ScoreCounterView& StarCounter() const { return *starCounterView; }
  bool Success() const { return background->GetSprite() == successBackground; }
  void SetSuccess(bool to) { background->SetSprite(to ? successBackground : failedBackground); }
  /// Instead of either: there is nothing to count.
  void SetEmpty() {
    background->SetSprite(emptyBackground);
    for (auto* counter : {brainCounterView, starCounterView}) counter->node.Parent()->Switch(false);
  }
  void Show(bool show) { animator->SetTrigger(show ? "show" : "hide"); }
};

/// Sits beside its button, which takes no touch while it is hidden.
class StageResultButtonView : public engine::Component {
 public:
  // ---- set by the scene
  engine::Animator* animator = nullptr;  // knows "show" and "hide"
  std::string* text = nullptr;           // of its picture

  engine::Button& Button() const { return node.Need<engine::Button>(); }
  void Show(bool show);
};

/// Brings a bonus. Each has a pitch of its own.
class StageResultRocket : public engine::Component {
 public:
  static constexpr float SemitoneIncrementationConstant = 1.0594631f;

  // ---- set by the template
  engine::ParticleEffect *explosion = nullptr, *reactor = nullptr;
  engine::Picture* rocketImage = nullptr;          // points up
  engine::Animator* explosionAnimation = nullptr;  // has a state "Explosion"
  std::shared_ptr<app::AudioEvent> launchSfx, explosionSfx;

  void Start() override { Launch(); }
  /// In degrees, whatever it was.
  void Rotate(float angle);
  void Explode(engine::Token token) { ExplodeAsync(token); }
  engine::Task<void> ExplodeAsync(engine::Token token);

 private:
  engine::Task<void> Launch();

  engine::Inject<app::IAudioEventManager> audioEventManager;
  app::IAudioEventManager::Instance launchSfxInstance;
};

}  // namespace menus::stages
