// How the card before a mini-game comes.
#pragma once

namespace core {

struct ActivityPresenterSettings {
  enum class PresenterType { Classic = 0, Quick = 1 };
  float timeScale = 1;
  PresenterType presenterType = PresenterType::Classic;
};

}  // namespace core
