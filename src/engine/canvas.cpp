#include "engine/canvas.h"

#include "engine/scene.h"
#include "engine/screen.h"

namespace engine {

Size Canvas::GetSize() { return {height * screen.pixels.width / screen.pixels.height, height}; }

void Canvas::Place(const View& view) {
  const Vector3 middle = view.ViewportToWorld({.5f, .5f}, distance);
  const float seen = (view.ViewportToWorld({.5f, 1}, distance) - middle).Length() * 2;
  node.SetWorldPosition(middle);
  node.SetWorldRotation(view.rotation);
  node.scale = {seen / height, seen / height, seen / height};
}

Node& AddCanvas(Scene& scene, std::string name, int order) {
  Node& canvas = scene.AddChild(std::move(name));
  canvas.Add<Canvas>();
  canvas.Add<Group>().order = order;
  return canvas;
}

}  // namespace engine
