#include "family/core/localization_provider.h"

namespace family::core {

engine::Task<void> LocalizationProvider::Initialize() {
  Dispose();
  engine::GetTexts().onChange.Add(this, [this] { onLocaleChanged(); });
  co_return;
}

}  // namespace family::core
