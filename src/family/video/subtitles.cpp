#include "family/video/subtitles.h"

#include <algorithm>
#include <charconv>
#include <map>

#include "engine/blanks.h"
#include "engine/errors.h"
#include "engine/log.h"
#include "engine/resources.h"

namespace family::video {

namespace {

using Span = std::pair<double, double>;

/// "1.02:03:04.5" is a day, two hours, three minutes and 4.5 seconds. Days and seconds may be
/// missing, and a number alone counts days.
std::optional<double> ReadTimeSpan(const std::string& written) {
  const std::string_view text = engine::Trimmed(written);
  std::string signs;
  const bool isNegative = text.starts_with('-');
  std::vector<std::string> numbers(1);
  for (const char letter : text.substr(isNegative)) {
    if (letter == ':' || letter == '.') {
      signs += letter;
      numbers.emplace_back();
    } else if (letter >= '0' && letter <= '9') {
      numbers.back() += letter;
    } else {
      return {};
    }
  }
  if (std::ranges::any_of(numbers,
                          [](auto& number) { return number.empty() || number.size() > 7; }))
    return {};
  double seconds = 0;
  if (signs.ends_with("::.")) {
    seconds = std::stod("0." + numbers.back());
    numbers.pop_back();
    signs.pop_back();
  }
  static const std::map<std::string, size_t> firstUnits{{"", 0},   {":", 1},   {"::", 1},
                                                        {".:", 0}, {".::", 0}, {":::", 0}};
  const auto first = firstUnits.find(signs);
  if (first == firstUnits.end()) return {};
  constexpr struct {
    int seconds, limit;
  } units[] = {{86400, 10'000'000}, {3600, 24}, {60, 60}, {1, 60}};
  for (size_t i = 0; i < numbers.size(); i++) {
    const auto& unit = units[first->second + i];
    const int number = std::stoi(numbers[i]);
    if (number >= unit.limit) return {};
    seconds += double(number) * unit.seconds;
  }
  return isNegative ? -seconds : seconds;
}

/// The two sides of an arrow, both as `prepare` leaves them.
std::optional<Span> ReadTimes(const std::string& line, std::string (*prepare)(std::string)) {
  constexpr std::string_view arrow = "-->";
  std::vector<std::string> sides;
  for (size_t from = 0; from <= line.size();) {
    const size_t end = std::min(line.find(arrow, from), line.size());
    if (end > from) sides.push_back(prepare(line.substr(from, end - from)));
    from = end + arrow.size();
  }
  if (sides.size() != 2) return {};
  const auto from = ReadTimeSpan(sides[0]), to = ReadTimeSpan(sides[1]);
  return from && to ? std::optional(Span(*from, *to)) : std::nullopt;
}

std::string WithHours(std::string side) {
  std::erase(side, ' ');
  return side.size() <= 11 ? "00:" + side : side;
}

std::string WithPoints(std::string side) {
  std::ranges::replace(side, ',', '.');
  return side;
}

std::optional<int32_t> ReadNumber(const std::string& line) {
  const std::string_view text = engine::Trimmed(line);
  int32_t number = 0;
  const char* end = text.data() + text.size();
  const auto read = std::from_chars(text.data(), end, number);
  return read.ec == std::errc() && read.ptr == end ? std::optional(number) : std::nullopt;
}

/// Blocks begin with a number, where they have any, and their times; an empty line ends them. Their
/// lines are joined as they are.
std::vector<SubtitleBlock> ReadBlocks(const std::string& text, bool areNumbered,
                                      std::string (*prepare)(std::string)) {
  enum class State { Index, Time, Text };
  const State first = areNumbered ? State::Index : State::Time;
  State state = first;
  SubtitleBlock block;
  std::vector<SubtitleBlock> blocks;
  const auto lines = SplitLines(text);
  for (size_t i = 0; i < lines.size(); i++) {
    if (state == State::Index) {
      if (const auto number = ReadNumber(lines[i])) {
        block.Index = *number;
        state = State::Time;
      }
    } else if (state == State::Time) {
      if (const auto times = ReadTimes(lines[i], prepare)) {
        std::tie(block.From, block.To) = *times;
        state = State::Text;
      }
    } else {
      block.Text += lines[i];
      if (!lines[i].empty() && i + 1 < lines.size()) continue;
      blocks.push_back(std::exchange(block, {}));
      state = first;
    }
  }
  return blocks;
}

}  // namespace

const SubtitleBlock SubtitleBlock::Blank;

std::vector<std::string> SplitLines(const std::string& text) {
  std::vector<std::string> lines(1);
  for (size_t i = 0; i < text.size(); i++) {
    if (text[i] != '\r' && text[i] != '\n') {
      lines.back() += text[i];
      continue;
    }
    if (text.compare(i, 2, "\r\n") == 0) i++;
    lines.emplace_back();
  }
  return lines;
}

void SubtitleParser::LoadFromString(const std::string& text) {
  const auto blocks = LoadText(text);
  subtitles.assign(blocks.begin(), blocks.end());
}

void SubtitleParser::LoadFromResourcesPath(const std::string& path) try {
  LoadFromString(std::string(engine::GetResource(path)));
} catch (const engine::FileNotFoundException&) {
  engine::LogError("Failed to load subtitle file:" + path);
}

const SubtitleBlock* SubtitleParser::GetForTime(double time) {
  if (!subtitles.empty() && time >= subtitles.front().To) subtitles.pop_front();
  if (subtitles.empty()) return nullptr;
  return time < subtitles.front().From ? &SubtitleBlock::Blank : &subtitles.front();
}

std::vector<SubtitleBlock> VTTParser::LoadText(const std::string& text) const {
  return ReadBlocks(text, false, WithHours);
}

std::vector<SubtitleBlock> SRTParser::LoadText(const std::string& text) const {
  return ReadBlocks(text, true, WithPoints);
}

}  // namespace family::video
