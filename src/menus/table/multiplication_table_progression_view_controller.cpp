#include "menus/table/multiplication_table_progression_view_controller.h"

#include "engine/random.h"
#include "menus/table/meteorite.h"
#include "menus/table/multiplication_fact_table_view_controller.h"

namespace menus::table {
using engine::Delay;
using engine::Task;
using engine::Tween;
using engine::Vector3;

Task<void> TextAddProgression::Show(bool levelUp) {
  constexpr float sizeOfPill = 48;
  text->text = levelUp ? levelUpLocalizedString.Text()
                       : addProgressionLocalizedString.Text(engine::random.Integer(0, 5));
  text->node.scale = Vector3{1, 1, 1} * ((levelUp ? levelUpSize : defaultSize) / sizeOfPill);
  Tween::WorldPosition(node, node.WorldPosition() + Vector3(0, .6f), .5f);
  for (int i = 0; i < 5; i++) {
    text->node.Switch(true);
    co_await Delay(.04);
    text->node.Switch(false);
    co_await Delay(.03);
  }
  text->node.Switch(true);
  co_await Delay(.5);
  engine::Destroy(node);
}

namespace {

TextAddProgression& BuildText(engine::Node& parent) {
  engine::Node& node = parent.AddChild("Text");
  auto& text = node.Add<TextAddProgression>();
  text.text = &node.AddChild("Pill").Add<app::look::PillText>();
  return text;
}

}  // namespace

Task<void> MultiplicationTableProgressionViewController::AddProgressionStar(
    core::Multiplication fact, int levelsUp) {
  auto& view = viewController->view->GetFact(fact);
  const Vector3 target = view.node.WorldPosition();
  Vector3 way;
  while (way.Length() < 3) way = {engine::random.Float(-6, 6), engine::random.Float(-3, 3)};
  auto& item = engine::Instantiate(BuildMeteorite, *meteoriteParent);
  item.defaultMoveSpeed = way.Length() * defaultSpeed;
  co_await item.Init(target + way, target, target);
  co_await item.MoveToTarget(0);
  tableAnimation->Shake();
  CreateText(target, levelsUp > 0);
  viewController->AddProgression(view, levelsUp);
}

void MultiplicationTableProgressionViewController::CreateText(Vector3 position, bool levelUp) {
  auto& text = engine::Instantiate(BuildText, *textParent);
  text.node.SetWorldPosition(position);
  text.Show(levelUp);
}

}  // namespace menus::table
