#include "engine/screen.h"

#include "engine/canvas.h"
#include "engine/in_front.h"
#include "engine/layout.h"
#include "engine/painter.h"
#include "engine/scene.h"

namespace engine {
namespace {

/// Where something stands among all that is seen.
struct Rank {
  int order = 0;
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
  const std::vector<Node*>& others;  // are seen in a walk of their own
  Matrix toClip = view.WorldToClip();

  struct Inherited {
    std::vector<Rank> groups;
    Matrix world;
    std::vector<const Group*> faded;
    bool isTouchable = true;
    std::optional<float> canvasDepth;  // of all that is on it
    Part clip;
  };

  /// What of a part lies in that widget, too.
  Part Clip(const Part& part, const Widget& widget, const Matrix& world) const {
    const Vector2 middle = widget.Middle();
    const Size half = widget.GetSize() * .5f;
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
    if (!node.IsSwitchedOn() || node.scale.x == 0 || node.scale.y == 0) return;
    from.world = from.world * Matrix::Placed(node.position, node.rotation, node.scale);
    if (node.Find<Canvas>()) from.canvasDepth = Depth(from.world);
    const float depth = from.canvasDepth.value_or(Depth(from.world));
    if (std::isnan(depth)) return;  // it is nowhere
    if (auto* group = node.Find<Group>(); group && group->IsOn()) {
      from.groups.push_back({group->order, depth, seen.size()});
      if (group->alpha < 1) from.faded.push_back(group);
      from.isTouchable &= group->isTouchable;
      if (auto* widget = node.Find<Widget>(); widget && group->clips)
        from.clip = Clip(from.clip, *widget, from.world);
    }
    if (!camera || camera->layers >> node.layer & 1)
      for (auto* picture : node.FindAll<Picture>())
        if (picture->IsOn()) Add(*picture, from, depth);
    for (auto* child : node.Children())
      if (std::ranges::find(others, child) == others.end()) Visit(*child, from);
  }

  bool IsBehind(const Matrix& world) const {
    const Vector3 gaze =
        view.isOrthographic ? view.rotation * Vector3(0, 0, 1) : world.Position() - view.position;
    return world.ApplyDirection({0, 0, 1}).Dot(gaze) <= 0;
  }

  void Add(Picture& picture, const Inherited& from, float depth) {
    if (picture.isOneSided && IsBehind(from.world)) return;
    const float unit = from.canvasDepth ? 1 : 1 / Picture::perWorldUnit;
    auto* widget = picture.node.Find<Widget>();
    const Vector2 middle = widget ? widget->Middle() : Vector2();
    const Matrix drawn = Matrix::Placed(middle, {}, {unit, -unit, unit});
    auto path = from.groups;
    path.push_back({picture.order, depth, seen.size()});
    seen.push_back({std::move(path),
                    {&picture, toClip * from.world * drawn, from.faded,
                     from.isTouchable && picture.isTouchable, view.viewport, from.clip,
                     camera ? camera->material : nullptr}});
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
  const Vector2 at{point.x / point.z, point.y / point.z};
  const bool isInFront = c[0][3] * at.x + c[1][3] * at.y + c[3][3] > 0;
  return isInFront ? std::optional(at) : std::nullopt;
}

template <class Draw>
void DrawThrough(Painter& paint, const Material* material, const Draw& draw) {
  material ? paint.Through(*material, draw) : draw();
}

/// Those in one group follow each other; `depth` groups around them are on their way.
void DrawSights(Painter& paint, Size pixels, std::span<const Sight> sights, size_t depth = 0) {
  const auto corner = [&](const Part& part) {
    return Vector2{part.corner.x * pixels.width, part.corner.y * pixels.height};
  };
  const auto size = [&](const Part& part) {
    return Size{part.size.width * pixels.width, part.size.height * pixels.height};
  };
  while (!sights.empty()) {
    const Sight& first = sights.front();
    if (first.faded.size() > depth) {
      const Group* group = first.faded[depth];
      const auto end = std::ranges::find_if_not(sights, [&](const Sight& sight) {
        return sight.faded.size() > depth && sight.faded[depth] == group;
      });
      const auto own = sights.first(end - sights.begin());
      paint.Fade(group->alpha, [&] { DrawSights(paint, pixels, own, depth + 1); });
      sights = sights.subspan(own.size());
      continue;
    }
    paint.SetViewport(corner(first.viewport), size(first.viewport));
    paint.SetClip(corner(first.clip), size(first.clip));
    const auto tint = paint.Tint(first.picture->tint);
    const auto place = paint.Transform(first.toClip);
    DrawThrough(paint, first.picture->GetMaterial(),
                [&] { Guarded([&] { first.picture->Draw(paint); }); });
    sights = sights.subspan(1);
  }
}

void DrawImages(Painter& paint, Size pixels, std::span<const Sight> sights) {
  while (!sights.empty()) {
    const Material* image = sights.front().image;
    const auto end =
        std::ranges::find_if_not(sights, [&](const Sight& sight) { return sight.image == image; });
    const auto own = sights.first(end - sights.begin());
    DrawThrough(paint, image, [&] { DrawSights(paint, pixels, own); });
    sights = sights.subspan(own.size());
  }
}

}  // namespace

void Screen::Arrange() const {
  const View view = Camera::MainView();
  for (auto* canvas : Canvas::AllOn()) {
    canvas->Place(view);
    for (auto* widget : canvas->node.FindAllBelow<Widget>()) {
      widget->Place();
      if (auto* layout = widget->node.Find<Layout>()) layout->Arrange();
    }
  }
}

std::vector<Sight> Screen::Sights() const {
  std::vector<Sight> sights;
  std::vector<Node*> scenes, inFront;
  for (auto* scene : Scene::All()) {
    scenes.push_back(&scene->root);
    std::ranges::copy_if(scene->root.Children(), std::back_inserter(inFront),
                         [](auto* node) { return node->template Find<InFront>(); });
  }
  const auto look = [&](const View& view, const Camera* camera, const std::vector<Node*>& tops,
                        const std::vector<Node*>& others = {}) {
    std::vector<Seen> seen;
    Walk walk{view, camera, seen, others};
    for (auto* top : tops) {
      const auto* group = top->Find<Group>();
      walk.Visit(*top, {.groups = {{group ? group->order : 0, 0, seen.size()}}});
    }
    std::ranges::sort(seen, {}, &Seen::path);
    for (auto& one : seen) sights.push_back(std::move(one.sight));
  };
  const auto cameras = Camera::All();
  for (auto* camera : cameras) look(camera->GetView(), camera, scenes, inFront);
  if (cameras.empty()) look(Camera::MainView(), nullptr, scenes, inFront);
  if (!inFront.empty()) look(Camera::MainView(), nullptr, inFront);
  if (auto* application = Scene::Application())
    look(Camera::MainView(), nullptr, {&application->root});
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
  DrawImages(*painter, pixels, Sights());
  hasChanged = painter->End();
}

Task<void> ReleaseUnusedAssets() {
  assetReleases++;
  if (screen.painter) screen.painter->ForgetUnused(60);
  co_return;
}

}  // namespace engine
