/*
 * Turns a status code into the name of its enumerator, or into digits if it has none, using a
 * table for 100 to 599 that is built while compiling.
 */
#include "backend/http/http_status_code.h"

#include "engine/enum_name.h"

namespace backend::http {
namespace {

constexpr int first = 100;

template <int... all>
constexpr std::array<std::string_view, sizeof...(all)> Names(std::integer_sequence<int, all...>) {
  return {engine::EnumeratorName<HttpStatusCode(first + all)>()...};
}
constexpr auto names = Names(std::make_integer_sequence<int, 500>());

}  // namespace

std::string ToText(HttpStatusCode statusCode) {
  // Unsigned on purpose: a code below 100 wraps to a huge place and fails the range check, so 0
  // becomes "0".
  const size_t place = int(statusCode) - first;
  const bool hasName = place < names.size() && !names[place].empty();
  return hasName ? std::string(names[place]) : std::to_string(int(statusCode));
}

}  // namespace backend::http
