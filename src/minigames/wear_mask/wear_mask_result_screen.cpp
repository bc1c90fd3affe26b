#include "minigames/wear_mask/wear_mask_result_screen.h"

#include "engine/texts.h"
#include "engine/tween.h"

namespace minigames::wear_mask {

void WearMaskResultScreen::Show(bool correct) {
  audioManager->Play(correct ? *audioWin : *audioLose);
  text->text = engine::LocalizedText{"MiniGames", correct ? "Right" : "Wrong"}.Text();
  text->rim = correct ? app::look::palette::deepLeaf : app::look::leaveButton.lip;
  rbText->SetKind(engine::BodyKind::Dynamic);
  rbText->AddTorque(300);
  rbText->AddImpulse({0, -250});
  if (correct) return;
  bgFailed->SetAnchoredPosition({0, bgFailed->GetSize().height});
  bgFailed->node.Switch(true);
  engine::Tween::AnchoredPosition(*bgFailed, {0, 0}, .5f).Eases(engine::Ease::OutBounce);
}

}  // namespace minigames::wear_mask
