#include "minigames/framework/depth.h"

#include "engine/scene.h"

namespace minigames::framework {

constexpr int depth = 1;  // its layer

engine::Node& AddDepth(engine::Scene& scene) {
  scene.AddChild("Eye", {0, 0, -10}).Add<engine::Camera>().layers = ~(1u << depth);
  engine::Node& world = scene.AddChild("World");
  world.layer = depth;
  return world;
}

engine::Camera& AddDepthCamera(engine::Node& parent, float fieldOfView) {
  auto& camera = parent.AddChild("Camera").Add<engine::Camera>();
  camera.isOrthographic = false;
  camera.fieldOfView = fieldOfView;
  camera.isMain = false;
  camera.order = -1;
  camera.layers = 1 << depth;
  return camera;
}

engine::Drawing& AddFlat(engine::Node& parent, engine::Vector3 middle, engine::Vector3 turn,
                         int order, std::function<void(engine::Painter&)> draw) {
  engine::Node& node = parent.AddChild("", middle);
  node.rotation = engine::Quaternion::Euler(turn);
  auto& drawing = node.Add<engine::Drawing>(std::move(draw));
  drawing.order = order;
  drawing.isOneSided = true;
  return drawing;
}

}  // namespace minigames::framework
