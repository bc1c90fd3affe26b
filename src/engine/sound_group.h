// Sounds that are loud and quiet together, such as all music.
#pragma once

#include <string>
#include <utility>
#include <vector>

namespace engine {

class SoundGroup {
 public:
  const std::string name;

  explicit SoundGroup(std::string name, float volume = 1) : name(std::move(name)), to(volume) {}
  SoundGroup(const SoundGroup&) = delete;
  float Volume() const;
  /// Goes there evenly, from wherever it is, in so many seconds of unscaled time.
  void SetVolume(float to, float seconds = 0);

 private:
  float from = 0, to;
  double begin = 0, end = 0;  // of the way between them
};

/// How loud some groups are together; the others stay as they are.
struct SoundSnapshot {
  std::vector<std::pair<SoundGroup*, float>> volumes;

  void TransitionTo(float seconds) const {
    for (auto& [group, volume] : volumes) group->SetVolume(volume, seconds);
  }
};

}  // namespace engine
