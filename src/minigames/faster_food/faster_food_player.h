// The child's hand: it takes a piece of sushi, gathers all that it passes over, and gives the pile
// to the nearest cat.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "minigames/faster_food/faster_food_character.h"
#include "minigames/faster_food/faster_food_food.h"
#include "minigames/faster_food/hint_animator.h"
#include "minigames/framework/input_controller_2d.h"

namespace minigames::faster_food {

class FasterFoodPlayer : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* carriedFoodText = nullptr;  // how many it holds, above the finger
  std::shared_ptr<app::AudioEvent> grabFoodSFX;
  HintAnimator* hintAnimator = nullptr;
  float timeBeforeHint = 3.5f;  // seconds

  /// The game's own list: cats may still come.
  void Init(FasterFoodMain& game, const std::vector<FasterFoodCharacter*>& characters);
  /// The piece joins the pile. Nothing joins an empty hand.
  void AddCarriedFood(FasterFoodFood& food);

  void Awake() override;
  void Start() override { WaitForHint(); }

 private:
  void Grab(engine::Vector2 position);
  void Drag(engine::Vector2 position);
  void Release(engine::Vector2 position);
  /// Everything joins that lies on the finger's way, however fast it is.
  void Gather(engine::Vector2 from, engine::Vector2 to);
  void Give(FasterFoodCharacter& cat);
  /// Where its pile would go now.
  FasterFoodCharacter* CatInReach() const;
  void ShowCount(engine::Vector2 finger);
  engine::Task<void> WaitForHint();

  engine::Inject<framework::InputController2D> controller;
  engine::Inject<app::IAudioEventManager> audioManager;
  FasterFoodMain* fasterFoodMain = nullptr;
  const std::vector<FasterFoodCharacter*>* characterList = nullptr;
  std::vector<FasterFoodFood*> carriedFood;    // empty while it is only one
  FasterFoodFood* selectedFoodItem = nullptr;  // under the finger
  bool hasCarriedMultipleFoods = false;
};

}  // namespace minigames::faster_food
