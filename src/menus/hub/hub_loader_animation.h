// How the hub comes and goes. While it moves, nothing on it can be touched.
#pragma once

#include "app/look/bars.h"
#include "menus/hub/challenge_button.h"
#include "menus/hub/hub_first_plan_mask.h"
#include "menus/hub/hub_notice_button.h"
#include "menus/rewards/brain_progress_bar_view.h"

namespace menus::hub {

class HubLoaderAnimation : public engine::Component, public app::ISceneLoaderAnimation {
 public:
  // ---- set by the scene
  /// In front of everything, and on from the first picture.
  engine::Node* touchBlocker = nullptr;
  app::look::TitleBarView* titleBarView = nullptr;
  engine::Animator* frameAnimator = nullptr;       // knows "show" and "hide"
  engine::Animator* backButtonAnimator = nullptr;  // knows "hide", where there is one
  ChallengeButton* challengeButton = nullptr;
  HubFirstPlanMask* firstPlanMask = nullptr;
  HubButtonView* trainingModeButton = nullptr;
  rewards::BrainProgressBarView* brainProgressBarView = nullptr;
  float popDuration = .35f;             // seconds
  int popDelay = 80;                    // milliseconds after each
  std::vector<engine::Node*> popItems;  // the other buttons, in the order in which they come
  std::vector<engine::Group*> flights;  // what still flies stays behind
  std::shared_ptr<app::AudioEvent> transitionSFX, popSFX;

  engine::Task<void> Show(int challengeIndex, bool forceTrainingMode);
  /// Points to what the child should do next.
  engine::Task<void> ButtonsNotice(bool isTrainingModeFocused, bool forceTrainingMode);
  /// For good: whatever else the hub was doing ends.
  engine::Task<void> Hide(bool starChallenge);
  engine::Task<void> Animate() override { return Hide(false); }
  void ResetPopItemsScale();
  /// Cancelled when the child leaves.
  engine::Token Leaving() const { return leaving; }

  void Awake() override { ResetPopItemsScale(); }

 private:
  void Pop(engine::Node& item);
  void LetTouch() { touchBlocker->Switch(leaving.Requested()); }

  engine::Inject<app::IAudioEventManager> audioEventManager;
  engine::CancellationSource leaving;
};

}  // namespace menus::hub
