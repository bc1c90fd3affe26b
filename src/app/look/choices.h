// Drop-downs and sliders that can be seen. Each stands in the middle of its parent, or where that
// one's layout puts it; 88 units are high enough for any finger.
#pragma once

#include "app/look/widgets.h"
#include "engine/choices.h"

namespace app::look {

/// Its list opens in the middle of the screen, where there is room for it.
engine::Dropdown& AddDropdown(engine::Node& parent, std::string name, Size size);
engine::Slider& AddSlider(engine::Node& parent, std::string name, Size size);

}  // namespace app::look
