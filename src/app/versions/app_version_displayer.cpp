#include "app/versions/app_version_displayer.h"

#include "app/build_env.h"

namespace app {

void AppVersionDisplayer::Start() {
  const BuildEnv& build = BuildEnv::Instance();
  const std::string bundle = build.GetPref("BUILD_BUNDLE_ID").value_or("");
  if (build.IsDevelopment(bundle))
    text->text = "Dev " + build.GetFullVersionNumber();
  else if (alwaysDisplayAppInfo)
    text->text = bundle + " " + build.GetFullVersionNumber();
}

}  // namespace app
