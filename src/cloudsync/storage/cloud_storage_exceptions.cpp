#include "cloudsync/storage/cloud_storage_exceptions.h"

#include "backend/http/http_status_code.h"

namespace cloudsync::storage {

std::string StatusName(int status) { return ToText(backend::http::HttpStatusCode(status)); }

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
