#include "minigames/u_f_o/u_f_o_game.h"

#include "engine/loop.h"
#include "minigames/u_f_o/u_f_o_sounds.h"

namespace minigames::u_f_o {
using engine::Tween, engine::Vector2;

void UFOKid::Update() {
  if (!canMove) return;
  const float seconds = float(engine::loop.delta);
  auto& place = node.position;
  if (place.y > maxYPos + .1f) {
    fall += 40 * seconds;
    place.y = std::max(maxYPos, place.y - fall * seconds);
    return;
  }
  fall = 0;
  if ((place.x - home) * direction > stroll) direction = -direction;
  place.x += seconds * speed * direction;
}

void UFOKid::RunAway() {
  canMove = false;
  const float edge = 12.f * direction;
  Tween::Position(node, {edge, node.position.y, 0}, std::abs(edge - node.position.x) / 18);
}

void UFOGame::Awake() {
  const auto fact = Target();
  const int level = int(Setting().difficulty), count = 3 + 2 * level;
  const int low = std::max(fact.multiplicand - 1, 1);
  auto numbers =
      framework::AnswerGenerator::GenerateResultAnswers({.table = fact.multiplier,
                                                         .correctMultipliers = {fact.multiplicand},
                                                         .answerCount = count,
                                                         .minMultRange = low,
                                                         .maxMultRange = low + 2,
                                                         .canRepeatNumber = true});
  if (std::ranges::count(numbers, fact.Product()) == count) numbers[0]++;
  chance = float(std::ranges::count(numbers, fact.Product())) / count;
  bubble->text = engine::Format("{0}", fact);
  for (int i = 0; i < count; i++) {
    auto& kid = engine::Instantiate(buildKid, node);
    kid.Init(numbers[i]);
    kid.speed = 1 + .5f * level;
    kid.direction = i % 2 ? 1 : -1;
    kid.node.position = {UFOKid::xRange * (2 * (i + .5f) / count - 1),
                         i % 2 ? UFOKid::minYPos : UFOKid::maxYPos, 0};
    kid.node.Need<engine::Group>().order = i % 2 ? 3 : 2;
    kid.home = kid.node.position.x;
    kid.stroll = .7f * UFOKid::xRange / count;
    kids.push_back(&kid);
  }
  controller->onPointerDown.Add(this, [this](Vector2 at) { Shoot(at); });
  controller->onPointerUp.Add(this, [this](Vector2) { Release(); });
}

void UFOGame::Shoot(Vector2 at) {
  if (isOver) return;
  isShooting = true;
  touched = at;
  const auto from = laser->WorldPosition();
  const float angle = std::atan2(at.x - from.x, from.y - at.y) / engine::radian;
  laser->rotation = engine::Quaternion::Euler(0, 0, std::clamp(angle, -60.f, 60.f));
  Tween::KillAll(laser);
  Tween::Scale(*laser, 1, .2f);
  audio->Play(*GetUFOSounds().laser);
}

void UFOGame::Release() {
  isShooting = false;
  Tween::KillAll(laser);
  Tween::Scale(*laser, {0, 1, 1}, .2f);
  if (!pulled) return;
  pulled->canMove = true;
  Tween::Scale(pulled->node, 1, .25f);
  pulled = nullptr;
}

void UFOGame::Update() {
  if (!isShooting) return;
  const auto top = laser->WorldPosition();
  const auto down = laser->WorldRotation() * engine::Vector3{0, -1, 0};
  // Of those in the beam it takes the one that was meant.
  float nearest = 1e5f;
  for (auto* kid : kids) {
    if (pulled && !pulled->canMove) break;
    const float feet = kid->node.position.y;
    const float height = std::clamp(touched.y - feet, .2f, 2.f);  // from its feet to its number
    const float x = kid->node.position.x - top.x, y = feet + height - top.y;
    const float away = std::hypot(x + top.x - touched.x, y + top.y - touched.y);
    if (std::abs(x * down.y - y * down.x) > .6f || away > nearest) continue;
    pulled = kid;
    nearest = away;
    pullFrom = std::hypot(x, y);
  }
  if (!pulled) return;
  pulled->canMove = false;
  auto& place = pulled->node.position;
  const float x = top.x - place.x, y = top.y - place.y, far = std::hypot(x, y);
  const float step = 6 * float(engine::loop.delta);
  if (far <= step) return Catch(*pulled);
  place.x += x / far * step;
  place.y += y / far * step;
  const float size = std::min(1.f, .5f + .5f * far / pullFrom);
  pulled->node.scale = {size, size, 1};
}

void UFOGame::Catch(UFOKid& kid) {
  isOver = true;
  pulled = nullptr;
  Release();
  std::erase(kids, &kid);
  Tween::Scale(kid.node, 0, .2f);
  isRight.Complete(kid.currentValue == Target().Product());
}

engine::Task<void> UFOGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                         std::shared_ptr<PlayFeedbackFlowPatch>) {
  isOver = true;
  Release();
  audio->Play(*GetUFOSounds().scream);
  audio->Play(*(isAnswerCorrect ? app::GetSounds().right : app::GetSounds().wrong));
  if (isAnswerCorrect) {
    Tween::Scale(*bubble->node.Parent(), 0, .2f).Eases(engine::Ease::InBack);
    Tween::Jump(*ufo, ufo->position, .6f, 3, 1.5f);
  } else {
    bubble->text = std::to_string(Target().Product());
    bubble->color = app::look::palette::coral;
    Tween::ShakePosition(*ufo, {.3f, .3f, 0}, 6, {.vibrato = 45, .fadesOut = false});
  }
  Tween::Jump(*cow, cow->position, isAnswerCorrect ? .8f : .2f, 3, 1.5f);
  for (auto* kid : kids) kid->RunAway();
  co_return;
}

UFOGame::QuestionResults UFOGame::GetResults(bool isCorrect) {
  return {{Target(), chance, isCorrect}};
}

}  // namespace minigames::u_f_o
