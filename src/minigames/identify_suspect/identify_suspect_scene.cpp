#include "app/audio/audio_event_player.h"
#include "minigames/framework/round_set.h"
#include "minigames/identify_suspect/identify_suspect_game.h"
#include "minigames/identify_suspect/identify_suspect_sounds.h"

namespace minigames::identify_suspect {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;

IdentifySuspectSuspect& BuildSuspect(Node& parent) {
  Node& node = engine::AddWidget(parent, "Suspect", {.5f, .5f}, {0, 0}, {224, 400}).node;
  node.Add<engine::TouchArea>();
  auto& suspect = node.Add<IdentifySuspectSuspect>();
  suspect.button = &node.Add<engine::Button>();
  auto& light = node.AddChild("Light", {0, -190}).Add<engine::Drawing>(DrawSpotlight);
  light.tint = palette::white.Faded(.5f);
  suspect.image = &light;
  suspect.raccoon = &node.AddChild("Raccoon", {0, -190}).Add<Raccoon>();
  Node& board = node.AddChild("Board", {0, -96});
  board.Add<engine::Drawing>(DrawNumberBoard);
  suspect.textValue = &board.AddChild("Number").Add<engine::Label>("", 72.f);
  suspect.textValue->maxWidth = 148;
  return suspect;
}

}  // namespace

void BuildIdentifySuspect(engine::Scene& scene) {
  RoundSet round(scene, DrawStation, {.hasFormula = false, .fact = {{0, -190}}});
  round.applause.isHeard = true;
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetSleuthMusic()).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<IdentifySuspectGame>();
  game.suspectPrefab = BuildSuspect;
  // A little to the left, where the timer isn't.
  game.suspectParent =
      &AddWidget(engine::AddCanvas(scene, "LineUp", 0), "Row", {.5f, .5f}, {-44, -50}, {700, 400})
           .node;
  game.textQuestion = &round.AddSign(360);
  round.Play(game);
}

}  // namespace minigames::identify_suspect
