// Reads the newest item of a news feed, which may come from anywhere.
#pragma once

#include "engine/component.h"

namespace services::notifications::demo {

struct NewsItem {
  std::string title;        // the feed's, if it has one
  std::string description;  // the title of the item
};

class NewsFeedReader : public engine::Component {
 public:
  static constexpr size_t longestFeed = 2 << 20;  // bytes
  static constexpr int timeout = 30;              // seconds

  /// Gives none after any trouble, of which the log tells. The reader's end ends it, too.
  engine::Task<void> GetFirstItem(std::string url,
                                  std::function<void(std::optional<NewsItem>)> doneAction);
};

}  // namespace services::notifications::demo
