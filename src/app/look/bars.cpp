#include "app/look/bars.h"

#include "engine/scene.h"

namespace app::look {
using engine::Ease;
using engine::Node;

namespace {

constexpr float fromTop = 66;  // to the middle of a bar

/// As wide as the text on it, and as high.
class TitlePlate : public engine::Picture {
 public:
  const engine::Label* text = nullptr;
  void LateUpdate() override {
    const float width = Painter::TextWidth(text->text, text->height);
    size = {std::min(width, text->maxWidth) + 1.2f * text->height, 1.5f * text->height};
  }
  void Draw(Painter& paint) override {
    if (!text->text.empty()) Panel(paint, size, size.height * .4f);
  }
};

}  // namespace

void TitleBarView::Show(bool show) {
  if (!animator || !animator->IsOn() || std::exchange(visible, show) == show) return;
  animator->SetTrigger(show ? "show" : "hide");
}

void TitleBarView::Start() {
  if (showOnStart)
    Show(true);
  else if (animator && animator->IsOn())
    animator->SetTrigger("idle");
}

TitleBarView& AddTitleBar(Node& safeArea, engine::LocalizedText title) {
  Node& node = AddWidget(safeArea, "Title", {.5f, 1}, {0, -fromTop}, {}).node;
  auto& bar = node.Add<TitleBarView>();
  Node& plate = node.AddChild("Plate");
  auto& picture = plate.Add<TitlePlate>();
  picture.isTouchable = true;
  bar.text = &plate.AddChild("Text").Add<engine::Label>("", 56.f).Say(std::move(title));
  bar.text->maxWidth = 620;  // leaves room for the buttons beside it
  picture.text = bar.text;
  bar.animator = &node.Add<engine::Animator>();
  float& y = plate.position.y;
  bar.animator->Add({.name = "Away", .trigger = "idle", .moves = {{y, {{0, 160}}}}});
  bar.animator->Add({.name = "Comes",
                     .seconds = .3f,
                     .trigger = "show",
                     .moves = {{y, {{0, 160}, {.3f, 0, Ease::OutBack}}}}});
  bar.animator->Add({.name = "Goes",
                     .seconds = .2f,
                     .trigger = "hide",
                     .moves = {{y, {{0, 0}, {.2f, 160, Ease::InQuad}}}}});
  return bar;
}

namespace {

/// Grows and swings while a way out asks for a second touch.
class Asks : public engine::Component {
 public:
  explicit Asks(float calm) : calm(calm) {}

  void LateUpdate() override {
    const auto asking = Asking();
    if (asking) {
      const float time = *asking, left = SceneContextMonoLoader::patience - time;
      const float part = EaseOut(std::clamp(std::min(time / .15f, left / .2f), 0.f, 1.f));
      const float size = engine::Mix(calm, 1.35f, part);
      node.scale = {size, size, 1};
      node.rotation = engine::Quaternion::Euler(
          0, 0, part * (6 + 16 * std::exp(-3 * time)) * std::sin(time * 13));
    } else if (asked) {
      node.scale = {calm, calm, 1};
      node.rotation = {};
    }
    asked = asking.has_value();
  }

 private:
  std::optional<float> Asking() const {
    if (const auto* own = node.Find<SceneContextMonoLoader>()) return own->Asking();
    for (auto* other : engine::Scene::FindAll<SceneContextMonoLoader>())
      if (const auto asking = other->Asking()) return asking;
    return {};
  }

  const float calm;  // its size then
  bool asked = false;
};

Node& AddLeaveFace(Node& safeArea, std::string name) {
  Node& node = AddWidget(safeArea, std::move(name), {0, 1}, {66, -fromTop}, {88, 88}).node;
  node.Add<ButtonFace>(leaveButton, 88.f);
  return node;
}

}  // namespace

void AddLeaveSign(Node& safeArea) {
  Node& node = AddLeaveFace(safeArea, "LeaveSign");
  node.scale = {};
  node.Add<Asks>(0.f);
}

SceneContextMonoLoader& AddLeaveButton(engine::Scene& scene, Node& safeArea) {
  Node& node = AddLeaveFace(safeArea, "Leave");
  node.Add<engine::Button>();
  node.Add<Asks>(1.f);
  auto& loader = node.Add<SceneContextMonoLoader>();
  loader.SetLoadOnEvent(SceneContextMonoLoader::LoadEvent::Escape);
  scene.container.Bind(loader);
  return loader;
}

}  // namespace app::look
