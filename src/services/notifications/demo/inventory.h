// The goods of a shop that tells by notifications when they are ready.
#pragma once

#include "engine/widgets.h"
#include "services/notifications/notification_data_scriptable_object.h"

namespace services::notifications::demo {

struct InventoryData : NotificationDataScriptableObject {
  std::string itemName;
  const engine::Sprite* icon = nullptr;
  int initialCost = 0, costIncrease = 0;
  float initialCreationTime = 0, creationTimeIncrease = 0;  // seconds
  float currencyBonus = 0;
};

/// How many of one kind there are.
class InventoryItem : public engine::Component {
 public:
  engine::Label* quantityLabel = nullptr;
  engine::SpriteRenderer* icon = nullptr;
  int quantity = 0;
  std::shared_ptr<InventoryData> data;

  void Initialise(std::shared_ptr<InventoryData> of) {
    data = std::move(of);
    icon->SetSprite(data->icon);
    quantity = 1;
    UpdateControls();
  }
  void OnReceivedItem() {
    quantity++;
    UpdateControls();
  }
  void UpdateControls() { quantityLabel->text = std::to_string(quantity); }
};

}  // namespace services::notifications::demo
