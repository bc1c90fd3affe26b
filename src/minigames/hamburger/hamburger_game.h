// A tower of fillings for a sandwich: those whose number isn't in the table must be flicked out.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/physics.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/hamburger/picnic.h"

namespace minigames::hamburger {

/// One filling. At rest it can only fall.
class DragHamburgerIngredient : public framework::MultAnswer3DBase {
 public:
  static constexpr float swipeTime = .3f;  // seconds that a push lasts

  engine::Event<DragHamburgerIngredient&> onRemove;

  // ---- set by the scene
  FillingPicture* imageIngredient = nullptr;
  engine::Body* rb = nullptr;
  engine::Collider* myCol = nullptr;

  void Awake() override;
  void Update() override;
  void SetActive(bool isKinematic);
  void AddSwipeForce(engine::Vector2 force);
  /// Ants take it home.
  void CarryOff();

 private:
  float killZone = 0;    // beyond this it has left the tower
  double swipeEnds = 0;  // while it is pushed
};

/// The upper half of the bun. It waits above, and falls once all is well.
class DragHamburgerTop : public engine::Component {
 public:
  // ---- set by the scene
  engine::Body* rb = nullptr;
  engine::Collider* collider = nullptr;

  void Active(bool active);
  void Reset();
};

class DragHamburgerMain : public framework::MultiplicationActivityController {
 public:
  engine::Event<> onGrab;

  // ---- set by the scene
  DragHamburgerIngredient& (*ingredientPrefab)(engine::Node& parent) = nullptr;
  DragHamburgerTop* burgerTop = nullptr;
  engine::Node* burgerBottom = nullptr;
  engine::Label* textResult = nullptr;  // asks for the table before
  Hippo* hippo = nullptr;

  const std::vector<DragHamburgerIngredient*>& Ingredients() const { return ingredients; }

  void Awake() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  /// The tower is built first.
  engine::Task<void> PlayBeforeTimer(engine::Token) override { return CreateIngredients(); }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  /// What was flicked at the last moment still leaves the tower.
  engine::Task<bool> PlayTimeout(engine::Token cancellation) override;
  bool IsAnswerCorrect() override { return Intruders().empty(); }
  QuestionResults GetResults(bool isCorrect) override;
  core::Multiplication Explained() const override;
  std::string GetExplanationMessage() override;

 private:
  engine::Task<void> CreateIngredients();
  void DragStart(engine::Vector2 position);
  void Dragging(engine::Vector2 position);
  void DragEnd(engine::Vector2 position, engine::Vector2 force, float magnitude);
  void OnRemoveIngredient(DragHamburgerIngredient& ingredient);
  void HoldTower(bool isHeld);
  bool IsInTable(const DragHamburgerIngredient& ingredient) const;
  /// What doesn't belong and is still in the tower.
  std::vector<DragHamburgerIngredient*> Intruders() const;
  core::Multiplication FactOf(const DragHamburgerIngredient& ingredient) const;

  engine::Inject<framework::InputController2D> controller;
  engine::Inject<app::IAudioEventManager> audio;
  std::vector<DragHamburgerIngredient*> ingredients;  // still in the tower
  DragHamburgerIngredient* lostIngredient = nullptr;  // that belonged there
  DragHamburgerIngredient* selectedItem = nullptr;    // under the finger
  float dragOffsetX = 0, restX = 0, shareOfMultiples = 0;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::hamburger
