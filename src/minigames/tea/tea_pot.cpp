#include "minigames/tea/tea_pot.h"

namespace minigames::tea {
using engine::Ease;
using engine::Tween;

void TeaPot::Init(app::IAudioEventManager& manager, int multiplier) {
  audioEventManager = &manager;
  teapotText->text = std::to_string(multiplier);
}

void TeaPot::PourTea() {
  if (!pourSequence.IsPlaying()) pourSequence = PourTeaAnimation();
}

Tween TeaPot::PourTeaAnimation() {
  pourSequence.Kill();
  return Tween::Sequence(*this)
      .Append(Tween::Rotation(node, {0, 0, potRotation}, .1f).Eases(Ease::OutBack))
      .Wait(.1f)
      .Call([this] {
        pourFX->Play();
        audioEventManager->Play(*audioEvent);
        SpawnTeaDrop();
      })
      .Wait(.1f)
      .Append(Tween::Rotation(node, {}, .1f).Eases(Ease::OutBack));
}

void TeaPot::SpawnTeaDrop() {
  engine::Instantiate(teaDropPrefab, *dropParent).node.SetWorldPosition(potMouth->WorldPosition());
}

}  // namespace minigames::tea
