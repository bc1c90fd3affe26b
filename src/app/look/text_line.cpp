#include "app/look/text_line.h"

namespace app::look {
using namespace palette;
using engine::TextField;

namespace {

constexpr Color wrongRed = 0xD9483F_rgb;

void DrawFrame(Painter& paint, Size size, float radius, Color rim) {
  paint.RoundBox({0, 0}, size, radius, rim);
  paint.RoundBox({0, 0}, {size.width - 8, size.height - 8}, radius - 4, white);
}

/// A mask costs much, so only what is too long gets one.
void WithinFrame(Painter& paint, Size size, bool isTooLong, const std::function<void()>& draw) {
  if (!isTooLong) return draw();
  auto inside = paint.Inside([&] {
    paint.RoundBox({0, 0}, {size.width - 16, size.height - 8}, 16, white);
  });
  draw();
}

}  // namespace

// ---------------------------------------------------------------- one line

constexpr float margin = 18;

TextLineFace::TextLineFace(TextField& field) : field(field) {
  isTouchable = true;
  field.caretAt = [this](Vector2 pixel) { return CaretAt(pixel); };
}

float TextLineFace::Before() const {
  const float width = Painter::TextWidth(field.text, height);
  const float free = std::max(0.f, GetSize().width - 2 * margin - width);
  return margin + (isCentered ? free / 2 : 0) - beyond;
}

size_t TextLineFace::CaretAt(Vector2 pixel) const {
  const float x = node.Need<engine::Widget>().PartAt(pixel).x * GetSize().width - Before();
  size_t best = 0;
  float least = std::abs(x);
  for (size_t i = 1; i <= field.text.size(); i++) {
    if (i < field.text.size() && (field.text[i] & 0xC0) == 0x80) continue;  // inside of a letter
    const float off = std::abs(Painter::TextWidth(field.text.substr(0, i), height) - x);
    if (off < least) best = i, least = off;
  }
  return best;
}

void TextLineFace::Draw(Painter& paint) {
  const Size size = GetSize();
  const std::string& text = field.text;
  const bool hasFocus = field.HasFocus();
  DrawFrame(paint, size, 24, isWrong ? wrongRed : hasFocus ? aqua : creamLip);
  const float room = size.width - 2 * margin, left = size.width / -2;
  if (text.empty()) {
    const float width = paint.TextWidth(what, height);
    const float part = std::min(1.f, room / std::max(width, 1.f)), wide = width * part;
    const float x = isCentered ? 0 : left + margin + wide / 2;
    paint.Text(what, {x, 0}, height * part, softInk);
    beyond = 0;
    if (hasFocus)
      paint.RoundBox({isCentered ? wide / -2 - 8 : left + margin - 8, 0}, {4, height * 1.2f}, 2,
                     deepAqua);
    return;
  }
  const Color color = isWrong ? wrongRed : ink;
  const float width = paint.TextWidth(text, height);
  if (!hasFocus) {  // then as much as possible shows, if need be smaller
    const float part = std::min(1.f, std::max(.6f, room / width)), wide = width * part;
    const float x = isCentered && wide < room ? 0 : left + margin + wide / 2;
    return WithinFrame(paint, size, wide > room + 1, [&] {
      paint.Text(text, {x, 0}, height * part, color);
    });
  }
  const float before = paint.TextWidth(text.substr(0, field.Caret()), height);
  beyond = std::clamp(beyond, before - room, before);
  beyond = std::clamp(beyond, 0.f, std::max(0.f, width - room));
  const float begin = left + Before();
  WithinFrame(paint, size, width > room, [&] {
    paint.Text(text, {begin + width / 2, 0}, height, color);
  });
  const float end = before < width ? 0 : 6;
  paint.RoundBox({begin + before + end, 0}, {4, height * 1.2f}, 2, deepAqua);
}

engine::TextField& AddTextLine(engine::Node& parent, std::string name, std::string what) {
  engine::Node& node = AddFilling(parent, std::move(name)).node;
  auto& field = node.Add<TextField>();
  node.Add<TextLineFace>(field).what = std::move(what);
  return field;
}

// ---------------------------------------------------------------- several

namespace {

struct TextBoxFace : engine::Picture {
  static constexpr float height = 30, edge = 20;
  const TextField* field = nullptr;
  std::string what;
  float beyond = 0;  // so much of the text has left at the top

  engine::TextBlock Lines(const std::string& text) const {
    return engine::SetText(text, {.size = height, .isBold = false, .align = {0, 0}},
                           {GetSize().width - 2 * edge, 0});
  }

  /// From the upper edge of the first line, and from the middle.
  Vector2 CaretPlace() const {
    // Where the whole word stands: its end may have taken it to the next line.
    const std::string& text = field->text;
    const size_t caret = field->Caret();
    const size_t end = std::min(text.find_first_of(" \n", caret), text.size());
    std::string upTo = text.substr(0, end), rest = text.substr(caret, end - caret);
    if (upTo.empty() || upTo.back() == ' ' || upTo.back() == '\n') upTo += '|', rest += '|';
    const auto lines = Lines(upTo);
    if (lines.pieces.empty()) return {};
    const auto width = [](const std::string& letters) {
      return engine::SetText(letters, {.size = height, .isBold = false}).size.width;
    };
    const auto& last = lines.pieces.back();
    return last.center + Vector2{width(last.text) / 2 - width(rest) + 3, 0};
  }

  void Draw(Painter& paint) override {
    const Size size = GetSize();
    const bool isEmpty = field->text.empty(), hasFocus = field->HasFocus();
    DrawFrame(paint, size, 26, hasFocus ? aqua : creamLip);
    const auto lines = Lines(isEmpty ? what : field->text);
    const Vector2 caret = CaretPlace() - Vector2{isEmpty ? 7.f : 0, 0};
    const float free = size.height - 2 * edge, line = height * engine::lineHeight;
    beyond = std::clamp(beyond, caret.y + line / 2 - free, caret.y - line / 2);
    beyond = std::clamp(beyond, 0.f, std::max(0.f, std::max(lines.size.height, caret.y) - free));
    const float top = edge - size.height / 2 - beyond;
    auto inside = paint.Inside([&] {
      paint.RoundBox({0, 0}, {size.width - 16, size.height - 16}, 16, white);
    });
    paint.Text(lines, {0, top}, isEmpty ? softInk : ink);
    if (hasFocus) paint.RoundBox(caret + Vector2{0, top}, {4, 36}, 2, deepAqua);
  }
};

}  // namespace

engine::TextField& AddTextBox(engine::Node& parent, std::string name, std::string what) {
  engine::Node& node = AddFilling(parent, std::move(name)).node;
  auto& field = node.Add<TextField>();
  field.hasLines = true;
  auto& face = node.Add<TextBoxFace>();
  face.field = &field;
  face.what = std::move(what);
  face.isTouchable = true;
  return field;
}

}  // namespace app::look
