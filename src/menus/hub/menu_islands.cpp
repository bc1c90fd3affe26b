#include "app/look/padlock.h"
#include "menus/common/in_steps.h"
#include "menus/hub/hub_load_scene_button.h"
#include "menus/hub/inventory_notice_button.h"
#include "menus/hub/parts.h"

namespace menus::hub {
using namespace app::look;
using engine::Node;

namespace {

/// One that leads nowhere yet. Those above are further away.
MenuIsland AddIsland(Node& canvas, std::string name, std::string scene, Vector2 place,
                     Vector2 noticeAt, void (*draw)(Painter&)) {
  Node& spot = AddWidget(canvas, name + "Place", {.5f + place.x, 1}, {0, -place.y}, {}).node;
  const float size = place.y < 400 ? .9f : 1;
  spot.scale = {size, size, 1};
  Node& pop = spot.AddChild(name);
  auto& button = pop.Add<engine::Button>();
  auto& notice = pop.Add<HubNoticeButton>();
  pop.Add<HubLoadSceneButton>().sceneToLoad = {std::move(scene)};
  auto& floating = pop.AddChild("Way").Add<RandomShakeObject>();
  floating.moveSpeed = 5, floating.positionStrength = 5;
  floating.rotateSpeed = .8f, floating.rotationStrength = 1.6f;
  Node& content = common::AddInSteps(pop, "Floats", floating.node).AddChild("Content");
  content.Add<Sinks>();
  AddDrawing(content, "Ring", {0, 60}, [&button](Painter& paint) {
    TouchRing(paint, 200, float(button.SinceTouch() / .25));
  });
  content.AddChild("Touch", {0, 50}).Add<engine::TouchArea>().size = {200, 290};
  notice.button = &button;
  Node& things = AddDrawing(content, "Things", {}, [name, draw](Painter& paint) {
                   paint.Figure("hub " + name, {244, 450}, [&] { draw(paint); });
                 }).node;
  Node& cloud = AddDrawing(content, "Lock", {}, [](Painter& paint) {
                  paint.Figure("hub lock", {300, 400}, [&] { LockCloud(paint); });
                }).node;
  notice.disableIcon = &cloud.Add<engine::Group>();
  Node& padlock =
      AddDrawing(cloud, "Padlock", {2, 66}, [](Painter& paint) { Padlock(paint); }).node;
  padlock.scale = {1.35f, 1.35f, 1};
  button.onRefused.Add(&padlock, [&padlock] { Rattle(padlock); });
  notice.noticePoint = &AddDrawing(content, "Notice", noticeAt, NoticePoint).node;
  return {pop, things, notice, floating};
}

/// As wide as that, whatever icon it shows.
engine::SpriteRenderer& AddIcon(Node& parent, Vector2 at, float width) {
  Node& node = parent.AddChild("Icon", at);
  node.scale = {width / 110, width / 110, 1};
  return node.Add<engine::SpriteRenderer>();
}

}  // namespace

MenuIsland AddMiniGames(Node& canvas) {
  const MenuIsland island =
      AddIsland(canvas, "MiniGames", "ScMiniGames", {-.375f, 566}, {72, 176}, GameMachine);
  auto& view = island.pop.Add<MiniGamesButtonView>();
  view.icons = {&AddIcon(island.content, {2, 137}, 56), &AddIcon(island.content, {-28, 90}, 56),
                &AddIcon(island.content, {31, 92}, 56)};
  AddDrawing(island.content, "Glass", {}, GameMachineGlass);
  auto& controller = island.pop.Add<MiniGamesButtonViewController>();
  controller.itemType = "Activities";
  controller.noticeButton = &island.notice;
  controller.view = &view;
  return island;
}

MenuIsland AddStoryline(Node& canvas) {
  const MenuIsland island =
      AddIsland(canvas, "Storyline", "ScStoryline", {-.28f, 304}, {80, 140}, StoryBook);
  auto& controller = island.pop.Add<StorylineMenuButton>();
  controller.itemType = "Stories";
  controller.noticeButton = &island.notice;
  controller.icon = &AddIcon(island.content, {0, 102}, 106);
  return island;
}

MenuIsland AddTable(Node& canvas) {
  return AddIsland(canvas, "Table", "ScMultiplicationTable", {.28f, 304}, {78, 164}, NumberBoard);
}

MenuIsland AddTraining(Node& canvas) {
  const MenuIsland island =
      AddIsland(canvas, "Training", "ScTrainingMode", {.375f, 566}, {-36, 138}, Target);
  auto& controller = island.pop.Add<TrainingModeMenuButtonController>();
  controller.itemType = "Tables";
  controller.noticeButton = &island.notice;
  island.notice.button->onClick.Add(&controller, [&controller] {  // other menus tell it themselves
    controller.SendAnalytics("Training Mode");
  });
  auto& view = island.pop.Add<HubButtonView>();
  Node& place = island.content.AddChild("Character", {62, 32});
  place.scale = {.84f, .84f, 1};
  auto& character = place.AddChild("Body").Add<TimerCharacter>();
  view.character = &place;
  view.enableCharacterFocus = true;
  view.animator = &island.pop.Add<engine::Animator>();
  view.animator->Add({.name = "Calm"});
  view.animator->Add(
      {.name = "Focus", .seconds = 2, .trigger = "focus", .pose = [&character](float time) {
         const float hop = time < 2 ? Hop(std::fmod(time, .5f) * 2) : 0;
         character.mood = time < 2 ? Mood::Cheering : Mood::Talking;
         character.node.position.y = 60 * hop;
       }});
  return island;
}

}  // namespace menus::hub
