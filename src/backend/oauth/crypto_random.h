// Chance that nobody can guess, for what protects a login.
#pragma once

#include <cstdint>
#include <span>

namespace backend::oauth {

class CryptoRandom {
 public:
  /// From 0 to 2147483647.
  int32_t Next();
  /// From 0 to below it.
  int32_t Next(int32_t maxValue);
  /// From the first to below the second, each as likely. Equal bounds give that bound.
  int32_t Next(int32_t minValue, int32_t maxValue);
  /// From 0 to below 1.
  double NextDouble();
  void NextBytes(std::span<uint8_t> buffer);

 private:
  uint32_t Draw();
};

}  // namespace backend::oauth
