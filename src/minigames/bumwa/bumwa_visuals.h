// How many answers other people have sent in. It counts only while nobody plays here.
#pragma once

#include "core/activities/activity_controller.h"
#include "engine/widgets.h"

namespace minigames::bumwa {

class BumwaVisuals : public engine::Component {
 public:
  engine::Label* participantsText = nullptr;  // set by the scene

  void ResetVisuals();
  void Start() override { ResetVisuals(); }
  void Update() override { UpdateParticipantAnswers(); }

 private:
  void UpdateParticipantAnswers();

  engine::Inject<core::IActivityController> activityController;
  int participantAnswers = 0;
  float updateTime = 0, timerCache = 0;  // seconds until the next ones, and since the last
};

}  // namespace minigames::bumwa
