// A bear's meadow: the band reaches from a paw on the right to the handle that the child pulls.
#include "app/audio/audio_event_player.h"
#include "engine/scene.h"
#include "engine/tween.h"
#include "minigames/framework/hand_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/wear_mask/wear_mask_game.h"
#include "minigames/wear_mask/wear_mask_sounds.h"

namespace minigames::wear_mask {
namespace {
using app::GetSounds;
using namespace app::look;
using namespace framework;
using namespace palette;
using engine::Node;
using engine::Vector3;

constexpr float bandWidth = 166, widestBand = 3.25f;  // at 1, and by how much it stretches to 10
constexpr float faceWidth = bandWidth * widestBand + 14;
constexpr float handleGap = 44;  // from the band's end to the middle of its handle
constexpr Vector3 paw{280 * unit, 38 * unit};
constexpr Color furRim = 0xCF7C34_rgb;

/// What stands in front, from the back.
enum Order { Glow = -2, Track = 0, Ears, Body, Features, Band, Mask, Arm, Handle };

// ---------------------------------------------------------------- the band and the mask

/// Gets longer with its node, not thicker at its stitches.
struct BandPicture : engine::Picture {
  float beyond = 24;  // its ends, to where hands hold it
  BandPicture() { size = {bandWidth, 17}; }
  void Draw(Painter& paint) override {
    const float stretch = node.scale.x, length = bandWidth * stretch, thickness = 17 - length / 124;
    auto unstretched = paint.Transform(engine::Matrix::Placed({}, {}, {1 / stretch, 1, 1}));
    const Vector2 left{-length - beyond, 0}, right{beyond, 0};
    paint.Line(left, right, thickness, {coral, coral, 0xC94A55_rgb, 5});
    const int stitches = length / 18;
    for (int i = 1; i < stitches; i++) {
      const Vector2 stitch = Mix(left, right, float(i) / stitches);
      paint.Line({stitch.x - 3, stitch.y}, {stitch.x + 3, stitch.y}, 2.5f, 0xFFD2C8_rgb);
    }
  }
};

void DrawMask(Painter& paint) {
  constexpr char picture[] = R"(<svg viewBox='0 0 180 130'>
    <linearGradient id='a' gradientUnits='userSpaceOnUse' x1='0' y1='6' x2='0' y2='124'>
      <stop offset='0' stop-color='#ffffff'/><stop offset='1' stop-color='#cdeff3'/></linearGradient>
    <path d='M12 30 C40 24 66 6 90 6 C114 6 140 24 168 30 C174 60 170 88 158 98 C136 112 112 124
      90 124 C68 124 44 112 22 98 C10 88 6 60 12 30 Z' fill='url(#a)' stroke='#1b91a6'
      stroke-width='6' stroke-linejoin='round'/>
    <path d='M22 38 C50 30 70 17 90 17 C110 17 130 30 158 38 M29 92 C50 103 70 112 90 112 C110 112
      130 103 151 92' fill='none' stroke='#35c2d1' stroke-width='3.5' stroke-dasharray='9 7'
      stroke-linecap='round'/></svg>)";
  paint.SoftSpot({0, 14}, {206, 150}, ink.Faded(.3f), .55f);
  paint.Svg(picture, {0, 0}, {180, 130});
}

void DrawTrack(Painter& paint) {
  const float length = bandWidth * widestBand + handleGap;
  paint.RoundBox({-length / 2 - 12, 0}, {length + 24, 38}, 19, white.Faded(.6f));
  for (int value = 0; value < 10; value++)
    paint.Ellipse({-bandWidth * (1 + value * .25f) - handleGap, 0}, {14, 14}, 0x8CC3D3_rgb);
}

/// A sleeve that comes in from the right, and the paw that holds the band.
void DrawArm(Painter& paint) {
  constexpr float length = 900, middle = 70 + length / 2;
  paint.SoftBox({middle, 16}, {length, 84}, 30, 16, ink.Faded(.18f));
  paint.RoundBox({middle, 0}, {length, 86}, 24, {0x9C8DF0_rgb, 0x6757CC_rgb});
  for (float x = 130; x < length; x += 64)
    paint.RoundBox({x, 0}, {24, 86}, 0, {0xC6BCFA_rgb, 0x9686E6_rgb});
  paint.RoundBox({80, 0}, {36, 102}, 18, {0xC6BCFA_rgb, 0x8C7DE6_rgb, 0x5746B5_rgb, 4});
  paint.Superellipse({38, 0}, {92, 92}, 2.3f, {0xFCC283_rgb, 0xF0A35A_rgb, furRim, 5});
  for (auto tip : {Vector2{8, -27}, {8, 27}, {3, 0}})
    paint.Ellipse(tip, {40, 29}, {0xFDCB93_rgb, 0xF5AF6B_rgb, furRim, 3});
}

/// The handle stays on its track.
struct StaysOnTrack : engine::Component {
  void LateUpdate() override {
    const float right = paw.x - (bandWidth + handleGap) * unit;
    const float left = right - bandWidth * (widestBand - 1) * unit;
    node.SetWorldPosition({std::clamp(node.WorldPosition().x, left, right), paw.y, 0});
  }
};

WearMaskMask& AddMask(engine::Scene& scene, Node& handle) {
  Node& node = scene.AddChild("Mask", paw);
  node.Add<engine::Body>(engine::BodyKind::Kinematic);
  auto& mask = node.Add<WearMaskMask>();
  mask.dragTarget = handle.Find<DraggableBase>();
  mask.rope = &node.AddChild("Rope");
  mask.ropeSpriteRenderer = &mask.rope->Add<BandPicture>();
  mask.ropeSpriteRenderer->order = Band;
  mask.maxScale = widestBand;
  mask.maskCenter = .5f;
  mask.mask = &AddDrawing(node, "Cloth", {}, Order::Mask, DrawMask).node;
  mask.mask->scale = {.9f, .9f, 1};
  mask.textValue = &mask.mask->AddChild("Value").Add<engine::Label>("", 84.f);
  mask.textValue->order = Order::Mask;
  mask.audioChangeValue = app::GetSounds().tick;
  mask.animator = &node.Add<engine::Animator>();
  mask.animator->Add(
      {.name = "Idle", .seconds = 2.4f, .loops = true, .pose = [rope = mask.rope](float time) {
         rope->scale.x = 1 + .04f * Hop(std::min(1.f, time / 1.2f));
       }});
  return mask;
}

// ---------------------------------------------------------------- the face

struct EyePicture : engine::Picture {
  float open = 1;
  void Draw(Painter& paint) override {
    if (open < .3f) return paint.Arc({0, 6}, 22, 10, 0, 148, ink);
    paint.Ellipse({0, 0}, {40, 46 * open}, ink);
    paint.Ellipse({-6, -10 * open}, {15, 15 * open}, white);
    paint.Ellipse({7, 9 * open}, {6, 6 * open}, white.Faded(.7f));
  }
};

void DrawMuzzle(Painter& paint, bool isHappy) {
  paint.Superellipse({0, 0}, {132, 98}, 2.2f, {0xFFF3DF_rgb, 0xFFE3BD_rgb});
  paint.Superellipse({0, -26}, {42, 28}, 2.4f, {softInk, ink});
  paint.Ellipse({-7, -32}, {13, 7}, white.Faded(.6f));
  isHappy ? paint.Arc({0, -10}, 26, 7, 180, 140, ink) : paint.Arc({0, 36}, 22, 7, 0, 116, ink);
}

void DrawTear(Painter& paint) {
  paint.Ellipse({0, 0}, {19, 23}, {0xA9E6FB_rgb, 0x4FB4E0_rgb});
  paint.Line({0, -12}, {0, -5}, 7, 0xA9E6FB_rgb);
}

/// Around the middle of its body. Whatever the width, what is in the face keeps its size.
Node& AddBear(WearMaskFace& face, bool isHappy, float middle) {
  Node& bear = face.node.AddChild(isHappy ? "Happy" : "Sad", {0, (360 - middle) * unit + 5.1f});
  AddDrawing(bear, "Shadow", {0, -137}, Ears, [](Painter& paint) {
    GroundShadow(paint, {0, 0}, {faceWidth * 1.08f, 64});
  });
  AddDrawing(bear, "Body", {}, Body, [](Painter& paint) {
    paint.Superellipse({0, 0}, {faceWidth, 278}, 2.38f, {0xFDC487_rgb, 0xEB9A4E_rgb, furRim, 6});
  });
  auto add = [&](std::string name, Vector3 place, int order, auto draw) {
    face.keepScaleTransforms.push_back(&AddDrawing(bear, std::move(name), place, order, draw).node);
  };
  std::vector<EyePicture*> eyes;
  const float level = isHappy ? 40 : 26;
  for (float side : {-1.f, 1.f}) {
    add("Ear", {side * 223, 109}, Ears, [](Painter& paint) {
      paint.Ellipse({0, 0}, {104, 102}, {0xFABB78_rgb, 0xF0A35A_rgb, furRim, 4});
      paint.Ellipse({0, 6}, {60, 60}, {0xFFC9AE_rgb, 0xFFB295_rgb});
    });
    add("Cheek", {side * 180, level - 38}, Features, [](Painter& paint) {
      paint.SoftSpot({0, 0}, {74, 50}, (0xFF7F73_rgb).Faded(.75f), .2f);
    });
    Node& eye = bear.AddChild("Eye", Vector3(side * 120, level) * unit);
    eyes.push_back(&eye.Add<EyePicture>());
    eyes.back()->order = Features;
    face.keepScaleTransforms.push_back(&eye);
    if (!isHappy)
      add("Brow", {side * 120, 74}, Features, [side](Painter& paint) {
        paint.Curve({side * -20, -2}, {side * 2, 0}, {side * 18, 14}, 8, 0x9A5420_rgb);
      });
  }
  add("Muzzle", {0, -42}, Features, [=](Painter& paint) { DrawMuzzle(paint, isHappy); });
  if (!isHappy) add("Tear", {124, -21}, Features, DrawTear);

  auto& animator = bear.Add<engine::Animator>();
  animator.SetEnabled(false);
  if (isHappy)
    animator.Add({.name = "Happy",
                  .seconds = .25f,
                  .trigger = "happy",
                  .pose = [&bear, eyes, width = 0.f](float time) mutable {
                    if (time == 0) width = bear.scale.x;
                    const float give = Hop(time / .25f);
                    bear.scale = {width * (1 + .06f * give), 1 - .12f * give, 1};
                    for (auto* eye : eyes) eye->open = 1 - std::clamp(time * 10 - .3f, 0.f, 1.f);
                  }});
  else
    animator.Add(
        {.name = "Sad", .seconds = 3, .trigger = "sad", .loops = true, .pose = [eyes](float time) {
           for (auto* eye : eyes) eye->open = time < .12f ? .35f : 1;
         }});
  return bear;
}

void AddFace(engine::Scene& scene, WearMaskGame& game) {
  auto& face = scene.AddChild("Face", {0, -11}).Add<WearMaskFace>();
  face.defaultScale = (bandWidth + 14) / faceWidth;
  face.faceHappy = &AddBear(face, true, 498);
  face.faceSad = &AddBear(face, false, 552);
  game.face = &face;
}

// ---------------------------------------------------------------- the end of a round

void AddResultScreen(engine::Scene& scene, RoundSet& round, WearMaskGame& game) {
  auto& result = scene.AddChild("ResultScreen").Add<WearMaskResultScreen>();
  result.bgFailed = &AddWidget(round.background, "Evening", {.5f, .5f}, {}, {1600, 720});
  result.bgFailed->node.Add<Place>(Evening);
  result.bgFailed->node.Switch(false);
  Node& text = AddWidget(round.panels, "Praise", {.5f, 1}, {0, -76}, {330, 110}).node;
  text.SetSiblingIndex(0);                     // it falls from behind the formula
  text.Add<engine::Collider>(Size{900, 110});  // so long a thing turns slowly
  result.rbText = &text.Add<engine::Body>(engine::BodyKind::Kinematic);
  result.text = &text.Add<PraiseText>();
  result.audioWin = app::GetSounds().right;
  result.audioLose = app::GetSounds().wrong;
  game.resultScreen = &result;
}

/// Clears the stage for the face when the child has let go.
class Curtain : public engine::Component {
 public:
  Node *arm = nullptr, *handle = nullptr, *track = nullptr, *shelf = nullptr;
  BandPicture* band = nullptr;
  engine::Color glow;

  void Awake() override { game->onFeedback.Add(this, &Curtain::OnFeedback); }

 private:
  void OnFeedback(bool isRight) {
    engine::Tween::Position(*arm, arm->position + Vector3(10, 0, 0), .15f);
    engine::Tween::Scale(*handle, 0, .15f);
    band->beyond = -8;
    track->Switch(false);
    shelf->Switch(isRight);  // "Bravo!" stays, "Oops!" tumbles past
    game->textFormula->answer = std::to_string(game->Target().multiplicand);
    engine::Tween::Value(*this, glow,
                         isRight ? (0xFFF6C8_rgb).Faded(.85f) : (0xFFE9F2_rgb).Faded(.45f), .2f);
  }
  engine::Inject<WearMaskGame> game;
};

}  // namespace

void BuildWearMask(engine::Scene& scene) {
  RoundSet round(scene, Meadow);
  scene.AddChild("Music").Add<app::AudioEventPlayer>(MeadowMusic()).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<WearMaskGame>();
  game.settings->displayBonusXp = true;
  game.textFormula = &round.formula;

  auto& curtain = scene.AddChild("Curtain").Add<Curtain>();
  AddDrawing(curtain.node, "Glow", {0, -60}, Glow, [&curtain](Painter& paint) {
    paint.SoftSpot({0, 0}, {1000, 760}, curtain.glow);
  });
  curtain.glow = white.Faded(0);
  curtain.track = &AddDrawing(scene.root, "Track", paw / unit, Track, DrawTrack).node;
  curtain.arm = &AddDrawing(scene.root, "Arm", paw / unit + Vector3(8, 0), Arm, DrawArm).node;
  Node& shelf = AddWidget(round.panels, "Shelf", {.5f, 1}, {0, -320}, {}).node;
  shelf.Add<engine::Collider>(Size{2000, 30});
  shelf.Switch(false);
  curtain.shelf = &shelf;

  Node& handle = scene.AddChild("Handle", paw - Vector3((bandWidth + handleGap) * unit, 0));
  handle.Add<engine::Collider>(Size{130, 130} * unit);  // larger than it looks, for small fingers
  handle.Add<DraggableCollider2D>();
  handle.Add<StaysOnTrack>();
  handle.Add<ButtonFace>(pullButton, 96.f).order = Handle;
  curtain.handle = &handle;
  handle.AddChild("Hint", Vector3(0, -14) * unit)
      .Add<HandHint>(*handle.Find<DraggableBase>(), Vector2{-150, 0})
      .order = Handle;

  game.mask = &AddMask(scene, handle);
  curtain.band = game.mask->rope->Find<BandPicture>();
  AddFace(scene, game);
  AddResultScreen(scene, round, game);
  scene.container.Bind(game);
  round.Play(game);
}

}  // namespace minigames::wear_mask
