// Tells whether stored texts are still those that were written.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

/// The same again once they were written as a record and read.
uint32_t Checksum(std::vector<std::string> texts);

}  // namespace engine
