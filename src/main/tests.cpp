// All tests of all rooms: ./test
#include <gmock/gmock.h>
#include <stdlib.h>

#include <filesystem>

#include "context/application_context.h"
#include "engine/culture.h"
#include "engine/files.h"
#include "engine/preferences.h"
#include "engine/rehearsal.h"
#include "engine/texts.h"
#include "main/catalogs.h"

/// Fontconfig loses a little when it reads the settings of the device.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig"; }

/// Each test begins as the first one does, whatever those before it stored and chose.
struct FreshDevice : testing::EmptyTestEventListener {
  const std::filesystem::path folder;
  explicit FreshDevice(std::filesystem::path folder) : folder(std::move(folder)) {}

  void OnTestStart(const testing::TestInfo&) override {
    std::filesystem::remove_all(folder);
    engine::SetPersistentDataPath(folder);
    engine::preferences = {};
    engine::Culture::Device() = engine::Culture::Ui() = {"en-US"};
    engine::GetTexts().Select("en");
  }
};

int main(int count, char** arguments) {
  FillCatalogs();  // first: some tests are made for each of them
  FillExampleCatalogs();
  testing::InitGoogleMock(&count, arguments);
  engine::Rehearsal::applicationSetup = context::ApplicationSetup;
  engine::Rehearsal::onFault = [](const std::string& fault) { ADD_FAILURE() << fault; };
  // What tests store is not the developer's own.
  std::string folder = std::filesystem::temp_directory_path() / "multiplication-XXXXXX";
  setenv("XDG_DATA_HOME", mkdtemp(folder.data()), true);
  setenv("XDG_CONFIG_HOME", (folder + "/config").c_str(), true);
  testing::UnitTest::GetInstance()->listeners().Append(new FreshDevice(folder + "/data"));
  const int result = RUN_ALL_TESTS();
  std::filesystem::remove_all(folder);
  return result;
}
