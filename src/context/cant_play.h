// What the window says when there is no game to be played: the scene "CantPlay". A touch ends the
// program.
#pragma once

#include <string>

namespace context {

struct CantPlay {
  std::string why = "Unreadable";  // or "Open", in another window: see en.texts.json
};

}  // namespace context
