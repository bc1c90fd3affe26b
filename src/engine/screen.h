// The screen: what is on it, in which order, and what lies under a finger.
#pragma once

#include "engine/camera.h"
#include "engine/picture.h"

namespace engine {

/// A picture, as a camera sees it.
struct Sight {
  Picture* picture;
  Matrix toClip;                    // from the units in which it is drawn
  std::vector<const Group*> faded;  // those around it that are partly seen, the outermost first
  bool isTouchable;
  Part viewport;
  Part clip;                        // of the screen: nothing shows outside
  const Material* image = nullptr;  // what all that its camera sees is drawn through
};

class Screen {
 public:
  /// Any shape from 4:3 to 20:9.
  Size pixels{1280, 720};
  /// None in tests that look at no picture.
  Painter* painter = nullptr;

  /// Puts canvases and widgets where the shape of the screen wants them.
  void Arrange() const;
  /// What is seen, from the back to the front.
  std::vector<Sight> Sights() const;
  /// The front-most node that catches a touch there, if any does.
  Node* Under(Vector2 pixel) const;
  /// Draws all that is seen, if anything draws here.
  void Draw();
  /// Whether that gave another picture than the last time.
  bool HasChanged() const { return hasChanged; }

 private:
  bool hasChanged = false;
};
inline Screen screen;

/// Lets go of pictures that nothing shows any more.
Task<void> ReleaseUnusedAssets();
/// How often that has happened.
inline size_t assetReleases = 0;

}  // namespace engine
