// Makes an object from another one.
#pragma once

namespace app {

template <class Result, class Argument>
struct IFactory {
  virtual ~IFactory() = default;
  virtual Result Create(Argument argument) = 0;
};

}  // namespace app
