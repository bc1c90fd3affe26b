// How the cloud's servers are asked.
#pragma once

#include "cloudsync/storage/cloud_storage_service.h"
#include "engine/object.h"

namespace cloudsync::storage {

/// Fails with the exceptions of cloud storage. They tell the status and not the reply, which may
/// repeat a token or a signed address: errors are logged.
engine::Task<engine::WebReply> SendRequest(engine::WebRequest request,
                                           ICloudStorageService::Progress progress,
                                           engine::Token token);

/// Filters of schools and hotels answer in a server's place, with status 200 and a page of their
/// own. What was asked for has not been done then.
bool IsPage(const engine::WebReply& reply);
[[noreturn]] void RefuseReply(const engine::WebReply& reply);

/// One server with an address of its own for each resource.
class Service : public engine::Object {
 public:
  /// The timeout is in seconds.
  Service(std::string uri, int timeout);

 protected:
  /// Stands in each address before the resource's path.
  virtual std::string StorageVersion() const = 0;
  /// Asked for anew with each request: tokens change.
  virtual engine::WebHeaders GetHeaders() const = 0;

  /// The end point stands in the address as it is.
  engine::WebRequest BuildRequest(std::string method, const std::string& endpoint) const;

 private:
  const std::string uri;
  const int timeout;
};

}  // namespace cloudsync::storage
