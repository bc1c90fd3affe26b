#include "minigames/bouncer/bouncer_queue.h"

#include "minigames/framework/answer_generator.h"

namespace minigames::bouncer {

void BouncerQueue::Init(const std::vector<int>& values) {
  for (int value : values) {
    auto& player = engine::Instantiate(playerPrefab, *playerParent);
    player.node.SetWorldPosition(spawnPlayerPoint->WorldPosition());
    player.Init(value);
    player.node.Switch(queue.size() < 3);
    queue.push_back(&player);
  }
  currentPlayer = queue.front();
  currentPlayer->onArrivedToTarget.Add(this, &BouncerQueue::OnArrivedToAnswerPoint);
  MoveQueue();
}

void BouncerQueue::MoveQueue() {
  for (size_t i = 0; i < std::min(queuePosList.size(), queue.size()); i++) {
    queue[i]->node.Switch(true);
    queue[i]->MoveToBouncer(queuePosList[i]->WorldPosition(), i == 0);
  }
}

void BouncerQueue::PlayerEnter(bool enter, int currentTable) {
  currentPlayer->onArrivedToTarget.Add(this, &BouncerQueue::OnEnterClub);
  if (enter && framework::AnswerGenerator::IsInTable(currentPlayer->CurrentValue(), currentTable))
    door->Open(true);
  queue.pop_front();
  audioManager->Play(enter ? *audioEnter : *audioOut);
  currentPlayer->Enter((enter ? enterPos : outPos)->WorldPosition(), enter);
  if (queue.empty()) timer->PauseTimer(true);
  MoveQueue();
}

void BouncerQueue::OnArrivedToAnswerPoint(bool) {
  currentPlayer->onArrivedToTarget.Remove(this, &BouncerQueue::OnArrivedToAnswerPoint);
  onReadyToAnswer();
}

void BouncerQueue::OnEnterClub(bool success) {
  door->Open(false);
  currentPlayer->onArrivedToTarget.Remove(this, &BouncerQueue::OnEnterClub);
  onCheckEnd(*currentPlayer);
  if (!success) return;
  DestroyAfter(currentPlayer->node, .5);
  if (queue.empty()) return onComplete();
  currentPlayer = queue.front();
  onReadyToAnswer();  // also while it still walks
}

void BouncerQueue::AllPlayersOut() {
  for (auto* player : queue) {
    const engine::Vector3 at = player->node.WorldPosition();
    player->moveSpeed *= 1.5f;
    player->Enter({outPos->WorldPosition().x, at.y, at.z}, false);
  }
}

}  // namespace minigames::bouncer
