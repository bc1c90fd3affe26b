#include "minigames/bouncer/bouncer.h"

namespace minigames::bouncer {
using engine::Tween;

void Bouncer::Start() {
  loseSpeech->Switch(false);
  Reset();
}

void Bouncer::Show(engine::Animator& body, const std::string& trigger) {
  for (auto* each : {idleAnimator, turnAnimator, loseAnimator}) each->node.Switch(each == &body);
  body.SetTrigger(trigger);
}

void Bouncer::PlaySuccessAnimation() {
  Show(*idleAnimator, "win");
  audioManager->Play(*audioWin);
}

void Bouncer::PlayLoseAnimation(int value, bool enter) {
  const bool isEnter = enter || value < 1;
  audioManager->Play(isEnter ? *audioLoseEnter : *audioLoseOut);
  Show(*loseAnimator, isEnter ? "lose_enter" : "lose_out");
  if (isEnter) return;
  loseSpeechText->text = std::to_string(value);
  loseSpeech->scale = {};
  loseSpeech->Switch(true);
  Tween::Scale(*loseSpeech, 1, .15f).OnComplete([this] {
    Tween::PunchRotation(*loseSpeech, {0, 0, -5}, .1f, {.vibrato = 10, .elasticity = 1})
        .Eases(engine::Ease::Linear)
        .Loops(Tween::forever)
        .Named(this);
  });
}

}  // namespace minigames::bouncer
