// Numbers for texts.
#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

/// The same for the same text, on every device and in every run.
constexpr uint32_t StableHash(std::string_view text) {
  uint32_t hash = 2166136261;
  for (const unsigned char letter : text) hash = (hash ^ letter) * 16777619;
  return hash;
}

}  // namespace engine
