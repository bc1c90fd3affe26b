// Makes objects, from others or from nothing.
#pragma once

namespace app {

template <class Result, class... Arguments>
struct IFactory {
  virtual ~IFactory() = default;
  virtual Result Create(Arguments... arguments) = 0;
};

}  // namespace app
