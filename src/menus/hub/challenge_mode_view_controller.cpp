#include "menus/hub/challenge_mode_view_controller.h"

namespace menus::hub {

void ChallengeModeViewController::Start() {
  challengeButton->button->onClick.Add(this, &ChallengeModeViewController::OnChallengeClicked);
  engine::GetTexts().onChange.Add(this, &ChallengeModeViewController::RefreshView);
  PlayIfNotPlaying(*audioManager, *music);
  RefreshViewData();
  RefreshView();
}

void ChallengeModeViewController::SetViewData(const ChallengeMenuViewData& to) {
  *viewData = to;
  challengeButton->SetText(challengeButtonLocalizedString.Text(to.currentChallenge + 1));
  title->text->text = engine::GetTexts().Find("Chapters", to.title).value_or(to.title);
}

void ChallengeModeViewController::RefreshViewData() {
  *viewData = {.title = challengeController->Chapter().name,
               .currentChallenge = challengeController->ChallengeIndex(),
               .currentChapter = challengeController->ChapterIndex()};
}

void ChallengeModeViewController::OnChallengeClicked() {
  audioManager->StopAndDispose(*music);
  audioManager->Play(*startChallengeSFX);
  PlayChallenge();
}

/// From here on the challenge leads on: it also brings the hub back.
engine::Task<void> ChallengeModeViewController::PlayChallenge() {
  co_await loaderAnimation->Hide(true);
  challengeController->PlayChallenge();
}

}  // namespace menus::hub
