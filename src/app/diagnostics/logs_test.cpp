#include "app/diagnostics/file_logger.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"

namespace app {
namespace {
namespace fs = std::filesystem;
using engine::DateTime;
using engine::LogType;
using engine::ReadFile;

class Logs : public engine::FilesTest {
 protected:
  Logs() {
    DateTime::clock = [] {
      return DateTime({2024, 3, 2, 9, 5, 3, 2'500'000}, DateTime::Kind::Utc);
    };
  }
  ~Logs() override { DateTime::clock = clock; }

  const std::function<DateTime()> clock = DateTime::clock;
  const fs::path file = folder / "data/debugger.log", previous = folder / "data/debugger-prev.log";
  const std::string head = "[2024-03-02T09:05:03.25Z] ";
  const std::string begin =
      head + "Log: Initialize filelogger in : " + (folder / "data").string() + "\n\n";
};

TEST_F(Logs, AreWrittenWithTheirTime) {
  FileLogger logger({file});
  logger.Log({"Low memory", "here", LogType::Warning});
  logger.Log({"Hello", "here", LogType::Log});
  logger.Log({"Hello", "", LogType::Exception});
  EXPECT_EQ(ReadFile(file), begin + head + "Warning: Low memory\n\n" + head +
                                "Log: Hello\nStackTrace: here\n\n" + head + "Exception: Hello\n\n");
  for (auto& [fraction, text] : {std::pair(0, "00"), {5'000'000, "00.5"}, {1'239'999, "00.123"}})
    EXPECT_EQ(
        FileLogger::ToStringUTC(DateTime({2024, 3, 2, 9, 5, 0, fraction}, DateTime::Kind::Utc)),
        std::string("2024-03-02T09:05:") + text + "Z");
  EXPECT_THROW(FileLogger({folder / "debugger"}), engine::ArgumentException);
}

TEST_F(Logs, StaySmallAndComeBack) {
  FileLogger logger({file, 1000});
  const auto log = [&] { logger.Log({"new", "", LogType::Log}); };
  const std::string entry = head + "Log: new\n\n";
  log();
  engine::WriteFile(file, std::string(1000, 'x'));
  log();
  EXPECT_EQ(ReadFile(file), std::string(1000, 'x') + entry) << "it isn't too long yet";
  log();
  EXPECT_EQ(ReadFile(file), entry);
  EXPECT_EQ(ReadFile(previous), std::string(1000, 'x') + entry);

  fs::remove_all(folder);
  log();
  EXPECT_EQ(ReadFile(file), entry) << "somebody had taken the folder away";
  fs::create_directories(previous / "in the way");
  engine::WriteFile(file, std::string(1001, 'x'));
  log();
  EXPECT_EQ(ReadFile(file), entry);
  EXPECT_TRUE(engine::WritesWithin(50, [&] { log(), log(); })) << "a full disk is no error";
  fs::remove_all(folder / "data");
  engine::WriteFile(folder / "data", "no folder");
  log();
}

/// Older versions let others read them.
TEST_F(Logs, AreReadByTheirOwnerAlone) {
  for (auto& each : {file, previous}) {
    engine::WriteFile(each, "Somebody plays");
    fs::permissions(each, fs::perms::all);
  }
  FileLogger({file}).Log({"Hello", "", LogType::Log});
  for (auto& each : {file, previous})
    EXPECT_EQ(fs::status(each).permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST_F(Logs, AreKeptByTheProgram) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  engine::Log("Hello");
  EXPECT_TRUE(ReadFile(file).ends_with(head + "Log: Hello\n\n"));
}

TEST_F(Logs, WaitUntilTheProgramHasBegun) {
  const auto application =
      std::exchange(engine::Rehearsal::applicationSetup, [] { return engine::SceneSetup(); });
  const engine::Finally restore([&] { engine::Rehearsal::applicationSetup = application; });
  engine::Rehearsal rehearsal({.bindings = [&](engine::Container& container) {
    container.Install<FileLoggerInstaller>(FileLogger::Settings{file});
    container.Install<ApplicationLoggerInstaller>(ApplicationLogger::Settings{.defer = true});
    engine::Log("held back");
  }});
  EXPECT_EQ(rehearsal.GetScene().container.All<IApplicationLogger>().size(), 1);
  engine::Log("during the next frame");
  const std::string written = head + "Log: during the next frame\n\n";
  EXPECT_EQ(ReadFile(file), written);
  rehearsal.Frames(2);
  EXPECT_EQ(ReadFile(file), written + head +
                                "Log: Using outer applicationLogger app::ApplicationLogger\n\n" +
                                head + "Log: held back\n\n" + begin);
}

}  // namespace
}  // namespace app
