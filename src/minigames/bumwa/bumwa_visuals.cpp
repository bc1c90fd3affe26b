#include "minigames/bumwa/bumwa_visuals.h"

#include "engine/random.h"
#include "engine/tween.h"

namespace minigames::bumwa {
using engine::random;

void BumwaVisuals::ResetVisuals() {
  updateTime = random.Float(1.5f, 2.5f);
  participantsText->text = std::to_string(participantAnswers);
}

void BumwaVisuals::UpdateParticipantAnswers() {
  if (activityController->IsPlaying()) return;
  timerCache += float(engine::loop.delta);
  if (timerCache <= updateTime) return;
  participantAnswers += random.Integer(1, 3);
  engine::Tween::PunchScale(participantsText->node, {1.05f, 1.05f, 1.05f}, .15f, {});
  participantsText->text = std::to_string(participantAnswers);
  updateTime = random.Float(.5f, 2);
  timerCache = 0;
}

}  // namespace minigames::bumwa
