/*
 * Checks encoding, decoding and the collection of names, mostly by tables of inputs with the text
 * expected from them. Queries are read and written back, which shows what a round trip changes:
 * values of one name move together, and codes come out in small letters.
 */
#include "backend/http/http_utility.h"

#include <gtest/gtest.h>

namespace backend::http {
namespace {

TEST(HttpUtilityTest, EncodesAsFormsDo) {
  EXPECT_EQ(HttpUtility::UrlEncode("Az09-_.!*() &/~é"), "Az09-_.!*()+%26%2f%7e%c3%a9");
  EXPECT_EQ(HttpUtility::UrlEncode(""), "");
}

TEST(HttpUtilityTest, DecodesWhatIsACode) {
  const struct {
    std::string_view encoded;
    std::string text;
  } cases[] = {
      {"%41+b%2Fc%2fd", "A b/c/d"},
      {"%c3%a9 %u00e9 é", "é é é"},
      {"%uD83D%uDE00", "😀"},
      {"%zz %4 %U00e9 %u00g9 %-1 %", "%zz %4 %U00e9 %u00g9 %-1 %"},
      {"%uD800", "\uFFFD"},
      {"%c3%u0041", "\uFFFDA"},  // half a letter
      {"%ff", "\uFFFD"},
      {"", ""},
  };
  // Covers codes that make a letter together, pairs of units, broken codes that stay as they are,
  // and halves that become U+FFFD.
  for (auto& [encoded, text] : cases) EXPECT_EQ(HttpUtility::UrlDecode(encoded), text) << encoded;
}

TEST(HttpUtilityTest, ReadsQueriesAndWritesThemBack) {
  const struct {
    std::string_view query;
    std::string written;
  } cases[] = {
      {"?a=1&b=x+y&a=2", "a=1&a=2&b=x+y"},
      {"a=b=%26&%c3%89=1", "a=b%3d%26&%c3%89=1"},
      {"a=1&", "a=1&"},
      {"&a=1", "a=1"},
      {"flag", "flag"},
      {"?", ""},
      {"", ""},
  };
  // An empty part survives at the end, as in "a=1&", but not at the start, where it leaves nothing
  // to put a "&" behind.
  for (auto& [query, written] : cases)
    EXPECT_EQ(HttpUtility::ParseQueryString(query).ToString(), written) << query;
  // Without decoding and encoding, "%26+" passes through as plain text.
  EXPECT_EQ(HttpUtility::ParseQueryString("a=%26+", false).ToString(false), "a=%26+");
}

TEST(HttpUtilityTest, NamesKeepTheirPlaceWhateverTheirCase) {
  using Values = std::vector<std::string>;
  auto values = HttpUtility::ParseQueryString("A=1&É=2&a=3&flag&é=4");
  EXPECT_EQ(values.GetValues("a"), Values({"1", "3"}));
  EXPECT_EQ(values.GetValues("É"), Values({"2", "4"}));
  EXPECT_EQ(values.GetValues({}), Values({"flag"}));
  // An empty name isn't the absent one, which holds "flag".
  EXPECT_EQ(values.GetValues(""), Values());
  // Replaces both 1 and 3, yet the entry stays in front and keeps the spelling "A" that came
  // first.
  values.Set("a", "5");
  values.Add("b", "6");
  EXPECT_EQ(values.ToString(false), "A=5&É=2&É=4&flag&b=6");
  values.Add("__VIEWSTATE1", "7");
  // "É" goes by its exact name, "__VIEWSTATE1" by its beginning.
  EXPECT_EQ(values.ToString(false, {"É", "__VIEWSTATE"}), "A=5&flag&b=6");
}

}  // namespace
}  // namespace backend::http
