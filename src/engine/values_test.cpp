#include <gtest/gtest.h>

#include <regex>

#include "engine/date_time.h"
#include "engine/errors.h"
#include "engine/guid.h"
#include "engine/rounding.h"

namespace engine {

TEST(Rounding, HalvesGoToTheEvenNumber) {
  struct Case {
    double value;
    int rounded, truncated;
  };
  for (auto& [value, rounded, truncated] : {Case{2.5, 2, 2},
                                            {3.5, 4, 3},
                                            {-2.5, -2, -2},
                                            {7.2, 7, 7},
                                            {1e20, INT32_MAX, INT32_MAX},
                                            {NAN, 0, 0}}) {
    EXPECT_EQ(RoundToEven(value), rounded);
    EXPECT_EQ(Truncated(value), truncated);
  }
}

TEST(Dates, AreCountedInTicksAndReadBack) {
  const DateTime date({2024, 2, 29, 8, 5, 9, 1234567}, DateTime::Kind::Utc);
  EXPECT_EQ(date.ticks, 638447907091234567);
  EXPECT_EQ(date.ToIso(), "2024-02-29T08:05:09.1234567Z");
  EXPECT_EQ(date.ToText("MM/dd/yyyy HH:mm:ss"), "02/29/2024 08:05:09");
  EXPECT_EQ(date.ToText("yyMMddHHmmssffffff"), "240229080509123456");
  EXPECT_EQ(DateTime::FromText("2024-02-29T08:05:09.12Z").ticks, date.ticks - 34567);
  EXPECT_EQ(DateTime::FromText("2024-02-29T09:35:09.1234567+01:30").ToUtc(), date);
  EXPECT_EQ(DateTime::FromText(date.ToLocal().ToIso()).ToUtc(), date);
  EXPECT_EQ(DateTime::Greatest().ToIso(), "9999-12-31T23:59:59.9999999");
  EXPECT_EQ(DateTime::FromText("Thu, 29 Feb 2024 08:05:09 GMT").ToIso(),
            "2024-02-29T08:05:09.0000000Z");
  EXPECT_EQ(DateTime::FromText("02/29/2024 08:05:09").ToIso(), "2024-02-29T08:05:09.0000000");
  EXPECT_EQ(DateTime::FromText("01/01/0001"), DateTime::Least());
  for (auto* wrong : {"", "2024-02-30T00:00:00Z", "2024-02-29", "2024-02-29T08:05:09.12345678Z",
                      "2024-02-29T08:05:09 Z", "0000-01-01T00:00:00", "2024-02-29T08:05:09.",
                      "2024-02-29T 8:05:09", "2024-02-29T08:05:09+1:00", "02/29/2024 ", "2/9/2024",
                      "Thu, 29 anF 2024 08:05:09 GMT", "Thu, 29 Feb 2024 08:05:09 CET"})
    EXPECT_THROW(DateTime::FromText(wrong), FormatException) << wrong;
}

TEST(Dates, LeaveOutZerosOfAFraction) {
  for (auto& [fraction, text] :
       {std::pair<int64_t, std::string>{2'500'000, "10.25Z"}, {1'239'999, "10.123Z"}, {999, "10Z"}})
    EXPECT_EQ(DateTime({2024, 3, 2, 9, 5, 10, fraction}).ToText("ss.FFFZ"), text);
}

TEST(Dates, StayWithinTheirBoundsInEveryZone) {
  const char* before = std::getenv("TZ");
  const std::string zone = before ? before : "";
  for (auto* other : {"Europe/Oslo", "America/New_York"}) {
    setenv("TZ", other, true);
    tzset();
    for (const int64_t ticks : {DateTime::Least().ticks, DateTime::Greatest().ticks}) {
      const DateTime local(ticks, DateTime::Kind::Local), utc(ticks, DateTime::Kind::Utc);
      for (auto& date : {local.ToUtc(), utc.ToLocal(), utc + TimeSpan::Greatest()}) {
        EXPECT_GE(date, DateTime::Least()) << other;
        EXPECT_LE(date, DateTime::Greatest()) << other;
      }
    }
    const DateTime summer({2024, 7, 1, 12}, DateTime::Kind::Local);
    EXPECT_EQ(summer.ToIso().substr(27), other == std::string("Europe/Oslo") ? "+02:00" : "-04:00");
    EXPECT_EQ(DateTime::FromText(summer.ToIso()), summer);
  }
  before ? setenv("TZ", zone.c_str(), true) : unsetenv("TZ");
  tzset();
}

TEST(Dates, SpansAreWrittenWithTheirDays) {
  EXPECT_EQ((TimeSpan::Days(1) + TimeSpan::Seconds(3723.5)).ToText(), "1.01:02:03.5000000");
  EXPECT_EQ(TimeSpan::Seconds(-59).ToText(), "-00:00:59");
  const DateTime one({2024, 3, 1}), other({2024, 2, 28});
  EXPECT_EQ((one - other).TotalSeconds(), 2 * 86400);
}

TEST(Guids, LookLikeGuidsAndDiffer) {
  const std::string guid = NewGuid();
  EXPECT_TRUE(std::regex_match(
      guid, std::regex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}")))
      << guid;
  EXPECT_NE(guid, NewGuid());
}

}  // namespace engine
