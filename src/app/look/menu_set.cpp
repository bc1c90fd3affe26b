#include "app/look/menu_set.h"

#include "engine/canvas.h"

namespace app::look {
using engine::Node;

MenuSet::MenuSet(engine::Scene& scene, engine::LocalizedText title, Place::DrawPlace place)
    : background(AddCanvas(scene, "Background", behind)),
      content(AddSafeArea(AddCanvas(scene, "Content", 0)).node),
      buttons(AddSafeArea(AddCanvas(scene, "Buttons", inFront)).node),
      title(AddTitleBar(buttons, std::move(title))),
      leave(AddLeaveButton(scene, buttons)) {
  background.AddChild("Place").Add<Place>(place);
}

void MenuSet::AddAwning() {
  Node& canvas = AddCanvas(background.Home(), "Awning", inFront - 1);
  Node& node = AddTopStrip(canvas, "Cloth", top);
  node.Add<engine::TouchArea>();
  node.Add<engine::Drawing>(Awning);
}

}  // namespace app::look
