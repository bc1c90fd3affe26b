// Menu buttons that know from the inventory whether there is something behind them, and something
// new.
#pragma once

#include "app/analytics/analytics.h"
#include "app/application_settings.h"
#include "app/views/view.h"
#include "core/inventories/inventory.h"
#include "menus/hub/hub_notice_button.h"

namespace menus::hub {

class InventoryNoticeButtonViewController : public engine::Component {
 public:
  // ---- set by the scene
  std::string itemType;  // the name of that which the button stands for
  HubNoticeButton* noticeButton = nullptr;

  void CheckInventoryItems();
  void SendAnalytics(const std::string& menuName) { analytics->LogEvent("Open " + menuName); }

  void Start() override;

 protected:
  using Entries = core::InventoryLayer::Entries;
  /// What the child owns of that type, in the order of the layer.
  Entries Owned() const;
  /// Called while the child owns something.
  virtual void RefreshView();

 private:
  engine::Inject<core::Inventory> inventory;
  engine::Inject<app::IAnalytics> analytics;
};

/// Shows the newest mini-games.
class MiniGamesButtonView : public app::View {
 public:
  struct ViewState {
    std::vector<const engine::Sprite*> icons;
  };

  // ---- set by the scene
  std::vector<engine::SpriteRenderer*> icons;  // three
  bool refreshOnStart = false;

  const ViewState& State() const { return state; }
  void SetState(ViewState to);
  /// Those that the state has no icon for stay as they are.
  void Refresh();

  void Start() override;

 private:
  ViewState state;
};

class MiniGamesButtonViewController : public InventoryNoticeButtonViewController {
 public:
  MiniGamesButtonView* view = nullptr;  // set by the scene

 protected:
  void RefreshView() override;
};

/// Shows the newest story.
class StorylineMenuButton : public InventoryNoticeButtonViewController {
 public:
  engine::SpriteRenderer* icon = nullptr;  // set by the scene

 protected:
  void RefreshView() override;
};

/// Goes where the training mode is switched off.
class TrainingModeMenuButtonController : public InventoryNoticeButtonViewController {
 public:
  void Start() override;

 private:
  engine::Inject<app::ApplicationSettings> applicationSettings;
};

}  // namespace menus::hub
