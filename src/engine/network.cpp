#include "engine/network.h"

#ifndef _WIN32
#include <ifaddrs.h>
#include <net/if.h>
#endif

namespace engine {

#ifdef _WIN32
bool HasNetwork() { return true; }  // its requests find out
#else
bool HasNetwork() {
  ifaddrs* all = nullptr;
  if (getifaddrs(&all)) return true;
  bool has = false;
  for (const ifaddrs* one = all; one; one = one->ifa_next) {
    const bool isInternet =
        one->ifa_addr &&
        (one->ifa_addr->sa_family == AF_INET || one->ifa_addr->sa_family == AF_INET6);
    has |= isInternet && one->ifa_flags & IFF_RUNNING && !(one->ifa_flags & IFF_LOOPBACK);
  }
  freeifaddrs(all);
  return has;
}
#endif

}  // namespace engine
