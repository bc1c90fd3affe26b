#include "app/audio/audio_event_player.h"
#include "engine/particle_effect.h"
#include "minigames/crossy_ramen/crossy_ramen_game.h"
#include "minigames/crossy_ramen/crossy_ramen_sounds.h"
#include "minigames/framework/round_set.h"

namespace minigames::crossy_ramen {
namespace {
using namespace app::look;
using namespace framework;
using engine::Ease;
using engine::Node;
using engine::Vector3;

constexpr float firstRow = -.8f;  // above the screen's middle

void Broth(Painter& paint, float width) {
  paint.Gradient({width / 2, 360}, {width, 720}, 0xF3B660_rgb);
}

JumpPlatform& BuildFloating(Node& parent, float width, std::vector<const engine::Sprite*> sprites) {
  Node& node = parent.AddChild("Platform");
  auto& platform = node.Add<JumpPlatform>();
  platform.sortingGroup = &node.Add<engine::Group>();
  platform.collider = &node.Add<engine::Collider>(Size{width, .7f});
  platform.collider->isTrigger = true;
  platform.soupFloating = &node.AddChild("Wake");
  platform.soupFloating->Add<engine::Drawing>(DrawWake);
  Node& picture = node.AddChild("Picture");
  platform.spriteRenderer = &picture.Add<Dipping>(sprites[0]);
  platform.visualSprites = std::move(sprites);
  platform.textValue = &node.AddChild("Number").Add<engine::Label>("", 64.f);
  platform.textValue->order = 1;
  platform.textValue->maxWidth = 150;
  platform.animator = &picture.Add<engine::Animator>();
  platform.animator->Add(
      {.name = "Floating", .seconds = 2, .loops = true, .pose = [&picture](float time) {
         picture.position.y = .03f * std::sin(time * 180 * engine::radian);
       }});
  platform.animator->Add(
      {.name = "Stationed",
       .seconds = .35f,
       .trigger = "stationed",
       .next = "Floating",
       .moves = {{picture.position, {{0, {}}, {.1f, {0, -.22f}}, {.35f, {}, Ease::OutBack}}}}});
  platform.animator->Add({.name = "Won",
                          .seconds = .6f,
                          .trigger = "win",
                          .loops = true,
                          .pose = [&picture](float time) {
                            picture.position.y = -.12f * Hop(std::min(1.f, time / .3f));
                          }});
  return platform;
}

JumpPlatform& BuildPlatform(Node& parent) {
  const auto& sprites = GetFloatingSprites();
  return BuildFloating(parent, 2.4f, {&sprites.fishcake, &sprites.egg, &sprites.radish});
}

JumpPlatform& BuildGoal(Node& parent) {
  return BuildFloating(parent, 3.7f, {&GetFloatingSprites().raft});
}

Node& BuildBathing(Node& parent) {
  Node& node = parent.AddChild("Splash");
  auto& bath = node.Add<engine::ParticleEffect>(DrawBathing, 0.f, true);
  bath.order = 30;
  bath.Play();
  return node;
}

void Animate(CrossyRamenPlayer& player, Node& body) {
  auto& animator = *player.animator;
  auto& sprite = *player.spriteRenderer;
  const auto& faces = GetDumplingSprites();
  const auto pose = [&body, &sprite](const engine::Sprite& face, float high, float up = 0) {
    sprite.SetSprite(&face);
    body.scale = {2 - high, high, 1};
    body.position.y = .6f + up;
  };
  animator.Add({.name = "Waiting", .seconds = 1, .loops = true, .pose = [=, &faces](float time) {
                  pose(faces.calm, 1 + .03f * std::sin(time * 360 * engine::radian));
                }});
  animator.Add({.name = "Looking",
                .seconds = .7f,
                .trigger = "look",
                .next = "Waiting",
                .pose = [=, &faces, &player](float time) {
                  pose(player.LooksLeft() ? faces.lookingLeft : faces.lookingRight,
                       1 + .08f * Hop(std::min(1.f, time / .2f)));
                }});
  animator.Add(
      {.name = "Jumping", .seconds = .25f, .trigger = "jump", .pose = [=, &faces](float time) {
         const float part = std::min(1.f, time / .25f);
         pose(faces.jumping, 1 + .18f * Hop(part), .5f * Hop(part));
       }});
  animator.Add({.name = "Landing",
                .seconds = .25f,
                .trigger = "jump_success",
                .next = "Waiting",
                .pose = [=, &faces](float time) { pose(faces.calm, 1 - .2f * Hop(time / .25f)); }});
  animator.Add({.name = "Sinking", .trigger = "jump_failed", .pose = [=, &faces](float) {
                  pose(faces.afraid, 1);
                }});
  animator.Add({.name = "Won",
                .seconds = .5f,
                .trigger = "win",
                .loops = true,
                .pose = [=, &faces](float time) {
                  const float hop = Hop(time / .5f);
                  pose(faces.glad, .94f + .14f * hop, .7f * hop);
                }});
}

/// It shows where a jump leads.
void AddBeam(Node& board, const CrossyRamenPlatforms& platforms) {
  auto& beam = board.AddChild("Beam").Add<engine::Drawing>([&](Painter& paint) {
    if (!platforms.CanJump()) return;
    const auto seen = [&](Vector3 at) {
      const Vector3 here = at - board.WorldPosition();
      return Vector2{here.x, -here.y} / unit;
    };
    const Vector3 from = platforms.player->node.WorldPosition();
    const auto* above = platforms.Above();
    const float row = platforms.Rows()[platforms.JumpStep()].parent->WorldPosition().y;
    DrawBeam(paint, seen(from + Vector3(0, 1)),
             seen(above ? above->node.WorldPosition() : Vector3(from.x, row)));
  });
  beam.order = -2;
}

void AddDumpling(Node& board, CrossyRamenGame& game) {
  const auto& sounds = GetCrossyRamenSounds();
  Node& node = board.AddChild("Dumpling", {0, -2.5f - .7f});
  node.Add<engine::Group>().order = 20;
  auto& player = node.Add<CrossyRamenPlayer>();
  game.player = &player;
  player.collider = &node.Add<engine::Collider>(.12f, Vector2{0, .7f});
  player.collider->isTrigger = true;
  Node& body = node.AddChild("Body", {0, .6f});
  player.spriteRenderer = &body.Add<Dipping>(&GetDumplingSprites().calm);
  player.animator = &body.Add<engine::Animator>();
  Animate(player, body);
  Node& bubble = node.AddChild("Bubble", {1.45f, 2});
  bubble.Add<engine::Drawing>([](Painter& paint) {
    paint.SoftBox({0, 6}, {124, 92}, 40, 12, palette::ink.Faded(.25f));
    paint.Ellipse({-52, 42}, {24, 20}, {palette::cream, palette::cream, palette::creamLip, 3});
    paint.RoundBox({0, 0}, {128, 90}, 40, {palette::white, palette::cream, palette::creamLip, 5});
  });
  player.textTable = &bubble.AddChild("Step").Add<engine::Label>("", 60.f, palette::deepAqua);
  player.textTable->maxWidth = 108;
  player.speechBubble = &bubble;
  player.splashPrefab = BuildBathing;
  player.audioJump = sounds.jump;
  player.audioWin = sounds.win;
  player.audioLose = sounds.lose;
}

}  // namespace

void BuildCrossyRamen(engine::Scene& scene) {
  RoundSet round(scene, Broth, {.hasFormula = false});  // the dumpling asks
  const auto& sounds = GetCrossyRamenSounds();
  scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.market).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<CrossyRamenGame>();
  game.audioAmbient = sounds.simmer;
  game.eachPlatformTimer = 4.5f;

  Node& board = scene.AddChild("Board", {0, firstRow});
  game.platforms = &board.Add<CrossyRamenPlatforms>();
  game.platforms->jumpPlatformPrefab = BuildPlatform;
  game.platforms->goalPrefab = BuildGoal;
  board
      .Add<engine::Drawing>([](Painter& paint) {
        for (int row = -2; row < 12; row++) {
          const auto place = paint.Place({0, row * -soupTile.height});
          paint.Figure("noodle soup", soupTile, [&] { DrawSoup(paint); });
        }
      })
      .order = -10;
  Node& start = AddDrawing(board, "Start", {0, -soupTile.height}, -1, DrawStart).node;
  game.textStarMultiplier = &start.AddChild("Number", {0, -1.12f}).Add<engine::Label>("", 64.f);
  AddDumpling(board, game);
  game.platforms->player = game.player;
  AddBeam(board, *game.platforms);

  AddCanvas(scene, "Bowl", 50).Add<engine::Drawing>([](Painter& paint) {
    const Size screen = engine::Canvas::GetSize();
    paint.Figure("bowl and table", screen, [&] { DrawTable(paint); });
  });
  round.Play(game);
}

}  // namespace minigames::crossy_ramen
