#include "services/localization/library_classes.h"

#include "engine/widgets.h"
#include "services/localization/installers.h"

namespace services::localization {
namespace {

template <class T, class Manager, class Bundle, class Plugin>
void DeclareKind(const std::string& name) {
  Declare<Manager>("Localization" + name + "Manager")
      .template Extends<LocalizationTypeManager, T>()
      .template Implements<ILocalizationTypeManager>();
  Declare<Bundle>("Localization" + name + "Bundle").template Extends<LocalizationBundle, T>();
  Declare<Plugin>("Localization" + name + "PluginMonoInstaller")
      .template Extends<engine::Component>()
      .template Implements<ILocalizationPlugin>();
}

}  // namespace

void DeclareLibraryClasses() {
  DeclareKind<std::string, LocalizationTextManager, LocalizationTextBundle,
              LocalizationTextPluginMonoInstaller>("Text");
  DeclareKind<const engine::Sprite*, LocalizationSpriteManager, LocalizationSpriteBundle,
              LocalizationSpritePluginMonoInstaller>("Sprite");
  DeclareKind<const engine::SoundClip*, LocalizationAudioClipManager, LocalizationAudioClipBundle,
              LocalizationAudioPluginMonoInstaller>("AudioClip");
  DeclareKind<engine::Font, LocalizationFontManager, LocalizationFontBundle,
              LocalizationFontPluginMonoInstaller>("Font");
  DeclareKind<TMPFont, LocalizationTMPFontManager, LocalizationTMPFontBundle,
              LocalizationTMPFontPluginMonoInstaller>("TMPFont");
  Declare<LocalizationTextBundleDotPropertiesParser>("LocalizationTextBundleDotPropertiesParser")
      .Implements<ILocalizationBundleParser>();

  using engine::AudioSource, engine::Label, engine::SpriteRenderer;
  Declare<Label>("Label").Extends<engine::Component>().Field("text", &Label::text);
  Declare<SpriteRenderer>("SpriteRenderer")
      .Extends<engine::Component>()
      .Property("sprite", &SpriteRenderer::GetSprite, &SpriteRenderer::SetSprite);
  Declare<AudioSource>("AudioSource")
      .Extends<engine::Component>()
      .Field<const engine::SoundClip*>("clip", &AudioSource::clip);
}

}  // namespace services::localization
