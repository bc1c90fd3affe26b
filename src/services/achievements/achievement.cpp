#include "services/achievements/achievement.h"

#include "engine/painter.h"

namespace services::achievements {

void Achievement::Achieve() {
  if (accomplished) throw engine::InvalidOperationException(ToString() + " already accomplished");
  accomplished = true;
}

bool Achievement::Evaluate() {
  for (auto* component : GetComponents<AchievementComponent<>>())
    if (auto* evaluator = dynamic_cast<IAchievementEvaluator*>(component))
      if (component->enabled && !evaluator->Evaluate()) return false;
  return true;
}

std::shared_ptr<AchievementData> Achievement::GetState() {
  return std::make_shared<AchievementData>(name, accomplished, seen);
}

void Achievement::SetState(std::shared_ptr<AchievementData> data) {
  accomplished = data->accomplished;
  seen = data->seen;
}

void Achievement::Initialize() {
  for (auto* component : GetComponents<AchievementComponent<>>()) component->achievement = this;
}

namespace {

/// As the header of the file says.
engine::Size SizeOfPng(std::string_view file) {
  const auto number = [&](size_t at) {
    int number = 0;
    for (const unsigned char byte : file.substr(at, 4)) number = number << 8 | byte;
    return float(number);
  };
  if (file.size() < 24 || !file.starts_with("\x89PNG"))
    throw engine::ArgumentException("The picture of an achievement is no PNG file");
  return {number(16), number(20)};
}

}  // namespace

std::shared_ptr<const engine::Sprite> ThumbnailImageFromBytes::Obtain() {
  const auto size = SizeOfPng(imageBytes);
  return std::make_shared<engine::Sprite>(name, size,
                                          [bytes = imageBytes, size](engine::Painter& paint) {
                                            paint.Png(bytes, {0, 0}, size);
                                          });
}

}  // namespace services::achievements
