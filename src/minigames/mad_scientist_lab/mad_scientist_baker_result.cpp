#include "minigames/mad_scientist_lab/mad_scientist_baker_result.h"

namespace minigames::mad_scientist_lab {
using engine::Delay;
using engine::Tween;

Bubbles::Bubbles()
    : ParticleEffect(
          [this](engine::Painter& paint, float seconds) { DrawBubbles(paint, seconds, from, to); },
          0, true) {}

void MadScientistBakerResult::Init(int) {
  currentValue = 0;
  textValue->text = "0";
  fill->fillAmount = 0;
}

bool MadScientistBakerResult::CanAddBaker(MadScientistBaker& baker) {
  const auto* poured = baker.CurrentType() == BakerType::Table ? tableBaker : multiplierBaker;
  if (addingBaker || poured) return false;
  addingBaker = &baker;
  baker.onPourPotion.Add(this, &MadScientistBakerResult::OnPourPotion);
  return true;
}

void MadScientistBakerResult::Flow(float amount, engine::Color color, float seconds) {
  Tween::KillAll(fill);
  Tween::Value(*fill, fill->fillAmount, amount, seconds);
  Tween::Value(*fill, fill->color, color, seconds);
}

engine::Task<void> MadScientistBakerResult::Fill(float pourTime) {
  auto& baker = *addingBaker;
  const bool isTable = baker.CurrentType() == BakerType::Table;
  (isTable ? tableBaker : multiplierBaker) = &baker;
  fxBubble->from = fxBubble->to = baker.LiquidColor();
  if (!tableBaker || !multiplierBaker) {
    Flow(.5f, baker.LiquidColor(), pourTime);
    textValue->text = std::to_string(baker.currentValue) + (isTable ? "x" : "");
    fxBubble->Play();
    co_await Delay(pourTime);
    fxBubble->Stop();
    baker.onPourPotion.Remove(this, &MadScientistBakerResult::OnPourPotion);
    addingBaker = nullptr;
    co_return;
  }
  fxBubble->from = tableBaker->LiquidColor();
  fxBubble->to = multiplierBaker->LiquidColor();
  fxBubble->Play();
  currentValue = tableBaker->currentValue * multiplierBaker->currentValue;
  textValue->text = std::to_string(currentValue);
  Flow(1, resultColor, pourTime);
  co_await Delay(pourTime + .3);
  onFill();
}

}  // namespace minigames::mad_scientist_lab
