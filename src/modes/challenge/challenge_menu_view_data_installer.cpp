// Fills what the hub shows, once the child's own data is loaded.
#include "app/installer.h"
#include "modes/challenge/challenge_menu_view_data.h"
#include "modes/challenge/challenge_mode.h"

namespace modes::challenge {

class ChallengeModeViewDataInitializer : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override {
    *viewData = {.title = challengeMode->Chapter().title,
                 .currentChallenge = challengeMode->ChallengeIndex(),
                 .currentChapter = challengeMode->ChapterIndex()};
  }

 private:
  engine::Inject<ChallengeMode> challengeMode;
  engine::Inject<ChallengeMenuViewData> viewData;
};

struct ChallengeMenuViewDataInstaller : engine::Object {
  void InstallBindings(engine::Container& container) {
    container.Bind(std::make_shared<ChallengeMenuViewData>());
    container.BindNew<ChallengeModeViewDataInitializer, engine::IInitialize>();
  }
};

app::Installer DescribeChallengeMenuViewData() {
  return {.profile = [](engine::Container& container) {
    container.Install<ChallengeMenuViewDataInstaller>();
  }};
}

}  // namespace modes::challenge
