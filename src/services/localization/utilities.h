// Questions about cultures and about what the library can do, for those who write tools.
#pragma once

#include "engine/node.h"
#include "services/localization/installers.h"

namespace services::localization {

/// The cultures that the device knows. Each list may be replaced.
struct CultureInfoUtils {
  /// Of a country, by name: "fr-CA"; and, in the same order, what people call them.
  static std::vector<std::string>& AvailableSpecificCultureNames();
  static std::vector<std::string>& AvailableSpecificCultureDisplayNames();
  /// Of a language: "fr".
  static std::vector<std::string>& AvailableNeutralCultureNames();
};

struct ZedavozezuzevUtils {
  using Classes = std::vector<const ClassInfo*>;

  // ---- classes, by name

  static Classes LocalizablePluginTypes();  // that are components
  static Classes LocalizableManagerTypes();
  static Classes LocalizableBundleTypes();
  static Classes SupportedLocalizationBundleParserTypes();
  static std::vector<std::shared_ptr<ILocalizationTypeManager>>
  InstantiateLocalizationTypeManagers();
  static std::vector<std::shared_ptr<ILocalizationBundleParser>>
  InstantiateLocalizationBundleParsers();

  // ---- kinds of resources

  static std::vector<std::type_index> LocalizableTypes();
  /// These give none where there is none.
  static std::optional<std::type_index> GetLocalizationType(const std::string& name);
  static const ClassInfo* GetLocalizationManagerType(std::type_index localizationType);
  static const ClassInfo* GetLocalizationBundleType(std::type_index localizationType);
  static std::vector<std::string> GetSupportedExternalBundleFormats(
      std::type_index localizationType);
  /// A KeyNotFoundException tells of a format that nobody reads.
  static std::string GetSupportedExternalBundleType(const std::string& externalBundleFormat);

  // ---- members

  static bool IsLocalizable(std::type_index type);
  /// Something that has such members.
  static bool IsLocalizableHodlerType(std::type_index type);
  static bool IsExcludedField(const std::string& name);
  static bool IsExcludedLocalizableComponentType(std::type_index componentType);
  /// Data first, then properties. An ArgumentException tells of a class that can have none.
  static std::vector<std::string> GetLocalizableFields(std::type_index type);
  static std::vector<engine::Component*> GetLocalizableComponents(const engine::Node& node);

  /// Whether a locale would fall back to itself.
  static bool HasCircularDependencies(Davuzar& locale, Davuzar& potentialBaseLocale) {
    const auto chain = potentialBaseLocale.FallbackChain();
    return std::ranges::find(chain, &locale) != chain.end();
  }
};

}  // namespace services::localization
