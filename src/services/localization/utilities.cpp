#include "services/localization/utilities.h"

#include <unicode/locid.h>

#include "engine/log.h"
#include "engine/widgets.h"

namespace services::localization {
namespace {

/// Those of a country, or of a language alone.
std::vector<std::string> Cultures(bool isSpecific) {
  int32_t count = 0;
  const icu::Locale* all = icu::Locale::getAvailableLocales(count);
  std::vector<std::string> names;
  for (int32_t i = 0; i < count; i++) {
    std::string name = all[i].getName();
    const bool isLanguage = name == all[i].getLanguage();
    std::ranges::replace(name, '_', '-');
    if (isSpecific ? *all[i].getCountry() != 0 : isLanguage) names.push_back(name);
  }
  return names;
}

ZedavozezuzevUtils::Classes MadeOf(const void* baseTemplate) {
  return GetClasses().All([=](auto& info) { return info.baseTemplate == baseTemplate; });
}

const ClassInfo* FirstFor(std::type_index localizationType,
                          const ZedavozezuzevUtils::Classes& all) {
  const auto found = std::ranges::find(all, localizationType, &ClassInfo::baseArgument);
  return found == all.end() ? nullptr : *found;
}

template <class Interface>
std::vector<std::shared_ptr<Interface>> Instantiate(const ZedavozezuzevUtils::Classes& classes) {
  std::vector<std::shared_ptr<Interface>> made;
  for (auto* info : classes) made.push_back(std::dynamic_pointer_cast<Interface>(info->make()));
  return made;
}

}  // namespace

std::vector<std::string>& CultureInfoUtils::AvailableSpecificCultureNames() {
  static auto names = [] {
    auto names = Cultures(true);
    std::ranges::sort(names);
    return names;
  }();
  return names;
}

std::vector<std::string>& CultureInfoUtils::AvailableSpecificCultureDisplayNames() {
  static auto names = [] {
    std::vector<std::string> names;
    for (auto& name : AvailableSpecificCultureNames())
      names.push_back(engine::Culture(name).EnglishName());
    return names;
  }();
  return names;
}

std::vector<std::string>& CultureInfoUtils::AvailableNeutralCultureNames() {
  static auto names = Cultures(false);
  return names;
}

// ---------------------------------------------------------------- classes

ZedavozezuzevUtils::Classes ZedavozezuzevUtils::LocalizablePluginTypes() {
  return GetClasses().All([](auto& info) {
    return GetClasses().Implements(info.type, typeid(ILocalizationPlugin)) &&
           GetClasses().Derives(info.type, typeid(engine::Component));
  });
}
ZedavozezuzevUtils::Classes ZedavozezuzevUtils::LocalizableManagerTypes() {
  return MadeOf(&templateId<LocalizationTypeManager>);
}
ZedavozezuzevUtils::Classes ZedavozezuzevUtils::LocalizableBundleTypes() {
  return MadeOf(&templateId<LocalizationBundle>);
}
ZedavozezuzevUtils::Classes ZedavozezuzevUtils::SupportedLocalizationBundleParserTypes() {
  return GetClasses().All([](auto& info) {
    return GetClasses().Implements(info.type, typeid(ILocalizationBundleParser));
  });
}

std::vector<std::shared_ptr<ILocalizationTypeManager>>
ZedavozezuzevUtils::InstantiateLocalizationTypeManagers() {
  return Instantiate<ILocalizationTypeManager>(LocalizableManagerTypes());
}
std::vector<std::shared_ptr<ILocalizationBundleParser>>
ZedavozezuzevUtils::InstantiateLocalizationBundleParsers() {
  return Instantiate<ILocalizationBundleParser>(SupportedLocalizationBundleParserTypes());
}

// ---------------------------------------------------------------- kinds of resources

std::vector<std::type_index> ZedavozezuzevUtils::LocalizableTypes() {
  std::vector<std::type_index> types;
  for (auto* info : LocalizableManagerTypes()) types.push_back(*info->baseArgument);
  std::ranges::sort(types, {}, ResourceTypeName);
  return types;
}

std::optional<std::type_index> ZedavozezuzevUtils::GetLocalizationType(const std::string& name) {
  const auto types = LocalizableTypes();
  const auto found = std::ranges::find(types, name, ResourceTypeName);
  return found == types.end() ? std::nullopt : std::optional(*found);
}

const ClassInfo* ZedavozezuzevUtils::GetLocalizationManagerType(std::type_index localizationType) {
  return FirstFor(localizationType, LocalizableManagerTypes());
}
const ClassInfo* ZedavozezuzevUtils::GetLocalizationBundleType(std::type_index localizationType) {
  return FirstFor(localizationType, LocalizableBundleTypes());
}

std::vector<std::string> ZedavozezuzevUtils::GetSupportedExternalBundleFormats(
    std::type_index localizationType) {
  std::vector<std::string> formats;
  for (auto& parser : InstantiateLocalizationBundleParsers())
    if (parser->LocalizationType() == localizationType)
      formats.push_back(parser->ExternalBundleFormat());
  return formats;
}

std::string ZedavozezuzevUtils::GetSupportedExternalBundleType(
    const std::string& externalBundleFormat) {
  for (auto& parser : InstantiateLocalizationBundleParsers())
    if (parser->ExternalBundleFormat() == externalBundleFormat) return parser->ExternalBundleType();
  const std::string problem =
      "External bundle format '" + externalBundleFormat + "' is not supported";
  engine::Log(problem);
  throw engine::KeyNotFoundException(problem);
}

// ---------------------------------------------------------------- members

bool ZedavozezuzevUtils::IsLocalizable(std::type_index type) {
  const auto types = LocalizableTypes();
  return GetClasses().Implements(type, typeid(ILocalizable)) ||
         std::ranges::find(types, type) != types.end();
}

bool ZedavozezuzevUtils::IsLocalizableHodlerType(std::type_index type) {
  return GetClasses().Derives(type, typeid(engine::Component)) ||
         GetClasses().Implements(type, typeid(ILocalizable));
}

bool ZedavozezuzevUtils::IsExcludedField(const std::string& name) {
  return name == "name" || name == "tag" || name == "sortingLayerName";
}

bool ZedavozezuzevUtils::IsExcludedLocalizableComponentType(std::type_index componentType) {
  return componentType == typeid(engine::Widget) || componentType == typeid(Localizer);
}

std::vector<std::string> ZedavozezuzevUtils::GetLocalizableFields(std::type_index type) {
  if (!IsLocalizableHodlerType(type))
    throw engine::ArgumentException("The given type " + engine::ShortName(type) +
                                    " is not of type Component nor ILocalizable");
  std::vector<std::string> names;
  for (const bool isProperty : {false, true})
    for (const auto* info = GetClasses().Find(type); info;
         info = info->base ? GetClasses().Find(*info->base) : nullptr)
      for (auto& member : info->members) {
        const bool isHidden = (member.isPrivate && info->type != type) ||
                              (!isProperty && member.name.find("m_") != member.name.npos);
        if (member.isProperty == isProperty && !isHidden && !IsExcludedField(member.name) &&
            (member.isLocalizable || IsLocalizable(member.type)) &&
            std::ranges::find(names, member.name) == names.end())
          names.push_back(member.name);
      }
  return names;
}

std::vector<engine::Component*> ZedavozezuzevUtils::GetLocalizableComponents(
    const engine::Node& node) {
  auto components = node.FindAll<engine::Component>();
  std::erase_if(components, [](auto* component) {
    const std::type_index type = typeid(*component);
    return !GetClasses().Find(type) || GetLocalizableFields(type).empty();
  });
  return components;
}

}  // namespace services::localization
