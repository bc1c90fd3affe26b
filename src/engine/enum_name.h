// Names of enumerators, for logs, reports and animations.
#pragma once

#include <array>
#include <concepts>
#include <string_view>
#include <utility>

namespace engine {

/// One with a type below it, as every `enum class` has.
template <class T>
concept Enum = std::is_enum_v<T> && requires { T{0}; };

template <auto value>
constexpr std::string_view EnumeratorName() {
  // "... [value = engine::Mood::Calm]", or "... [value = (engine::Mood)7]" where there is none.
  std::string_view text = __PRETTY_FUNCTION__;
  text = text.substr(text.rfind(':') + 1);
  text.remove_suffix(1);
  return text.find(')') == text.npos ? text : "";
}

/// "Calm" for `Mood::Calm`, "" for a value without a name. It knows those from 0 to 127.
template <Enum T>
std::string_view EnumName(T value) {
  static constexpr auto names = []<int... all>(std::integer_sequence<int, all...>) {
    return std::array{EnumeratorName<T(all)>()...};
  }(std::make_integer_sequence<int, 128>());
  const auto place = static_cast<size_t>(value);
  return place < names.size() ? names[place] : "";
}

}  // namespace engine
