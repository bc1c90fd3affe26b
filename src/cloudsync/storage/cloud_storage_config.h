// Where the cloud's servers are.
#pragma once

#include <string>

namespace cloudsync::storage {

enum class StagingPhase { Local = 0, Development = 1, Production = 2 };

struct CloudStorageConfig {
  std::string authToken;
  StagingPhase stagingPhase = StagingPhase::Local;
  std::string localUri, developmentUri, productionUri;

  std::string Uri() const { return GetUri(stagingPhase); }
  const std::string& GetUri(StagingPhase phase) const {
    return phase == StagingPhase::Production    ? productionUri
           : phase == StagingPhase::Development ? developmentUri
                                                : localUri;
  }
  template <class V>
  void Describe(V&& field) {
    field("authToken", authToken);
    field("stagingPhase", stagingPhase);
    field("localUri", localUri);
    field("developmentUri", developmentUri);
    field("productionUri", productionUri);
  }
};

}  // namespace cloudsync::storage
