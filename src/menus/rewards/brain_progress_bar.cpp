// How the bar looks. It hangs from the top of the screen and grows downwards.
#include "app/audio/screen_sounds.h"
#include "app/look/rewards.h"
#include "engine/layout.h"
#include "engine/scene.h"
#include "menus/rewards/brain_progress_bar_view.h"
#include "menus/rewards/look.h"

namespace menus::rewards {
using namespace app::look;
using engine::Node;

namespace {

constexpr Color light = 0xFFE28A_rgb;
constexpr Size panel{440, 82};

/// They are drawn into the brain.
void DrawSparks(Painter& paint, float seconds) {
  for (int i = 0; i < 16; i++) {
    const float part = std::fmod(seconds * 1.6f + i * .37f, 1.f), turn = i * 2.4f;
    const float far = 260 - 200 * part;
    Spark(paint, {far * std::cos(turn), far * std::sin(turn) * .8f}, 34 * Hop(part), i * 40);
  }
}

void DrawBurst(Painter& paint, float seconds) {
  const float shine = std::clamp(1.4f - seconds * 3, 0.f, 1.f);
  if (shine > 0) {
    paint.SoftSpot({0, 0}, {900, 420}, light.Faded(.7f * shine));
    Rays(paint, 560, light.Faded(.72f * shine));
  }
  Confetti(paint, {0, 60}, seconds);
}

/// In the upper right corner it leaves the middle to a title. Where there is little room, it shows
/// no level.
class InCorner : public engine::Layout {
 public:
  BrainProgressBarView* view = nullptr;

  void Arrange() override {
    constexpr float title = 150, edge = 16, wide = 420, narrow = 270, length = 168;
    const float room = node.Parent()->Find<engine::Widget>()->GetSize().width / 2 - title - edge;
    const float width = room < wide ? narrow : wide;
    auto* place = node.Find<engine::Widget>();
    place->anchorMin = place->anchorMax = {1, 1};
    place->SetAnchoredPosition({-edge - width / 2, -25});
    if (std::exchange(shown, width) == width) return;
    view->slider->node.Parent()->Find<PanelPicture>()->size.width = width;
    float& brain = view->shakeParts.front()->position.x;
    brain = 18 - width / 2;
    const float middle = (width - length) / 2 - 19;
    view->slider->size.width = length;
    view->slider->node.position.x = view->levelProgressionText->node.position.x = middle;
    view->levelText->node.position.x = (brain + 55 + middle - length / 2) / 2;
    view->levelText->node.Switch(width == wide);
    view->levelUpWay.x = -width / 2;
  }

 private:
  float shown = 0;
};

engine::Group& AddNight(Node& safeArea) {
  Node& node = safeArea.AddChild("LevelUpBackground");
  node.Add<engine::Drawing>([](Painter& paint) {
    paint.Gradient({0, 0}, engine::Canvas::GetSize() * 1.5f, Color{0, 0, 0, .8f});
  });
  node.Switch(false);
  auto& night = node.Add<engine::Group>();
  night.order = 1;  // in front of all others, but for the bar
  return night;
}

}  // namespace

BrainProgressBarView& AddBrainProgressBar(Node& safeArea, bool isInCorner) {
  engine::Group& night = AddNight(safeArea);
  Node& place = AddWidget(safeArea, "BrainProgressBar", {.5f, 1}, {0, -28}, {}).node;
  place.Add<engine::Group>().order = 2;
  auto& view = place.Add<BrainProgressBarView>();
  view.levelUpBackground = &night;
  const Vector2 middle{0, -panel.height / 2};
  Node& ride = place.AddChild("Ride");
  view.levelUpFinishedFxs = {
      &ride.AddChild("Burst", middle).Add<engine::ParticleEffect>(DrawBurst, 2.5f)};
  view.root = &ride.AddChild("Root");
  Node& bar = view.root->AddChild("Panel", middle);
  bar.Add<PanelPicture>(panel.height / 2).size = panel;
  view.slider = &bar.AddChild("Slider", {108, 0})
                     .Add<FillBar>(Fill{0xFFC0D3_rgb, 0xFB8FB2_rgb, 0xD4547F_rgb, 3});
  view.slider->size = {186, 46};
  view.levelProgressionText = &bar.AddChild("Count", {108, 0}).Add<engine::Label>("", 36.f);
  view.levelProgressionText->maxWidth = 170;
  view.levelText = &bar.AddChild("Level", {-62, 0}).Add<engine::Label>("", 38.f);
  view.levelText->maxWidth = 144;
  view.levelLocalizedString = {"MultiplicationLocalization", "hub.brain_level"};
  Node& brain = AddDrawing(bar, "Brain", {-202, 2}, [](Painter& paint) { Brain(paint); }).node;
  view.shakeParts = {&brain};
  view.levelUpFxs = {&brain.AddChild("Sparks").Add<engine::ParticleEffect>(DrawSparks, 0.f, true)};
  if (isInCorner) place.Add<InCorner>().view = &view;
  view.brainBarMaxSFX = app::GetHubSounds().brainBarMaxSFX;
  view.progressBarFilledSFX = app::GetHubSounds().progressBarFilledSFX;
  return view;
}

}  // namespace menus::rewards
