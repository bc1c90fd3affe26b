// Success with a value, or an error.
#pragma once

#include <exception>
#include <utility>

namespace app {

template <class Value, class Error = std::exception_ptr>
struct Result {
  bool isSuccess;
  Value value;
  Error error;

  Result(bool isSuccess, Value value, Error error)
      : isSuccess(isSuccess), value(std::move(value)), error(std::move(error)) {}
  Result(Value value) : Result(true, std::move(value), Error()) {}
  Result(Error error) : Result(false, Value(), std::move(error)) {}

  /// Calls one of the two and gives what it gives.
  template <class Success, class Failure>
  auto Match(Success&& success, Failure&& failure) const {
    return isSuccess ? success(value) : failure(error);
  }
};

}  // namespace app
