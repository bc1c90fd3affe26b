// Drawings, texts and whole screens that wobble as if a hand drew them again and again. What the
// values mean stands in engine/material.h.
#pragma once

#include "engine/camera.h"
#include "engine/widgets.h"

namespace services::doodle_effect {
using engine::Material;
using engine::Vector2;

/// What a drawing and a text share.
class DoodleParameters : public engine::Component {
 public:
  bool enableTest = false;  // changes show at once, not only those before the start
  Vector2 doodleMaxOffset{.004f, .004f}, doodleNoiseScale{10, 10};
  float doodleFrameTime = .2f;
  int doodleFrameCount = 10;
  Material* material = nullptr;  // from the start on

  void Update() override {
    if (enableTest && material) SetAll();
  }
  virtual void SetAll();
};

class DoodleEffect : public DoodleParameters {
 public:
  engine::Picture* renderer = nullptr;
  float test = 0;
  Vector2 doodleEffectTiling{1, 1};

  void Start() override;
  void SetAll() override;
};

class TMPTextDoodleEffect : public DoodleParameters {
 public:
  engine::Label* text = nullptr;
  bool doodleOn = true;

  void Start() override;
  void SetAll() override;
};

/// Beside a camera: draws its whole image through a material.
class PostProcessingEffect : public engine::Component {
 public:
  bool enable = false;
  std::shared_ptr<Material> material;

  void LateUpdate() override { Camera().material = enable ? material.get() : nullptr; }
  void OnDisable() override { Camera().material = nullptr; }

 private:
  engine::Camera& Camera() const { return node.Need<engine::Camera>(); }
};

}  // namespace services::doodle_effect
