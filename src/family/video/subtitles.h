// What is said in a film, from texts in the two common formats. Lines that can't be used are
// skipped.
#pragma once

#include <deque>
#include <optional>
#include <string>
#include <vector>

namespace family::video {

struct SubtitleBlock {
  double From = 0, To = 0;  // seconds from the beginning of the film
  std::string Text = "";
  int32_t Index = 0;  // its number in the file, where those have any

  /// Stands for the time in which nobody speaks.
  static const SubtitleBlock Blank;
};

class SubtitleParser {
 public:
  std::deque<SubtitleBlock> subtitles;

  virtual ~SubtitleParser() = default;
  virtual std::vector<SubtitleBlock> LoadText(const std::string& text) const = 0;
  void LoadFromString(const std::string& text);
  /// From a file of the program. One that is missing is written down, and changes nothing.
  void LoadFromResourcesPath(const std::string& path);
  /// What is said then; none when all has been said. Time only goes on.
  const SubtitleBlock* GetForTime(double time);
};

/// WebVTT.
struct VTTParser : SubtitleParser {
  std::vector<SubtitleBlock> LoadText(const std::string& text) const override;
};
/// SubRip.
struct SRTParser : SubtitleParser {
  std::vector<SubtitleBlock> LoadText(const std::string& text) const override;
};

/// At each kind of line end; empty lines count.
std::vector<std::string> SplitLines(const std::string& text);

}  // namespace family::video
