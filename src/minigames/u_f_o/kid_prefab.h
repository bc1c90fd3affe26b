// What a kid is made of.
#pragma once

#include "minigames/u_f_o/u_f_o_kid.h"

namespace minigames::u_f_o {

UFOKid& BuildKid(engine::Node& parent);

}  // namespace minigames::u_f_o
