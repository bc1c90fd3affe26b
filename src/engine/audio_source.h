// A sound that belongs to a node: it ends with it, and is silent while the node is off.
#pragma once

#include "engine/node.h"
#include "engine/sound.h"

namespace engine {

class AudioSource : public Component, public Sound {
 public:
  /// Plays whenever it comes on.
  bool playOnAwake = false;

  /// Only while it is on.
  void Play() {
    if (IsOn()) Sound::Play();
  }
  void OnEnable() override {
    if (playOnAwake) Play();
  }
  void OnDisable() override { Stop(); }
};

}  // namespace engine
