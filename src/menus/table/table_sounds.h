// What the table sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace menus::table {

struct TableSounds {
  std::shared_ptr<app::AudioEvent> scoreBoardAppearSFX, meteoriteAppearSFX, meteoriteCrashSFX,
      levelUpSFX, lineCompleteSFX;
};
const TableSounds& GetTableSounds();

}  // namespace menus::table
