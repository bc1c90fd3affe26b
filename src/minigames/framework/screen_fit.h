// Components that fit pictures and places to the screen.
#pragma once

#include "engine/canvas.h"
#include "engine/picture.h"

namespace minigames::framework {

/// Repeats a picture so that its tiles keep their size.
class RawImageAutoTile : public engine::Component {
 public:
  enum Coordinate { None = 0, Width = 1, Height = 2 };

  int tileFit = Width | Height;
  float unit = 100;  // of the rectangle for one tile
  engine::Vector2 scalePerUnit{1, 1};
  bool autoRefresh = false;

  void RefreshTile();
  void Awake() override { RefreshTile(); }
  void LateUpdate() override;
};

/// The same by the node's scale, once.
class TextureAutoTile : public engine::Component {
 public:
  engine::Vector2 scaleToTile{1, 1};
  void RefreshTile();
  void Start() override { RefreshTile(); }
};

/// Lower things stand in front.
class SpriteAutoZOrder : public engine::Component {
 public:
  bool refreshInRuntime = false;  // while it is on the screen
  void Refresh();
  void Start() override { Refresh(); }
  void LateUpdate() override;

 private:
  bool IsInScreen() const;
};

/// Stretches a sprite to the screen.
class SpriteResizeToScreen : public engine::Component {
 public:
  bool fixAspectRation = true;  // where only one of the next two is set
  bool fitWidth = true, fitHeight = true;
  engine::Vector3 adjustScale;          // added in the end
  bool fitAdjustScaleToScreen = false;  // what is added is stretched as the sprite was
  void ResizeSpriteToScreen();
  void Start() override { ResizeSpriteToScreen(); }
};

class SpriteShadow : public engine::Component {
 public:
  bool caseShadow = false;
  void Update() override;
};

/// Spreads places out on wide screens.
class TransformFitToScreen : public engine::Component {
 public:
  enum Coordinate { None = 0, X = 1, Y = 2, Z = 4 };

  engine::Camera* targetCamera = nullptr;  // else the main one
  engine::Vector2 referenceAspectRation{16, 9};
  int positionFit = X | Y, scaleFit = None;

  void Awake() override;
  void OnEnable() override;

 private:
  engine::Vector3 originPosition, originScale;
};

}  // namespace minigames::framework
