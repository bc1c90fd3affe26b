// How each level looks: on the table, in its bar and on the notice.
#pragma once

#include "menus/table/treasure.h"

namespace menus::table {

class MultiplicationTableLevelItemSettings {
 public:
  struct Item {
    int gem;  // of the treasure
    Color fxColor, text;
  };
  const std::vector<Item>& Items() const { return items; }
  /// From 1 on. Levels beyond the last look like it.
  const Item& GetItem(int level) const {
    return items[std::clamp(level, 1, int(items.size())) - 1];
  }
  /// Of the number on it.
  Color GetTextColor(int level) const {
    return level < 1 ? StyleOfGem(0).text : GetItem(level).text;
  }

 private:
  static Item Of(int level) { return {level, StyleOfGem(level).spark, StyleOfGem(level).text}; }
  std::vector<Item> items{Of(1), Of(2), Of(3), Of(4), Of(5)};
};
inline const MultiplicationTableLevelItemSettings levelItemSettings;

}  // namespace menus::table
