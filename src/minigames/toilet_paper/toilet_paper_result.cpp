#include "minigames/toilet_paper/toilet_paper_result.h"

#include "engine/tween.h"

namespace minigames::toilet_paper {
using engine::Delay;
using engine::Task;
using engine::Tween;
using enum ToiletPaperKid::Emotion;

void ToiletPaperKid::SetEmotion(Emotion emotion) {
  cub->mood = emotion == Happy     ? Cub::Glad
              : emotion == Nervous ? Cub::Nervous
              : emotion == Cry     ? Cub::Crying
                                   : Cub::Mummy;
  if (!std::exchange(firstAppear, false)) return;
  if (emotion != Nervous) (emotion == Happy ? appearGoodFx : appearBadFx)->Play();
  Tween::Scale(cub->node, 1, .15f).Eases(engine::Ease::OutBack);
}

Task<void> ToiletPaperResultScreen::ShowResult(int table, int answer, int correctAnswer) {
  textPaperCount->text = std::to_string(answer);
  const int kidsCount = table ? correctAnswer / table : 0;
  co_await CreateKids(kidsCount);
  Tween::Scale(*gameScreen, 0, .2f);
  const engine::Vector3 size = resultScreen->scale;
  resultScreen->Switch(true);
  resultScreen->scale = {3, 3, 3};
  Tween::Scale(*resultScreen, size, .3f);
  co_await Delay(.5);

  int handed = 0;
  for (auto* kid : kids) {
    co_await Delay(.1);
    handed += table;
    if (kid != kids.back() && handed <= answer) {
      kid->Init(table);
      kid->SetEmotion(Happy);
      textPaperCount->text = std::to_string(answer - handed);
      audioManager->Play(*audioWin);
      continue;
    }
    // The paper has run out, or all the rest is for the last one.
    const int share = std::max(0, table + answer - handed);
    kid->Init(share);
    textPaperCount->text = "0";
    if (answer == correctAnswer) {
      kid->SetEmotion(Happy);
      for (auto* each : kids) each->PlaySuccessFeedback();
      audioManager->Play(*audioWin);
      continue;
    }
    kid->SetEmotion(share >= table ? TooMuchPaperCry : Cry);
    for (auto* each : kids)
      if (each->currentValue == table) each->SetEmotion(Nervous);
    audioManager->Play(*audioLose);
  }
}

/// In a row that fits beside the clock.
Task<void> ToiletPaperResultScreen::CreateKids(int multiplier) {
  for (int i = 0; i < multiplier; i++) {
    auto& kid = engine::Instantiate(kidPrefab, *kidParent);
    co_await Delay(.005);
    kid.node.SetSiblingIndex(0);
    kid.node.position.x = eachKidDistance * kids.size();
    kids.push_back(&kid);
  }
  kidParent->position.x = -eachKidDistance * (multiplier - 1) / 2;
  constexpr float clock = 200, longScreen = 1500;  // there the clock stands further in
  const float room = std::min(engine::Canvas::GetSize().width, longScreen) - clock;
  const float length = 60 + multiplier * eachKidDistance * engine::Picture::perWorldUnit;
  const float size = std::clamp(room / length, .1f, 1.3f);
  resultScreen->scale = {size, size, 1};
}

}  // namespace minigames::toilet_paper
