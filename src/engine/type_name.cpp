#include "engine/type_name.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace engine {

std::string FullName(std::type_index type) {
  int status = 0;
  const std::unique_ptr<char, void (*)(void*)> name(
      abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), std::free);
  return name ? name.get() : type.name();
}

std::string ShortName(std::type_index type) {
  const std::string name = FullName(type);
  const size_t end = name.find('<');
  const size_t colon = name.rfind(':', end);
  return colon == std::string::npos ? name : name.substr(colon + 1);
}

}  // namespace engine
