#include "backend/oauth/crypto_random.h"

#include "engine/crypto.h"
#include "engine/errors.h"

namespace backend::oauth {

uint32_t CryptoRandom::Draw() {
  uint32_t number = 0;
  for (const char byte : engine::StrongRandomBytes(4)) number = number << 8 | uint8_t(byte);
  return number;
}

int32_t CryptoRandom::Next() { return int32_t(Draw() & INT32_MAX); }

int32_t CryptoRandom::Next(int32_t maxValue) {
  if (maxValue < 0) throw engine::ArgumentOutOfRangeException("maxValue");
  return Next(0, maxValue);
}

int32_t CryptoRandom::Next(int32_t minValue, int32_t maxValue) {
  if (minValue > maxValue) throw engine::ArgumentOutOfRangeException("minValue");
  if (minValue == maxValue) return minValue;
  const int64_t range = int64_t(maxValue) - minValue, all = int64_t(1) << 32;
  // Draws from the incomplete last part would make the first values likelier.
  int64_t draw = Draw();
  while (draw >= all - all % range) draw = Draw();
  return int32_t(minValue + draw % range);
}

double CryptoRandom::NextDouble() { return Draw() / 4294967296.; }

void CryptoRandom::NextBytes(std::span<uint8_t> buffer) {
  std::ranges::copy(engine::StrongRandomBytes(buffer.size()), buffer.begin());
}

}  // namespace backend::oauth
