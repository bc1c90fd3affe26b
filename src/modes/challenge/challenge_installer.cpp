#include "app/installer.h"
#include "modes/challenge/challenge_mode_controller.h"
#include "modes/challenge/challenge_mode_storer.h"

namespace modes::challenge {

app::Installer DescribeChallenge() {
  return {.profile = [](engine::Container& container) {
    container.BindNew<ChallengeMode, app::IStateable<core::ChallengeModeData>>();
    container.BindNew<ChallengeModeController, engine::IDispose>();
    container.BindNew<ChallengeModeStorer, engine::IInitialize, engine::IDispose,
                      app::IApplicationEventHandler>();
  }};
}

}  // namespace modes::challenge
