// What stands on the map: buildings and a boss, each with a number, dressed for one of two worlds.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/particle_effect.h"
#include "engine/physics.h"
#include "minigames/framework/mult_answer_base.h"

namespace minigames::warrior_adventure {

enum class WorldType { Common, Fantasy, City };

struct WarriorAdventureMapItemList {
  WorldType worldType;
  std::vector<const engine::Sprite*> sprites;
};
using MapItemLists = std::vector<WarriorAdventureMapItemList>;
/// Nothing for a world that isn't among them.
std::vector<const engine::Sprite*> SpritesOf(const MapItemLists& lists, WorldType world);

class WarriorAdventureMapItem;

/// The picture of an item, and what a finger and the warrior meet.
class WarriorAdventureMapItemRenderer : public engine::SpriteRenderer {
 public:
  WarriorAdventureMapItem* targetMapItem = nullptr;

  void Init(WarriorAdventureMapItem& item, const engine::Sprite& sprite, bool addCollider);
  void DisableCollider() {
    if (collider) collider->SetEnabled(false);
  }

 private:
  engine::Collider* collider = nullptr;
};

class WarriorAdventureMapItem : public framework::MultAnswer3DBase {
 public:
  // ---- set by the scene
  engine::Node* root = nullptr;  // of all that is seen of it; its node is where it stands
  WarriorAdventureMapItemRenderer* renderer = nullptr;
  MapItemLists mapItemLists;

  /// One of the world's sprites, but none that has been used three times, as long as there are
  /// others. Gives back which.
  const engine::Sprite* SetWorld(WorldType world, bool addCollider,
                                 const std::vector<const engine::Sprite*>& used = {});
  /// A finger crosses it.
  void OnTouchFeedback();
  /// It was the right one, and the warrior wasn't there.
  void WrongFeedback();
};

class WarriorAdventureBuilding : public WarriorAdventureMapItem {
 public:
  // ---- set by the scene
  engine::Node* coinTransform = nullptr;  // off
  engine::ParticleEffect* fxCorrect = nullptr;
  engine::Picture* flagSprite = nullptr;  // behind the number
  std::shared_ptr<app::AudioEvent> audioCoin;

  /// The warrior was right to come by.
  engine::Task<void> CorrectFeedback();
  /// Number and flag change their colours, once.
  void SetFlagCorrectColor();
  /// It hops for joy, for good.
  void WinAnimation();

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

class WarriorAdventureBoss : public WarriorAdventureMapItem {
 public:
  engine::Animator* animator = nullptr;  // knows "idle", "prick" and "dance"

  void Start() override { animator->SetTrigger("idle"); }
  void Prick() { animator->SetTrigger("prick"); }
  void Dance() { animator->SetTrigger("dance"); }
  void FlyAway();
};

}  // namespace minigames::warrior_adventure
