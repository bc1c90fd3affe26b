// What a browser shows once it has led back to the game.
#pragma once

#include <string>

namespace backend::oauth {

/// In the selected language.
std::string BackToGamePage();

}  // namespace backend::oauth
