#include "engine/material.h"

namespace engine {

Material::Value Material::Get(const std::string& name) const {
  const auto found = values.find(name);
  return found == values.end() ? Value() : found->second;
}

}  // namespace engine
