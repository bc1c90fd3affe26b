// Puts the library into a container: its core, and a plugin for each kind of resource.
#pragma once

#include "services/localization/locale_manager.h"
#include "services/localization/localizer.h"

namespace services::localization {
using engine::Container;

struct ILocalizationPlugin {
  virtual ~ILocalizationPlugin() = default;
  virtual void Install(Container& container) = 0;
};

/// Its settings count only where none are bound.
class ZedavozezuzevInstaller : public engine::Object {
 public:
  explicit ZedavozezuzevInstaller(std::shared_ptr<LocaleSettings> localeSettings)
      : localeSettings(std::move(localeSettings)) {}
  void InstallBindings(Container& container);

 private:
  std::shared_ptr<LocaleSettings> localeSettings;
};

/// In a scene, with the plugins that are components beside it.
class ZedavozezuzevMonoInstaller : public engine::Component {
 public:
  std::shared_ptr<LocaleSettings> localeSettings;
  void InstallBindings(Container& container);
};

struct LocalizationPluginScriptableInstaller : app::Asset, ILocalizationPlugin {};

class ZedavozezuzevScriptableInstaller : public app::Asset {
 public:
  std::shared_ptr<LocaleSettings> settings;
  std::vector<std::shared_ptr<LocalizationPluginScriptableInstaller>> plugins;

  void Install(Container& container) {
    container.Inject(*this);
    InstallBindings(container);
  }
  void InstallBindings(Container& container);
};

// ---------------------------------------------------------------- plugins

/// Binds the manager of one kind of resource.
template <class Manager>
struct LocalizationTypeInstaller : engine::Object {
  void InstallBindings(Container& container) {
    container.BindNew<Manager, ILocalizationTypeManager, ILocaleHandler>();
  }
};
struct LocalizationTextInstaller : LocalizationTypeInstaller<LocalizationTextManager> {
  void InstallBindings(Container& container) {
    LocalizationTypeInstaller::InstallBindings(container);
    container.BindNew<LocalizationTextBundleDotPropertiesParser, ILocalizationBundleParser>();
  }
};
using LocalizationSpriteInstaller = LocalizationTypeInstaller<LocalizationSpriteManager>;
using LocalizationAudioClipInstaller = LocalizationTypeInstaller<LocalizationAudioClipManager>;
using LocalizationFontInstaller = LocalizationTypeInstaller<LocalizationFontManager>;
using LocalizationTMPFontInstaller = LocalizationTypeInstaller<LocalizationTMPFontManager>;

/// The same as a component, and as an asset.
template <class Installer>
struct LocalizationPluginMonoInstaller : engine::Component, ILocalizationPlugin {
  void Install(Container& container) override { container.Install<Installer>(); }
};
template <class Installer>
struct LocalizationPluginAsset : LocalizationPluginScriptableInstaller {
  void Install(Container& container) override { container.Install<Installer>(); }
};

using LocalizationTextPluginMonoInstaller =
    LocalizationPluginMonoInstaller<LocalizationTextInstaller>;
using LocalizationSpritePluginMonoInstaller =
    LocalizationPluginMonoInstaller<LocalizationSpriteInstaller>;
using LocalizationAudioPluginMonoInstaller =
    LocalizationPluginMonoInstaller<LocalizationAudioClipInstaller>;
using LocalizationFontPluginMonoInstaller =
    LocalizationPluginMonoInstaller<LocalizationFontInstaller>;
using LocalizationTMPFontPluginMonoInstaller =
    LocalizationPluginMonoInstaller<LocalizationTMPFontInstaller>;

using LocalizationTextPluginScriptableInstaller =
    LocalizationPluginAsset<LocalizationTextInstaller>;
using LocalizationSpritePluginScriptableInstaller =
    LocalizationPluginAsset<LocalizationSpriteInstaller>;
using LocalizationAudioPluginScriptableInstaller =
    LocalizationPluginAsset<LocalizationAudioClipInstaller>;
using LocalizationFontPluginScriptableInstaller =
    LocalizationPluginAsset<LocalizationFontInstaller>;
using LocalizationTMPFontPluginScriptableInstaller =
    LocalizationPluginAsset<LocalizationTMPFontInstaller>;

}  // namespace services::localization
