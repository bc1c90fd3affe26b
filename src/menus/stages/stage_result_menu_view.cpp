#include "menus/stages/stage_result_menu_view.h"

#include <numeric>

#include "engine/random.h"
#include "engine/rounding.h"
#include "engine/scene.h"
#include "engine/tween.h"
#include "minigames/framework/geometry_tools.h"

namespace menus::stages {
using engine::Delay;
using engine::Task;
using engine::Token;
using engine::Vector2;
using engine::Vector3;

namespace {

int Sum(const std::vector<int>& amounts) {
  return std::accumulate(amounts.begin(), amounts.end(), 0);
}

}  // namespace

void StageResultMenuView::Start() {
  audioManager->Play(*musicMenuFadeInSnapshot);
  buttonPassAddScore->node.Switch(false);
  characterWinAudioSourceSettings = characterWinSFX->GetComponent<app::AudioSourceSettings>();
  characterWinAudioSourceSettings->stereoPan = 0;
  characterWinAudioSourceSettings->volume = 1;
  const auto cameras = engine::Scene::FindAll<common::BackgroundCamera>();
  if (!cameras.empty()) backgroundCamera = cameras.back();
}

void StageResultMenuView::OnDestroy() {
  addScoreCancellationSource.Cancel();
  for (auto& sound : {characterWinSFX, characterLoseSFX, winMusic, loseMusic})
    audioManager->StopAndDispose(*sound);
}

Task<void> StageResultMenuView::Play(bool success, int brains, int stars, std::string title,
                                     std::vector<int> bonusXp) {
  PlaySound(transitionSFX);
  co_await Show(success, brains, stars, title, bonusXp);
  continueRequested = false;
  buttonView->Button().onClick.Add(this, &StageResultMenuView::OnContinueClick);
  co_await engine::Until([this] { return continueRequested; });
  co_await Hide();
}

// ---------------------------------------------------------------- coming

Task<void> StageResultMenuView::Show(bool success, int brains, int stars, std::string title,
                                     std::vector<int> bonusXp) {
  titleBarView->text->text = title;
  *buttonView->text =
      engine::Culture(engine::GetTexts().Selected()).Upper(nextButtonLocalizedString.Text(success));
  scoreBarView->SetSuccess(success);
  const bool hasEarned = brains + Sum(bonusXp) + stars > 0, isCalm = success && !hasEarned;
  if (isCalm) scoreBarView->SetEmpty();
  buttonPassAddScore->onClick.Add(this,
                                  [this, all = brains + Sum(bonusXp), stars] { Skip(all, stars); });
  if (!isCalm) audioManager->Play(success ? *characterWinSFX : *characterLoseSFX);
  co_await Delay(.3);
  titleBarView->Show(true);
  co_await Delay(.1);
  if (!isCalm) audioManager->Play(success ? *winMusic : *loseMusic);
  co_await Delay(.05);
  scoreBarView->Show(true);
  co_await Delay(.35);
  currentScreenAnimator = isCalm    ? characterCalmAnimator
                          : success ? characterWinAnimator
                                    : characterLoseAnimator;
  currentScreenAnimator->node.Switch(true);
  currentScreenAnimator->SetTrigger("show");
  co_await Delay(.8);
  buttonPassAddScore->node.Switch(true);
  if (brains != 0) PlaySound(countBrainLoopSFX);
  if (stars != 0) PlaySound(countStarSFX);
  co_await AddScoreAsync(stars, brains, bonusXp);
  onScoreAnimationEnd();
  buttonPassAddScore->node.Switch(false);
  PlaySound(countDoneButtonPopSFX);
  buttonView->Show(true);
}

Task<void> StageResultMenuView::AddScoreAsync(int starCount, int brains, std::vector<int> bonusXp) {
  addScoreCancellationSource = {};
  const Token token = addScoreCancellationSource;
  const int step = brains <= 10 ? 1 : 8;
  auto addBrains = scoreBarView->BrainCounter().AddScoreAnimation(brains, step, token);
  auto addStars = scoreBarView->StarCounter().AddScoreAnimation(starCount, step, token);
  auto addBonus = AddBonusXpAnimation(addBrains, brains, bonusXp, token);
  co_await addStars;
  co_await addBonus;
}

/// The child wants to see the sum at once.
void StageResultMenuView::Skip(int brains, int stars) {
  addScoreCancellationSource.Cancel();
  addScoreCancellationSource = {};
  scoreBarView->BrainCounter().SetScoreAnimation(brains, addScoreCancellationSource);
  scoreBarView->StarCounter().SetScoreAnimation(stars, addScoreCancellationSource);
}

// ---------------------------------------------------------------- the rockets

Task<void> StageResultMenuView::AddBonusXpAnimation(Task<void> addBrainAnimation, int brains,
                                                    std::vector<int> bonusXp, Token token) {
  co_await addBrainAnimation;
  audioManager->StopAndDispose(*countBrainLoopSFX);
  bonusGain = 0;
  for (size_t i = 0; i < bonusXp.size() && !token.Requested(); i++) {
    BringBonus(bonusXp[i], brains, Sum(bonusXp), token);
    const float part = float(i) / rocketNumberBeforeMaxDelayLimitation;
    const int longest = 200 + engine::Truncated(400 * delayBetweenRocketLaunchLimiter.At(part));
    co_await Delay(engine::random.Integer(100, longest) / 1000.);
  }
}

Task<void> StageResultMenuView::BringBonus(int amount, int brains, int all, Token token) {
  co_await RocketAnimation(token);
  bonusGain += amount;
  scoreBarView->BrainCounter().SetScoreAnimation(brains + (token.Requested() ? all : bonusGain),
                                                 {});
}

Task<void> StageResultMenuView::RocketAnimation(Token token) {
  using engine::random;
  StageResultRocket& rocket = engine::Instantiate(rocketPrefab, node);
  const int from = random.Integer(30, 205);
  const Vector2 margin{random.Float(1, 5), random.Float(1, 4)};
  const Vector2 start =
      minigames::framework::GeometryHelper::GetIntersectionBetweenLineAndCameraBoundaries(
          engine::Camera::MainView(), {}, from, margin * random.Float(1, 1.1f));
  rocket.node.SetWorldPosition(start);
  const Vector3 target = brainCounter->WorldPosition();
  const Vector2 way = start - target.Flat();
  const float angle = way.Length() < 1e-15f ? 0 : std::acos(way.x / way.Length()) / engine::radian;
  rocket.Rotate(way.y > 0 ? angle + 90 : 90 - angle);
  engine::DestroyAfter(rocket.node, 4);
  const Vector3 landing = target + Vector3(random.InDisc(.7f));
  co_await engine::Outcome(
      engine::Tween::WorldPosition(rocket.node, landing, random.Float(.9f, 1.2f))
          .Eases(engine::Ease::InCubic)
          .Until(token));
  rocket.Explode(token);
  if (backgroundCamera) backgroundCamera->Shake(token);
  canvasAnimator->SetTrigger("Shake");
}

// ---------------------------------------------------------------- leaving

void StageResultMenuView::OnContinueClick() {
  Run(PlayCharacterSFX());
  PlaySound(countDoneButtonClickSFX);
  continueRequested = true;
  buttonView->Button().onClick.RemoveAll(this);
}

engine::Routine StageResultMenuView::PlayCharacterSFX() {
  for (auto& sound = *characterWinAudioSourceSettings; sound.volume > 0;) {
    if (sound.stereoPan < 1) sound.stereoPan += 1.5f * float(engine::loop.delta);
    sound.volume -= .5f * float(engine::loop.delta);
    co_yield engine::EndOfFrame();
  }
}

Task<void> StageResultMenuView::Hide() {
  buttonView->Show(false);
  currentScreenAnimator->SetTrigger("hide");
  co_await Delay(.3);
  titleBarView->Show(false);
  co_await Delay(.1);
  scoreBarView->Show(false);
  co_await Delay(.3);
  currentScreenAnimator->node.Switch(false);
  co_await Delay(.3);
}

}  // namespace menus::stages
