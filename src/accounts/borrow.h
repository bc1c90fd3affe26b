// Hands on a service of the program by shared_ptr, to others that end with it.
#pragma once

#include <memory>

namespace accounts {

template <class T>
std::shared_ptr<T> Borrow(T& service) {
  return {std::shared_ptr<void>(), &service};
}

}  // namespace accounts
