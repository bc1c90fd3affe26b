#include "family/settings/pages.h"

#include "engine/tween.h"

namespace family::settings {
using engine::Node;
using engine::Vector2;

void Pages::Awake() {
  for (Node* page : all) page->Switch(page == all.front());
}

void Pages::Show(const Node& page, int way) {
  for (Node* each : all) {
    if (each == &page && !each->IsSwitchedOn()) {
      auto& widget = each->Need<engine::Widget>();
      const Vector2 home{0, widget.AnchoredPosition().y};
      widget.SetAnchoredPosition({way * 70.f, home.y});
      engine::Tween::AnchoredPosition(widget, home, .22f).Eases(engine::Ease::OutCubic).Unscaled();
      auto& group = each->Need<engine::Group>();
      group.alpha = 0;
      engine::Tween::Value(*this, group.alpha, 1, .16f).Unscaled();
    }
    each->Switch(each == &page);
  }
}

void SetWayBack(app::look::WayBack& back, std::function<void()> go) {
  back.within = [&back, go] {
    SetWayBack(back, go);
    go();
  };
}

}  // namespace family::settings
