// Cameras say which part of the world is seen, from where and how.
#pragma once

#include "engine/listed.h"
#include "engine/node.h"

namespace engine {

/// A part of something, from its lower left corner, in parts of the whole.
struct Part {
  Vector2 corner{0, 0};
  Size size{1, 1};
};

/// Looks along z. Without any camera the screen is seen by one that nobody changed.
struct View {
  Vector3 position{0, 0, -10};
  Quaternion rotation;
  bool isOrthographic = true;
  float halfHeight = 5;    // only if it is orthographic
  float fieldOfView = 60;  // from below to above, only if it is not
  Part viewport;           // of the screen

  /// From the world to x and y from -1 to 1 over its viewport.
  Matrix WorldToClip() const;
  /// Pixels from the lower left corner of the screen, and the depth in front of the camera.
  Vector3 WorldToScreen(Vector3 point) const;
  /// For an orthographic camera the depth moves the point away from it and no more.
  Vector3 ScreenToWorld(Vector2 pixel, float depth = 0) const;
  /// From 0 to 1 over the viewport.
  Vector3 ViewportToWorld(Vector2 part, float depth = 0) const;
  float Aspect() const;
};

class Material;

class Camera : public Listed<Camera> {
 public:
  bool isOrthographic = true;
  float halfHeight = 5;
  float fieldOfView = 60;
  Part viewport;
  int order = 0;                    // later ones draw over earlier ones
  uint32_t layers = ~0u;            // sees nodes whose layer is one of these bits
  std::optional<Color> background;  // else it draws over what is there
  bool sortsByHeight = false;       // lower things in front of higher ones, not nearer of farther
  const Material* material = nullptr;  // its whole image is drawn through it
  bool isMain = true;                  // canvases and touches may go by it

  View GetView() const;
  /// The first main one that is on: by order, then the oldest.
  static Camera* Main();
  static std::vector<Camera*> All();
  static View MainView();
};

}  // namespace engine
