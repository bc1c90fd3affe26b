#include "engine/canvas.h"

#include "engine/scene.h"
#include "engine/upright.h"

namespace engine {

Size Canvas::GetSize() { return ShownUnits(); }

void Canvas::Place(const View& view) {
  const Vector3 middle = view.ViewportToWorld({.5f, .5f}, distance);
  const float seen = (view.ViewportToWorld({.5f, 1}, distance) - middle).Length() * 2;
  node.SetWorldPosition(middle);
  node.SetWorldRotation(view.rotation);
  const float unit = seen / GetSize().height;
  node.scale = {unit, unit, unit};
}

Node& AddCanvas(Scene& scene, std::string name, int order) {
  Node& canvas = scene.AddChild(std::move(name));
  canvas.Add<Canvas>();
  canvas.Add<Group>().order = order;
  return canvas;
}

}  // namespace engine
