#include "menus/table/multiplication_table_debugger.h"

#include "app/debugger/debugger_look.h"
#include "engine/random.h"

namespace menus::table {

void MultiplicationTableTest::Start() {
  View::Start();
  testButton->onClick.Add(this, &MultiplicationTableTest::Test);
  clearTableButton->onClick.Add(this, &MultiplicationTableTest::ClearTable);
}

void MultiplicationTableTest::Test() {
  MultiplicationTableStarSpawner::Stars stars;
  for (int i = 0; i < addCount; i++) {
    core::Multiplication fact{i / 10 % 10 + 1, i % 10 + 1};
    if (!addByOrder)
      fact = {engine::random.Integer(minTable, maxTable + 1),
              engine::random.Integer(minTable, maxTable + 1)};
    stars.push_back({.fact = fact, .type = progressionType});
  }
  tableViewController->starSpawner->AddStars(stars);
}

app::DebuggerView& BuildTableDebugger(engine::Node& parent) {
  engine::Node& row = app::AddDebuggerRow(parent, "TableDebugger");
  auto& view = row.Add<MultiplicationTableTest>();
  view.testButton = &app::AddDebuggerButton(row, "Stars");
  view.clearTableButton = &app::AddDebuggerButton(row, "Clear table");
  return view;
}

}  // namespace menus::table
