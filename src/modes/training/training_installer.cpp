#include "app/application_settings.h"
#include "app/installer.h"
#include "core/inventories/inventory.h"
#include "modes/training/training_mode_storer.h"
#include "modes/training/training_mode_triggers.h"

namespace modes::training {
namespace {

/// After what loads the challenges: the triggers look at those.
void BindProfile(engine::Container& container) {
  const auto& items = GetTableItems();
  container.Need<core::Inventory>().AddLayer(items.front()->itemType, {items.begin(), items.end()});
  container.Bind<app::IStateable<core::TrainingModeProgressionData>>(MakeTrainingModeProgression());
  container.BindNew<TrainingModeController, core::ISubStageFactory>();
  if (!container.Need<app::ApplicationSettings>().trainingModeEnabled) return;
  container.BindNew<TrainingModeStorer, engine::IInitialize, engine::IDispose,
                    app::IApplicationEventHandler>();
  container.BindNew<TrainingModeUnlockTableTrigger, engine::IInitialize, engine::IDispose>();
  container.BindNew<TrainingModeFocusTrigger, engine::IInitialize, engine::IDispose>();
}

}  // namespace

app::Installer DescribeTraining() { return {.profile = BindProfile}; }

}  // namespace modes::training
