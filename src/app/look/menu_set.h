// What every menu begins with: a place, the title, the way back, and the room for its own things.
// README.md beside this file makes one.
#pragma once

#include "app/look/bars.h"
#include "engine/scroll_area.h"

namespace app::look {

class MenuSet {
 public:
  /// What is drawn later stands in front: the place, the content, title and buttons, what pops up.
  static constexpr int behind = -100, inFront = 100, popUps = 200;
  static constexpr float top = 132;  // title and buttons end here

  MenuSet(engine::Scene& scene, engine::LocalizedText title, Place::DrawPlace place);

  /// A column or a grid that scrolls, and disappears behind an awning with title and buttons.
  template <std::derived_from<engine::Layout> Arrangement>
  Arrangement& AddList() {
    AddAwning();
    auto& list = engine::AddScrollArea<Arrangement>(AddFilling(content, "List"));
    list.before = top + 16;
    list.after = 40;
    return list;
  }

  engine::Node& background;         // a canvas
  engine::Node &content, &buttons;  // nothing here lies below round corners
  TitleBarView& title;
  SceneContextMonoLoader& leave;

 private:
  void AddAwning();
};

}  // namespace app::look
