// What is on a screen, in words.
#pragma once

#include "engine/node.h"

namespace accounts::accessibility {

/// All that is written there but for what can be pressed.
std::string TextBelow(const engine::Node& top);

/// What can be pressed, moved or typed into, and how it is: "Mia, Delete", "Read aloud, on". What
/// shows only a picture has a text in the table "Spoken", with the name of its node.
std::string NameOf(const engine::Node& thing);

}  // namespace accounts::accessibility
