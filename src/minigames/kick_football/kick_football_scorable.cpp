#include "minigames/kick_football/kick_football_scorable.h"

#include "engine/scene.h"
#include "engine/tween.h"

namespace minigames::kick_football {
using engine::Node;
using engine::Tween;

void KickFootballScorable::Init(int to) {
  value = to;
  textValue->text = std::to_string(value);
}

void KickFootballScorable::SetSelected(bool selected) {
  Tween::Scale(node, selected ? 1.1f : 1, .1f);
  Tween::KillAll(textValue);
  Tween::Value(*textValue, textValue->color, selected ? selectedColor : defaultColor, .1f);
}

void KickFootballScorable::Goal() {
  node.SetSiblingIndex(SIZE_MAX);  // in front of its neighbours
  Tween::KillAll(&node);
  Tween::Scale(node, 1.5f, 1).Eases(engine::Ease::Linear);
}

void KickFootballScorable::Hide() {
  Tween::KillAll(&node);
  node.scale = {0, 0, 0};
}

void KickFootballScorableManager::Initialize(const std::vector<int>& answers) {
  const float width = goalSize.width / answers.size();
  for (int answer : answers) {
    const float left = width * scorables.size() - goalSize.width / 2;
    auto build = [&](Node& goal) -> KickFootballScorable& {
      Node& target = goal.AddChild("Scoreable_" + std::to_string(answer), {left + width / 2, 0});
      return scorablePrefab(target, {width, goalSize.height});
    };
    scorables.push_back(&engine::Instantiate(build, node));
    scorables.back()->Init(answer);
  }
}

void KickFootballScorableManager::HideScorables(int value) {
  for (auto* scorable : scorables)
    if (scorable->CurrentValue() != value) scorable->Hide();
}

}  // namespace minigames::kick_football
