#include "family/kids/wumba_profile_metadata.h"

#include <gtest/gtest.h>

#include "engine/date_time.h"
#include "family/kids/kid.h"

namespace family::kids {
namespace {
using engine::DateTime;
using Birthday = std::vector<int32_t>;

struct ProfileBirthdayTest : testing::Test {
  static void SetToday(int year, int month, int day) {
    DateTime::clock = [=] {
      return DateTime({year, month, day, 12}, DateTime::Kind::Local).ToUtc();
    };
  }
  ~ProfileBirthdayTest() override { DateTime::clock = clock; }
  const std::function<DateTime()> clock = DateTime::clock;
  app::Profile profile;
};

TEST_F(ProfileBirthdayTest, AgesCountYearsOf365Days) {
  struct Case {
    Birthday birthday;
    std::array<int, 3> today;
    int age;
  };
  for (auto& [birthday, today, age] : std::vector<Case>{{{2015, 5, 20}, {2025, 6, 16}, 9},
                                                        {{2015, 5, 20}, {2025, 6, 17}, 10},
                                                        {{2015, 1, 31}, {2016, 2, 28}, 1},
                                                        {{2015, 14, 0}, {2016, 11, 29}, 0},
                                                        {{2015, 5}, {2025, 6, 17}, 0},
                                                        {{}, {2025, 6, 17}, 0}}) {
    SetToday(today[0], today[1], today[2]);
    SetBirthday(profile, birthday);
    EXPECT_EQ(GetAge(profile), age) << today[0] << '-' << today[1] << '-' << today[2];
  }
}

TEST_F(ProfileBirthdayTest, AnAgeIsABirthdayToday) {
  SetToday(2025, 3, 15);
  SetAge(profile, 7);
  EXPECT_EQ(GetBirthday(profile), Birthday({2018, 2, 15}));
  SetToday(2024, 2, 29);
  SetAge(profile, 7);
  EXPECT_EQ(GetBirthday(profile), Birthday({2017, 1, 28}));
  EXPECT_EQ(GetAge(profile), 7);
}

TEST_F(ProfileBirthdayTest, NobodyIsYoungerThanNothingWhateverTheClockSays) {
  SetToday(1970, 1, 1);
  SetBirthday(profile, {2018, 2, 15});
  EXPECT_EQ(ToKid(profile).age, 0);
}

TEST(TruncateTest, CutsNoLetterInTwo) {
  EXPECT_EQ(Truncate("Alexandra", 9), "Alexandra");
  EXPECT_EQ(Truncate("Alexandra", 5), "Alexa…");
  EXPECT_EQ(Truncate("Zoëlé", 5), "Zoëlé");
  EXPECT_EQ(Truncate("Zoë🐙", 4), "Zoë…");
}

}  // namespace
}  // namespace family::kids
