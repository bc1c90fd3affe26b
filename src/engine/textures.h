// Texts and pictures on the graphics card. For the painter only.
#pragma once

#include <algorithm>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/bitmap.h"
#include "engine/fonts.h"
#include "engine/geometry.h"

namespace engine {

constexpr int emojiHeight = 128;

struct Texture {
  unsigned name = 0;
  Size pixels;            // with its margin, if it has one
  int height = 0;         // that it was made for
  int changes = 0;        // so many of a bitmap's are in it
  bool isOpaque = false;  // it has no holes
};

/// How many pixels high something should be.
struct Wanted {
  float now;      // as it shows in this frame
  float resting;  // as things of its size show where nothing scales them

  Wanted AtMost(float limit) const { return {std::min(now, limit), std::min(resting, limit)}; }
  /// Only powers of two: a picture is good enough down to half its height, and would flicker below.
  Wanted Doubling() const;
};

/// Keeps each thing in the sizes at which it is shown. Those that it makes itself have a margin of
/// one pixel of nothing around them, so that their edges are smooth when they are turned.
class Textures {
 public:
  using Make = std::function<Texture(int height)>;

  Textures() = default;
  Textures(const Textures&) = delete;
  ~Textures();

  /// As high as it is wanted now, so that it is sharp. But while it grows or shrinks from frame to
  /// frame, one size serves: that in which it will probably rest.
  const Texture& Find(std::string_view name, Wanted height, const Make& make);
  /// White letters; the rim is a part of their height.
  const Texture& Letters(const std::string& text, Font font, Wanted height, float rim);
  /// These have only one size of their own, and smaller copies where they are shown smaller.
  const Texture& Emoji(const std::string& glyph, Wanted height);
  const Texture& Png(std::string_view bytes, Wanted height);
  const Texture& Svg(const std::string& text, Size shape, Wanted height);
  /// As it is now: only rows that have changed go to the graphics card.
  const Texture& Changing(const Bitmap& bitmap);

  /// Frees what wasn't shown for a while.
  void NextFrame();
  /// Frees what wasn't in so many of the last frames.
  void ForgetUnused(size_t frames);

 private:
  struct Made {
    Texture texture;
    size_t lastFrame = 0;
  };
  struct Shown {
    int height, frames;  // for so many it has stayed so
  };
  struct Thing {
    std::map<int, Made> sizes;
    /// What was asked for in this frame and in the one before, in that order.
    std::vector<Shown> now, before;
    size_t lastFrame = 0;
  };
  std::map<std::string, Thing, std::less<>> things;
  size_t frame = 1, bytes = 0;
};

}  // namespace engine
