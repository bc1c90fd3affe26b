// Puts together what the storyline shows, each time it opens.
#pragma once

#include "core/inventories/inventory.h"
#include "menus/storyline/storyline_view_data.h"

namespace menus::storyline {

class StorylineViewDataInstaller : public engine::Object {
 public:
  explicit StorylineViewDataInstaller(const core::StorylineCollection& storylineCollection)
      : storylineCollection(storylineCollection) {}
  void InstallBindings(engine::Container& container);

 private:
  void ListAll();
  void MarkOwned();

  engine::Inject<core::Inventory> inventory;
  const core::StorylineCollection& storylineCollection;
  const std::shared_ptr<StorylineViewData> viewData = std::make_shared<StorylineViewData>();
};

}  // namespace menus::storyline
