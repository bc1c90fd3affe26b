// Cards on a line. One opens while its story is read, and its neighbours step aside.
#pragma once

#include "engine/scroll_area.h"
#include "menus/storyline/storyline_item_view.h"

namespace menus::storyline {

StorylineItemView& BuildHangingCard(engine::Node& parent);

/// Makes the widget a window onto them.
engine::ScrollArea& AddCardLine(engine::Widget& window);

}  // namespace menus::storyline
