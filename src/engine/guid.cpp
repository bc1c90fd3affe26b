#include "engine/guid.h"

#include <random>

namespace engine {

std::string NewGuid() {
  // Not from the game's source of chance: a seed must not bring the same names again.
  static std::random_device device;
  std::string guid = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
  for (char& digit : guid) {
    if (digit == 'x') digit = "0123456789abcdef"[device() % 16];
    if (digit == 'y') digit = "89ab"[device() % 4];
  }
  return guid;
}

}  // namespace engine
