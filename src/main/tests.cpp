// All tests of all rooms: ./test
#include <gmock/gmock.h>
#include <stdlib.h>

#include <filesystem>

#include "context/application_context.h"
#include "engine/culture.h"
#include "engine/rehearsal.h"
#include "main/catalogs.h"

/// Fontconfig loses a little when it reads the settings of the device.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig"; }

int main(int count, char** arguments) {
  FillCatalogs();  // first: some tests are made for each of them
  FillExampleCatalogs();
  testing::InitGoogleMock(&count, arguments);
  engine::Culture::Device() = engine::Culture::Ui() = {"en-US"};
  engine::Rehearsal::applicationSetup = context::ApplicationSetup;
  engine::Rehearsal::onFault = [](const std::string& fault) { ADD_FAILURE() << fault; };
  // What tests store is not the developer's own.
  std::string folder = std::filesystem::temp_directory_path() / "multiplication-XXXXXX";
  setenv("XDG_DATA_HOME", mkdtemp(folder.data()), true);
  setenv("XDG_CONFIG_HOME", (folder + "/config").c_str(), true);
  const int result = RUN_ALL_TESTS();
  std::filesystem::remove_all(folder);
  return result;
}
