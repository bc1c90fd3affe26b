// A cat at the counter. It wants as much as all others, and never says how much that is.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "minigames/faster_food/cat.h"
#include "minigames/faster_food/speech_bubble.h"

namespace minigames::faster_food {

class FasterFoodMain;

/// Named as what the animator plays.
enum class CatAnimations { Cat_Idle_0, Cat_Impatient_0, Cat_Happy, Cat_Puke, Cat_Sad };

struct CharacterAnimator : engine::Component {
  engine::Animator* animator = nullptr;  // set by the scene

  void PlayAnimation(CatAnimations animation, bool randomOffset = false);
  void StartRandomIdle();
  void Start() override { StartRandomIdle(); }
};

class FasterFoodCharacter : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node* sushiHolder = nullptr;  // its plate, which comes with the first piece
  std::shared_ptr<app::AudioEvent> takeFoodSFX;
  Cat* cat = nullptr;

  bool OrderComplete() const { return orderComplete; }  // it got more than it wanted
  int CurrentFood() const { return currentFood; }
  bool CheckAnswer() const { return currentFood == amountOfFood; }

  void Init(FasterFoodMain& game, int amount, SpeechBubble& bubble);
  void TakeFood(int foodAmount);
  /// Its eyes follow the pile, and its mouth opens when it is about to get it.
  void Watch(engine::Vector2 food, bool isNext);
  void LookAway();

 private:
  void TryCompleteOrder();
  void SetEndAnimation(bool correct);
  void OpenMouth(bool to);

  engine::Inject<app::IAudioEventManager> audioManager;
  FasterFoodMain* fasterFoodMain = nullptr;
  SpeechBubble* speechBubble = nullptr;
  CharacterAnimator* animator = nullptr;
  int amountOfFood = 0, currentFood = 0;
  bool orderComplete = false;
  bool isHoping = false;  // for the pile before it
};

}  // namespace minigames::faster_food
