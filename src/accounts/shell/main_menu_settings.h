// What a product may change of the first screens, bound for the whole program.
#pragma once

#include "engine/geometry.h"
#include "engine/node.h"
#include "engine/texts.h"

namespace accounts::shell {

struct MainMenuSettings {
  engine::LocalizedText title;  // its name
  engine::Color pedestalColor = {1, 1, 1};
  std::function<void(engine::Node& parent)> customDecorTemplate;

  /// What stands on top of a screen that asks this.
  engine::LocalizedText TitleOr(engine::LocalizedText question) const {
    return title.IsEmpty() ? std::move(question) : title;
  }
};

}  // namespace accounts::shell
