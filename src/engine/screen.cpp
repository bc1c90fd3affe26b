#include "engine/screen.h"

#include "engine/canvas.h"
#include "engine/layout.h"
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
  std::vector<Rank> path;  // its scene, the groups around it, and itself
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
    std::vector<Rank> groups;
    std::optional<float> canvasDepth;
    Part clip;
    bool isClipped = false;
  };

  /// What of a part lies in that widget, too.
  Part Clip(const Part& part, const Node& node, const Matrix& world) const {
    const auto* widget = node.Find<Widget>();
    const Vector2 middle = widget->Middle();
    const Size half = widget->GetSize() * .5f;
    auto seen = [&](float x, float y) {
      const Vector3 at = toClip.Apply(world.Apply({middle.x + x, middle.y + y, 0}));
      return Vector2{view.viewport.corner.x + (at.x + 1) / 2 * view.viewport.size.width,
                     view.viewport.corner.y + (at.y + 1) / 2 * view.viewport.size.height};
    };
    const Vector2 low = seen(-half.width, -half.height), high = seen(half.width, half.height);
    const Vector2 from{std::max(low.x, part.corner.x), std::max(low.y, part.corner.y)};
    const Vector2 to{std::min(high.x, part.corner.x + part.size.width),
                     std::min(high.y, part.corner.y + part.size.height)};
    return {from, {std::max(0.f, to.x - from.x), std::max(0.f, to.y - from.y)}};
  }

  float Depth(const Matrix& world) const {
    if (camera && camera->sortsByHeight) return -world.Position().y;
    return -(view.rotation.Inverse() * (world.Position() - view.position)).z;
  }

  void Visit(const Node& node, Inherited from) {
    if (!node.IsSwitchedOn()) return;
    from.world = from.world * Matrix::Placed(node.position, node.rotation, node.scale);
    from.isOnCanvas |= node.Find<Canvas>() != nullptr;
    if (node.Find<Canvas>()) from.canvasDepth = Depth(from.world);
    const float depth = from.canvasDepth.value_or(Depth(from.world));
    if (auto* group = node.Find<Group>(); group && group->IsOn()) {
      from.alpha *= group->alpha;
      from.isTouchable &= group->isTouchable;
      if (group->clips) from.clip = Clip(from.clip, node, from.world), from.isClipped = true;
      if (group->layer) from.groups.clear();
      if (group->layer || group->order)
        from.groups.push_back(
            {group->layer.value_or(0), group->order.value_or(0), depth, seen.size()});
    }
    if (from.isClipped)
      if (auto* widget = node.Find<Widget>(); widget && widget->GetSize() != Size()) {
        const Part seen = Clip(from.clip, node, from.world);
        if (seen.size.width <= 0 || seen.size.height <= 0) return;
      }
    if (!camera || camera->layers >> node.layer & 1)
      for (auto* picture : node.FindAll<Picture>())
        if (picture->IsOn()) Add(*picture, from, depth);
    for (auto* child : node.Children()) Visit(*child, from);
  }

  bool IsBehind(const Matrix& world) const {
    const Vector3 gaze =
        view.isOrthographic ? view.rotation * Vector3(0, 0, 1) : world.Position() - view.position;
    return world.ApplyDirection({0, 0, 1}).Dot(gaze) <= 0;
  }

  void Add(Picture& picture, const Inherited& from, float depth) {
    if (picture.isOneSided && IsBehind(from.world)) return;
    const float unit = from.isOnCanvas ? 1 : 1 / Picture::perWorldUnit;
    auto* widget = picture.node.Find<Widget>();
    const Vector2 middle = widget ? widget->Middle() : Vector2();
    const Matrix drawn = Matrix::Placed(middle, {}, {unit, -unit, unit});
    auto path = from.groups;
    path.push_back({picture.layer, picture.order, depth, seen.size()});
    seen.push_back({std::move(path),
                    {&picture, toClip * from.world * drawn, from.alpha,
                     from.isTouchable && picture.isTouchable, view.viewport, from.clip}});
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
    for (auto* widget : canvas->node.FindAllBelow<Widget>()) {
      widget->Place();
      if (auto* layout = widget->node.Find<Layout>()) layout->Arrange();
    }
  }
}

std::vector<Sight> Screen::Sights() const {
  std::vector<Sight> sights;
  auto look = [&](const View& view, const Camera* camera) {
    std::vector<Seen> seen;
    Walk walk{view, camera, seen};
    for (auto* scene : Scene::All()) walk.Visit(scene->root, {.groups = {{0, 0, 0, seen.size()}}});
    std::ranges::sort(seen, {}, &Seen::path);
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
    const Vector2 within{pixel.x / pixels.width - sight.clip.corner.x,
                         pixel.y / pixels.height - sight.clip.corner.y};
    if (within.x < 0 || within.y < 0 || within.x > sight.clip.size.width ||
        within.y > sight.clip.size.height)
      continue;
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
    painter->SetClip(
        {sight.clip.corner.x * pixels.width, sight.clip.corner.y * pixels.height},
        {sight.clip.size.width * pixels.width, sight.clip.size.height * pixels.height});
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
