#include "app/look/calculation.h"

#include "app/look/kit.h"

namespace app::look {
namespace {

constexpr char gap[] = "\u202F";  // narrow, and no line ends there

std::string Sign(const char* key) { return engine::TextOf("Signs", key); }

/// A sign stands between numbers, other signs and the ends of lines, and in no word.
bool StandsBesideSigns(std::string_view letters) {
  constexpr std::string_view beside = "0123456789?=*/\n";
  return letters.empty() || beside.find(letters.front()) != beside.npos;
}

std::string_view WithoutBlanks(std::string_view text) {
  const size_t first = text.find_first_not_of(' ');
  return first == text.npos ? "" : text.substr(first);
}

/// The numbers of "14-28-23".
std::vector<std::string> NumbersIn(const std::string& text) {
  if (text.find_first_not_of("0123456789-") != text.npos || text.find('-', 1) == text.npos)
    return {};
  std::vector<std::string> numbers;
  for (const auto number : std::views::split(text, '-'))
    numbers.emplace_back(number.begin(), number.end());
  return numbers;
}

/// In a row, as large as there is room.
void DrawNumbers(Painter& paint, const std::vector<std::string>& numbers, float height, float room,
                 Color color) {
  const float gap = height * .16f, margin = height * .4f;
  float whole = -gap;
  for (auto& number : numbers) whole += paint.TextWidth(number, height) + margin + gap;
  const auto place = paint.Place({0, 0}, 0, room > 0 ? std::min(1.f, room / whole) : 1);
  float left = whole / -2;
  for (auto& number : numbers) {
    const float width = paint.TextWidth(number, height) + margin;
    paint.RoundBox({left + width / 2, 0}, {width, height * 1.08f}, height * .28f,
                   palette::paleAqua);
    paint.Text(number, {left + width / 2, height * -.03f}, height, color);
    left += width + gap;
  }
}

void DrawAnswered(Painter& paint, const Calculation& text) {
  const size_t open = text.text.find('?');
  const std::string before = Written(text.text.substr(0, open)) + gap,
                    after = gap + Written(text.text.substr(open + 1));
  constexpr float height = 84;
  const float first = paint.TextWidth(before, height), last = paint.TextWidth(after, height);
  const float slot = AnswerWidth(paint, text.answer), whole = first + slot + last;
  const float size = std::min(text.height / height, text.maxWidth > 0 ? text.maxWidth / whole : 1);
  const auto place = paint.Place({0, 0}, 0, size);
  paint.Text(before, {(first - whole) / 2, 0}, height, text.color);
  AnswerSlot(paint, {first + (slot - whole) / 2, 0}, {slot, 72}, text.answer);
  paint.Text(after, {(whole - last) / 2, 0}, height, text.color);
}

}  // namespace

std::string Written(const std::string& text) {
  static constexpr std::pair<std::string_view, const char*> signs[] = {
      {"x", "Times"},   {"*", "Times"}, {"×", "Times"}, {"/", "Divided"},
      {"÷", "Divided"}, {"=", nullptr}, {"≠", nullptr}};
  std::string written;
  std::string_view rest = text, before;  // the letter before, if any
  while (!rest.empty()) {
    const auto sign =
        std::ranges::find_if(signs, [&](auto& each) { return rest.starts_with(each.first); });
    const std::string_view after =
        sign == std::end(signs) ? "" : WithoutBlanks(rest.substr(sign->first.size()));
    if (sign == std::end(signs) || !StandsBesideSigns(before) || !StandsBesideSigns(after)) {
      if (rest.front() != ' ') before = rest.substr(0, 1);
      written += rest.front();
      rest.remove_prefix(1);
      continue;
    }
    while (written.ends_with(' ')) written.pop_back();
    if (!written.empty() && !written.ends_with('\n') && !written.ends_with(gap)) written += gap;
    written += sign->second ? Sign(sign->second) : std::string(sign->first);
    if (!after.empty() && !after.starts_with('\n')) written += gap;
    before = "=";
    rest = after;
  }
  return written;
}

float AnswerWidth(Painter& paint, const std::string& answer) {
  return std::max(84.f, paint.TextWidth(Written(answer), 64) + 30);
}

void AnswerSlot(Painter& paint, Vector2 at, Size size, const std::string& answer) {
  const bool open = answer.empty();
  paint.RoundBox(at, size, 20, open ? palette::paleAqua : palette::deepLeaf);
  paint.Text(open ? "?" : Written(answer), at + Vector2{0, -3}, open ? 52 : 64,
             open ? palette::deepAqua : palette::white);
}

void Calculation::Draw(Painter& paint) {
  if (const auto numbers = NumbersIn(text); !numbers.empty())
    return DrawNumbers(paint, numbers, height, maxWidth, color);
  if (!answer.empty()) return DrawAnswered(paint, *this);
  const std::string stored = std::exchange(text, Written(text));
  Label::Draw(paint);
  text = stored;
}

}  // namespace app::look
