#include "app/audio/audio_event_player.h"
#include "minigames/calendar/calendar_game.h"
#include "minigames/calendar/calendar_sounds.h"
#include "minigames/calendar/jungle.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"

namespace minigames::calendar {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Board = -5, Sheets, Tree, Hand, Falling };

// From the screen's middle, upwards.
constexpr Vector2 board{-210, -62}, sloth{186, 26}, rest{-30, -156};

CalendarSheet& BuildSheet(Node& parent) {
  Node& node = parent.AddChild("Sheet");
  node.Add<engine::Group>().order = Sheets;
  auto& sheet = node.Add<CalendarSheet>();
  sheet.rigidBody = &node.Add<engine::Body>(engine::BodyKind::Kinematic);
  sheet.sheetCollider = &node.Add<engine::Collider>(sheetSize * unit);
  sheet.sheetCollider->isTrigger = true;
  sheet.sheetCollider->SetEnabled(false);
  node.Add<engine::Drawing>(DrawSheet);
  sheet.dayNameText =
      &node.AddChild("Name", Vector3(0, 122) * unit).Add<engine::Label>("", 44.f, palette::white);
  sheet.dayNameText->maxWidth = sheetSize.width - 24;
  sheet.dayNumberText = &node.AddChild("Day", Vector3(0, -34) * unit).Add<engine::Label>("", 170.f);
  sheet.dayNumberText->maxWidth = sheetSize.width - 30;
  return sheet;
}

void AddSloth(engine::Scene& scene, CalendarMain& game) {
  Node& node = scene.AddChild("Sloth", Vector3(sloth) * unit);
  auto& picture = node.Add<Sloth>();
  picture.order = Tree;
  auto& character = node.Add<CalendarCharacter>();
  game.calendarPlayer->calendarCharacter = game.calendarFeedback->calendarCharacter = &character;
  character.handRoot = &scene.AddChild("Hand", Vector3(rest) * unit);
  character.handRoot->Add<engine::Group>().order = Hand;
  character.handRoot->AddChild("Paw").Add<engine::Drawing>(DrawHand).order = 1;
  picture.hand = character.handRoot;
  character.sheetHolder = &scene.AddChild("TornSheets");
  character.sheetHolder->Add<engine::Group>().order = Falling;
  character.characterAnimator = &node.Add<engine::Animator>();
  const auto show = [&](std::string name, std::string truth, Sloth::Mood mood) {
    character.characterAnimator->Add({.name = std::move(name),
                                      .seconds = 1,
                                      .truth = std::move(truth),
                                      .loops = true,
                                      .pose = [&picture, mood](float) { picture.mood = mood; }});
  };
  show("Sleepy", "", Sloth::Sleepy);
  show("Party", "Win", Sloth::Party);
  show("Late", "Loss", Sloth::Late);
}

void AddCamera(engine::Scene& scene, CalendarFeedback& feedback) {
  auto& camera = scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  feedback.cameraAnimator = &camera.node.Add<engine::Animator>();
  feedback.cameraAnimator->Add({.name = "Still"});
  feedback.cameraAnimator->Add({.name = "CameraOld", .seconds = .5f, .pose = [&camera](float time) {
                                  camera.node.position.x =
                                      .12f * std::sin(time * 45) * (1 - time / .5f);
                                }});
}

}  // namespace

void BuildCalendar(engine::Scene& scene) {
  RoundSet round(scene, DrawJungle, {.hasFormula = false});
  const auto& sounds = GetCalendarSounds();
  scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.siesta).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<CalendarMain>();
  game.additionalTimePerSheet = .5f;  // the hand comes back for each
  game.calendarPlayer = &scene.AddChild("Player").Add<CalendarPlayer>();
  game.calendarFeedback = &scene.AddChild("Feedback").Add<CalendarFeedback>();
  auto& feedback = *game.calendarFeedback;
  feedback.winFX = sounds.win;
  feedback.loseFX = sounds.lose;
  feedback.tearOutSheetFX = sounds.tear;
  feedback.ambianceFX = sounds.jungle;

  Node& holder = scene.AddChild("CalendarHolder", Vector3(board) * unit);
  AddDrawing(holder, "Board", {}, Board, DrawBoard);
  auto& calendar = holder.Add<Calendar>();
  game.calendar = feedback.calendar = &calendar;
  feedback.calendarHolder = &holder;
  calendar.calendarPlayer = game.calendarPlayer;
  calendar.sheetPrefab = BuildSheet;
  calendar.sheetHolder = &holder.AddChild("Sheets");
  calendar.realDayString = {"MultiplicationLocalization", "calendar.weekday"};
  calendar.otherDayString = {"MultiplicationLocalization", "calendar.other_day"};
  AddSloth(scene, game);
  AddCamera(scene, feedback);
  scene.AddChild("Hint", Vector3(board.x - 12, board.y - 14) * unit)
      .Add<FingerHint>(Vector2{70, 170})
      .Until(calendar.onDropSheet);

  game.activityTaskText = &round.AddSign(320);
  feedback.bubbleHolder = game.activityTaskText->node.Parent();
  round.Play(game);
}

}  // namespace minigames::calendar
