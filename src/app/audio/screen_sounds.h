// What the screens around the games sound like, under the names by which they ask for it.
#pragma once

#include "app/audio/sounds.h"

namespace app {

/// They play nothing: they turn groups of sounds up and down.
struct Fades {
  std::shared_ptr<AudioEvent> gameFadeIn, gameFadeOut, musicMenuFadeInSnapshot,
      musicMenuFadeOutSnapshot;
};
const Fades& GetFades();

/// Rewards that fly to where they are counted.
struct FlyingItemSounds {
  std::shared_ptr<AudioEvent> flyingItemAppearSFX, flyingItemArriveSFX;
};
const FlyingItemSounds& GetFlyingItemSounds();

/// Between two mini-games, and the card before one. Its music is short and ends by itself.
struct StageSounds {
  std::shared_ptr<AudioEvent> ambianceSFX, loseLifeSFX, nextLevelSFX, showDescriptionSFX;
  std::shared_ptr<AudioEvent> challengeStartMusic, transitionMusic, defeatTransitionMusic,
      challendEndMusic, gameOverMusic;
};
const StageSounds& GetStageSounds();

struct ResultSounds {
  std::shared_ptr<AudioEvent> transitionSFX, winMusic, loseMusic, characterWinSFX, characterLoseSFX;
  std::shared_ptr<AudioEvent> countBrainLoopSFX, countStarSFX;
  std::shared_ptr<AudioEvent> countDoneButtonPopSFX, countDoneButtonClickSFX;
  std::shared_ptr<AudioEvent> launchSfx, explosionSfx;  // of a rocket
};
const ResultSounds& GetResultSounds();

struct HubSounds {
  std::shared_ptr<AudioEvent> music, transitionSFX, startChallengeSFX, collectStarSFX;
  std::shared_ptr<AudioEvent> progressBarFilledSFX, brainBarMaxSFX;
  std::shared_ptr<AudioEvent> audioNewStory, bannerAppearSfx, bannerDisappeareSFX;
};
const HubSounds& GetHubSounds();

}  // namespace app
