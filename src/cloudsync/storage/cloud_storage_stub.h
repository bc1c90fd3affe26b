// A store in memory, and the way there: both behave like real ones.
#pragma once

#include <memory>
#include <vector>

#include "backend/http/http_status_code.h"
#include "cloudsync/storage/metadata.h"

namespace cloudsync::storage {

/// Several services may share one.
struct CloudStorageStub {
  struct Resource {
    std::string authToken;  // of its owner
    std::string path;
    std::string data;  // always a text
    MetadataMap metadata;
    std::string identifier;
  };

  std::vector<std::shared_ptr<Resource>> resources;

  /// The first one there, whoever owns it.
  std::shared_ptr<Resource> Get(const std::string& path) const;
  std::shared_ptr<Resource> Get(const std::string& path, const std::string& authToken) const;
};

/// May change at any time: each request looks at it when it sets out.
struct NetworkStub {
  float delay = .05;  // seconds
  bool networkError = false;
  backend::http::HttpStatusCode httpStatusCode = backend::http::HttpStatusCode::OK;
  bool singleError = false;  // only the next request fails
};

}  // namespace cloudsync::storage
