// The cards as things to see and to press.
#pragma once

#include "minigames/poker/card.h"

namespace minigames::poker {

Card& BuildPlayersCard(engine::Node& parent);
Card& BuildOpponentsCard(engine::Node& parent);
/// The one that lies there from the beginning.
Card& BuildCardZero(engine::Node& parent);

}  // namespace minigames::poker
