// As many cats as the table says share all the sushi: who finds out how much each one gets,
// divides.
#pragma once

#include "engine/curve.h"
#include "minigames/faster_food/counter.h"
#include "minigames/faster_food/faster_food_checkout.h"
#include "minigames/faster_food/faster_food_player.h"
#include "minigames/faster_food/feedback_slide.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::faster_food {

class FasterFoodMain : public framework::MultiplicationActivityController {
 public:
  engine::Event<> onComplete;  // the feedback begins

  // ---- set by the scene
  FasterFoodPlayer* player = nullptr;
  std::function<FasterFoodFood&(engine::Node& tray)> foodPrefab;  // in a cell of its own
  std::function<FasterFoodCharacter&(engine::Node& seat)> characterSpritePrefab;
  std::function<SpeechBubble&(engine::Node& parent)> speechBubblePrefab;
  engine::Node* bubbleLayoutGroup = nullptr;
  std::vector<engine::Node*> seats;
  Counter* counter = nullptr;
  FasterFoodCheckout* checkoutMachine = nullptr;
  FeedbackSlide* feedbackSlide = nullptr;
  std::shared_ptr<app::AudioEvent> winSFX, loseSFX;
  float maxAdditionalTime = 10;          // seconds
  engine::Curve additionalTimeFunction;  // by how full the tray is

  const std::vector<FasterFoodFood*>& Food() const { return foodList; }
  const std::vector<FasterFoodCharacter*>& Characters() const { return characterList; }
  /// After each serving: the last one may end the round.
  void CheckOrders();
  /// The board is judged as it is.
  void PlayTaskComplete() { playTaskCompletionSource.Complete(IsAnswerCorrect()); }

  void Awake() override;

 protected:
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  bool IsAnswerCorrect() override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  QuestionResults GetResults(bool isCorrect) override;

 private:
  static constexpr int maxFoodAmount = 39;  // the cells of the tray

  void ArrangeSeats();
  void AddCharacter(engine::Node& seat);
  void ArrangeFood();
  engine::Task<void> InitFood();

  engine::Inject<app::IAudioEventManager> audioManager;
  std::vector<FasterFoodFood*> foodList;
  std::vector<FasterFoodCharacter*> characterList;
  std::vector<SpeechBubble*> speechBubbles;
  int currentFactor = 0;  // what each cat wants
  int correctAnswer = 0;  // and all together
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::faster_food
