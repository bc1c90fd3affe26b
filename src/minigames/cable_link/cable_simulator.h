// A cable that hangs between two ends, as a chain of points.
#pragma once

#include "engine/picture.h"

namespace minigames::cable_link {

/// It lies in the world: its node stays at the origin.
class CableSimulator : public engine::Picture {
 public:
  struct CableSegment {
    explicit CableSegment(engine::Vector2 at) : posNow(at), posOld(at) {}
    engine::Vector2 posNow, posOld;
  };

  // ---- set by the scene
  engine::Node *jackConnector = nullptr, *endConnector = nullptr;
  float cableSegmentLength = .25f;
  int segmentLength = 25;  // points

  engine::Color color;
  /// Light runs along it, or it is dead.
  void ShowCurrent(bool flows) { current = flows ? Flowing : Dead; }

  const std::vector<CableSegment>& CableSegments() const { return cableSegments; }

  void Start() override;
  void FixedUpdate() override;
  void LateUpdate() override { PinEnds(); }  // plugs move more often than physics
  void Draw(engine::Painter& paint) override;

 private:
  void PinEnds();
  void ApplyConstraints();

  std::vector<CableSegment> cableSegments;
  enum { Unknown, Flowing, Dead } current = Unknown;
};

}  // namespace minigames::cable_link
