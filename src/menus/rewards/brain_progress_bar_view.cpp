#include "menus/rewards/brain_progress_bar_view.h"

#include "engine/tween.h"

namespace menus::rewards {
using engine::Ease;
using engine::Task;
using engine::Token;
using engine::Tween;

// ---------------------------------------------------------------- what it shows

void BrainProgressBarView::SetState(const ViewState& to) {
  *state = to;
  Refresh();
}

void BrainProgressBarView::Refresh() {
  levelText->text = state->GetLevelText(levelLocalizedString);
  RefreshProgression();
}

void BrainProgressBarView::RefreshProgression() {
  const bool isLast = levels && state->level >= levels->levelMax;  // there is nothing to reach
  levelProgressionText->text = isLast ? "" : state->ProgressText();
  slider->fillAmount = isLast ? 1 : std::clamp(state->Progress(), 0.f, 1.f);
}

void BrainProgressBarView::Start() {
  View::Start();
  if (refreshOnStart) Refresh();
  engine::GetTexts().onChange.Add(this, &BrainProgressBarView::Refresh);
}

engine::Routine BrainProgressBarView::SetVisibleAnimation(bool to) {
  co_yield engine::NextFrame();
  Tween::Scale(*root, to ? 1 : 0, to ? .2f : .1f).Eases(to ? Ease::OutBack : Ease::OutQuad);
}

// ---------------------------------------------------------------- filling

Task<void> BrainProgressBarView::Animate(ViewState target, float duration, Token cancellationToken,
                                         LevelUpAnimation levelUpAnimation) {
  filling.Cancel();
  filling = engine::CancellationSource({cancellationToken});
  const Token token = filling;
  const bool isHigher = state->level < target.level;
  const int currentLevelBrains = (isHigher ? state->countMax : target.count) - state->count;
  const int nextLevelBrains = isHigher ? target.count : 0;
  const int newBrains = currentLevelBrains + nextLevelBrains;
  if (newBrains == 0) co_return;

  // Fills that take over from each other sound as one.
  const engine::Finally silence([this, fill = ++fills] {
    if (fill == fills) audioManager->StopAndDispose(*progressBarFilledSFX);
  });
  PlayIfNotPlaying(*audioManager, *progressBarFilledSFX);
  co_await Fill(currentLevelBrains, duration * currentLevelBrains / newBrains, token);
  if (nextLevelBrains <= 0) co_return;
  state->level = target.level;
  if (levelUpAnimation) co_await levelUpAnimation(target);
  state->count = 0;
  state->countMax = target.countMax;
  co_await Fill(nextLevelBrains, duration * nextLevelBrains / newBrains, token);
  SetState(target);
}

Task<void> BrainProgressBarView::Fill(int brains, float seconds, Token token) {
  const auto count = [this] { return float(state->count); };
  const auto show = [this](float count) {
    state->count = int(std::lrint(count));
    Refresh();
  };
  co_await Tween::Value<float>(*this, count, show, float(state->count + brains), seconds)
      .Until(token);
}

// ---------------------------------------------------------------- a new level

Task<void> BrainProgressBarView::LevelUpFeedback(ViewState target, Token cancellationToken) {
  levelUpBackground->node.Switch(true);
  levelUpBackground->alpha = 0;
  engine::Node& ride = *root->Parent();
  // A banner follows, and darkens the screen, too: no light shall flash up between them.
  const engine::Finally lit([this, &ride] {
    for (auto* effect : levelUpFxs) effect->Stop();
    Tween::Position(ride, {}, .3f);
    Tween::Value(*this, levelUpBackground->alpha, 0, .8f).OnComplete([this] {
      levelUpBackground->node.Switch(false);
    });
  });
  Tween::Value(*this, levelUpBackground->alpha, 1, shakeBrainDuration * .8f);
  for (auto* effect : levelUpFinishedFxs) effect->Stop();
  for (auto* effect : levelUpFxs) effect->Play();
  std::vector<engine::Vector3> places;
  for (auto* part : shakeParts) places.push_back(part->position);
  Tween::Position(ride, levelUpWay, .3f);
  co_await ShakeBrain(cancellationToken);
  for (size_t i = 0; i < places.size(); i++) Tween::Position(*shakeParts[i], places[i], .05f);
  Tween::Rotation(*root, {}, .05f);
  for (auto* effect : levelUpFxs) effect->Stop();
  co_await engine::Delay(.05, cancellationToken);

  SetState({0, target.countMax, target.level});
  audioManager->Play(*brainBarMaxSFX);
  for (auto* effect : levelUpFinishedFxs) effect->Play();
  Tween::Scale(*root, 2, .05f).OnComplete([this] { Tween::Scale(*root, 1, .1f); });
  co_await engine::Delay(.3, cancellationToken);
}

Task<void> BrainProgressBarView::ShakeBrain(Token cancellationToken) {
  Tween::KillAll(root);
  Tween::Scale(*root, .8f, .05f);
  co_await engine::Delay(.05, cancellationToken);
  Tween::Scale(*root, 1.2f, shakeBrainDuration).Eases(Ease::Linear);
  const auto shake = [this](float strength, float degrees, float seconds, float vibrato,
                            Ease ease) {
    for (auto* part : shakeParts)
      Tween::ShakePosition(*part, {strength, strength, 0}, seconds,
                           {.vibrato = vibrato, .fadesOut = false})
          .Eases(ease);
    Tween::ShakeRotation(*root, {0, 0, degrees}, seconds, {.vibrato = 30, .fadesOut = false});
  };
  constexpr int steps = 5;  // it gets stronger
  constexpr float step = .1f;
  for (int i = 1; i <= steps; i++) {
    shake(shakeStrength * i / steps, shakeStrength * i / steps, step, 30, Ease::OutQuad);
    co_await engine::Delay(step, cancellationToken);
  }
  const float rest = shakeBrainDuration - steps * step;
  shake(shakeStrength, 1.5f * shakeStrength, rest, 40, Ease::InSine);
  co_await engine::Delay(rest, cancellationToken);
}

}  // namespace menus::rewards
