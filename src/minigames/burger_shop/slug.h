// The guests of the burger bar: snails that have no house yet.
#pragma once

#include "app/look/kit.h"
#include "engine/picture.h"

namespace minigames::burger_shop {

/// Around the middle of its foot. It looks to the right, and gets longer the faster it goes.
struct SlugPicture : engine::Picture {
  enum Mood { Waiting, Glad, Sad };
  Mood mood = Waiting;
  int coat = 0;  // any number

  void OnEnable() override { lastX = node.WorldPosition().x; }
  void LateUpdate() override;
  void Draw(engine::Painter& paint) override;

 private:
  float lastX = 0, stretch = 0;
};

}  // namespace minigames::burger_shop
