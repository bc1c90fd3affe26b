// Whether people only lack a network, whichever server was asked.
#pragma once

#include "backend/publisher_oauth/oauth_exception.h"
#include "backend/userbackend/backend_exceptions.h"
#include "cloudsync/storage/cloud_storage_exceptions.h"
#include "engine/cause.h"

namespace cloudsync {

inline bool IsNetworkError(const std::exception_ptr& error) {
  const auto* request = engine::FindCause<engine::WebRequestException>(error);
  const auto* login = engine::FindCause<backend::publisher_oauth::OAuthException>(error);
  if (login && login->webRequestException) request = &*login->webRequestException;
  return (request && request->kind == engine::WebRequestException::Kind::Connection) ||
         engine::FindCause<backend::userbackend::BackendNetworkException>(error) ||
         engine::FindCause<storage::CloudStorageNetworkException>(error);
}

}  // namespace cloudsync
