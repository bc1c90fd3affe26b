#include "app/installer.h"
#include "services/localization/locales.h"

namespace services::localization {

/// Everybody speaks one language, in the whole program.
app::Installer DescribeLocalization() {
  return {.application = [](engine::Container& container) {
    MakeLocalizationInstaller()->Install(container);
  }};
}

}  // namespace services::localization
