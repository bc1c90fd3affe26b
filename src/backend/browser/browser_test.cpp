/*
 * Checks the Android browser against a recorder of calls, and the desktop browser against a script
 * that takes the place of the program which opens pages.
 */
#include "backend/browser/browser_test.h"

#include <gmock/gmock.h>

#include "backend/browser/android_browser.h"
#include "backend/browser/android_test.h"
#include "engine/files_test.h"

namespace backend::browser {
namespace {
using testing::ElementsAre;

TEST(AndroidBrowserTest, AsksItsPluginForAViewOverTheGame) {
  const auto android = std::make_shared<RecordedAndroid>();
  AndroidBrowser browser(android);
  // Before a full screen page was opened, neither call may reach the plugin.
  browser.Dismiss();
  browser.ClearBrowsingData();
  EXPECT_THAT(android->calls, ElementsAre());
  browser.OpenURL("https://a.example", false, true);
  // The unused result of showWebView is released first, then the locals of the call in the reverse
  // of the order in which they were made.
  EXPECT_THAT(android->calls,
              ElementsAre("AndroidEmbeddedBrowser.mainActivity = activity",
                          "AndroidEmbeddedBrowser.getInstance()",
                          "getInstance.showWebView(https://a.example false)", "~showWebView",
                          "~getInstance", "~activity", "~AndroidEmbeddedBrowser"));
  android->calls.clear();
  // The exception passes through to the caller, and the objects are released on the way: the
  // class, fetched first, goes last.
  android->failing = "closeWebView";
  EXPECT_THROW(browser.Dismiss(), engine::InvalidOperationException);
  EXPECT_EQ(android->calls.back(), "~AndroidEmbeddedBrowser");
}

class DesktopBrowserTest : public engine::FilesTest {};

TEST_F(DesktopBrowserTest, OpensPagesAndNothingElse) {
  // What a desktop opens pages with.
  const auto program = folder / "xdg-open", seen = folder / "seen";
  // Writes to another name and then renames, so "seen" appears with its whole content. Otherwise
  // the wait below could end on a half-written file.
  engine::WriteFile(program, "#!/bin/sh\necho \"$1\" > " + seen.string() + ".new\nmv " +
                                 seen.string() + ".new " + seen.string());
  std::filesystem::permissions(program, std::filesystem::perms::owner_all);
  const std::string path = getenv("PATH");
  // The folder comes first in the path, so the script is found before an installed xdg-open.
  setenv("PATH", (folder.string() + ":" + path).c_str(), true);
  const engine::Finally back([&] { setenv("PATH", path.c_str(), true); });

  DesktopBrowser browser;
  // Other schemes, a plain path, nothing at all and an option must fail instead of reaching the
  // program.
  for (auto* other : {"file:///etc/passwd", "game://x", "/bin/sh", "", "-h"})
    EXPECT_ANY_THROW(browser.OpenURL(other, false, false)) << other;
  // "$(id)" and "&" would mean something to a shell. They must arrive as they are; the line break
  // at the end comes from echo.
  browser.OpenURL("https://a.example/?x=$(id)&y=1", false, false);
  EXPECT_TRUE(engine::Soon([&] { return std::filesystem::exists(seen); }));
  EXPECT_EQ(engine::ReadFile(seen), "https://a.example/?x=$(id)&y=1\n");
}

}  // namespace
}  // namespace backend::browser
