// The show after the verdict: ball by ball somebody looks whether the child has found the number.
#pragma once

#include "minigames/bingo/bingo_card.h"
#include "minigames/bingo/bingo_room.h"
#include "minigames/bingo/bingo_t_v.h"

namespace minigames::bingo {

class BingoValidator : public engine::Component {
 public:
  static constexpr float SemitoneIncrementationConstant = 1.0594631f;

  engine::Event<bool> onValidated;       // the last number was looked at: true if all were found
  engine::Event<> onValidationComplete;  // and the room has changed

  // ---- set by the scene
  engine::Widget* rightHand = nullptr;  // points at numbers, beside the grid that they lie in
  engine::Widget *bingoCard = nullptr, *feedbackCardRect = nullptr;
  BingoFeedBackCard* feedbackCard = nullptr;
  BingoTV* bingoTV = nullptr;
  BingoRoom* bingoRoom = nullptr;
  std::shared_ptr<app::AudioEvent> winFX, loseFX, numberAppearFX;

  void Init(std::vector<int> correctNumbers, int currentTable, int lastMultiplicand);
  engine::Task<void> PlayFeedback(std::vector<int> selectedNumbers, engine::Token cancellation);
  engine::Task<void> SwipeScreen(bool isCorrect);

  void Start() override { SetPitch(*numberAppearFX, 1); }
  void OnDestroy() override { SetPitch(*numberAppearFX, 1); }

 private:
  void PointAt(const BingoNumber& number);
  /// Whether the child has circled it.
  bool Validate(int number);

  engine::Inject<app::IAudioEventManager> audioEventManager;
  std::vector<int> correctNumbers, selectedNumbers;  // ascending
  int currentTable = 0, lastMultiplicand = 0;
  size_t currentValidationIndex = 0;  // so many were found
  float fxPitch = 1;
};

}  // namespace minigames::bingo
