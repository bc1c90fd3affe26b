#include "engine/sound_group.h"

#include "engine/sound.h"

namespace engine {

float SoundGroup::Volume() const {
  const double now = soundDevice.Time();
  return now >= end ? to : from + (to - from) * float((now - begin) / (end - begin));
}

void SoundGroup::SetVolume(float volume, float seconds) {
  from = Volume();
  to = volume;
  begin = soundDevice.Time();
  end = begin + seconds;
}

}  // namespace engine
