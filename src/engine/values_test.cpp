#include <gtest/gtest.h>

#include <regex>

#include "engine/date_time.h"
#include "engine/guid.h"
#include "engine/rounding.h"

namespace engine {

TEST(Rounding, HalvesGoToTheEvenNumber) {
  struct Case {
    double value;
    int rounded, truncated;
  };
  for (auto& [value, rounded, truncated] :
       {Case{2.5, 2, 2}, {3.5, 4, 3}, {-2.5, -2, -2}, {7.2, 7, 7}, {1e20, INT32_MAX, INT32_MAX}}) {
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
  EXPECT_EQ(DateTime::FromIso("2024-02-29T08:05:09.12Z").ticks, date.ticks - 34567);
  EXPECT_EQ(DateTime::FromIso("2024-02-29T09:35:09.1234567+01:30").ToUtc(), date);
  EXPECT_EQ(DateTime::FromIso(date.ToLocal().ToIso()).ToUtc(), date);
  EXPECT_EQ(DateTime::Greatest().ToIso(), "9999-12-31T23:59:59.9999999");
  for (auto* wrong : {"", "2024-02-30T00:00:00Z", "2024-02-29", "2024-02-29T08:05:09.12345678Z",
                      "2024-02-29T08:05:09 Z", "0000-01-01T00:00:00"})
    EXPECT_ANY_THROW(DateTime::FromIso(wrong)) << wrong;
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
