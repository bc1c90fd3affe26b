// Makes objects, from others or from nothing.
#pragma once

#include <functional>

namespace app {

template <class Result, class... Arguments>
struct IFactory {
  virtual ~IFactory() = default;
  virtual Result Create(Arguments... arguments) = 0;
};

/// Asks its function each time.
template <class Result, class... Arguments>
struct FuncFactory : IFactory<Result, Arguments...> {
  explicit FuncFactory(std::function<Result(Arguments...)> create) : create(std::move(create)) {}
  Result Create(Arguments... arguments) override { return create(std::move(arguments)...); }

 private:
  const std::function<Result(Arguments...)> create;
};

}  // namespace app
