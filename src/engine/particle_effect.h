// Particles: many small things that a function draws from the time since they were set free. They
// lie in the plane of their node: in perspective, turn that to the camera before they start.
#pragma once

#include "engine/picture.h"

namespace engine {

class ParticleEffect : public Picture {
 public:
  using DrawAt = std::function<void(Painter& paint, float seconds)>;

  /// Endless ones play until they are stopped.
  ParticleEffect(DrawAt draw, float seconds, bool isEndless = false)
      : draw(std::move(draw)), seconds(seconds), isEndless(isEndless) {}
  void Play() { began = loop.time, isPlaying = true; }
  void Stop() { isPlaying = false; }
  bool IsPlaying() const { return isPlaying && (isEndless || loop.time - began < seconds); }
  void Draw(Painter& paint) override {
    if (IsPlaying()) draw(paint, float(loop.time - began));
  }

 private:
  DrawAt draw;
  float seconds;
  bool isEndless, isPlaying = false;
  double began = 0;
};

}  // namespace engine
