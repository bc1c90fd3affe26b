#pragma once

#include "app/entity.h"
#include "engine/geometry.h"

namespace modes::challenge {

/// Colours that belong together, for chapters.
struct ColorBundle : app::Asset {
  std::vector<engine::Color> colors;
};

}  // namespace modes::challenge
