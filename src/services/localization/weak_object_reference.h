// Assets that are only in memory while somebody uses them, and a probe of what that saves.
#pragma once

#include "app/entity.h"
#include "engine/audio_source.h"
#include "engine/screen.h"
#include "services/localization/asset_catalog.h"

namespace services::localization {

template <class T>
struct WeakObjectReference {
  std::string path;  // for editors
  std::string resourcePath;
  /// Loaded by each call, unless somebody holds it. None where there is none.
  std::shared_ptr<T> Resource() const { return assetCatalog<T>.Load(resourcePath); }
};
struct AudioClipWeakReference : WeakObjectReference<const engine::SoundClip> {};

struct TestAsset : app::Asset {
  std::vector<AudioClipWeakReference> weaks;
  std::vector<std::shared_ptr<const engine::SoundClip>> strongs;
};

/// Three buttons of a test screen call it.
class AudioClipMemoryTest : public engine::Component {
 public:
  // ---- set by the scene
  engine::AudioSource* audioSource = nullptr;
  std::shared_ptr<TestAsset> test;
  int i = 0, j = 0;  // which of the weak ones, and of the others

  void PlayWeak() { Play(test->weaks.at(i).Resource()); }
  void PlayStrong() { Play(test->strongs.at(j)); }
  /// Frees what nobody uses.
  void Clean() {
    if (!audioSource->IsPlaying()) Play(nullptr);
    engine::ReleaseUnusedAssets();
  }

 private:
  void Play(std::shared_ptr<const engine::SoundClip> clip) {
    audioSource->Stop();
    audioSource->clip = clip.get();
    played = std::move(clip);
    audioSource->Play();
  }
  std::shared_ptr<const engine::SoundClip> played;
};

}  // namespace services::localization
