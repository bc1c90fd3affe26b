// The farmer wants so many carrots. Any rectangle of them will do.
#pragma once

#include "minigames/framework/input_controller_2d.h"
#include "minigames/gardening/gardening_farmer.h"
#include "minigames/gardening/gardening_game_base.h"

namespace minigames::gardening {

class GardeningSandboxFarmer : public GardeningFarmer {
 public:
  // ---- set by the scene
  engine::Label* speechText = nullptr;  // how many carrots
  engine::Node* speech2 = nullptr;      // comes with the result
  engine::Label* speech2Text = nullptr;

  void Init(const std::string& txt) { speechText->text = txt; }
  void ShowResult(bool success, const std::string& txt) override;
  void Awake() override { speech2->scale = {}; }
};

class GardeningSandboxResultFeedback : public engine::Component {
 public:
  // ---- set by the scene
  GardeningBoard* board = nullptr;
  std::shared_ptr<app::AudioEvent> winAudio, loseAudio;

  void ShowResult(bool correct);

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

class GardeningSandbox : public GardeningGameBase {
 public:
  // ---- set by the scene
  GardeningSandboxResultFeedback* resultFeedback = nullptr;
  GardeningSandboxFarmer* farmer = nullptr;

  /// Columns and rows of what the child has planted.
  const std::optional<Coordinate>& NowDimension() const { return nowDimension; }

  void Start() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  bool IsAnswerCorrect() override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  QuestionResults GetResults(bool isCorrect) override;

 private:
  void OnDragStart(engine::Vector2 pos);
  void OnDrag(engine::Vector2 pos);
  void OnDragEnd(engine::Vector2, engine::Vector2, float) { startFillBoard = false; }
  engine::Vector2 OnBoard(engine::Vector2 pos) const;

  engine::Inject<framework::InputController2D> controller;
  bool startFillBoard = false;   // a drag that began on the board goes on
  engine::Vector2 dragStartPos;  // as the board sees it
  std::optional<Coordinate> nowDimension;
};

}  // namespace minigames::gardening
