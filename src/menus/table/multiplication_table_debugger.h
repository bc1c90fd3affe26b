// For those who test the table: lets made-up stars fall, and clears it.
#pragma once

#include "app/debugger/debugger.h"
#include "menus/table/multiplication_fact_table_view_controller.h"

namespace menus::table {

class MultiplicationTableTest : public app::DebuggerView {
 public:
  // ---- set by its template
  engine::Button *testButton = nullptr, *clearTableButton = nullptr;
  int addCount = 10, minTable = 1, maxTable = 10;
  core::ProgressionStar::ProgressionType progressionType =
      core::ProgressionStar::ProgressionType::LevelUp;
  bool addByOrder = false;  // table by table, from 1 x 1 on

  void Start() override;
  /// The learner knows nothing of these stars.
  void Test();
  void ClearTable() { tableViewController->Reset(); }

 private:
  engine::InjectOptional<MultiplicationFactTableViewController> tableViewController;
};
app::DebuggerView& BuildTableDebugger(engine::Node& parent);

}  // namespace menus::table
