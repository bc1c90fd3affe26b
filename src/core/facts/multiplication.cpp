#include "core/facts/multiplication.h"

namespace core {

std::string Multiplication::ToString() const {
  return engine::Format("{0}x{1}", multiplier, multiplicand);
}

}  // namespace core
