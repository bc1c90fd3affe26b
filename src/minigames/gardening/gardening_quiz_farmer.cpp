#include "minigames/gardening/gardening_quiz_farmer.h"

namespace minigames::gardening {

void GardeningQuizFarmer::Awake() {
  speech->scale = {};
  waterBar->onPump.Add(this, &GardeningQuizFarmer::OnPump);
}

void GardeningQuizFarmer::Watering(bool correct) {
  animator->SetTruth("success", correct);
  animator->SetTrigger("watering");
  if (!correct && !vfxSweat->IsPlaying()) vfxSweat->Play();
}

void GardeningQuizFarmer::ShowResult(bool success, const std::string& txt) {
  GardeningFarmer::ShowResult(success, txt);
  speechText->text = txt;
  engine::Tween::Scale(*speech, 1, .25f).Eases(engine::Ease::OutBounce);
}

}  // namespace minigames::gardening
