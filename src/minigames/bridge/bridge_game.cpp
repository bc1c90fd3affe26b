#include "minigames/bridge/bridge_game.h"

#include "engine/random.h"
#include "engine/scene.h"

namespace minigames::bridge {
using engine::random;
using engine::Task;

Task<bool> BridgeGame::Play(engine::Token) {
  BuildBridge();
  feedback->Initialize(Target().multiplier);
  feedback->onReady.Add(this, [this] { EnableColliders(true); });
  return playTask;
}

void BridgeGame::BuildBridge() {
  const int table = Target().multiplier, goal = MaxPotentialMultiplicand() * table;
  reached = (MinPotentialMultiplicand() - 1) * table;
  bridgeName->text = engine::LocalizedText{"Bridge", "Name"}.Text(table);
  firstPlankValue->text = std::to_string(reached);
  float end = 0;  // of what is built
  for (int value = reached + 1; value < goal; value++) {
    Plank& plank = engine::Instantiate(random.Element(plankPrefabs), *plankContainer);
    const float x = end + random.Float(.5f, 1.4f) + plank.length / 2;
    plank.node.position = {x, random.Float(-1, 1)};
    plank.node.rotation = engine::Quaternion::Euler(0, 0, random.Float(-4, 4));
    end = x + plank.length / 2;
    Add(plank, value);
  }
  plankGoal->node.position = {end + 8, 0};
  Add(*plankGoal, goal);
  generateBackground(end + 16);
}

void BridgeGame::Add(Plank& plank, int value) {
  plank.Initialize(value, value % Target().multiplier == 0);
  plank.lastPlankValue = &lastPlankValue;
  plank.onPlankSelected.Add(this, &BridgeGame::OnPlankSelected);
  planks.push_back(&plank);
}

void BridgeGame::OnPlankSelected(Plank& plank) {
  EnableColliders(false);
  if (!plank.IsCorrectAnswer()) {
    playTask.Complete(isCorrect = false);
  } else if (&plank == plankGoal) {
    playTask.Complete(isCorrect = true);
  } else {
    reached = plank.Value();
  }
}

void BridgeGame::EnableColliders(bool enable) {
  for (auto* plank : planks) plank->EnableCollider(enable);
}

void BridgeGame::TestGameCompletion(bool isCorrect) {
  this->isCorrect = isCorrect;
  playTask.Complete(isCorrect);
}

// ---------------------------------------------------------------- its end

Task<void> BridgeGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                    std::shared_ptr<PlayFeedbackFlowPatch>) {
  return isAnswerCorrect ? feedback->WinAnimation() : feedback->LoseAnimation();
}

core::Multiplication BridgeGame::Due() const {
  const int table = Target().multiplier;
  return {table, reached / table + 1};
}

BridgeGame::QuestionResults BridgeGame::GetResults(bool isCorrect) {
  // Whoever guesses steps on any of the planks up to the next multiple.
  const float probability = 1.f / std::max(2, Target().multiplier);
  return {{isCorrect ? Target() : Due(), probability, isCorrect}};
}

}  // namespace minigames::bridge
