// For tests: a child that copies a showing hand exactly.
#pragma once

#include "engine/camera.h"
#include "engine/input.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::framework {

/// From the hand's first touch to its last, as it begins that many seconds after its beginning.
inline void Copy(RoundRehearsal& round, FingerHint& hint, float beginning = 0) {
  hint.size = {1, 1};
  const float size = hint.WorldSize().width;
  const engine::Vector3 from = hint.node.WorldPosition();
  const auto tip = [&](float time) {
    const auto way = hint.Tip(beginning + time) * size;
    return engine::Camera::MainView().WorldToScreen(from + engine::Vector3(way.x, -way.y)).Flat();
  };
  engine::input.Press(tip(FingerHint::touch));
  for (float time = FingerHint::touch; time < FingerHint::letGo; time += float(round.frame)) {
    round.Frames(1);
    engine::input.Move(tip(time));
  }
  engine::input.Release(tip(FingerHint::letGo));
  round.Frames(1);
}

}  // namespace minigames::framework
