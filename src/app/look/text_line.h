// Lines that people type into, with a look.
#pragma once

#include "app/look/widgets.h"
#include "engine/text_field.h"

namespace app::look {

/// `what` it asks for stands in it while it is empty.
engine::TextField& AddTextLine(engine::Node& parent, std::string name, std::string what);

}  // namespace app::look
