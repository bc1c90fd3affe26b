// A child taps the signs of a calculation until one number is left.
#include "app/look/menu_set.h"
#include "expressions/viewer/expression_practice.h"
#include "expressions/viewer/expression_view_merge_hint_controller.h"
#include "expressions/viewer/expression_view_merger_debugger.h"

namespace expressions::viewer {
using namespace app::look;
using engine::Node;

namespace {

const ButtonStyle undoButton{0x9DAFF0_rgb, 0x6C7FD0_rgb, 0x4A5AA8_rgb, palette::white,
                             "M42 20 L14 42 L42 64 V50 H62 Q74 50 74 62 Q74 74 62 74 H40 V82 H64 "
                             "Q84 80 84 60 Q84 36 62 35 H42 Z"};
const ButtonStyle hintButton{0xFFDB73_rgb, palette::sun, 0xE58A12_rgb, 0x7A4208_rgb,
                             "M50 14 Q76 16 76 40 Q76 52 64 62 V72 H36 V62 Q24 52 24 40 Q24 16 50 "
                             "14 Z M40 82 H60 V86 H40 Z"};

engine::Button& AddRoundButton(Node& safeArea, std::string name, float x,
                               const ButtonStyle& style) {
  constexpr float diameter = 108, fromBottom = 92;
  Node& node =
      AddWidget(safeArea, std::move(name), {.5f, 0}, {x, fromBottom}, {diameter, diameter}).node;
  node.Add<engine::Group>();
  node.Add<ButtonFace>(style, diameter);
  return node.Add<engine::Button>();
}

ExpressionView& AddExpressionView(Node& safeArea) {
  Node& node =
      AddFilling(safeArea, "Expression", {.left = 40, .right = 40, .top = 150, .bottom = 180}).node;
  node.Add<engine::Group>();
  auto& view = node.Add<ExpressionView>();
  view.content = &node.AddChild("Content");
  view.maxSize = {1160, 250};
  return view;
}

}  // namespace

void BuildExpressionViewer(engine::Scene& scene) {
  MenuSet menu(scene, {"Expressions", "Title"}, Meadow);
  menu.leave.settings->sceneToLoad = {"ScHub"};
  menu.leave.settings->ancestorContextContractOrSceneName = "Profile";

  Node& tools = scene.AddChild("Tools");
  auto& controller = tools.Add<ExpressionViewController>();
  auto& merger = tools.Add<ExpressionViewMerger>();
  tools.Add<ExpressionViewMergerDebugger>();
  auto& history = tools.Add<ExpressionViewHistoryController>();
  auto& hints = tools.Add<ExpressionViewMergeHintController>();
  auto& practice = tools.Add<ExpressionPractice>();
  practice.confetti = &menu.content.AddChild("Confetti")
                           .Add<engine::ParticleEffect>(
                               [](Painter& paint, float seconds) {
                                 Confetti(paint, {0, 0}, seconds);
                               },
                               2.4f);

  controller.view = hints.view = &AddExpressionView(menu.content);
  merger.controller = history.controller = practice.controller = &controller;
  hints.merger = practice.merger = &merger;
  hints.hintColor = palette::leaf;
  hints.hintRequestButton = &AddRoundButton(menu.buttons, "Hint", -150, hintButton);
  history.undoButton = &AddRoundButton(menu.buttons, "Undo", 0, undoButton);
  practice.nextButton = &AddRoundButton(menu.buttons, "Next", 150, skipButton);
  practice.history = &history;
  practice.expressions = {"2*3+4",       "(2+3)*4",       "3*4+2*5",   "20-(3+4)*2",
                          "2*(3+4)+5*6", "(1+2)*(3+4)-6", "1+2+3+4+5", "7*8-6*(2+3)"};
}

}  // namespace expressions::viewer
