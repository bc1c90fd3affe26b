#include "minigames/kick_football/kick_football_crowd.h"

#include "engine/camera.h"
#include "engine/ease.h"
#include "engine/painter.h"
#include "engine/random.h"
#include "engine/rounding.h"
#include "minigames/kick_football/kick_football_drawings.h"

namespace minigames::kick_football {
using engine::Ease;
using engine::Eased;
using engine::Vector2;

void KickFootballCrowd::Start() {
  auto& random = engine::randomScenery;
  const engine::View view = engine::Camera::MainView();
  const float right = view.ViewportToWorld({1, 0}).x;
  left = view.ViewportToWorld({0, 0}).x;
  float x = left, direction = 1;
  for (int i = engine::RoundToEven((right - left) * 8); i > 0; i--) {
    if (direction > 0 ? x > right : x < left) direction = -direction;
    x += direction * random.Float(.1f, .5f);
    peoples.push_back({.place = {x, random.Float(-.2f, .1f)},
                       .size = random.Float(.4f, .7f),
                       .isMirrored = random.Chance(.5f),
                       .kind = random.Integer(0, spectatorKinds),
                       .pause = random.Float(0, .2f),
                       .height = random.Float(.2f, .5f),
                       .turn = float(random.Integer(-15, 15)),
                       .fall = random.Float(.2f, .4f)});
  }
  // Who stands lower is nearer.
  std::ranges::stable_sort(peoples, std::greater(), [](auto& people) { return people.place.y; });
  began = engine::loop.time;
}

void KickFootballCrowd::Begin(Mood next) {
  waveStopped = engine::loop.time - began;
  mood = next;
  began = engine::loop.time;
}

void KickFootballCrowd::ResultFeedback(bool correct) {
  Begin(correct ? Mood::Cheering : Mood::Toppled);
  correct ? fxCameraFlashWin->Play() : fxCameraFlash->Stop();
}

KickFootballCrowd::Pose KickFootballCrowd::Hop(float seconds, float up, float down, float height,
                                               float turn) {
  const float part = seconds / (up + down);
  if (part <= 0 || part >= 1) return {};
  const float rise = seconds < up ? Eased(Ease::OutQuad, seconds / up)
                                  : 1 - Eased(Ease::OutBack, (seconds - up) / down);
  return {.height = 1 + height * rise, .turn = turn * std::sin(part * 6.283f) * (1 - part)};
}

KickFootballCrowd::Pose KickFootballCrowd::PoseOf(const KickFootballCrowdPeople& people) const {
  constexpr float fromWaveToWave = 9, waveSpeed = 14;
  const float seconds = engine::loop.time - began;
  const auto wave = [&](float time) {
    const float arrival = 3 + (people.place.x - left) / waveSpeed + people.pause / 2;
    return Hop(std::fmod(time, fromWaveToWave) - arrival, .15f, .25f, people.height, people.turn);
  };
  switch (mood) {
    case Mood::Waiting:
      return wave(seconds);
    case Mood::Watching: {
      const Pose last = wave(waveStopped);
      const float rest = 1 - Eased(Ease::OutQuad, std::min(1.f, seconds * 2));
      return {.height = 1 + (last.height - 1) * rest, .turn = last.turn * rest};
    }
    case Mood::Cheering:
      return Hop(std::fmod(seconds, people.pause + .2f), .1f, .1f, people.height, people.turn);
    case Mood::Toppled: {
      const float part = Eased(Ease::OutQuad, std::min(1.f, seconds / people.fall));
      return {.turn = people.turn < 0 ? -180 * part : 180 * part, .sinks = .3f * part};
    }
  }
  return {};
}

void KickFootballCrowd::Draw(engine::Painter& paint) {
  std::vector<engine::Painter::Corner> corners;
  for (const auto& people : peoples) {
    const Pose pose = PoseOf(people);
    const auto place = engine::Matrix::Placed(
        Vector2{people.place.x, pose.sinks - people.place.y} * perWorldUnit,
        engine::Quaternion::Euler(0, 0, pose.turn),
        {people.isMirrored ? -people.size : people.size, people.size * pose.height, 1});
    const auto corner = [&](float x, float y) {
      const Vector2 at{(x - .5f) * spectatorSize.width, (y - .5f) * spectatorSize.height};
      corners.push_back({place.Apply(at).Flat(), {(people.kind + x) / spectatorKinds, y}});
    };
    for (auto [x, y] : {Vector2{0, 0}, {1, 0}, {1, 1}, {0, 0}, {1, 1}, {0, 1}}) corner(x, y);
  }
  paint.Triangles(
      "football spectators", {spectatorSize.width * spectatorKinds, spectatorSize.height},
      [&] { DrawSpectators(paint); }, corners);
}

}  // namespace minigames::kick_football
