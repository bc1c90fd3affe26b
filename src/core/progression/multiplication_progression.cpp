#include "core/progression/multiplication_progression.h"

#include <cmath>

#include "app/build_env.h"

namespace core {

float MultiplicationProgression::Progression() {
  if (std::isnan(progression)) {
    app::BugFix::Report("Fixing Nan progression in fact " + fact.ToString());
    progression = 0;
  }
  return progression;
}

void MultiplicationProgression::SetProgression(float to) {
  if (std::isnan(to))
    app::BugFix::Report("Nan progression in fact " + fact.ToString() + ", skipping set");
  else
    progression = to;
}

void MultiplicationProgression::Reset() {
  level = 0;
  progression = errorProgressionFlag = 0;
  errorsPerLevel.clear();
}

std::string MultiplicationProgression::ToString() const {
  const float percent = std::isnan(progression) ? 0 : progression * 100 + float(level) * 100;
  return fact.ToString() + " with " + std::to_string(std::lrint(percent)) + "%";
}

}  // namespace core
