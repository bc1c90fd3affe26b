// What a locale's resources are made of: assets of the program, and files of others.
#pragma once

#include "engine/container.h"
#include "services/localization/asset_catalog.h"
#include "services/localization/locale.h"
#include "services/localization/localization.h"

namespace services::localization {

enum class LocalizationBundleMode { Standard = 0, External = 1 };  // an asset, or a file to parse

struct LocalizationBundleEntry {
  LocalizationBundleMode localizationBundleMode = LocalizationBundleMode::Standard;
  std::string localizationBundlePath;                       // "Assets/Resources/texts/en.txt"
  std::string localizationTypeName;                         // "String"
  std::shared_ptr<ILocalizationBundle> localizationBundle;  // for editors
  std::string externalLocalizationBundleFormat;             // for editors

  /// What follows the first "/Resources/", without the extension wherever that stands. An
  /// InvalidOperationException names a path that lacks either.
  std::string LocalizationBundleResourcePath() const;
  /// Without its point.
  std::string Extension() const;
};

struct LocalizationModule : app::Asset {
  std::vector<LocalizationBundleEntry> localizationBundleEntries;
};

/// Adds modules to those that a locale lists.
struct ILocalizationModuleProvider {
  virtual ~ILocalizationModuleProvider() = default;
  virtual std::vector<std::shared_ptr<LocalizationModule>> GetLocalizationModules(
      Davuzar& locale) = 0;
};

using Modules = std::vector<std::shared_ptr<LocalizationModule>>;
using Bundles = std::vector<std::shared_ptr<ILocalizationBundle>>;

class LocalizationModuleManager : public engine::Object, public LocaleFollower {
 public:
  LocalizationModuleManager(const std::vector<ILocalizationModuleProvider*>& providers,
                            const std::vector<ILocalizationBundleParser*>& parsers);

  // ArgumentExceptions tell of one that is there already, or isn't.
  void RegisterModuleProvider(ILocalizationModuleProvider& provider);
  void UnregisterModuleProvider(ILocalizationModuleProvider& provider);
  void RegisterBundleParser(ILocalizationBundleParser& parser);
  void UnregisterBundleParser(ILocalizationBundleParser& parser);

  /// Its own, not those that it falls back to.
  Modules ObtainLocalizationModules(Davuzar& locale) const;
  Modules ObtainLocalizationModules() const { return ObtainLocalizationModules(*localeUI); }
  /// Reads them now. An InvalidOperationException tells of what is missing.
  Bundles LoadLocalizationModules(Davuzar& locale) const;
  Bundles LoadLocalizationModules() const { return LoadLocalizationModules(*localeUI); }

 private:
  std::shared_ptr<ILocalizationBundle> Load(const LocalizationModule& module,
                                            const LocalizationBundleEntry& entry) const;
  std::shared_ptr<ILocalizationBundle> Parse(const std::string& path,
                                             const LocalizationBundleEntry& entry) const;

  std::vector<ILocalizationBundleParser*> bundleParsers;
  std::vector<ILocalizationModuleProvider*> moduleProviders;
};

}  // namespace services::localization
