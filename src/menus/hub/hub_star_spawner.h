// Flies the stars that the child has earned to the multiplication table.
#pragma once

#include "core/progression/progression_multiplication_table.h"
#include "menus/hub/hub_notice_button.h"
#include "minigames/framework/flying_item_spawner.h"

namespace menus::hub {

class HubStarSpawner : public engine::Component {
 public:
  // ---- set by the scene
  minigames::framework::FlyingItemSpawner* spawner = nullptr;
  bool spawnOnStart = false;
  HubNoticeButton* noticeButton = nullptr;  // of the table
  std::shared_ptr<app::AudioEvent> collectStarSFX;

  /// Those that the hub hasn't shown. True while any wait to be collected.
  engine::Task<bool> SpawnStars(engine::Token cancellationToken = {});
  void StarButtonNotice(int count) {
    if (count > 0) noticeButton->Notice();
  }
  /// For those who test the game.
  engine::Task<void> Test();

  void Start() override {
    if (spawnOnStart) SpawnStars();
  }

 private:
  engine::Inject<core::IProgressionMultiplicationTable> progression;
  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace menus::hub
