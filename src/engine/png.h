// Pictures that come in files.
#pragma once

#include <string_view>

#include "engine/geometry.h"

namespace engine {

/// Reads a whole PNG file and tells how many pixels it has. An ArgumentException tells that a
/// painter couldn't show it.
Size SizeOfPng(std::string_view bytes);

}  // namespace engine
