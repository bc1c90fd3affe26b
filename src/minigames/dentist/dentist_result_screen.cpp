#include "minigames/dentist/dentist_result_screen.h"

#include "engine/canvas.h"

namespace minigames::dentist {
using engine::Ease;
using engine::Tween;

void DentistHorse::ShowResultFeedback(bool success) {
  if (success) {
    constexpr float aside = 108;  // a unit and a half of the world
    canvasGroup->alpha = 0;
    Tween::Value(*canvasGroup, canvasGroup->alpha, 1, 2).After(.5f);
    const float home = node.position.x;
    node.position.x += aside;
    Tween::Value(node, node.position.x, home, 3).After(.5f);
  }
  imageLogo->SetSprite(success ? logoSuccess : logoFailed);
  animator->SetTrigger(success ? "win" : "lose");
}

engine::Task<void> DentistResultScreen::Show(bool success) {
  backgroundSuccess->Switch(false);
  backgroundFailed->Switch(false);
  success ? FadeIn() : FallDown();
  horse->ShowResultFeedback(success);
  co_await engine::Delay(success ? 3.5 : 1);
}

void DentistResultScreen::FadeIn() {
  audioManager->Play(*successTransition);
  canvasGroup->alpha = 0;
  fxSuccessTransition->Switch(true);
  backgroundSuccess->Switch(true);
  Tween::Value(*canvasGroup, canvasGroup->alpha, 1, 1.5f).Eases(Ease::Linear).Named(this);
}

void DentistResultScreen::FallDown() {
  backgroundMusicPlayer->Stop();
  audioManager->Play(*failedTransition);
  backgroundFailed->Switch(true);
  node.position.y = engine::Canvas::height;
  Tween::Value(node, node.position.y, 0, .4f).Eases(Ease::OutBounce).Named(this);
  Tween::Value(*failedBg, failedBg->textureOffset, {-1, 1}, 1)
      .Eases(Ease::Linear)
      .Loops(Tween::forever)
      .Named(this);
}

void DentistResultScreen::OnDestroy() { Tween::KillAll(this); }

}  // namespace minigames::dentist
