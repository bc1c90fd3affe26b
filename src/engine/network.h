// Whether the device is in any network at all. It may still reach nobody.
#pragma once

namespace engine {

bool HasNetwork();

}  // namespace engine
