// Canvases, which widgets lie on.
#pragma once

#include "engine/camera.h"
#include "engine/widgets.h"

namespace engine {

/// Makes its node a plane in front of the camera that fills the screen: upright.h tells its size.
class Canvas : public Listed<Canvas> {
 public:
  static constexpr float height = 720;

  float distance = 10;  // from the camera

  /// All canvases fill the same screen.
  static Size GetSize();
  void Awake() override { Place(Camera::MainView()); }
  /// Called in each frame before it is drawn: first for the canvas, then for all widgets on it.
  void Place(const View& view);
};

/// A canvas that is drawn as a whole: later orders stand in front.
Node& AddCanvas(Scene& scene, std::string name, int order);

}  // namespace engine
