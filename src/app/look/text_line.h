// Lines that people type into, with a look:
//
//   auto& name = AddTextLine(place, "Name", "Your name");  // fills its parent, 64 high and more
//   name.onEntered.Add(&form, &Form::Save);                 // Return
//   name.node.Need<TextLineFace>().isWrong = true;          // a red frame
//
// What can be done in them stands in engine/text_field.h.
#pragma once

#include "app/look/widgets.h"
#include "engine/text_field.h"

namespace app::look {

/// A text that is longer than its line moves along, so that the caret is always seen.
class TextLineFace : public engine::Picture {
 public:
  std::string what;  // it asks for stands in it while it is empty
  float height = 40;
  bool isCentered = false, isWrong = false;

  explicit TextLineFace(engine::TextField& field);
  void Draw(Painter& paint) override;

 private:
  size_t CaretAt(Vector2 pixel) const;
  /// From its left edge to where the text begins.
  float Before() const;
  engine::TextField& field;
  float beyond = 0;  // so much of the text has left at the left
};

/// `what` it asks for stands in it while it is empty.
engine::TextField& AddTextLine(engine::Node& parent, std::string name, std::string what);
/// The same with several lines. Those around the caret always show.
engine::TextField& AddTextBox(engine::Node& parent, std::string name, std::string what);

}  // namespace app::look
