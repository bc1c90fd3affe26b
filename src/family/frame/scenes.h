// Which screens belong to the frame around the game.
#pragma once

#include <string>

namespace family::frame {

/// They hang under the program itself, and not under a profile.
bool IsFrameScene(const std::string& scene);
/// Those that make the frame's services themselves.
bool BeginsFrame(const std::string& scene);

}  // namespace family::frame
