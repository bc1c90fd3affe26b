// Whatever a file of texts holds, its bundle has each key once, and only whole lines.
#include <cstdlib>
#include <set>

#include "services/localization/localization.h"

using services::localization::LocalizationTextBundleDotPropertiesParser;

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  const std::string content(data, data + size);
  const auto bundle = LocalizationTextBundleDotPropertiesParser::ParseText(content);
  std::set<std::string> keys;
  for (auto& [key, text] : bundle->localizations)
    if (!keys.insert(key).second || key.find_first_of("=\r\n") != key.npos ||
        text.find('\r') != text.npos)
      abort();
  return 0;
}
