#include "app/look/text_line.h"

namespace app::look {
using namespace palette;

namespace {

struct LineFace : engine::Picture {
  const engine::TextField* field = nullptr;
  std::string what;

  void Draw(Painter& paint) override {
    constexpr float height = 40, margin = 18;
    const Size size = GetSize();
    const bool isEmpty = field->text.empty(), hasFocus = field->HasFocus();
    paint.RoundBox({0, 0}, size, 24, hasFocus ? aqua : creamLip);
    paint.RoundBox({0, 0}, {size.width - 8, size.height - 8}, 20, white);
    const std::string& shown = isEmpty ? what : field->text;
    const float room = size.width - 2 * margin, width = paint.TextWidth(shown, height);
    const float part = std::min(1.f, room / std::max(width, 1.f)), left = margin - size.width / 2;
    paint.Text(shown, {left + width * part / 2, 0}, height * part, isEmpty ? softInk : ink);
    if (!hasFocus) return;
    const float end = isEmpty ? left - 8 : left + width * part + 6;
    paint.RoundBox({end, 0}, {4, 48}, 2, deepAqua);
  }
};

}  // namespace

engine::TextField& AddTextLine(engine::Node& parent, std::string name, std::string what) {
  engine::Node& node = AddFilling(parent, std::move(name)).node;
  auto& field = node.Add<engine::TextField>();
  auto& face = node.Add<LineFace>();
  face.field = &field;
  face.what = std::move(what);
  face.isTouchable = true;
  return field;
}

}  // namespace app::look
