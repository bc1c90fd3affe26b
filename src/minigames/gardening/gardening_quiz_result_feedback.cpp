#include "minigames/gardening/gardening_quiz_result_feedback.h"

namespace minigames::gardening {
using engine::Ease;
using engine::Task;
using engine::Tween;

namespace {
constexpr float betweenDrops = .02f, growing = .15f, falling = .1f;  // seconds
}

Task<void> GardeningWaterDrop::Init(GardeningPlant& target, float delay) {
  const engine::Vector3 goal = target.node.position;
  const float size = .8f * target.FullScale();
  node.scale = {size, size, 1};
  node.position = goal + engine::Vector3(0, target.CaseSize() / 2);
  dropTransform->scale = {};
  co_await Tween::Scale(*dropTransform, 1, growing).Eases(Ease::OutBack).After(delay);
  co_await Tween::Position(node, goal, falling);
  Tween::Scale(*dropTransform, 0, .05f);
  dropPop->Play();
  DestroyAfter(node, .1);
}

float GardeningQuizResultFeedback::Seconds(int rows, int columns) {
  constexpr float frames = .05f;  // that pass between two waits
  return rows * (columns * betweenDrops + growing + falling + frames);
}

Task<void> GardeningQuizResultFeedback::ShowResult(int correctValue, int totalValue) {
  const auto patch = board->ActivePlantArray();
  if (patch.empty()) co_return;
  int poured = 0;
  for (size_t row = 0; poured < totalValue; row = (row + 1) % patch.front().size()) {
    waterBar->ReduceWater();
    audioManager->Play(*audioWaterDrop);
    poured += int(patch.size());
    const bool isNeeded = poured <= correctValue;
    std::vector<Task<void>> watering;
    for (auto& column : patch)
      watering.push_back(Water(*column[row], isNeeded ? PlantStatus::Ripe : PlantStatus::Wet,
                               betweenDrops * watering.size()));
    co_await AllOf(watering);
    farmer->Watering(isNeeded);
  }
  co_await engine::Delay(.1);
  const bool isRight = totalValue == correctValue;
  farmer->ShowResult(isRight, std::to_string(correctValue));
  audioManager->Play(isRight ? *audioWin : *audioLose);
  for (auto& column : patch)
    for (auto* plant : column)
      if (plant->Status() == PlantStatus::Default) plant->SetStatus(PlantStatus::Dry);
}

Task<void> GardeningQuizResultFeedback::Water(GardeningPlant& plant, PlantStatus becomes,
                                              float delay) {
  co_await engine::Instantiate(dropPrefab, *plant.node.Parent()).Init(plant, delay);
  plant.SetStatus(becomes);
}

}  // namespace minigames::gardening
