#include "engine/uri.h"

#include <gtest/gtest.h>

#include "engine/errors.h"

namespace engine {
namespace {

TEST(Uris, EscapeWhateverIsNoPlainLetter) {
  EXPECT_EQ(EscapeUri("aZ0-_.~ é/+%"), "aZ0-_.~%20%C3%A9%2F%2B%25");
  EXPECT_EQ(UnescapeUri("aZ0-_.~%20%C3%a9%2F%2B%25"), "aZ0-_.~ é/+%");
  for (auto* plain : {"a+b", "%", "%4", "%zz", "% 1", "%-1", ""})
    EXPECT_EQ(UnescapeUri(plain), plain);
}

TEST(Uris, AreReadInParts) {
  const struct {
    std::string text, scheme, host;
    int port;
    std::string path, query, fragment;
  } cases[] = {
      {"HTTP://me:pw@Server.org:8080/a/b?c=1&d=/?#top", "http", "Server.org", 8080, "/a/b",
       "c=1&d=/?", "top"},
      {"game://login", "game", "login", 0, "", "", ""},
      {"game:/login?code=1", "game", "", 0, "/login", "code=1", ""},
      {"http://[::1]:80#", "http", "::1", 80, "", "", ""},
      {"http://[::1]?a", "http", "::1", 0, "", "a", ""},
      {"a+b.c-1:", "a+b.c-1", "", 0, "", "", ""},
  };
  for (auto& each : cases) {
    const Uri uri = Uri::FromText(each.text);
    EXPECT_EQ(uri.scheme, each.scheme) << each.text;
    EXPECT_EQ(uri.host, each.host) << each.text;
    EXPECT_EQ(uri.port, each.port) << each.text;
    EXPECT_EQ(uri.path, each.path) << each.text;
    EXPECT_EQ(uri.query, each.query) << each.text;
    EXPECT_EQ(uri.fragment, each.fragment) << each.text;
  }
  for (auto* wrong : {"", "login", "/login", "?a:b", "1a://b", ":", "ä://b", "a b://c", "a://b c",
                      "a://b\n", "a://b:port", "a://b:70000", "a://b:-1"})
    EXPECT_THROW(Uri::FromText(wrong), FormatException) << wrong;
}

}  // namespace
}  // namespace engine
