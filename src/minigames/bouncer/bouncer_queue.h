// The guests before the club. The first one stands at the bouncer.
#pragma once

#include <deque>

#include "minigames/bouncer/bouncer_door.h"
#include "minigames/bouncer/bouncer_player.h"
#include "minigames/framework/timer.h"

namespace minigames::bouncer {

class BouncerQueue : public engine::Component {
 public:
  engine::Event<> onReadyToAnswer;           // somebody may be judged
  engine::Event<BouncerPlayer&> onCheckEnd;  // who was judged has landed, or met the door
  engine::Event<> onComplete;                // that was the last one

  // ---- set by the scene
  BouncerDoor* door = nullptr;
  BouncerPlayer& (*playerPrefab)(engine::Node& parent) = nullptr;
  engine::Node *playerParent = nullptr, *spawnPlayerPoint = nullptr;
  std::vector<engine::Node*> queuePosList;  // the first one is at the bouncer
  engine::Node *enterPos = nullptr, *outPos = nullptr;
  std::shared_ptr<app::AudioEvent> audioEnter, audioOut;

  /// Who hasn't been judged yet.
  int Count() const { return int(queue.size()); }
  BouncerPlayer* CurrentPlayer() const { return currentPlayer; }

  void Init(const std::vector<int>& values);
  /// Lets the first one in, or sends it away. Time stands still while the last one flies.
  void PlayerEnter(bool enter, int currentTable);
  void MoveQueue();
  void AllPlayersOut();

 private:
  void OnArrivedToAnswerPoint(bool success);
  void OnEnterClub(bool success);

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<framework::Timer> timer;
  std::deque<BouncerPlayer*> queue;
  BouncerPlayer* currentPlayer = nullptr;
};

}  // namespace minigames::bouncer
