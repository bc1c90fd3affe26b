#include "minigames/framework/timer_view.h"

namespace minigames::framework {
using app::look::ButtonStyle;
using engine::Ease;
using engine::Tween;

void TimerView::Awake() {
  button->onClick.Add(this, &TimerView::OnPress);
  timer->onProgress.Add(this, &TimerView::OnProgress);
  timer->onTimerEnd.Add(this, &TimerView::OnTimerEnd);
}

void TimerView::OnDestroy() {
  button->onClick.Clear();
  Tween::KillAll(this);
}

void TimerView::SetStatus(Status status) {
  const ButtonStyle* icons[] = {iconSkip, iconContinue, iconValidate};
  imageIcon->style = icons[int(status)];
}

void TimerView::OnPress() {
  if (timer->IsPlaying()) {
    timer->StopTimer();
    StopPulsation();
    Splat();
  } else {
    audioEventManager->Play(*sfxGameButton);
  }
  onClick();
}

void TimerView::OnProgress(float progress) {
  timerValueBar->fillAmount = 1 - progress;
  if (progress >= 1) {
    StopPulsation();
    Splat();
  } else if (progress > panicProgress && animator->CurrentState() != "Character_Fear") {
    animator->SetTrigger("fear");
  }
}

/// The ring keeps what it shows.
void TimerView::OnTimerEnd() { timer->onProgress.Remove(this, &TimerView::OnProgress); }

void TimerView::Splat() {
  vfxSplat->Play();
  audioEventManager->Play(*sfxSplat);
  animator->SetTrigger("splat");
  Tween::ShakePosition(*content, {10, 10, 0}, .4f, {.vibrato = 40});
  Tween::ShakeScale(*content, {.5f, .5f, 0}, .4f, {.vibrato = 40});
}

void TimerView::AnimatePulsation(core::ActivitySpeed speed) {
  switch (speed) {
    case core::ActivitySpeed::Fast:
      currentPulsation = fastParameters;
      break;
    case core::ActivitySpeed::Normal:
      currentPulsation = normalParameters;
      break;
    case core::ActivitySpeed::Slow:
    case core::ActivitySpeed::Infinite:
      currentPulsation = slowParameters;
      break;
    default:
      throw engine::ArgumentOutOfRangeException("speed " + std::to_string(int(speed)));
  }
  Pulse();
}

void TimerView::Pulse() {
  const auto& [duration, period, amplitude] = currentPulsation;
  const float rest = timer->Progress() > panicProgress ? period / 3 : period;
  Tween::Sequence(*this)
      .Append(Tween::Scale(button->node, amplitude, duration / 2))
      .Append(Tween::Scale(button->node, 1, duration / 2).Eases(Ease::OutBack))
      .Wait(rest)
      .OnComplete([this] {
        if (isPulsationActive) Pulse();
      });
}

engine::Task<void> TimerView::AnimateClickBait() {
  SetStatus(Status::Validate);
  co_await engine::Until([this] { return !Tween::IsAnyOn(content); });
  Tween::PunchScale(*content, {.15f, .15f, 0}, .3f, {.vibrato = 1})
      .Loops(Tween::forever)
      .Named(this);
}

}  // namespace minigames::framework
