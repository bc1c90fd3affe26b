#include "app/installer.h"
#include "minigames/framework/bonus_xp.h"

namespace minigames::framework {

app::Installer DescribeBonusXp() {
  return {.application = [](engine::Container& container) {
    container.Bind(engine::Object::Make<BonusXpSettings>());
    for (auto* mode : {"Challenge", "Training"})
      container.Bind(engine::Object::Make<BrainXpSettings>()).Named(mode);
    container.BindFactory<BonusXpController, std::shared_ptr<core::ActivityState>>();
  }};
}

}  // namespace minigames::framework
