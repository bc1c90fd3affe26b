// The way to a back end that isn't there: it takes its time, and may fail.
#pragma once

#include <memory>

namespace backend::userbackend::doubles {

struct NetworkStub {
  float delay = .5;  // seconds
  bool internalError = false;
  bool networkError = false;
};

struct INetworkServiceStub {
  virtual ~INetworkServiceStub() = default;
  virtual void SetNetwork(std::shared_ptr<NetworkStub> to) = 0;
};

}  // namespace backend::userbackend::doubles
