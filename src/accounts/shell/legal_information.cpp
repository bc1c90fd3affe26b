#include "accounts/shell/legal_information.h"

#include <filesystem>

#include "engine/resources.h"

namespace accounts::shell {

std::string LegalInformation::GetLegalInfoContent(const std::string& header,
                                                  engine::Device::Platform platform) const {
  std::string names, licenses;
  for (const auto& component : thirdPartyComponents) {
    if (!component.Targets(platform)) continue;
    names += "\n* " + component.name;
    licenses += "\n-------------------------\n" + component.name + "\n\n" + component.licenseText;
  }
  return header + names + "\n\n\n" + licenses;
}

LegalInformation ReadLegalInformation() {
  LegalInformation all;
  for (const auto& [path, bytes] : engine::Resources()) {
    const std::filesystem::path file = path;
    if (file.filename() == "COPYRIGHT")
      all.thirdPartyComponents.push_back({file.parent_path().filename(), std::string(bytes)});
  }
  std::ranges::sort(all.thirdPartyComponents, {}, &ThirdPartyComponent::name);
  return all;
}

}  // namespace accounts::shell
