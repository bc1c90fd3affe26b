#include "minigames/bridge/generators.h"

#include "engine/random.h"
#include "engine/scene.h"

namespace minigames::bridge {
using engine::random;

void BackgroundGenerator::Generate(float bridgeLength) {
  const auto [near, far] = frequenceRange;
  for (float x = character->position.x + random.Float(0, near); x < bridgeLength;
       x += random.Float(near, far)) {
    engine::Node& thing = engine::Instantiate(random.Element(prefabs), *container);
    thing.position = {x, yPos + random.Float(-yAmplitude, yAmplitude), -.1f};
    const float size = random.Float(.8f, 1.3f);
    thing.scale = {random.Chance(.5f) ? -size : size, size, 1};
  }
}

void ForegroundGenerator::Generate(float bridgeLength) {
  for (float x = 0; x < 2 * bridgeLength;) {
    const auto& [prefab, size] = random.Element(prefabs);
    engine::Instantiate(prefab, *container).position = {x, 0, -.1f};
    x += size;
  }
}

}  // namespace minigames::bridge
