#include "minigames/space_chicken/space_chicken_flock.h"

#include "engine/random.h"
#include "minigames/space_chicken/space_chicken_board.h"

namespace minigames::space_chicken {
using engine::Delay;
using engine::Ease;
using engine::random;
using engine::Task;
using engine::Tween;
using engine::Vector2;
using engine::Vector3;

// ---------------------------------------------------------------- one of them

void SpaceChicken::Move(Vector3 to, bool isWorldPos) {
  picture->pose = ChickenPicture::Walking;
  const Vector3 from = isWorldPos ? node.WorldPosition() : node.position;
  const float speed = isWorldPos ? moveSpeed : moveSpeed * 30;
  const float seconds = (to - from).Flat().Length() / speed;
  walk = (isWorldPos ? Tween::WorldPosition(node, to, seconds) : Tween::Position(node, to, seconds))
             .Eases(Ease::Linear)
             .OnComplete([this] { StopMove(); });
}

void SpaceChicken::StopMove() {
  Tween::KillAll(&node);
  picture->pose = ChickenPicture::Standing;
}

void SpaceChicken::EnterRocket(engine::Node& rocket, Vector2 inRocketPos) {
  inRocket = true;
  StopMove();
  node.SetParent(rocket);
  node.position = inRocketPos;
  node.scale = {1, 1, 1};
}

void SpaceChicken::EnterEmpty(engine::Node& rocket, Vector2 at) {
  StopMove();
  node.SetParent(rocket);
  node.position = at;
  node.scale = {1, 1, 1};
  picture->pose = ChickenPicture::Puzzled;
  picture->node.scale = {};
  Tween::Scale(picture->node, 1, .15f).Eases(Ease::OutBack);
}

void SpaceChicken::Failed(engine::Node& parent, Vector3 to) {
  if (inRocket) return;  // it sits there and looks on
  picture->pose = ChickenPicture::Floating;
  node.SetParent(parent);
  node.SetWorldPosition(to);
  FailedFly(random.Chance(.5f) ? 1 : -1, random.Chance(.5f) ? 1 : -1);
}

void SpaceChicken::FailedFly(int rotDir, int posDir) {
  constexpr float seconds = 9;
  Tween::Turn(node, {0, 0, rotDir * 180.f}, seconds).Eases(Ease::Linear);
  const Vector3 drift(posDir * 5, random.Integer(-5, 5));
  Tween::WorldPosition(node, node.WorldPosition() + drift, seconds)
      .Eases(Ease::Linear)
      .OnComplete([=, this] { FailedFly(rotDir, posDir); });
}

void SpaceChickenDigitScreen::Show(bool show) {
  if (std::exchange(isShowing, show) == show) return;
  Tween::Scale(node, show ? 1 : 0, .25f).Eases(show ? Ease::OutBack : Ease::InQuad);
}

// ---------------------------------------------------------------- all of them

std::vector<SpaceChicken*> SpaceChickenBase::Chickens() const {
  std::vector<SpaceChicken*> all;
  for (auto& row : rows) all.insert(all.end(), row.begin(), row.end());
  return all;
}

Task<void> SpaceChickenBase::InitCoroutine(int table, int multiplicand, bool isHardMode) {
  digitScreenL->SetText(engine::Format("{0} x {1}", multiplicand, table));
  // They stand closer, the more they are.
  chickenSpace = {std::min(92.f, 540.f / multiplicand), std::min(64.f, 180.f / table)};
  const float size =
      std::clamp(std::min(chickenSpace.width / 54, chickenSpace.height / 24), .8f, 1.6f);
  chickenParent->position.x -= .5f * chickenSpace.width * (multiplicand - 1);
  for (int j = 0; j < table; j++) {
    auto& row = rows.emplace_back();
    for (int i = 0; i < multiplicand; i++) {
      auto& chicken = engine::Instantiate(chickenPrefab, *chickenParent);
      chicken.node.SetSiblingIndex(0);
      chicken.node.scale = {size, size, 1};
      const Vector3 place(chickenSpace.width * i, chickenSpace.height * j);
      chicken.node.position = place - Vector3(100, 0);
      chicken.Move(place, false);
      row.push_back(&chicken);
    }
    co_await Delay(.1);
  }
  while (rows.back().back()->IsMoving()) co_await engine::NextFrame();
  if (isHardMode) {
    co_await Delay(.1);
    for (auto* chicken : Chickens()) {
      chicken->moveSpeed *= 2;
      chicken->Move(chicken->node.position - Vector3(180, 0), false);
    }
  }
  digitScreenL->Show(true);
}

Task<void> SpaceChickenBase::MoveToRocket() {
  arrowFlash->SetEnabled(false);
  const int each = int(rows.front().size());
  const auto count = [&](int boarded) {
    digitScreenR->SetText(engine::Format("{0} x {1}", boarded, each));
  };
  digitScreenL->Show(false);
  count(0);
  digitScreenR->Show(true);
  co_await Delay(.5);
  for (size_t j = 0; j < rows.size(); j++) {
    auto& row = rows[j];
    for (int i = 0; i < each; i++) {
      row[i]->node.SetParent(*chickenParent->Parent());
      row[i]->Move(board->GetCaseWorldPos(each - 1 - i), true);
    }
    Tween::Value(*chickenParent, chickenParent->position.y,
                 chickenParent->position.y - chickenSpace.height, .3f)
        .Eases(Ease::Linear);
    while (row.front()->IsMoving()) co_await engine::NextFrame();
    board->EnterRockets(row, int(j));
    count(int(j) + 1);
  }
  co_await Delay(.5);
  digitScreenR->Show(false);
}

}  // namespace minigames::space_chicken
