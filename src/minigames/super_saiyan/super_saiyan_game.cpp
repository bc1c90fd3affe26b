#include "minigames/super_saiyan/super_saiyan_game.h"

#include "engine/random.h"

namespace minigames::super_saiyan {
using namespace app::look;
using engine::random;
using engine::Tween;

void SuperSaiyanMain::Awake() { controller->onPointerUp.Add(this, &SuperSaiyanMain::Clicked); }

engine::Task<bool> SuperSaiyanMain::Play(engine::Token) {
  playTaskCompletionSource = {};
  const int table = Target().multiplier;
  asked = {table, random.Integer(MinPotentialMultiplicand(), MaxPotentialMultiplicand())};
  textQuestion->text = asked.ToString();
  textQuestion->color = palette::ink;
  const int below = random.Integer(2, table < 4 ? 5 : table);  // never always the same
  nowPowerCount = std::max(0, asked.Product() - below);
  textPowerCount->text = std::to_string(nowPowerCount);
  powerProgress = 50;
  return playTaskCompletionSource;
}

void SuperSaiyanMain::Clicked(engine::Vector2) {
  if (!timer->IsPlaying()) return;  // a thumb that still lay there when the time ended
  powerProgress += addPower;
  lastTap = engine::loop.time;
  onAddForce();
}

void SuperSaiyanMain::Update() {
  if (!timer->IsPlaying()) return;
  if (engine::loop.time - lastTap > rest)
    powerProgress -= reducePowerSpeed * float(engine::loop.delta);
  powerBar->fillAmount = powerProgress / 100;
  if (powerProgress > 100) {
    powerProgress -= 100;
    nowPowerCount++;
  } else if (powerProgress < 0) {
    powerProgress = 100;
    nowPowerCount--;
  }
  textPowerCount->text = std::to_string(nowPowerCount);
}

engine::Task<void> SuperSaiyanMain::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                                 std::shared_ptr<PlayFeedbackFlowPatch>) {
  textQuestion->text =
      engine::LocalizedText{"SuperSaiyan", isAnswerCorrect ? "Right" : "Wrong"}.Text();
  textQuestion->color = isAnswerCorrect ? palette::deepLeaf : palette::coral;
  co_return;
}

SuperSaiyanMain::QuestionResults SuperSaiyanMain::GetResults(bool isCorrect) {
  return {{asked, .1f, isCorrect}};
}

// ---------------------------------------------------------------- the firefly

void SuperSaiyan::Start() {
  main->onAddForce.Add(this, &SuperSaiyan::OnAddForce);
  main->onFeedback.Add(this, &SuperSaiyan::OnCompleted);
}

void SuperSaiyan::LateUpdate() {
  if (firefly->mood == Firefly::Eager)
    firefly->light = std::clamp(main->PowerProgress() / 100, 0.f, 1.f);
}

void SuperSaiyan::OnAddForce() {
  hairAnimSequence.Kill();
  hairAnimSequence = Tween::Sequence(*this)
                         .Append(Tween::Value(*hair, hair->tint.alpha, 1, .05f))
                         .Append(Tween::Value(*hair, hair->tint.alpha, 0, .05f));
}

void SuperSaiyan::OnCompleted(bool correct) {
  hairAnimSequence.Kill();
  Tween::Value(*hair, hair->tint.alpha, correct ? 1 : 0, .1f);
  firefly->mood = correct ? Firefly::Glad : Firefly::Sleepy;
  Tween::Value(*firefly, firefly->light, correct ? 1 : .05f, .4f);
  feast->Switch(correct);
}

}  // namespace minigames::super_saiyan
