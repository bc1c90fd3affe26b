// A mini-game in the menu: a room of the house.
#pragma once

#include "app/views/view.h"
#include "menus/activities/room.h"

namespace menus::activities {

class ActivityView : public app::View {
 public:
  // ---- set by the template
  engine::Label* name = nullptr;
  Room* room = nullptr;  // with its icon
  engine::Button* button = nullptr;
  std::vector<engine::Picture*> colored;  // tinted with the mini-game's colour
  std::vector<engine::Node*> enabled, disabled;
  engine::Node* selected = nullptr;

  engine::Event<ActivityView&> onActioned;

  engine::Color Color() const { return colored.front()->tint; }
  /// White stands for any colour.
  void SetColor(engine::Color to);
  bool Selected() const { return selected->IsOn(); }
  void SetSelected(bool to) { selected->Switch(to); }
  bool Disabled() const { return disabled.front()->IsOn(); }
  void SetDisabled(bool to);

  void Awake() override { button->onClick.Add(this, &ActivityView::OnClick); }

 private:
  void OnClick() { onActioned(*this); }
};

/// A cell of the house.
ActivityView& BuildActivityView(engine::Node& parent);

}  // namespace menus::activities
