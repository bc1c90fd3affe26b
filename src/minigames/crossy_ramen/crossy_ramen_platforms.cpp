#include "minigames/crossy_ramen/crossy_ramen_platforms.h"

#include "engine/scene.h"
#include "minigames/framework/answer_generator.h"

namespace minigames::crossy_ramen {
using engine::random;
using engine::Tween;
using framework::AnswerGenerator;

void CrossyRamenPlatforms::FillRow(PlatformGroup& row, int table, int multiplier) {
  const auto numbers =
      AnswerGenerator::GenerateResultAnswers({.table = table,
                                              .correctMultipliers = {multiplier + 1},
                                              .answerCount = 4,
                                              .minMultRange = multiplier,
                                              .maxMultRange = multiplier + 2});
  bool hasHole = false;
  for (int i = 0; i < int(numbers.size()); i++) {
    auto& platform = engine::Instantiate(jumpPlatformPrefab, node);
    row.Add(platform);
    platform.node.position = {(i - 2) * platformDistance.x, 0};
    platform.Init(numbers[i]);
    if (hasHole || AnswerGenerator::IsInTable(numbers[i], table) || !random.Chance(.5f)) continue;
    hasHole = true;
    platform.Disable();
  }
}

void CrossyRamenPlatforms::Init(int table, int startMultiplier, int end) {
  nowMultiplier = startMultiplier;
  endMultiplier = end;
  for (int multiplier = startMultiplier; multiplier <= end; multiplier++) {
    engine::Node& parent = engine::Instantiate(
        +[](engine::Node& board) -> engine::Node& {
          engine::Node& row = board.AddChild("Row");
          row.Add<engine::Group>();
          return row;
        },
        node);
    parent.position = {0, platformDistance.y * (multiplier - startMultiplier)};
    parent.SetSiblingIndex(0);  // lower ones stand in front
    PlatformGroup row{&parent, {}};
    if (multiplier < end) {
      FillRow(row, table, multiplier);
    } else {
      auto& goal = engine::Instantiate(goalPrefab, node);
      row.Add(goal);
      goal.node.position = {};
      goal.SetText(engine::LocalizedText{"CrossyRamen", "Goal"}.Text());
    }
    platformGroups.push_back(std::move(row));
  }
  int direction = random.Integer(-1, 2) > 0 ? 1 : -1;
  for (auto& row : platformGroups) {
    row.InitPlatforms(direction, platformDistance.x, platformSpeed);
    direction = -direction;
  }
  for (int i : {0, 1}) platformGroups[i].Move(true);
}

bool CrossyRamenPlatforms::CanJump() const {
  return canMove && !player->IsJumping() && !Tween::IsAnyOn(&node) &&
         jumpStep < int(platformGroups.size());
}

JumpPlatform* CrossyRamenPlatforms::PlatformAt(const PlatformGroup& group, float x) const {
  const auto& [row, platforms] = group;
  const engine::Vector2 place{x, row->WorldPosition().y};
  const auto found = std::ranges::find_if(
      platforms, [=](auto* platform) { return platform->collider->Covers(place); });
  return found == platforms.end() ? nullptr : *found;
}

void CrossyRamenPlatforms::Touch(engine::Vector2 position) {
  constexpr float reach = .9f;  // of a row, up and down
  if (!CanJump()) return;
  const JumpPlatform* touched = nullptr;
  if (std::abs(position.x) < soupHalfWidth)
    for (auto& row : platformGroups | std::views::drop(jumpStep))
      if (std::abs(position.y - row.parent->WorldPosition().y) < reach)
        touched = PlatformAt(row, position.x);
  if (touched && touched != Above())
    player->LookAt(*touched);
  else
    Jump();
}

void CrossyRamenPlatforms::Jump() {
  if (!CanJump()) return;
  float x = player->node.WorldPosition().x;
  if (const auto* above = Above())  // it drifts on meanwhile, and its middle is the safest place
    x = engine::Mix(x, above->node.WorldPosition().x, .5f) + above->Drift() * jumpDuration;
  const int index = jumpStep++;
  player->Jump({x, platformGroups[index].parent->position.y - .7f}, jumpDuration);
  if (nowMultiplier < endMultiplier)
    Tween::Value(node, node.position.y, node.position.y - platformDistance.y, jumpDuration);
  if (index > 0) platformGroups[index - 1].Move(false);
  if (index + 2 < int(platformGroups.size()) - 1) platformGroups[index + 2].Move(true);
  nowMultiplier++;
}

void CrossyRamenPlatforms::StopMove() {
  canMove = false;
  Tween::KillAll(&node);
  for (auto& row : platformGroups) row.Move(false);
}

void CrossyRamenPlatforms::PlayerTouchPlatform(JumpPlatform& platform) {
  for (auto* other : platformGroups[jumpStep - 1].platforms)
    if (other != &platform) other->HideText();
}

}  // namespace minigames::crossy_ramen
