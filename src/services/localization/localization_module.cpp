#include "services/localization/localization_module.h"

namespace services::localization {
using engine::ArgumentException;
using engine::InvalidOperationException;

namespace {
constexpr std::string_view marker = "/Resources/";

/// Behind the last point of the file's name, with the point.
std::string_view ExtensionOf(std::string_view path) {
  const size_t point = path.find_last_of("./");
  return point == path.npos || path[point] == '/' ? "" : path.substr(point);
}

}  // namespace

std::string LocalizationBundleEntry::LocalizationBundleResourcePath() const {
  const size_t begin = localizationBundlePath.find(marker);
  const std::string extension(ExtensionOf(localizationBundlePath));
  if (begin == localizationBundlePath.npos || extension.empty())
    throw InvalidOperationException("The path " + localizationBundlePath +
                                    " has no /Resources/ or no extension");
  std::string path = localizationBundlePath.substr(begin + marker.size());
  for (size_t at; (at = path.find(extension)) != path.npos;) path.erase(at, extension.size());
  return path;
}

std::string LocalizationBundleEntry::Extension() const {
  const auto extension = ExtensionOf(localizationBundlePath);
  return std::string(extension.substr(std::min<size_t>(1, extension.size())));
}

LocalizationModuleManager::LocalizationModuleManager(
    const std::vector<ILocalizationModuleProvider*>& providers,
    const std::vector<ILocalizationBundleParser*>& parsers) {
  for (auto* provider : providers) RegisterModuleProvider(*provider);
  for (auto* parser : parsers) RegisterBundleParser(*parser);
}

void LocalizationModuleManager::RegisterModuleProvider(ILocalizationModuleProvider& provider) {
  if (std::ranges::find(moduleProviders, &provider) != moduleProviders.end())
    throw ArgumentException("The given module provider " + engine::FullName(typeid(provider)) +
                            " has already been registered");
  moduleProviders.push_back(&provider);
}

void LocalizationModuleManager::UnregisterModuleProvider(ILocalizationModuleProvider& provider) {
  if (std::erase(moduleProviders, &provider) == 0)
    throw ArgumentException("The given module provider " + engine::FullName(typeid(provider)) +
                            " has not yet been registered");
}

void LocalizationModuleManager::RegisterBundleParser(ILocalizationBundleParser& parser) {
  if (std::ranges::find(bundleParsers, &parser) != bundleParsers.end())
    throw ArgumentException("The parser '" + engine::ShortName(typeid(parser)) +
                            "' was already registered into the localization system");
  bundleParsers.push_back(&parser);
}

void LocalizationModuleManager::UnregisterBundleParser(ILocalizationBundleParser& parser) {
  if (std::erase(bundleParsers, &parser) == 0)
    throw ArgumentException("The parser '" + engine::ShortName(typeid(parser)) +
                            "' has not yet been registered into the localization system");
}

Modules LocalizationModuleManager::ObtainLocalizationModules(Davuzar& locale) const {
  Modules modules = locale.localizationModules;
  for (auto* provider : moduleProviders)
    std::ranges::copy(provider->GetLocalizationModules(locale), std::back_inserter(modules));
  return modules;
}

Bundles LocalizationModuleManager::LoadLocalizationModules(Davuzar& locale) const {
  Bundles bundles;
  for (auto& module : ObtainLocalizationModules(locale))
    for (auto& entry : module->localizationBundleEntries)
      if (auto bundle = Load(*module, entry)) bundles.push_back(std::move(bundle));
  return bundles;
}

std::shared_ptr<ILocalizationBundle> LocalizationModuleManager::Load(
    const LocalizationModule& module, const LocalizationBundleEntry& entry) const {
  const std::string path = entry.LocalizationBundleResourcePath();
  switch (entry.localizationBundleMode) {
    case LocalizationBundleMode::Standard:
      if (auto bundle = assetCatalog<ILocalizationBundle>.Load(path)) return bundle;
      throw InvalidOperationException("The bundle with path " + path + " was not found");
    case LocalizationBundleMode::External:
      if (path.empty())
        throw InvalidOperationException("The path for bundle in module " + module.name +
                                        " is null or empty");
      return Parse(path, entry);
  }
  return nullptr;
}

std::shared_ptr<ILocalizationBundle> LocalizationModuleManager::Parse(
    const std::string& path, const LocalizationBundleEntry& entry) const {
  for (auto* parser : bundleParsers)
    if (parser->ExternalBundleExtension() == entry.Extension() &&
        ResourceTypeName(parser->LocalizationType()) == entry.localizationTypeName)
      return parser->Parse(path);
  throw InvalidOperationException("No compatible parser for external localization bundle: '" +
                                  entry.localizationBundlePath + "'");
}

}  // namespace services::localization
