// The game in its window.
#pragma once

#include <functional>
#include <string>

namespace engine {
class Window;
}

/// Plays round after round: of one mini-game, or of all in turn. Any other scene it opens. Returns
/// when the player leaves, or after the first picture.
void Play(const std::string& scene, bool onlyFirstPicture = false);

/// Sixty frames a second, until the program ends or somebody has seen enough.
void RunLoop(engine::Window& window, const std::function<bool()>& hasSeenEnough);
