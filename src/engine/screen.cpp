#include "engine/screen.h"

#include "engine/canvas.h"
#include "engine/painter.h"
#include "engine/scene.h"

namespace engine {
namespace {

/// Where something stands among all that is seen.
struct Rank {
  int layer = 0, order = 0;
  float depth = 0;
  size_t turn = 0;  // in the tree
  auto operator<=>(const Rank&) const = default;
};

struct Seen {
  Rank outer, inner;  // its group among the others, and it in its group
  Sight sight;
};

/// Walks through what one camera sees.
struct Walk {
  const View& view;
  const Camera* camera;
  std::vector<Seen>& seen;
  Matrix toClip = view.WorldToClip();

  struct Inherited {
    Matrix world;
    float alpha = 1;
    bool isTouchable = true;
    bool isOnCanvas = false;
    std::optional<Rank> group;
  };

  float Depth(const Matrix& world) const {
    if (camera && camera->sortsByHeight) return -world.Position().y;
    return -(view.rotation.Inverse() * (world.Position() - view.position)).z;
  }

  void Visit(const Node& node, Inherited from) {
    if (!node.IsSwitchedOn()) return;
    from.world = from.world * Matrix::Placed(node.position, node.rotation, node.scale);
    from.isOnCanvas |= node.Find<Canvas>() != nullptr;
    if (auto* group = node.Find<Group>(); group && group->IsOn()) {
      from.alpha *= group->alpha;
      from.isTouchable &= group->isTouchable;
      if (group->layer || group->order)
        from.group = Rank{group->layer.value_or(0), group->order.value_or(0), Depth(from.world),
                          seen.size()};
    }
    if (!camera || camera->layers >> node.layer & 1)
      for (auto* picture : node.FindAll<Picture>())
        if (picture->IsOn()) Add(*picture, from);
    for (auto* child : node.Children()) Visit(*child, from);
  }

  void Add(Picture& picture, const Inherited& from) {
    const float unit = from.isOnCanvas ? 1 : 1 / Picture::perWorldUnit;
    auto* widget = picture.node.Find<Widget>();
    const Vector2 middle = widget ? widget->Middle() : Vector2();
    const Matrix drawn = Matrix::Placed(middle, {}, {unit, -unit, unit});
    const Rank inner{picture.layer, picture.order, Depth(from.world), seen.size()};
    seen.push_back({from.group.value_or(inner),
                    inner,
                    {&picture, toClip * from.world * drawn, from.alpha,
                     from.isTouchable && picture.isTouchable, view.viewport}});
  }
};

/// The point that is seen at x and y, as the picture draws it: where the ray through them meets the
/// picture's plane.
std::optional<Vector2> PointOn(const Matrix& toClip, Vector2 clip) {
  const auto& c = toClip.columns;
  const Vector3 x{c[0][0] - clip.x * c[0][3], c[1][0] - clip.x * c[1][3],
                  c[3][0] - clip.x * c[3][3]};
  const Vector3 y{c[0][1] - clip.y * c[0][3], c[1][1] - clip.y * c[1][3],
                  c[3][1] - clip.y * c[3][3]};
  const Vector3 point = x.Cross(y);
  if (point.z == 0) return {};
  return Vector2{point.x / point.z, point.y / point.z};
}

}  // namespace

void Screen::Arrange() const {
  for (auto* canvas : Scene::FindAll<Canvas>()) {
    canvas->Place();
    for (auto* widget : canvas->node.FindAllBelow<Widget>()) widget->Place();
  }
}

std::vector<Sight> Screen::Sights() const {
  std::vector<Sight> sights;
  auto look = [&](const View& view, const Camera* camera) {
    std::vector<Seen> seen;
    Walk walk{view, camera, seen};
    for (auto* scene : Scene::All()) walk.Visit(scene->root, {});
    std::ranges::sort(seen, {}, [](auto& one) { return std::tie(one.outer, one.inner); });
    for (auto& one : seen) sights.push_back(one.sight);
  };
  const auto cameras = Camera::All();
  for (auto* camera : cameras) look(camera->GetView(), camera);
  if (cameras.empty()) look(View(), nullptr);
  return sights;
}

Node* Screen::Under(Vector2 pixel) const {
  for (auto& sight : std::views::reverse(Sights())) {
    if (!sight.isTouchable) continue;
    const Vector2 part{
        (pixel.x / pixels.width - sight.viewport.corner.x) / sight.viewport.size.width,
        (pixel.y / pixels.height - sight.viewport.corner.y) / sight.viewport.size.height};
    if (part.x < 0 || part.y < 0 || part.x > 1 || part.y > 1) continue;
    const auto point = PointOn(sight.toClip, {part.x * 2 - 1, part.y * 2 - 1});
    if (point && sight.picture->Covers(*point)) return &sight.picture->node;
  }
  return nullptr;
}

void Screen::Draw() {
  if (!painter) return;
  painter->Begin(pixels, Camera::Main() ? Camera::Main()->background.value_or(Color()) : Color());
  for (auto& sight : Sights()) {
    const auto& [corner, size] = sight.viewport;
    painter->SetViewport({corner.x * pixels.width, corner.y * pixels.height},
                         {size.width * pixels.width, size.height * pixels.height});
    painter->SetAlpha(sight.alpha);
    auto tint = painter->Tint(sight.picture->tint);
    auto place = painter->Transform(sight.toClip);
    Guarded([&] { sight.picture->Draw(*painter); });
  }
  hasChanged = painter->End();
}

Task<void> ReleaseUnusedAssets() {
  assetReleases++;
  if (screen.painter) screen.painter->ForgetUnused(60);
  co_return;
}

}  // namespace engine
