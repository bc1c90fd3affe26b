#include "cloudsync/storage/cloud_storage_exceptions.h"

#include "backend/http/http_status_code.h"
#include "engine/enum_name.h"

namespace cloudsync::storage {

std::string StatusName(int status) {
  using backend::http::HttpStatusCode;
  static constexpr int first = 100;
  static constexpr auto names = []<int... all>(std::integer_sequence<int, all...>) {
    return std::array<std::string_view, sizeof...(all)>{
        engine::EnumeratorName<HttpStatusCode(first + all)>()...};
  }
  (std::make_integer_sequence<int, 500>());
  const auto place = static_cast<size_t>(status - first);
  return place < names.size() && !names[place].empty() ? std::string(names[place])
                                                       : std::to_string(status);
}

const engine::WebRequestException* CloudStorageExceptionBase::WebRequestException() const {
  if (!Inner()) return nullptr;
  try {
    std::rethrow_exception(Inner());
  } catch (const engine::WebRequestException& failure) {
    return &failure;  // Inner() keeps it
  } catch (...) {
    return nullptr;
  }
}

}  // namespace cloudsync::storage
