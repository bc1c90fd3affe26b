#include <gmock/gmock.h>

#include "backend/userbackend/activity_report.h"
#include "backend/userbackend/group_info.h"

namespace backend::userbackend {
namespace {

TEST(UserTeacherInfoTest, TakesTwoWordsAsItsNames) {
  const struct {
    std::string written, first, last;
  } cases[] = {{" Eva Maria Berg ", "Eva", "Maria"},
               {"Eva", "Eva", "Old"},
               {"Eva  Berg", "Eva", ""},
               {"  ", "", "Old"}};
  for (auto& each : cases) {
    UserTeacherInfo teacher;
    teacher.last_name = "Old";
    teacher.SetUserName(each.written);
    EXPECT_EQ(teacher.first_name, each.first) << each.written;
    EXPECT_EQ(teacher.last_name, each.last) << each.written;
  }
  EXPECT_EQ(UserTeacherInfo().FullName(), " ");
}

TEST(GroupInfoTest, IsEqualWithTheSameStudentsInTheSameOrder) {
  const UserStudentInfo ann("s1", "Ann"), ben("s2", "Ben"), renamed("s1", "Anna");
  const GroupInfo group{"g1", "3b", "K7", {ann, ben}};
  EXPECT_EQ(group, (GroupInfo{"g1", "3b", "K7", {ann, ben}}));
  EXPECT_EQ(group.GetHashCode(), (GroupInfo{"g1", "3b", "K7", {ann, ben}}).GetHashCode());
  EXPECT_NE(group, (GroupInfo{"g1", "3b", "K7", {ben, ann}}));
  EXPECT_NE(ann, renamed);
  EXPECT_EQ(static_cast<const UserInfoBase&>(ann), renamed);
}

TEST(ActivityReportTest, ComesBackAsItWasWritten) {
  ActivityReport report{.profileId = "s1", .timeSpent = 60, .errorsPerStep = {0, 2}};
  report.reportedAt =
      engine::DateTime({2026, 12, 24, 8, 30, 5, 1234567}, engine::DateTime::Kind::Utc);
  report.achievements = {{"z", true}, {"a", false}};
  const std::string text = engine::ToJson(report);
  EXPECT_EQ(
      text,
      R"({"profileId":"s1","activity":"","activityConfigurationName":"","sessionName":"",)"
      R"("year":0,"started":false,"timeSpent":60,"stars":0,"version":"","errorsPerStep":[0,2],)"
      R"("serializableReportedAt":"2026-12-24T08:30:05.1234567Z","serializableAchievements":)"
      R"([{"achievementName":"z","completed":true},{"achievementName":"a","completed":false}]})");
  auto read = engine::FromJson<ActivityReport>(text);
  EXPECT_EQ(read, report);
  EXPECT_EQ(read.GetHashCode(), report.GetHashCode());
  read.achievements["a"] = true;
  EXPECT_NE(read, report);

  const auto before = engine::DateTime::Now();
  EXPECT_GE(engine::FromJson<ActivityReport>(R"({"serializableReportedAt":"soon"})").reportedAt,
            before);
}

}  // namespace
}  // namespace backend::userbackend
