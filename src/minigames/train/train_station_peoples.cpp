#include "minigames/train/train_station_peoples.h"

#include "engine/canvas.h"
#include "engine/random.h"
#include "engine/scene.h"
#include "engine/tween.h"
#include "minigames/train/train_wagon.h"

namespace minigames::train {
using engine::Node;
using engine::random;
using engine::Tween;

void TrainSkittle::OnTriggerEnter(engine::Collider& other) {
  const bool isFlying = rb->Kind() == engine::BodyKind::Dynamic;
  if (isFlying || !other.node.Find<TrainWagonAnimation>()) return;
  node.SetParent(node.FindAbove<engine::Canvas>()->node);
  rb->SetKind(engine::BodyKind::Dynamic);
  const engine::Vector2 impulse(random.Integer(-20, 30), random.Integer(15, 30));
  rb->AddImpulse(impulse * engine::Picture::perWorldUnit);
  rb->AddTorque(random.Integer(-360, 360));
  OnKnockedOver();
}

// ---------------------------------------------------------------- one of them

void TrainPeople::SuccessFeedback() {
  imageDefault->node.Switch(false);
  imageRaiseHand->node.Switch(true);
  fxSuccess->Play();
  Jump();
}

void TrainPeople::Jump() {
  const float height = node.position.y + random.Integer(50, 400);
  Tween::Jump(node, {node.position.x + random.Integer(-100, 101), 0}, height, 1,
              std::clamp(height * .005f, .1f, .4f))
      .OnComplete([this] { Jump(); });
}

void StationTextCount::Awake() {
  TrainSkittle::Awake();
  text = node.FindBelow<engine::Label>();
  SetText("0");
}

void StationTextCount::Jump() {
  const float height = random.Integer(50, 200);
  Tween::Jump(node, {node.position.x + random.Integer(-15, 15), node.position.y}, height, 1,
              std::clamp(height * .005f, .1f, .3f))
      .OnComplete([this] { Jump(); });
}

// ---------------------------------------------------------------- all of them

void TrainStationPeoples::Init(int table, int multiplier) {
  const int groupsPerRow = table < 4 ? 6 : 3;
  const int lines = table == 2 || table == 4 ? 2 : 3, columns = (table + lines - 1) / lines;
  const float groupWidth = eachColumnSpacing * columns + 10;
  const int rows = (multiplier + groupsPerRow - 1) / groupsPerRow;
  engine::Instantiate(
      [&](Node& parent) -> Node& {
        for (int group = 0; group < multiplier; group++) {
          const int place = group % groupsPerRow;
          if (place == 0) parent.AddChild("Row").SetSiblingIndex(0);  // behind those before it
          GenerateOneTable(table, lines, *parent.Children().front()).position = {
              groupWidth * place, rowHeight * float(group / groupsPerRow)};
        }
        return parent;
      },
      *peoplesParent);
  AdjustSize(groupWidth * std::min(multiplier, groupsPerRow), rowHeight * rows);
  Active(false);
}

Node& TrainStationPeoples::GenerateOneTable(int table, int columnPeopleCount, Node& columnParent) {
  Node& group = columnParent.AddChild("Group");
  std::vector<Node*> lines;
  for (int line = 0; line < columnPeopleCount; line++) {
    lines.push_back(&group.AddChild("Line", {0, oneColumnSpacing.y * line}));
    lines.back()->SetSiblingIndex(0);
  }
  std::vector<TrainPeople*> made;
  for (int i = 0; i < table; i++) {
    const int column = i / columnPeopleCount, line = i % columnPeopleCount;
    auto& one = people(*lines[line], int(peopleGroups.size()));
    one.node.position.x = eachColumnSpacing * column + (line % 2 ? 0 : oneColumnSpacing.x);
    made.push_back(&one);
  }
  peopleGroups.push_back(std::move(made));
  return group;
}

void TrainStationPeoples::AdjustSize(float sizeX, float sizeY) {
  const float above = (sizeY < maxSize.height ? 3 : 2) * oneColumnSpacing.y;
  textCount->node.position = {0, std::min(sizeY, maxSize.height) + above};
  const float scale = std::min({1.f, maxSize.width / sizeX, maxSize.height / sizeY});
  const float beyondLast = eachColumnSpacing + 10 - oneColumnSpacing.x;  // nobody stands there
  peoplesParent->position = {-.5f * (sizeX - beyondLast) * scale, 0};
  peoplesParent->scale = {scale, scale, 1};
  for (float step = rowHeight; step < sizeY; step += rowHeight) steps.push_back(step * scale);
}

engine::Task<void> TrainStationPeoples::ShowResult() {
  int count = 0;
  const std::vector<TrainPeople*>* last = nullptr;
  for (const auto& group : peopleGroups) {
    audioManager->Play(*audioCountPeople);
    if (last)
      for (auto* one : *last) one->LightUp(false);
    for (auto* one : group) one->LightUp(true);
    last = &group;
    count += int(group.size());
    textCount->SetText(std::to_string(count));
    co_await engine::Delay(.25);
  }
  for (auto* one : *last) one->LightUp(false);
  co_await engine::Delay(.2);
}

void TrainStationPeoples::SuccessFeedback() {
  Tween::Scale(*peoplesParent, 1, .3f);
  Tween::Position(*peoplesParent, peoplesParent->position / peoplesParent->scale.x, .3f);
  textCount->Jump();
  for (const auto& group : peopleGroups)
    for (auto* one : group) {
      one->node.SetParent(*peoplesParent);
      one->SuccessFeedback();
    }
}

}  // namespace minigames::train
