#include "services/notifications/demo/news_feed_reader.h"

#include <gmock/gmock.h>

#include "engine/rehearsal.h"
#include "engine/web_request.h"
#include "engine/web_server_test.h"

namespace services::notifications::demo {
namespace {

std::string Repeated(const std::string& text, int count) {
  std::string all;
  for (int i = 0; i < count; i++) all += text;
  return all;
}

std::string FeedOf(const std::string& item, const std::string& title = "<title>Daily</title>") {
  return "<rss><channel>" + title + "<item>" + item + "</item></channel></rss>";
}

struct NewsFeedReaderTest : testing::Test {
  engine::Rehearsal rehearsal{
      {.build = [](engine::Scene& scene) { scene.AddChild("Reader").Add<NewsFeedReader>(); }}};
  ~NewsFeedReaderTest() override { engine::CloseConnections(); }

  /// "title: description", or what was logged in place of an item.
  std::string Read(const std::string& url) {
    std::optional<std::string> read;
    rehearsal.Get<NewsFeedReader>().GetFirstItem(url, [&](std::optional<NewsItem> item) {
      read = item ? item->title + ": " + item->description : "";
    });
    EXPECT_TRUE(engine::Soon([&] { return read.has_value(); }));
    auto log = rehearsal.TakeLog();
    std::erase_if(log, [](auto& entry) { return entry.type != engine::LogType::Error; });
    if (read != "") return *read;
    EXPECT_EQ(log.size(), 1);
    return log.front().text;
  }
};

TEST_F(NewsFeedReaderTest, GivesTheFirstItemOfAnyFeed) {
  const std::string item = "<title>Rain</title><description/>";
  const std::string noXml = "Failed to extract the XML. ERROR: ";
  const struct {
    std::string feed, read;
  } cases[] = {
      {FeedOf(item), "Daily: Rain"},
      {FeedOf("<title><b>Sun</b> &amp; <![CDATA[<rain>]]></title><description/>"),
       "Daily: Sun & <rain>"},
      {FeedOf(item, ""), "Rain: Rain"},
      {FeedOf(item, "<image><title>Inner</title></image><title>Outer</title>"), "Inner: Rain"},
      {FeedOf("<title>Rain</title>"), "Item (item) does not have a title or description."},
      {FeedOf(""), "First item is null or has no children."},
      {"<rss><channel/></rss>", "XML does not have a channel node."},
      {"<rss><channel><item>", noXml},
      {"", noXml},
      {std::string("<rss>\0</rss>", 12), noXml},
      // Other letters
      {R"(<?xml version="1.0" encoding="windows-1251"?>)" +
           FeedOf("<title>\xC4\xE0</title><description/>"),
       "Daily: Да"},
      {R"(<?xml version="1.0" encoding="ISO-8859-1"?>)" +
           FeedOf("<title>\xE9t\xE9</title><description/>"),
       "Daily: été"},
      {R"(<?xml version="1.0" encoding="utf-16"?>)" + FeedOf("<title>été</title><description/>"),
       "Daily: été"},
      {FeedOf("<title>a\xFFz</title><description/>"), "Daily: a\uFFFDz"},
      // Attacks
      {"<!DOCTYPE rss [<!ENTITY file SYSTEM 'file:///etc/passwd'><!ENTITY a 'aa'>"
       "<!ENTITY b '&a;&a;'>]>" +
           FeedOf("<title>&file;&b;</title><description/>"),
       "Daily: &file;&b;"},
      {Repeated("<a>", 250'000) + Repeated("</a>", 250'000), "XML does not have a channel node."},
      {FeedOf(Repeated("<a>", 200'000) + item + Repeated("</a>", 200'000)), "Daily: Rain"},
  };
  std::deque<engine::WebServer::Answer> answers;
  for (auto& each : cases) answers.push_back(engine::WebServer::Reply("200 OK", each.feed));
  engine::WebServer server(answers);
  for (auto& each : cases)
    EXPECT_THAT(Read(server.Url()), testing::StartsWith(each.read)) << each.feed.substr(0, 200);
}

TEST_F(NewsFeedReaderTest, TellsWhenThereIsNoFeed) {
  const std::string failed = "Failed to get the feed from the url. ERROR: ";
  const auto toItself = engine::WebServer::Answer{"HTTP/1.1 302 Go\r\nLocation: /\r\n\r\n"};
  std::deque<engine::WebServer::Answer> answers{
      engine::WebServer::Reply("404 Not Found"),
      engine::WebServer::Reply("200 OK", std::string(NewsFeedReader::longestFeed + 1, ' ')),
      {"HTTP/1.1 302 Go\r\nLocation: file:///etc/passwd\r\n\r\n"}};
  answers.insert(answers.end(), 40, toItself);
  engine::WebServer server(answers);
  EXPECT_EQ(Read(server.Url()), failed + "HTTP/1.1 404 Not Found");
  for (const std::string& url : {server.Url(), server.Url(), server.Url(),
                                 std::string("file:///etc/passwd"), std::string("nonsense:")})
    EXPECT_THAT(Read(url), testing::StartsWith(failed)) << url;
}

TEST_F(NewsFeedReaderTest, EndsWithItsNode) {
  engine::WebServer server({{""}, engine::WebServer::Reply("200 OK")});  // the first one is silent
  bool isDone = false;
  rehearsal.Get<NewsFeedReader>().GetFirstItem(server.Url(), [&](auto) { isDone = true; });
  EXPECT_TRUE(engine::Soon([&] { return server.Requests().size() == 1; }));
  Destroy(rehearsal.Find("Reader"));
  const auto next = engine::Send({.url = server.Url()});
  EXPECT_TRUE(engine::Soon([&] { return next.Ended(); })) << "the server waits for the first one";
  EXPECT_FALSE(isDone);
}

}  // namespace
}  // namespace services::notifications::demo
