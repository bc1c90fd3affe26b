#include "app/audio/screen_sounds.h"
#include "app/look/bars.h"
#include "engine/layout.h"
#include "menus/storyline/category_panel.h"
#include "menus/storyline/hanging_card.h"
#include "menus/storyline/story_garden.h"
#include "menus/storyline/storyline_animation.h"
#include "menus/storyline/storyline_inventory_view_controller.h"
#include "menus/storyline/storyline_view_data_installer.h"

namespace menus::storyline {
using namespace app::look;
using engine::Ease;
using engine::Node;

namespace {

enum Order { Behind = -100, Cards = 0, Bars = 100, Panels = 200, Block = 300 };

void AddGarden(engine::Scene& scene, StorylineView& view) {
  Node& canvas = AddCanvas(scene, "Garden", Behind);
  auto& clock = canvas.Add<common::IdleClock>();
  clock.secondsAwake = 20;
  scene.container.Bind(clock);
  canvas.AddChild("Place").Add<Place>(StoryGarden);
  canvas.AddChild("Line", {0, engine::Canvas::height / 2})
      .Add<engine::Drawing>([&clock](Painter& paint) {
        LightedLine(paint, engine::Canvas::GetSize().width, clock.Seconds());
      });
  canvas.AddChild("Audience").Add<Audience>().view = &view;
  canvas.Add<app::AudioEventPlayer>(app::GetMusic().stories).playOnAwake = true;
}

/// Swallows all touches while it is on.
Node& AddTouchBlock(Node& canvas, std::string name) {
  Node& block = canvas.AddChild(std::move(name));
  block.Add<engine::TouchArea>();
  block.Switch(false);
  return block;
}

/// The cards go up with their line, and come down again with others.
engine::Animator& AddLift(engine::Widget& cards) {
  auto& animator = cards.node.Add<engine::Animator>();
  const auto lift = [&cards](float by) { cards.SetAnchoredPosition({0, by}); };
  const auto comeDown = [=](float part) { lift(720 * (1 - engine::Eased(Ease::OutBack, part))); };
  animator.Add({.name = "Still"});
  animator.Add({.name = "Switch", .seconds = .45f, .trigger = "swtich", .pose = [=](float time) {
                  if (time >= .1f) return comeDown((time - .1f) / .35f);
                  lift(720 * engine::Eased(Ease::InQuad, time / .1f));
                }});
  animator.Add({.name = "Hide", .seconds = .45f, .trigger = "hide", .pose = [=](float time) {
                  lift(760 * engine::Eased(Ease::InBack, time / .45f));
                }});
  animator.Add({.name = "Show", .seconds = .35f, .trigger = "show", .pose = [=](float time) {
                  comeDown(time / .35f);
                }});
  return animator;
}

/// While the panel of categories shows, the back key closes that one.
struct BackKey : engine::Component {
  StorylineCategoryView* categories = nullptr;
  app::SceneContextMonoLoader* leave = nullptr;
  void Update() override {
    const bool isOpen = categories->panel->IsOn() && !categories->blockTouch->IsOn();
    if (isOpen && engine::input.Released(engine::Key::Back)) categories->Hide();
  }
  void LateUpdate() override { leave->SetEnabled(!categories->panel->IsOn()); }
};

}  // namespace

void BuildScStoryline(engine::Scene& scene) {
  scene.container.Install<StorylineViewDataInstaller>(core::GetStoryline());
  auto& view = scene.AddChild("Storyline").Add<StorylineView>();
  view.node.Add<StorylineInventoryViewController>().view = &view;
  AddGarden(scene, view);

  auto& cards = AddFilling(AddCanvas(scene, "Cards", Cards), "Window");
  view.scrollSnap = &AddCardLine(cards);
  view.content = cards.node.Children().front();
  view.viewPrefab = BuildHangingCard;
  view.switchCategoryAnimator = &AddLift(cards);
  view.audioNewStory = app::GetHubSounds().audioNewStory;

  Node& bars = engine::AddSafeArea(AddCanvas(scene, "Bars", Bars)).node;
  view.titleBarView = &AddTitleBar(bars, {"MultiplicationLocalization", "storyline.title"});
  Node& blocks = AddCanvas(scene, "Blocks", Block);
  view.blockTouch = &AddTouchBlock(blocks, "WhileStoriesAreRevealed");
  view.categoryView = &AddCategoryPanel(AddCanvas(scene, "Panels", Panels));
  view.categoryView->blockTouch = &AddTouchBlock(blocks, "WhileThePanelMoves");
  view.categoryView->buttonCategory = &AddCategoryButton(bars);
  view.categoryView->buttonCategory->categoryView = view.categoryView;

  auto& leave = AddLeaveButton(scene, bars);
  leave.settings->sceneToLoad = {"ScHub"};
  leave.settings->relationship = app::LoadSceneRelationship::Sibling;
  auto& back = view.node.Add<BackKey>();
  back.categories = view.categoryView;
  back.leave = &leave;
  auto& animation = leave.node.Add<StorylineAnimation>();
  animation.titleBarView = view.titleBarView;
  animation.uiAnimator = view.switchCategoryAnimator;
  animation.view = &view;
  animation.blockTouch = &AddTouchBlock(blocks, "WhileItLeaves");
  scene.container.Bind<app::ISceneLoaderAnimation>(animation);
}

}  // namespace menus::storyline
