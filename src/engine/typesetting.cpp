#include "engine/typesetting.h"

#include <unicode/utf8.h>

#include <charconv>

#include "engine/fonts.h"

namespace engine {
namespace {

constexpr int measuredSize = 200;  // widths grow with the size

int MeasuredSize(Font font) { return font == Font::Emoji ? emojiSize : measuredSize; }

/// At size 1.
float Width(const std::string& text, Font font) {
  static std::unordered_map<std::string, float> known;
  const std::string key = char('0' + int(font)) + text;
  if (const auto found = known.find(key); found != known.end()) return found->second;
  int width = 0;
  TTF_SizeUTF8(OpenFont(font, MeasuredSize(font), text), text.c_str(), &width, nullptr);
  if (known.size() > 5000) known.clear();
  return known[key] = float(width) / MeasuredSize(font);
}

/// How far the middle of a font's letters lies above the line they stand on, at size 1.
float Rise(Font font) {
  static std::map<Font, float> known;
  if (const auto found = known.find(font); found != known.end()) return found->second;
  TTF_Font* open = OpenFont(font, MeasuredSize(font));
  return known[font] = (TTF_FontAscent(open) + TTF_FontDescent(open)) / 2.f / MeasuredSize(font);
}

Font FontOf(char32_t letter, bool isBold) {
  const Font own = isBold ? Font::Bold : Font::Regular;
  if (letter < 127) return own;
  // The text font has only some of the Greek ones, and a name should look like one word.
  const bool isGreek = letter >= 0x370 && letter < 0x400;
  for (Font font : {isGreek ? Font::Symbols : own, Font::Symbols, Font::Emoji})
    if (TTF_GlyphIsProvided32(OpenFont(font, MeasuredSize(font)), letter)) return font;
  return FindDeviceFont(letter).value_or(own);
}

/// Joins emoji into one, or says how they look.
bool BelongsToLetterBefore(char32_t letter) {
  return letter == 0x200D || letter == 0xFE0E || letter == 0xFE0F ||
         (letter >= 0x1F3FB && letter <= 0x1F3FF);
}

std::optional<Color> ReadColor(std::string_view hex) {
  unsigned value = 0;
  const auto end = std::from_chars(hex.data(), hex.data() + hex.size(), value, 16).ptr;
  if (end != hex.data() + hex.size()) return {};
  if (hex.size() == 6) return operator""_rgb(value);
  if (hex.size() == 8) return operator""_rgb(value >> 8).Faded((value & 255) / 255.f);
  return {};
}

/// What the marks make of letters.
struct Look {
  bool isBold;
  float part = 1;                  // of the text's size,
  std::optional<float> size = {};  // or a size of their own
  std::optional<Color> color = {};

  float SizeIn(float text) const { return size.value_or(part * text); }
  bool operator==(const Look&) const = default;
};

/// Letters that stand together and look alike.
struct Run {
  int spaces;  // before them
  std::string text;
  Font font;
  Look look;

  float Width(float size) const { return engine::Width(text, font) * look.SizeIn(size); }
  float Space(float size) const { return spaces * engine::Width(" ", font) * look.SizeIn(size); }
};
using Paragraph = std::vector<Run>;

class Reader {
 public:
  Reader(std::string_view text, bool isBold) : looks{{isBold}} {
    for (size_t at = 0; at < text.size();) {
      const size_t begin = at, end = text[at] == '<' ? text.find('>', at) : text.npos;
      if (end != text.npos && ReadMark(text.substr(at + 1, end - at - 1))) {
        at = end + 1;
        continue;
      }
      char32_t letter;
      U8_NEXT_OR_FFFD(text.data(), at, text.size(), letter);
      Add(letter, text.substr(begin, at - begin));
    }
  }
  std::vector<Paragraph> paragraphs{1};

 private:
  void Add(char32_t letter, std::string_view bytes) {
    if (letter == '\n') {
      spaces = 0;
      return void(paragraphs.emplace_back());
    }
    if (letter <= ' ') return void(spaces++);
    Paragraph& runs = paragraphs.back();
    const Font font = FontOf(letter, looks.back().isBold);
    const bool joins = !runs.empty() && spaces == 0 &&
                       (BelongsToLetterBefore(letter) ||
                        (runs.back().font == font && runs.back().look == looks.back()));
    if (joins)
      runs.back().text += bytes;
    else
      runs.push_back({std::exchange(spaces, 0), std::string(bytes), font, looks.back()});
  }

  /// False for what is no mark, but text.
  bool ReadMark(std::string_view mark) {
    Look look = looks.back();
    if (mark == "/size" || mark == "/b" || mark == "/color") {
      if (looks.size() > 1) looks.pop_back();
      return true;
    }
    if (mark == "b") {
      look.isBold = true;
    } else if (mark.starts_with("color=#")) {
      look.color = ReadColor(mark.substr(7));
      if (!look.color) return false;
    } else if (mark.starts_with("size=")) {
      const float size = std::strtof(std::string(mark.substr(5)).c_str(), nullptr);
      if (!(size > 0)) return false;
      look.part = mark.ends_with('%') ? size / 100 : 1;
      look.size = mark.ends_with('%') ? std::nullopt : std::optional(size);
    } else {
      return false;
    }
    looks.push_back(look);
    return true;
  }

  std::vector<Look> looks;
  int spaces = 0;
};

struct Line {
  std::span<const Run> runs;
  float width = 0;
};

std::vector<Line> Break(const std::vector<Paragraph>& paragraphs, float size, float limit) {
  std::vector<Line> lines;
  for (const Paragraph& runs : paragraphs) {
    size_t first = 0;
    float width = 0;
    for (size_t i = 0; i < runs.size();) {
      float word = 0;  // of several runs, if marks divide it
      size_t end = i;
      do {
        word += runs[end].Width(size);
      } while (++end < runs.size() && runs[end].spaces == 0);
      const float space = i == first ? 0 : runs[i].Space(size);
      if (limit > 0 && i > first && width + space + word > limit) {
        lines.push_back({std::span(runs).subspan(first, i - first), width});
        first = i;
        width = word;
      } else {
        width += space + word;
      }
      i = end;
    }
    lines.push_back({std::span(runs).subspan(first), width});
  }
  return lines;
}

}  // namespace

TextBlock SetText(const std::string& text, const TextStyle& style, Size box) {
  const Reader reader(text, style.isBold);
  TextBlock block;
  std::vector<Line> lines;
  for (float size = style.size;; size--) {
    lines = Break(reader.paragraphs, size, box.width);
    block.lines = lines.size();
    block.fontSize = size;
    block.size = {0, lines.size() * size * lineHeight};
    for (const Line& line : lines) block.size.width = std::max(block.size.width, line.width);
    const bool fits = (box.width <= 0 || block.size.width <= box.width) &&
                      (box.height <= 0 || block.size.height <= box.height);
    if (fits || size - 1 < style.smallest.value_or(size)) break;
  }
  const float size = block.fontSize;
  float y = box.height * (style.align.y - .5f) - block.size.height * style.align.y;
  for (const Line& line : lines) {
    const float middle = y + size * lineHeight / 2;
    float x = box.width * (style.align.x - .5f) - line.width * style.align.x;
    const Run* before = nullptr;
    for (const Run& run : line.runs) {
      const float space = before ? run.Space(size) : 0, width = run.Width(size);
      if (before && before->font == run.font && before->look == run.look) {
        TextBlock::Piece& piece = block.pieces.back();
        piece.text += std::string(run.spaces, ' ') + run.text;
        piece.center.x += (space + width) / 2;
      } else {
        // All stand on the line of the text's own size.
        const float runSize = run.look.SizeIn(size);
        const float lower = Rise(Font::Bold) * size - Rise(run.font) * runSize;
        block.pieces.push_back(
            {run.text, {x + space + width / 2, middle + lower}, runSize, run.font, run.look.color});
      }
      x += space + width;
      before = &run;
    }
    y += size * lineHeight;
  }
  return block;
}

}  // namespace engine
