// What stands in a cell of the garden: a plant, or something that is in its way. Each cell has
// both, and shows one of them at most.
#pragma once

#include "app/look/widgets.h"
#include "engine/particle_effect.h"
#include "engine/tween.h"

namespace minigames::gardening {

class GardeningBoardItem : public engine::Component {
 public:
  /// In units of what is drawn: a cell for which its pictures have the right size.
  static constexpr float drawnCell = 100;

  /// Hidden, around the middle of its cell. Both in units of the board, from its lower left corner.
  virtual void Init(float size, engine::Vector2 position);
  float CaseSize() const { return caseSize; }
  /// Of its node, for its pictures to fill their cell.
  float FullScale() const { return caseSize * engine::Picture::perWorldUnit / drawnCell; }
  bool IsVisible() const { return isVisible; }
  virtual void SetVisible(bool visible);
  void Kill() { Destroy(node); }

 private:
  bool isVisible = false;
  float caseSize = 0;
};

enum class PlantStatus { Default = 0, Dry = 1, Wet = 2, Ripe = 3 };

class GardeningPlant : public GardeningBoardItem {
 public:
  // ---- set by the scene
  engine::Node *defaultIcon = nullptr, *dryIcon = nullptr, *wetIcon = nullptr, *fruit = nullptr;
  engine::ParticleEffect *fxDry = nullptr, *fruitPop = nullptr;

  PlantStatus Status() const { return status; }
  /// Nothing happens to a hidden one.
  void SetStatus(PlantStatus to);

  void Init(float size, engine::Vector2 position) override;
  void OnDestroy() override { engine::Tween::KillAll(this); }

 private:
  PlantStatus status = PlantStatus::Default;
};

class GardeningObstacle : public GardeningBoardItem {
 public:
  // ---- set by the scene
  engine::SpriteRenderer* imageVisual = nullptr;
  std::vector<const engine::Sprite*> sprites;

  void Init(float size, engine::Vector2 position) override;
};

}  // namespace minigames::gardening
