// What authors of chapters may refer to. The game itself reads none of it.
#pragma once

#include "app/entity.h"
#include "engine/geometry.h"

namespace modes::challenge {

/// Something to learn, known by its name.
struct LearningElement : app::Asset {};

/// Colours that belong together.
struct ColorBundle : app::Asset {
  std::vector<engine::Color> colors;
};

}  // namespace modes::challenge
