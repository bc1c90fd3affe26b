// Helps to bind services of the whole program.
#pragma once

#include "engine/scene.h"

namespace app {

/// Hands on one by shared_ptr, to others that end with it.
template <class T>
std::shared_ptr<T> Borrow(T& service) {
  return {std::shared_ptr<void>(), &service};
}

/// Runs a template function in the scene of that container, for a service that is a component.
template <class Template>
auto BuildService(engine::Container& container, Template build) {
  auto& home = container.New<engine::Object>()->Home();
  return Borrow(engine::Instantiate(build, home.root));
}

}  // namespace app
