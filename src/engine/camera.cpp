#include "engine/camera.h"

#include "engine/screen.h"
#include "engine/upright.h"

namespace engine {

float View::Aspect() const {
  return screen.pixels.width * viewport.size.width / (screen.pixels.height * viewport.size.height);
}

Matrix View::WorldToClip() const {
  Matrix lens;
  if (isOrthographic) {
    lens.columns[0][0] = 1 / (halfHeight * Aspect());
    lens.columns[1][1] = 1 / halfHeight;
  } else {
    const float opening = std::tan(fieldOfView / 2 * radian);
    lens.columns[0][0] = 1 / (opening * Aspect());
    lens.columns[1][1] = 1 / opening;
    lens.columns[2][3] = 1;
    lens.columns[3][3] = 0;
  }
  return lens * Matrix::Placed(position, rotation, {1, 1, 1}).Inverse();
}

Vector3 View::WorldToScreen(Vector3 point) const {
  const Vector3 seen = WorldToClip().Apply(point);
  const float depth = (rotation.Inverse() * (point - position)).z;
  return {(viewport.corner.x + (seen.x + 1) / 2 * viewport.size.width) * screen.pixels.width,
          (viewport.corner.y + (seen.y + 1) / 2 * viewport.size.height) * screen.pixels.height,
          depth};
}

Vector3 View::ViewportToWorld(Vector2 part, float depth) const {
  const float height =
      isOrthographic ? halfHeight : std::tan(fieldOfView / 2 * radian) * std::max(depth, 0.f);
  const Vector3 seen{(part.x * 2 - 1) * height * Aspect(), (part.y * 2 - 1) * height, depth};
  return position + rotation * seen;
}

Vector3 View::ScreenToWorld(Vector2 pixel, float depth) const {
  return ViewportToWorld(
      {(pixel.x / screen.pixels.width - viewport.corner.x) / viewport.size.width,
       (pixel.y / screen.pixels.height - viewport.corner.y) / viewport.size.height},
      depth);
}

View Camera::GetView() const {
  return Widened({node.WorldPosition(), node.WorldRotation(), isOrthographic, halfHeight,
                  fieldOfView, viewport});
}

std::vector<Camera*> Camera::All() {
  auto all = AllOn();
  std::ranges::stable_sort(all, {}, &Camera::order);
  return all;
}

Camera* Camera::Main() {
  const auto all = All();
  const auto main = std::ranges::find(all, true, &Camera::isMain);
  return main == all.end() ? nullptr : *main;
}

View Camera::MainView() {
  const Camera* main = Main();
  return main ? main->GetView() : Widened({});
}

}  // namespace engine
