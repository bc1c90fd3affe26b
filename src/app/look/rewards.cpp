#include "app/look/rewards.h"

namespace app::look {
using namespace palette;

namespace {

/// A solid thing, in a square of 140 around its middle.
std::string RewardSvg(const std::string& outline, int roundness, const std::string& colors,
                      const std::string& rim, const std::string& lines, bool hasEdge) {
  const auto shape = [&](int lower, int wider, const std::string& color) {
    return "<path transform='translate(0 " + std::to_string(lower) + ")' d='" + outline +
           "' fill='" + color + "' stroke='" + color + "' stroke-width='" +
           std::to_string(roundness + wider) + "' stroke-linejoin='round'/>";
  };
  return "<svg viewBox='-70 -70 140 140'><linearGradient id='a' gradientUnits='userSpaceOnUse' "
         "x1='0' y1='-46' x2='0' y2='38'>" +
         colors + "</linearGradient>" + (hasEdge ? shape(3, 17, "#fff") : "") + shape(6, 0, rim) +
         shape(0, 0, "url(#a)") + lines + "</svg>";
}

std::string BrainSvg(bool hasEdge) {
  return RewardSvg(
      "M0 -36 C5 -48 25 -50 31 -36 C45 -36 51 -22 45 -10 C55 2 49 20 35 24 C27 38 7 40 0 32 C-7 40 "
      "-27 38 -35 24 C-49 20 -55 2 -45 -10 C-51 -22 -45 -36 -31 -36 C-25 -50 -5 -48 0 -36 Z",
      1, "<stop offset='0' stop-color='#ffc0d3'/><stop offset='1' stop-color='#fb86ac'/>",
      "#d4547f",
      "<path d='M0 -35 V-20 M-27 -32 C-29 -24 -23 -19 -16 -21 M27 -32 C29 -24 23 -19 16 -21 M-43 "
      "-8 "
      "C-35 -10 -30 -6 -31 1 M43 -8 C35 -10 30 -6 31 1' stroke='#e0618c' stroke-width='5' "
      "fill='none' stroke-linecap='round'/>",
      hasEdge);
}

std::string StarSvg(bool hasEdge) {
  return RewardSvg(
      "M0 -42 L12 -16 L40 -13 L20 7 L24 34 L0 21 L-24 34 L-20 7 L-40 -13 L-12 -16 Z", 15,
      "<stop offset='0' stop-color='#ffe58c'/><stop offset='1' stop-color='#ffbf2b'/>", "#e58a12",
      "<path d='M-28 -11 L-10 -14 L-2 -30' stroke='#fff6cf' stroke-width='8' fill='none' "
      "stroke-linecap='round' stroke-linejoin='round'/>",
      hasEdge);
}

enum class Eyes { Open, Laughing, Closed };

void DrawBrain(Painter& paint, Eyes eyes, bool hasEdge) {
  static const std::string plain = BrainSvg(false), edged = BrainSvg(true);
  paint.Svg(hasEdge ? edged : plain, {0, 0}, {140, 140});
  for (float side : {-1.f, 1.f}) {
    if (eyes == Eyes::Laughing) {
      paint.Arc({side * 17, 7}, 8, 5.5f, 0, 150, ink);
    } else if (eyes == Eyes::Closed) {
      paint.Arc({side * 17, -1}, 8, 4.5f, 180, 130, ink);
    } else {
      paint.Ellipse({side * 17, 3}, {15, 19}, ink);
      paint.Ellipse({side * 17 - 2, -2}, {6, 6}, white);
    }
    paint.Ellipse({side * 33, 14}, {13, 8}, (0xF0557F_rgb).Faded(.55f));
  }
  if (eyes != Eyes::Laughing) return paint.Arc({0, 12}, 8, 4.5f, 180, 130, ink);
  paint.Ellipse({0, 19}, {17, 14}, ink);
  paint.Ellipse({0, 23}, {10, 6}, coral);
}

}  // namespace

void Brain(Painter& paint, bool isCheering, bool hasEdge) {
  DrawBrain(paint, isCheering ? Eyes::Laughing : Eyes::Open, hasEdge);
}

void SleepingBrain(Painter& paint) { DrawBrain(paint, Eyes::Closed, false); }

void Star(Painter& paint, bool hasEdge) {
  static const std::string plain = StarSvg(false), edged = StarSvg(true);
  paint.Svg(hasEdge ? edged : plain, {0, 0}, {140, 140});
}

}  // namespace app::look
