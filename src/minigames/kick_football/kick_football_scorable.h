// The numbers that hang in the goal.
#pragma once

#include "engine/widgets.h"

namespace minigames::kick_football {

class KickFootballScorable : public engine::Component {
 public:
  // ---- set by the template
  engine::Label* textValue = nullptr;
  engine::Color selectedColor;

  int CurrentValue() const { return value; }
  void Init(int to);
  /// While the arrow points at it.
  void SetSelected(bool selected);
  /// The ball flies here.
  void Goal();
  void Hide();

  void Awake() override { defaultColor = textValue->color; }

 private:
  int value = 0;
  engine::Color defaultColor;
};

class KickFootballScorableManager : public engine::Component {
 public:
  // ---- set by the scene
  /// Makes a target of this size around the node that it gets.
  std::function<KickFootballScorable&(engine::Node& target, engine::Size size)> scorablePrefab;
  engine::Size goalSize;  // in world units

  std::vector<KickFootballScorable*> scorables;  // from the left

  void Initialize(const std::vector<int>& answers);
  /// Leaves only this one.
  void HideScorables(int value);
};

}  // namespace minigames::kick_football
