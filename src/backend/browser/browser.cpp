/*
 * Hands the address on to the engine and ignores both flags.
 */
#include "backend/browser/browser.h"

#include "engine/open_page.h"

namespace backend::browser {

void DesktopBrowser::OpenURL(const std::string& url, bool, bool) { engine::OpenPage(url); }

}  // namespace backend::browser
