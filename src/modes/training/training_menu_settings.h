// On which table the training menu opens. Training binds it when a child comes back.
#pragma once

namespace modes::training {

struct TrainingMenuSettings {
  bool isChallengePanelEnableOnStart = false;  // the child has just played that table
  int challengePanelTable = 1;
};

}  // namespace modes::training
