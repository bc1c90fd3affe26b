#include "services/notifications/demo/news_feed_reader.h"

#include <unicode/unistr.h>

#include <pugixml.hpp>

#include "engine/format.h"
#include "engine/log.h"
#include "engine/web_request.h"

namespace services::notifications::demo {
using engine::Format;
using engine::LogError;

namespace {

// A feed may be nested without end, so nothing here calls itself.

/// The one that follows in the text, as far as it lies within the top one.
pugi::xml_node Next(pugi::xml_node node, pugi::xml_node top) {
  if (node.first_child()) return node.first_child();
  while (node != top && !node.next_sibling()) node = node.parent();
  return node == top ? pugi::xml_node() : node.next_sibling();
}

pugi::xml_node FindNode(pugi::xml_node top, std::string_view name) {
  auto node = top.first_child();
  while (node && node.name() != name) node = Next(node, top);
  return node;
}

std::string InnerText(pugi::xml_node top) {
  std::string text;
  for (auto node = top.first_child(); node; node = Next(node, top)) text += node.value();
  return text;
}

/// Bytes that are no letters show as such. Empty if nobody knows the encoding.
std::string ToUtf8(const std::string& bytes, const char* encoding) {
  std::string text;
  icu::UnicodeString(bytes.data(), int32_t(bytes.size()), encoding).toUTF8String(text);
  return text;
}

class Feed {
 public:
  explicit Feed(const std::string& text)
      : parsed(document.load_buffer(text.data(), text.size(),
                                    pugi::parse_default | pugi::parse_declaration)) {}

  std::optional<NewsItem> FirstItem() const {
    if (!parsed)
      return Trouble(Format("Failed to extract the XML. ERROR: {0}", parsed.description()));
    const auto channel = FindNode(document, "channel");
    if (!channel.first_child()) return Trouble("XML does not have a channel node.");
    const auto feedTitle = FindNode(channel, "title"), item = FindNode(channel, "item");
    if (!item.first_child()) return Trouble("First item is null or has no children.");
    const auto title = FindNode(item, "title");
    if (!title || !FindNode(item, "description"))
      return Trouble(Format("Item ({0}) does not have a title or description.", item.name()));
    return NewsItem{Text(feedTitle ? feedTitle : title), Text(title)};
  }

 private:
  static std::optional<NewsItem> Trouble(std::string what) {
    LogError(std::move(what));
    return {};
  }

  /// The parser knows Unicode and Latin-1, and leaves the letters of other encodings as they are.
  std::string Text(pugi::xml_node node) const {
    const std::string raw = InnerText(node), text = ToUtf8(raw, "UTF-8");
    if (text == raw) return text;
    const std::string own =
        ToUtf8(raw, document.child("xml").attribute("encoding").as_string("UTF-8"));
    return own.empty() ? text : own;
  }

  pugi::xml_document document;
  pugi::xml_parse_result parsed;
};

}  // namespace

engine::Task<void> NewsFeedReader::GetFirstItem(
    std::string url, std::function<void(std::optional<NewsItem>)> doneAction) {
  std::optional<NewsItem> item;
  try {
    const auto reply = co_await engine::Send(
        {.url = std::move(url), .timeout = timeout, .longestReply = longestFeed});
    item = Feed(reply.body).FirstItem();
  } catch (const engine::WebRequestException& error) {
    LogError(Format("Failed to get the feed from the url. ERROR: {0}", error.error));
  }
  doneAction(std::move(item));
}

}  // namespace services::notifications::demo
