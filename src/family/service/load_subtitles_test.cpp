#include <gmock/gmock.h>

#include "engine/web_server_test.h"
#include "family/service/wumba_family_service_backend.h"

namespace family::service {
namespace {
using engine::WebServer;

/// Gives the error's text where there are none.
std::string Load(const WebServer& server, const std::string& language) {
  const auto service = engine::Object::Make<WumbaFamilyServiceBackend>(
      core::BackendSettings(), engine::Object::Make<login::LoginAccessControllerProxy>(), "App/7");
  const auto loaded = service->LoadSubtitles(server.Url("/film"), language);
  EXPECT_TRUE(engine::Soon([&] { return loaded.Ended(); }));
  loaded.Ignore();
  return loaded.Succeeded() ? loaded.Get() : engine::ErrorText(loaded.result->error);
}

TEST(LoadSubtitlesTest, FollowsTheListsToTheFileOfTheLanguage) {
  const auto ok = [](const std::string& body) { return WebServer::Reply("200 OK", body); };
  const struct {
    std::string language, list, end, file;
  } cases[] = {
      {"de", "#EXTM3U\n../../texttrack/sub.vtt\n", "said", "GET /a/texttrack/sub.vtt "},
      {"de", "texttrack/sub.vtt", "said", "GET /a/b/c/texttrack/sub.vtt "},
      {"de", "nothing", "The subtitles have no file", ""},
      {"DE", "", "no subtitle for language:DE", ""},
  };
  for (auto& each : cases) {
    const WebServer files({ok(each.list), ok("said")});
    const auto media = [&](const char* type, const char* language, const std::string& path) {
      return std::string("#EXT-X-MEDIA:TYPE=") + type + ",LANGUAGE=\"" + language + "\",URI=\"" +
             files.Url(path) + "\"\r\n";
    };
    const WebServer streams(
        {ok("#EXTM3U\r\n" + media("AUDIO", "de", "/no") + media("SUBTITLES", "en", "/no") +
            media("SUBTITLES", "de", "/a/b/c/list.m3u8"))});
    const WebServer film({WebServer::Reply("302 Found\r\nLocation: " + streams.Url("/streams"))});
    EXPECT_THAT(Load(film, each.language), testing::HasSubstr(each.end));
    if (each.file.empty()) continue;
    EXPECT_THAT(files.Requests().at(0), testing::StartsWith("GET /a/b/c/list.m3u8 "));
    EXPECT_THAT(files.Requests().at(1), testing::StartsWith(each.file));
  }
  const WebServer without({ok("")});
  EXPECT_THAT(Load(without, "de"), testing::HasSubstr("WebRequestException"));
}

}  // namespace
}  // namespace family::service
