// What stands along the river: behind the bridge, and close to the eye.
#pragma once

#include "minigames/bridge/bridge_game.h"

namespace minigames::bridge {

using Prefab = engine::Node& (*)(engine::Node& parent);

class BackgroundGenerator : public engine::Component {
 public:
  // ---- set by the scene
  BridgeGame* game = nullptr;
  engine::Node *character = nullptr, *container = nullptr;
  std::vector<Prefab> prefabs;
  float yPos = 0, yAmplitude = 0;
  engine::Vector2 frequenceRange;  // the smallest and the largest distance

  void Awake() override { game->generateBackground.Add(this, &BackgroundGenerator::Generate); }

 private:
  void Generate(float bridgeLength);
};

class ForegroundGenerator : public engine::Component {
 public:
  struct PrefabContainer {
    Prefab prefab;
    float size;  // how wide
  };

  // ---- set by the scene
  BridgeGame* game = nullptr;
  engine::Node* container = nullptr;
  std::vector<PrefabContainer> prefabs;

  void Awake() override { game->generateBackground.Add(this, &ForegroundGenerator::Generate); }

 private:
  void Generate(float bridgeLength);
};

}  // namespace minigames::bridge
