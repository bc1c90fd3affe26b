// The game in its window.
#pragma once

#include <functional>
#include <string>

namespace engine {
class Window;
}

/// Plays a mini-game, round after round. Any other scene it opens, without a name the first one.
/// Returns when the player leaves. Measurements end it themselves, as soon as they have seen enough.
void Play(const std::string& scene, const std::function<bool()>& hasSeenEnough = nullptr);

/// Sixty frames a second, fewer while nothing moves, until the program ends or somebody has seen
/// enough.
void RunLoop(engine::Window& window, const std::function<bool()>& hasSeenEnough);
