#include "minigames/hot_dog_dog/hot_dog_speech_bubble.h"

#include "engine/random.h"

namespace minigames::hot_dog_dog {
using engine::random;
using engine::Tween;

void HotDogSpeechBubble::Start() {
  constexpr float appearing = .15f;
  node.scale = {};
  node.SetWorldPosition({random.Float(minPos.x, maxPos.x), random.Float(minPos.y, maxPos.y)});
  Tween::Scale(node, random.Float(1, maxScale), appearing).Eases(engine::Ease::OutBack);
  Vanish(appearing + displayTime);
}

void HotDogSpeechBubble::Kill() {
  Tween::KillAll(&node);
  Vanish(0);
}

void HotDogSpeechBubble::Vanish(float afterSeconds) {
  Tween::Scale(node, 0, .05f).After(afterSeconds).OnComplete([this] { Destroy(node); });
}

}  // namespace minigames::hot_dog_dog
