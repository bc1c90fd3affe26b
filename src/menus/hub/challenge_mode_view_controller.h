// The hub's main button: it says which challenge comes next, and starts it.
#pragma once

#include "menus/hub/hub_loader_animation.h"
#include "modes/challenge/challenge_menu_view_data.h"
#include "modes/challenge/challenge_mode_controller.h"

namespace menus::hub {
using modes::challenge::ChallengeMenuViewData;

class ChallengeModeViewController : public engine::Component {
 public:
  // ---- set by the scene
  app::look::TitleBarView* title = nullptr;
  ChallengeButton* challengeButton = nullptr;
  std::shared_ptr<app::AudioEvent> music, startChallengeSFX;
  engine::LocalizedText challengeButtonLocalizedString;  // takes the number of the challenge

  const ChallengeMenuViewData& ViewData() const { return *viewData; }
  void SetViewData(const ChallengeMenuViewData& to);
  /// Reads where the child is.
  void RefreshViewData();
  void RefreshView() { SetViewData(ViewData()); }
  void OnChallengeClicked();
  engine::Task<void> PlayChallenge();

  void Start() override;

 private:
  engine::Inject<modes::challenge::ChallengeModeController> challengeController;
  engine::Inject<HubLoaderAnimation> loaderAnimation;
  engine::Inject<app::IAudioEventManager> audioManager;
  engine::InjectOr<ChallengeMenuViewData> viewData;
};

}  // namespace menus::hub
