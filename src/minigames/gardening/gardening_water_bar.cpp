#include "minigames/gardening/gardening_water_bar.h"

namespace minigames::gardening {
using engine::Tween;

void GardeningWaterBar::Awake() {
  barHeight = waterFill->WorldSize().height;
  waterFill->fillAmount = 0;
  progressLineDrop->scale = {};
  controller->onPointerDown.Add(this, &GardeningWaterBar::OnPointerDown);
}

void GardeningWaterBar::Init(int table) {
  currentTable = table;
  totalValue = mostPumps * table;
  for (int i = mostPumps; i > 0; i--) {
    auto& mark = engine::Instantiate(waterScalePrefab, *waterScaleParent);
    mark.text->text = std::to_string(i * table);
    mark.node.position.y = barHeight * i / mostPumps;
  }
}

engine::Task<void> GardeningWaterBar::PumpAsync() {
  constexpr double rest = .27;  // seconds: whoever taps twice means one pump
  if (waterCount == mostPumps || engine::loop.time < restsUntil) co_return;
  restsUntil = engine::loop.time + rest;
  waterCount++;
  SetWaterFill();
  audioManager->Play(*audioPump);
  onPump();
  if (waterCount == 1)
    Tween::Scale(*progressLineDrop, 1, .15f);
  else
    Tween::PunchScale(*progressLineDrop, {.5f, .5f}, .2f, {.vibrato = 10, .elasticity = 1});
  co_await Tween::Position(*waterProgressLine, {0, barHeight * value / totalValue}, .2f);
  onPumpFinished();
}

void GardeningWaterBar::ReduceWater() {
  waterCount--;
  SetWaterFill();
}

void GardeningWaterBar::SetWaterFill() {
  value = waterCount * currentTable;
  fillTween.Kill();
  fillTween = Tween::Value(*waterFill, waterFill->fillAmount, float(value) / totalValue, .2f);
}

}  // namespace minigames::gardening
