// What only some people see. It is decided once, as the screen opens.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::core {

class ConditionalVisibility : public engine::Component {
 public:
  enum class Condition { None, IsLoggedIn, IsAndroid };

  explicit ConditionalVisibility(std::vector<Condition> conditions, bool inverseCheck = false)
      : conditions(std::move(conditions)), inverseCheck(inverseCheck) {}
  void Awake() override;

 private:
  const std::vector<Condition> conditions;  // all of them must hold
  const bool inverseCheck;                  // it shows where they don't
};

}  // namespace family::core
