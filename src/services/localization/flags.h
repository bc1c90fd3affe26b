// Flags, by which children find their language before they can read its name.
#pragma once

#include "engine/picture.h"

namespace services::localization {

/// One drawing in three sizes.
struct Flag {
  engine::Sprite small, medium, big;
  /// Of cloth whose size is 300 x 200.
  Flag(const std::string& name, void (*drawCloth)(engine::Painter& paint));
};

extern const Flag brazil, britain, france, germany, italy, netherlands, spain, sweden;

}  // namespace services::localization
