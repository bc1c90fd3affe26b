#include "minigames/hot_dog_dog/hot_dog_speech_bubble.h"

#include "engine/random.h"

namespace minigames::hot_dog_dog {
using engine::random;
using engine::Tween;

void HotDogSpeechBubble::Start() {
  node.scale = {};
  node.SetWorldPosition({random.Float(minPos.x, maxPos.x), random.Float(minPos.y, maxPos.y)});
  Tween::Scale(node, random.Float(1, maxScale), .15f).Eases(engine::Ease::OutBack);
}

void HotDogSpeechBubble::Kill() {
  Tween::KillAll(&node);
  Tween::Scale(node, 0, .05f).OnComplete([this] { Destroy(node); });
}

}  // namespace minigames::hot_dog_dog
