#include "services/doodle_effect/doodle_effect.h"

#include "engine/errors.h"

namespace services::doodle_effect {

void DoodleParameters::SetAll() {
  material->Set("_DoodleMaxOffset", {doodleMaxOffset.x, doodleMaxOffset.y});
  material->Set("_DoodleNoiseScale", {doodleNoiseScale.x, doodleNoiseScale.y});
  material->Set("_DoodleFrameTime", {doodleFrameTime});
  material->Set("_DoodleFrameCount", {float(doodleFrameCount)});
}

void DoodleEffect::Start() {
  if (!renderer) throw engine::InvalidOperationException("No materials where to apply the effect");
  material = &renderer->OwnMaterial();
  SetAll();
}

void DoodleEffect::SetAll() {
  DoodleParameters::SetAll();
  material->Set("_Test", {test});
  material->Set("_DoodleTex", {doodleEffectTiling.x, doodleEffectTiling.y});
}

void TMPTextDoodleEffect::Start() {
  static const Material letters{{"_DoodleOn", {0}}, {"_DoodleTex", {1, 1}}};
  Material::EnableKeyword("DOODLE_ON");
  material = &text->OwnMaterial(letters);
  SetAll();
}

void TMPTextDoodleEffect::SetAll() {
  DoodleParameters::SetAll();
  if (doodleOn) material->Set("_DoodleOn", {1});
}

}  // namespace services::doodle_effect
