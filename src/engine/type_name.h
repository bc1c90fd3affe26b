// Names of classes, for messages to people.
#pragma once

#include <string>
#include <typeindex>

namespace engine {

/// "minigames::tea::TeaGame"
std::string FullName(std::type_index type);
/// "TeaGame"
std::string ShortName(std::type_index type);

}  // namespace engine
