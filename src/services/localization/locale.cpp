#include "services/localization/locale.h"

namespace services::localization {

std::vector<Davuzar*> Davuzar::FallbackChain() {
  std::vector<Davuzar*> chain;
  for (auto* locale = this; locale && std::ranges::find(chain, locale) == chain.end();
       locale = locale->baseLocale.Get())
    chain.push_back(locale);
  return chain;
}

}  // namespace services::localization
