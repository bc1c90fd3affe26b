#include "app/audio/audio_event_player.h"
#include "minigames/cable_link/cable_link_game.h"
#include "minigames/cable_link/cable_link_sounds.h"
#include "minigames/cable_link/muncher.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"

namespace minigames::cable_link {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Face, Sockets, Lines, Plugs, Slide };

constexpr float middle = -90;  // of the mouth: the clock has its place on the right
constexpr float reach = 172;   // from there to the sockets

/// Its number lies on the outer side.
CableConnector& BuildConnector(Node& parent, float side) {
  Node& node = parent.AddChild("Connector");
  auto& connector = node.Add<CableConnector>();
  connector.connectionAnchor = &node;
  const float outwards = side * 78;
  node.Add<engine::Collider>(Size{240, 84} * unit, Vector2{outwards, 0} * unit).isTrigger = true;
  AddDrawing(node, "Plate", {outwards, 0}, Sockets, [side](Painter& paint) {
    paint.RoundBox({0, 0}, {232, 76}, 34, {palette::white, palette::cream, palette::creamLip, 5});
    paint.Ellipse({-side * 78, 0}, {58, 58}, {palette::ink, palette::softInk});
  });
  connector.text =
      &node.AddChild("Text", Vector3(side * 112, 0) * unit).Add<engine::Label>("", 62.f);
  connector.text->order = Sockets;
  connector.text->maxWidth = 138;
  return connector;
}

CableConnectorGroup& AddGroup(Node& machine, std::string name, float side) {
  Node& node =
      machine.AddChild(std::move(name), Vector3(middle + side * reach, mouthMiddle) * unit);
  auto& group = node.Add<CableConnectorGroup>();
  group.content = &node;
  group.height = (mouth.height - 16) * unit;
  group.connectorPrefab = [side](Node& parent) -> CableConnector& {
    return BuildConnector(parent, side);
  };
  return group;
}

CableJack& AddJack(Node& cable) {
  Node& node = cable.AddChild("Jack");
  auto& jack = node.Add<CableJack>();
  jack.draggable = &node.Add<DraggableGraphicRaycast>();
  jack.graphics = &AddDrawing(node, "Plug", {}, Plugs, [](Painter& paint) {
    paint.Ellipse({0, 0}, {70, 70}, {palette::white, 0xE0E0E0_rgb, 0x909090_rgb, 6});
    paint.Ellipse({0, -2}, {38, 38}, 0xC0C0C0_rgb);
  });
  jack.graphics->size = {104, 88};
  jack.graphics->isTouchable = true;
  return jack;
}

}  // namespace

void BuildCableLink(engine::Scene& scene) {
  RoundSet round(scene, DrawStudio, {.hasFormula = false});
  const auto& sounds = GetCableLinkSounds();
  scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.funk).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<CableLinkGame>();

  auto& machine = scene.AddChild("Machine").Add<CableLinkMachine>();
  game.cableLinkMachine = &machine;
  auto& muncher = machine.node.AddChild("Muncher", Vector3(middle, 0) * unit).Add<Muncher>();
  muncher.machine = &machine;
  game.onFeedback.Add(&muncher, [&muncher](bool isRight) {
    muncher.Show(isRight ? Muncher::Singing : Muncher::Shocked);
  });
  machine.connectorGroupQuestion = &AddGroup(machine.node, "Questions", -1);
  machine.connectorGroupAnswer = &AddGroup(machine.node, "Answers", 1);
  machine.cableColors = {palette::sun, palette::aqua, 0xFF7F9F_rgb, 0x8FDB5A_rgb, 0xB9A2FF_rgb};
  machine.cableHolder = &machine.node.AddChild("Cables");
  machine.cablePrefab = [&muncher](Node& parent) -> Cable& {
    Node& node = parent.AddChild("Cable");
    auto& cable = node.Add<Cable>();
    cable.cableRenderer = &node.Add<CableSimulator>();
    cable.cableRenderer->order = Lines;
    cable.jackLeft = &AddJack(node);
    cable.jackRight = &AddJack(node);
    cable.cableRenderer->jackConnector = &cable.jackLeft->node;
    cable.cableRenderer->endConnector = &cable.jackRight->node;
    cable.onJackConnect.Add(
        &muncher, [&muncher](CableJack&, CableConnector*, CableConnector&) { muncher.Hiccup(); });
    return cable;
  };

  Node& slide = scene.AddChild("Feedback", Vector3(middle + 390, 290) * unit);
  game.cableFeedback = &slide.Add<CableFeedback>();
  game.cableFeedback->feedbackSlide = &slide.AddChild("Slide");
  game.cableFeedback->feedbackSlide->Switch(false);
  auto& text = game.cableFeedback->feedbackSlide->Add<engine::Label>("", 100.f, palette::white);
  text.order = Slide;
  game.cableFeedback->feedbackText = &text;
  round.Play(game);
}

}  // namespace minigames::cable_link
