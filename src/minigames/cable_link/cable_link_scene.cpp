#include "app/audio/audio_event_player.h"
#include "app/look/calculation.h"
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

enum Order { Sockets = 1, Lines, Plugs, Slide };

constexpr float middle = -90;  // of the mouth: the clock has its place on the right
constexpr float reach = 172;   // from there to the sockets
constexpr float column = mouth.height - 16;

/// Its text lies on the outer side. A plug may drop on all of its row.
CableConnector& BuildConnector(Node& parent, float side, float row) {
  Node& node = parent.AddChild("Connector");
  auto& connector = node.Add<CableConnector>();
  connector.connectionAnchor = &node;
  const float outwards = side * 78;
  node.Add<engine::Collider>(Size{328, row - 2} * unit, Vector2{side * 34, 0} * unit).isTrigger =
      true;
  AddDrawing(node, "Plate", {outwards, 0}, Sockets, [side](Painter& paint) {
    const auto turned = paint.Transform(engine::Matrix::Placed({}, {}, {side, 1, 1}));
    paint.Figure("socket", {232, 88}, [&] {
      paint.RoundBox({0, 0}, {232, 76}, 34, {palette::white, palette::cream, palette::creamLip, 5});
      paint.Ellipse({-78, 0}, {58, 58}, {palette::ink, palette::softInk});
    });
  });
  connector.text = &node.AddChild("Text", Vector3(side * 112, 0) * unit).Add<Calculation>("", 62.f);
  connector.text->order = Sockets;
  connector.text->maxWidth = 138;
  return connector;
}

CableConnectorGroup& AddGroup(Node& machine, std::string name, float side, int rows) {
  Node& node =
      machine.AddChild(std::move(name), Vector3(middle + side * reach, mouthMiddle) * unit);
  auto& group = node.Add<CableConnectorGroup>();
  group.content = &node;
  group.height = column * unit;
  group.connectorPrefab = [side, rows](Node& parent) -> CableConnector& {
    return BuildConnector(parent, side, column / rows);
  };
  return group;
}

CableJack& AddJack(Node& cable) {
  Node& node = cable.AddChild("Jack");
  auto& jack = node.Add<CableJack>();
  jack.draggable = &node.Add<DraggableGraphicRaycast>();
  jack.graphics = &AddDrawing(node, "Plug", {}, Plugs, [](Painter& paint) {
    paint.Figure("cable plug", {74, 88}, [&] {
      paint.Ellipse({0, 0}, {72, 72}, {0xF2F2F2_rgb, 0xDADADA_rgb, 0x8C8C8C_rgb, 7});
      paint.Ellipse({0, -1}, {42, 42}, {0x9A9A9A_rgb, 0xB8B8B8_rgb});
      paint.Ellipse({0, -3}, {28, 28}, {palette::white, 0xE0E0E0_rgb});
    });
  });
  jack.graphics->size = {104, 88};
  jack.graphics->isTouchable = true;
  return jack;
}

Cable& BuildCable(Node& parent) {
  Node& node = parent.AddChild("Cable");
  auto& cable = node.Add<Cable>();
  cable.cableRenderer = &node.Add<CableSimulator>();
  cable.cableRenderer->order = Lines;
  cable.jackLeft = &AddJack(node);
  cable.jackRight = &AddJack(node);
  cable.cableRenderer->jackConnector = &cable.jackLeft->node;
  cable.cableRenderer->endConnector = &cable.jackRight->node;
  return cable;
}

void AddMachine(engine::Scene& scene, CableLinkGame& game, Muncher& muncher) {
  Node& node = scene.AddChild("Machine");
  auto& machine = node.Add<CableLinkMachine>();
  game.cableLinkMachine = &machine;
  machine.connectorGroupQuestion = &AddGroup(node, "Questions", -1, game.questionCount);
  machine.connectorGroupAnswer = &AddGroup(node, "Answers", 1, game.answerCount);
  machine.cableColors = {palette::sun, 0x4FD6E5_rgb, 0xFF86A5_rgb, 0x9BE35F_rgb, 0xC3AFFF_rgb};
  machine.cableHolder = &node.AddChild("Cables");
  auto& hint = scene.AddChild("Hint").Add<FingerHint>(Vector2{-90, 30});
  machine.cablePrefab = [&muncher, &hint](Node& parent) -> Cable& {
    auto& cable = BuildCable(parent);
    muncher.Feel(cable);
    for (auto* jack : {cable.jackLeft, cable.jackRight}) hint.Until(jack->draggable->onDragBegin);
    // It pulls a plug out, and to no other socket.
    cable.onJackConnect.Add(&hint, [&hint](CableJack&, CableConnector*, CableConnector& socket) {
      if (!socket.IsQuestion()) hint.node.position = socket.node.WorldPosition();
    });
    return cable;
  };
}

CableFeedback& AddFeedback(engine::Scene& scene) {
  Node& node = scene.AddChild("Feedback", Vector3(middle + 452, 284) * unit);
  auto& feedback = node.Add<CableFeedback>();
  feedback.feedbackSlide = &node.AddChild("Slide");
  feedback.feedbackSlide->Add<engine::Group>().order = Slide;
  feedback.feedbackSlide->Add<engine::Drawing>([](Painter& paint) {
    const auto mirrored = paint.Transform(engine::Matrix::Placed({}, {}, {-1, 1, 1}));
    SpeechBubble(paint, {220, 108});
  });
  feedback.feedbackText = &feedback.feedbackSlide->AddChild("Text").Add<engine::Label>("", 76.f);
  feedback.feedbackText->maxWidth = 180;
  feedback.feedbackSlide->Switch(false);
  return feedback;
}

}  // namespace

void BuildCableLink(engine::Scene& scene) {
  RoundSet round(scene, DrawStudio,
                 {.hasFormula = false, .fact = {{-40, -76}}, .task = {.position = {0, -146}}});
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetCableLinkSounds().funk).playOnAwake = true;
  auto& muncher = scene.AddChild("Muncher", Vector3(middle, 0) * unit).Add<Muncher>();
  auto& game = scene.AddChild("Game").Add<CableLinkGame>();
  AddMachine(scene, game, muncher);
  game.cableFeedback = &AddFeedback(scene);
  game.onFeedback.Add(&muncher, &Muncher::Show);

  auto& explanation = *round.panels.FindBelow<NoticeView>()->content;  // of up to four cables
  explanation.maxWidth = 0;
  explanation.size = {570, 112};
  round.Play(game);
}

}  // namespace minigames::cable_link
