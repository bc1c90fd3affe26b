// Names that nobody else has.
#pragma once

#include <string>

namespace engine {

/// Random, in lower case: "0f8fad5b-d9cb-469f-a165-70867728950e".
std::string NewGuid();

}  // namespace engine
