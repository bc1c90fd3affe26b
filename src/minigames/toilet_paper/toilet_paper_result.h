// Whoever needs paper: each shall get as many sheets, and all of them must be used up.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/particle_effect.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/toilet_paper/bathroom.h"

namespace minigames::toilet_paper {

class ToiletPaperKid : public framework::MultAnswer3DBase {
 public:
  enum class Emotion { Happy, Nervous, Cry, TooMuchPaperCry };

  // ---- set by the scene
  Cub* cub = nullptr;
  engine::ParticleEffect *appearGoodFx = nullptr, *appearBadFx = nullptr, *successFx = nullptr;

  void SetEmotion(Emotion emotion);
  void PlaySuccessFeedback() { successFx->Play(); }
  void Start() override { cub->node.scale = {}; }

 private:
  bool firstAppear = true;
};

class ToiletPaperResultScreen : public engine::Component {
 public:
  // ---- set by the scene
  ToiletPaperKid& (*kidPrefab)(engine::Node& parent) = nullptr;
  engine::Node* kidParent = nullptr;
  float eachKidDistance = 0;
  engine::Node *gameScreen = nullptr, *resultScreen = nullptr;
  engine::Label* textPaperCount = nullptr;  // left to hand out
  std::shared_ptr<app::AudioEvent> audioWin, audioLose;

  const std::vector<ToiletPaperKid*>& Kids() const { return kids; }
  engine::Task<void> ShowResult(int table, int answer, int correctAnswer);
  void Start() override { resultScreen->Switch(false); }

 private:
  engine::Task<void> CreateKids(int multiplier);

  engine::Inject<app::IAudioEventManager> audioManager;
  std::vector<ToiletPaperKid*> kids;
};

}  // namespace minigames::toilet_paper
