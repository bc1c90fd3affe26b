#include "app/audio/screen_sounds.h"

#include <gtest/gtest.h>

#include <set>
#include <sstream>

#include "app/audio/audio_event_manager.h"
#include "engine/loudness.h"
#include "engine/rehearsal.h"

namespace app {
namespace {

using Events = std::vector<std::shared_ptr<AudioEvent>>;

Events AllMusic() {
  const Music& all = GetMusic();
  return {all.hub, all.run, all.won, all.lost, all.training, all.stories};
}

/// What the event plays, as loud as it is heard.
std::vector<float> SamplesOf(AudioEvent& event) {
  const float volume = event.GetComponent<AudioSourceSettings>()->volume;
  std::vector<float> samples;
  for (int16_t sample : event.Load().Get()->MakeSamples())
    samples.push_back(sample * volume / 32768);
  return samples;
}

float Loudest(const std::vector<float>& samples) {
  float loudest = 0;
  for (float sample : samples) loudest = std::max(loudest, std::abs(sample));
  return loudest;
}

TEST(SoundsTest, AreShortAndBeginAndEndInSilence) {
  const Sounds& all = GetSounds();
  Events events{all.tap,   all.back,    all.right,  all.wrong, all.tick,   all.star,
                all.brain, all.levelUp, all.lock,   all.card,  all.whoosh, all.rocket,
                all.splat, all.notice,  all.unlock, all.count};
  for (int value : {1, 9}) {
    const Calls& calls = GetCalls(value);
    events.insert(events.end(), {calls.oh, calls.yay, calls.hm, calls.wee, calls.ohNo, calls.hey});
  }
  const StageSounds& stage = GetStageSounds();
  const ResultSounds& result = GetResultSounds();
  const HubSounds& hub = GetHubSounds();
  events.insert(
      events.end(),
      {stage.loseLifeSFX, stage.nextLevelSFX, stage.challengeStartMusic, stage.transitionMusic,
       stage.defeatTransitionMusic, stage.challendEndMusic, stage.gameOverMusic,
       stage.showDescriptionSFX, result.characterWinSFX, result.characterLoseSFX,
       result.countStarSFX, result.launchSfx, result.explosionSfx, hub.startChallengeSFX,
       hub.bannerAppearSfx, hub.bannerDisappeareSFX, GetFlyingItemSounds().flyingItemAppearSFX,
       GetFlyingItemSounds().flyingItemArriveSFX});
  for (const auto& event : events) {
    SCOPED_TRACE(event->name);
    const auto samples = SamplesOf(*event);
    EXPECT_LT(samples.size(), 6 * engine::SoundClip::frequency);
    EXPECT_LT(std::abs(samples.front()), .1);
    EXPECT_LT(std::abs(samples.back()), .001);
    EXPECT_GT(engine::Loudness(samples), -28);
    EXPECT_LT(engine::Loudness(samples), -14);
  }
}

/// Otherwise what an answer sounds like drowns in it.
TEST(SoundsTest, MusicStaysBelowTheAnswers) {
  const double music = engine::Loudness(SamplesOf(*GetMusic().run));
  EXPECT_LT(music, engine::Loudness(SamplesOf(*GetSounds().wrong)) - 5);
}

TEST(SoundsTest, DoNotClipTogether) {
  engine::soundDevice.Open(engine::SoundDevice::Kind::Test);
  {
    engine::Rehearsal rehearsal(engine::SceneSetup{.name = "Quiet"});
    engine::soundDevice.TakeSamples();
    auto& manager = rehearsal.GetScene().container.Need<IAudioEventManager>();
    // A fast right answer: the last tick of the board, then the praise and the rocket.
    manager.Play(*GetMusic().run);
    manager.Play(*GetSounds().tick);
    manager.Play(*GetSounds().right);
    rehearsal.Seconds(.1);
    manager.Play(*GetSounds().rocket);
    rehearsal.Seconds(2);
    const float loudest = Loudest(engine::soundDevice.TakeSamples());
    EXPECT_GT(loudest, .5);
    EXPECT_LE(loudest, 1);
  }
  engine::soundDevice.Open(engine::SoundDevice::Kind::None);
}

TEST(SoundsTest, OfAGameFadeWhileAScreenCoversIt) {
  engine::Rehearsal rehearsal(engine::SceneSetup{.name = "Quiet"});
  auto& manager = rehearsal.GetScene().container.Need<IAudioEventManager>();
  for (const auto& [fade, volume] :
       {std::pair{GetFades().gameFadeOut, 0}, {GetFades().gameFadeIn, 1}}) {
    manager.Play(*fade);
    rehearsal.Seconds(.5);
    EXPECT_EQ(gameSounds.Volume(), volume);
    EXPECT_EQ(menuMusic.Volume(), 1);
  }
}

/// A bar with a step too many shifts all that follows it.
TEST(SoundsTest, AllPartsOfAPieceKeepTogether) {
  for (const auto& event : AllMusic()) {
    SCOPED_TRACE(event->name);
    const engine::SoundClip& clip = *event->Load().Get();
    const long loop = std::lround(clip.Seconds() / clip.Recipe().step);
    std::set<long> bars;
    for (auto& part : clip.Recipe().parts) {
      std::istringstream notes(part.notes);
      long inBar = 0, all = 0;
      for (std::string note; notes >> note;) {
        if (note != "|")
          inBar++, all++;
        else if (inBar > 0)
          bars.insert(std::exchange(inBar, 0));
      }
      bars.insert(inBar);
      EXPECT_EQ(loop % all, 0);
    }
    EXPECT_EQ(bars.size(), 1);
  }
}

}  // namespace
}  // namespace app
