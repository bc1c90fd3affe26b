#include "engine/files_test.h"

#include <fstream>

#include "engine/application.h"
#include "engine/earlier_file.h"
#include "engine/preferences.h"

namespace engine {
namespace {
namespace fs = std::filesystem;

class Files : public FilesTest {};

TEST_F(Files, ErrorsAreToldApart) {
  WriteFile(folder / "new/deep/file", "\xEF\xBB\xBFtext");
  EXPECT_EQ(ReadFile(folder / "new/deep/file"), "text");
  EXPECT_THROW(ReadFile(folder / "new/deep/other"), FileNotFoundException);
  EXPECT_THROW(ReadFile("no such file"), FileNotFoundException);
  EXPECT_THROW(ReadFile(folder / "none/file"), DirectoryNotFoundException);
  EXPECT_THROW(FilesIn(folder / "none"), DirectoryNotFoundException);
  EXPECT_THROW(WriteFile(folder / "new/deep/file/below", ""), IOException);
  EXPECT_EQ(FilesIn(folder / "new/deep").size(), 1) << "no half written file is left";
  DeleteFile(folder / "new/deep/file");
  DeleteFile(folder / "new/deep/file");
  EXPECT_TRUE(FilesIn(folder / "new/deep").empty());
}

TEST_F(Files, AFullDiskLeavesTheOldFile) {
  WriteFile(folder / "file", "old");
  EXPECT_FALSE(WritesWithin(1000, [&] { WriteFile(folder / "file", std::string(5000, 'x')); }));
  EXPECT_EQ(ReadFile(folder / "file"), "old");
  EXPECT_EQ(FilesIn(folder).size(), 1);
}

TEST_F(Files, AKilledWriterLeavesTheOldFileOrTheNewOne) {
  const std::string texts[] = {std::string(300'000, 'a'), std::string(200'000, 'b')};
  int broken = 0;
  for (int i = 0; i < 15; i++) {
    int turn = 0;
    KillWhile([&] { WriteFile(folder / "file", texts[turn++ % 2]); }, i * 197 % 3000);
    const std::string left = ReadFile(folder / "file");
    ASSERT_TRUE(left == texts[0] || left == texts[1]) << left.size();
    broken = int(FilesIn(folder).size()) - 1;
  }
  EXPECT_GT(broken, 0) << "no write was hit";
  for (auto& left : FilesIn(folder)) fs::last_write_time(left, fs::file_time_type::min());
  WriteFile(folder / "file", "end");
  EXPECT_EQ(FilesIn(folder).size(), 1) << "what they left is gone";
}

TEST_F(Files, ProgramsMayWriteOneFileAtOnce) {
  const std::string texts[] = {std::string(300'000, 'a'), std::string(200'000, 'b')};
  WriteFile(folder / "file", texts[0]);
  pid_t writers[2];
  for (int i = 0; i < 2; i++)
    if ((writers[i] = fork()) == 0) {
      try {
        for (int turn = 0; turn < 200; turn++) WriteFile(folder / "file", texts[i]);
      } catch (const IOException&) {
        _exit(1);
      }
      _exit(0);
    }
  for (const pid_t writer : writers) {
    int status = 0;
    while (waitpid(writer, &status, WNOHANG) == 0) {
      const std::string read = ReadFile(folder / "file");
      EXPECT_TRUE(read == texts[0] || read == texts[1]) << read.size();
    }
    EXPECT_EQ(WEXITSTATUS(status), 0) << "a write failed";
  }
}

TEST_F(Files, PreferencesOutliveTheProgramAndABrokenFile) {
  Preferences one;
  EXPECT_FALSE(one.Has("locale"));
  one.Set("locale", "en");
  one.Set("other", "");
  one.Delete("missing");
  one.Save();
  Preferences next;
  EXPECT_EQ(next.Get("locale"), "en");
  EXPECT_EQ(next.Get("other"), "");
  next.DeleteAll();
  EXPECT_FALSE(next.Has("locale"));

  const fs::path file = folder / "preferences.json", kept = folder / "preferences.json.broken";
  for (const std::string broken : {"{broken", "{broken again"}) {
    DeleteFile(EarlierFile(file));
    WriteFile(file, broken);
    Preferences().Has("locale");
    Preferences after;
    EXPECT_FALSE(after.Has("locale"));
    after.Set("locale", "fr");
    after.Save();
    EXPECT_EQ(Preferences().Get("locale"), "fr");
  }
  EXPECT_EQ(ReadFile(kept), "{broken");
  EXPECT_EQ(ReadFile(kept.string() + "2"), "{broken again");
  EXPECT_EQ(FilesIn(folder).size(), 4);
}

TEST_F(Files, PreferencesSurviveADiskThatSpoilsOneOfTheirFiles) {
  Preferences one;
  one.Set("locale", "en");
  one.Set("login", "secret");
  one.Save();
  one.Delete("login");
  one.Save();
  const fs::path file = folder / "preferences.json";
  const auto read = [] {
    Preferences next;
    EXPECT_EQ(next.Get("locale"), "en");
    EXPECT_FALSE(next.Has("login")) << "it was deleted";
    EXPECT_EQ(next.Get("kids"), std::nullopt);
    return next;
  };
  for (auto& spoilt : {file, EarlierFile(file)}) {
    const std::string text = ReadFile(spoilt);
    for (size_t bit = 0; bit < 8 * text.size(); bit++) {
      std::string wrong = text;
      wrong[bit / 8] ^= char(1 << bit % 8);
      SCOPED_TRACE(wrong);
      std::ofstream(spoilt) << wrong;
      read();
      DeleteFile(file.string() + ".broken");
    }
    std::ofstream(spoilt) << R"({"dataKeys":[],"dataValues":[]})";  // another file's
    read();
    DeleteFile(spoilt);
    read();
    std::ofstream(spoilt) << text;
  }
  fs::remove(file);
  fs::create_directory(file);  // there, but can't be read
  auto next = read();
  next.Set("stars", "3");
  next.Save();
  EXPECT_EQ(read().Get("stars"), "3");
}

TEST_F(Files, PreferencesSurviveKillsAndFullDisks) {
  Preferences one;
  int saved = 0;
  const auto save = [&] {
    one.Set("kids", std::string(5'000, 'k') + std::to_string(++saved));
    one.Save();
  };
  const auto read = [] { return std::stoi(Preferences().Get("kids")->substr(5'000)); };
  const fs::path file = folder / "preferences.json", away = folder / "away";
  for (int i = 0; i < 15; i++) {
    KillWhile(save, i * 373 % 5000);
    ASSERT_GT(read(), saved) << "what was saved is lost";
    if (!exists(EarlierFile(file))) continue;  // the first save was not over
    fs::rename(file, away);
    EXPECT_GE(read(), saved);
    fs::rename(away, file);
    saved = read();
  }
  for (const size_t room : {0, 5'000}) {
    EXPECT_FALSE(WritesWithin(room, save));
    EXPECT_EQ(read(), saved);
  }
}

TEST_F(Files, PreferencesThatCantBeReadForAMomentAreNotWrittenOver) {
  Preferences one;
  one.Set("locale", "en");
  one.Set("stars", "3");
  one.Save();
  const fs::path file = folder / "preferences.json", away = folder / "away";
  fs::rename(file, away);
  fs::create_directory(file);  // there, but can't be read
  DeleteFile(EarlierFile(file));
  Preferences next;
  EXPECT_FALSE(next.Has("locale"));
  next.Set("locale", "fr");
  EXPECT_THROW(next.Save(), IOException);
  fs::remove(file);
  fs::rename(away, file);
  EXPECT_EQ(next.Get("stars"), "3");
  next.Save();
  EXPECT_EQ(Preferences().Get("locale"), "fr");
  EXPECT_EQ(Preferences().Get("stars"), "3");
}

TEST_F(Files, PreferencesAreWrittenWhenTheProgramIsPutAwayOrEnds) {
  const std::function<void()> moments[] = {[] { application.Pause(true); },
                                           [] { application.Close(); }};
  for (auto& moment : moments) {
    preferences.Set("locale", "en");
    moment();
    EXPECT_EQ(Preferences().Get("locale"), "en");
    DeleteWithEarlier(folder / "preferences.json");
  }
  application.Pause(false);
}

}  // namespace
}  // namespace engine
