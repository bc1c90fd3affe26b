// The parts of the training menu.
#pragma once

#include "menus/training/shelves_layout.h"
#include "menus/training/training_mode_challenge_panel_view_controller.h"
#include "menus/training/training_mode_view.h"

namespace menus::training {

TrainingModeTableButtonViewController& AddTable(engine::Node& shelves, int table);
/// For the endless run over all tables.
engine::Widget& AddMachine(engine::Node& shelves, TrainingModeView& view);
TrainingModeChallengePanelViewController& AddPanel(engine::Node& shelves,
                                                   const ShelvesLayout& layout);

/// The round button of an endless run.
void DrawEndless(Painter& paint, float diameter, const engine::Button& button);

}  // namespace menus::training
