// The rocket that brings a bonus, as a template.
#pragma once

#include "menus/stages/stage_result_widgets.h"

namespace menus::stages {

StageResultRocket& BuildBonusRocket(engine::Node& parent);

}  // namespace menus::stages
