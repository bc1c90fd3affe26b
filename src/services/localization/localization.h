// What a locale holds: resources by key, of one kind in each bundle.
#pragma once

#include <any>

#include "app/entity.h"
#include "engine/picture.h"
#include "engine/sound_clip.h"

namespace engine {
enum class Font;
}

namespace services::localization {

/// Any resource; empty for none.
using Resource = std::any;

/// What the game's texts are set in. The library keeps it apart from the device's own fonts.
struct TMPFont {
  engine::Font font{};
};

/// "String", "Sprite": how bundles and messages call a kind of resource.
std::string ResourceTypeName(std::type_index type);

// ---------------------------------------------------------------- entries

struct ILocalization {
  virtual ~ILocalization() = default;
  virtual const std::string& Key() const = 0;
  virtual Resource GetResource() const = 0;
  virtual std::type_index Type() const = 0;
};

template <class T>
struct Localization : ILocalization {
  std::string key;
  T resource{};

  Localization() = default;
  Localization(std::string key, T resource) : key(std::move(key)), resource(std::move(resource)) {}
  const std::string& Key() const override { return key; }
  Resource GetResource() const override { return resource; }
  std::type_index Type() const override { return typeid(T); }
};
using LocalizationText = Localization<std::string>;
using LocalizationSprite = Localization<const engine::Sprite*>;
using LocalizationAudioClip = Localization<const engine::SoundClip*>;
using LocalizationFont = Localization<engine::Font>;
using LocalizationTMPFont = Localization<TMPFont>;

// ---------------------------------------------------------------- bundles

struct ILocalizationBundle : app::Asset {
  virtual std::type_index LocalizationType() const = 0;
  /// Good as long as the bundle.
  virtual std::vector<const ILocalization*> Entries() const = 0;
};

template <class T>
struct LocalizationBundle : ILocalizationBundle {
  std::vector<Localization<T>> localizations;

  std::type_index LocalizationType() const override { return typeid(T); }
  std::vector<const ILocalization*> Entries() const override {
    std::vector<const ILocalization*> all;
    for (auto& localization : localizations) all.push_back(&localization);
    return all;
  }
};

struct LocalizationTextBundle : LocalizationBundle<std::string> {
  void AddText(std::string key, std::string text) {
    localizations.emplace_back(std::move(key), std::move(text));
  }
  bool ContainsKey(const std::string& key) const {
    return std::ranges::find(localizations, key, &LocalizationText::key) != localizations.end();
  }
};
struct LocalizationSpriteBundle : LocalizationBundle<const engine::Sprite*> {};
struct LocalizationAudioClipBundle : LocalizationBundle<const engine::SoundClip*> {};
struct LocalizationFontBundle : LocalizationBundle<engine::Font> {};
struct LocalizationTMPFontBundle : LocalizationBundle<TMPFont> {};

// ---------------------------------------------------------------- files

/// Makes bundles of files that others write.
struct ILocalizationBundleParser {
  virtual ~ILocalizationBundleParser() = default;
  virtual std::type_index LocalizationType() const = 0;
  /// What kind of file it reads: "TextAsset".
  virtual std::string ExternalBundleType() const = 0;
  /// Without its point.
  virtual std::string ExternalBundleExtension() const = 0;
  virtual std::string ExternalBundleFormat() const = 0;
  /// Of the file with that path, which lacks its extension.
  virtual std::shared_ptr<ILocalizationBundle> Parse(const std::string& bundlePath) = 0;
};

/// Texts, a line each: "menu.title=Choose your language". Lines that begin with # or // are
/// comments, \n begins a new line, and a whole file may stand in quotes, as tables export it.
class LocalizationTextBundleDotPropertiesParser : public engine::Object,
                                                  public ILocalizationBundleParser {
 public:
  std::type_index LocalizationType() const override { return typeid(std::string); }
  std::string ExternalBundleType() const override { return "TextAsset"; }
  std::string ExternalBundleExtension() const override { return "txt"; }
  std::string ExternalBundleFormat() const override { return "DotProperties"; }
  /// A file that is missing or empty is logged, and gives no texts.
  std::shared_ptr<ILocalizationBundle> Parse(const std::string& bundlePath) override;

  /// Of what such a file holds. What can't be read is logged and left out.
  static std::shared_ptr<LocalizationTextBundle> ParseText(std::string_view content);
};

}  // namespace services::localization
