#include <gtest/gtest.h>

#include "app/locale_filter.h"
#include "app/start_locale.h"
#include "engine/errors_test.h"
#include "engine/rehearsal.h"
#include "services/localization/game_locale_views.h"
#include "services/localization/locale_selection_menu.h"
#include "services/localization/locales.h"
#include "services/localization/utilities.h"
#include "services/localization/weak_object_reference.h"

namespace services::localization {
void BuildLanguages(engine::Scene& scene);
void BuildLocalizationProbe(engine::Scene& scene);

namespace {
using engine::ErrorOf;
using engine::Object;

std::shared_ptr<LocalizationTextBundle> Texts(const std::string& content) {
  return LocalizationTextBundleDotPropertiesParser::ParseText(content);
}

/// The bundles of a locale, which the catalog hands out under its name.
std::shared_ptr<Davuzar> MakeLocale(const std::string& culture, const std::string& content) {
  auto locale = Object::Make<Davuzar>();
  locale->name = locale->cultureName = culture;
  assetCatalog<ILocalizationBundle>.Add("test/" + culture, [=] { return Texts(content); });
  auto module = Object::Make<LocalizationModule>();
  module->localizationBundleEntries = {
      {.localizationBundlePath = "Assets/Resources/test/" + culture + ".asset"}};
  locale->localizationModules = {module};
  return locale;
}

/// Adds a bundle with one resource.
template <class Bundle, class T>
void Add(Davuzar& locale, const std::string& key, T resource) {
  const std::string path = "test/" + locale.cultureName + "/" + key;
  assetCatalog<ILocalizationBundle>.Add(path, [=] {
    auto bundle = Object::Make<Bundle>();
    bundle->localizations.emplace_back(key, resource);
    return bundle;
  });
  locale.localizationModules[0]->localizationBundleEntries.push_back(
      {.localizationBundlePath = "Assets/Resources/" + path + ".asset"});
}

/// French of Canada falls back to French, and German to nobody.
struct LocalizationTest : testing::Test {
  std::shared_ptr<Davuzar> french = MakeLocale("fr", "hello=Bonjour\nbye=Salut"),
                           canadian = MakeLocale("fr-CA", "hello=Allô"),
                           german = MakeLocale("de", "hello=Hallo");
  std::shared_ptr<LocaleSettings> settings = Object::Make<LocaleSettings>();
  /// Without the program's own localisation.
  std::function<engine::SceneSetup()> application =
      std::exchange(engine::Rehearsal::applicationSetup, [] { return engine::SceneSetup(); });
  std::optional<engine::Rehearsal> rehearsal;

  LocalizationTest() {
    canadian->baseLocale = *french;
    settings->defaultLocale = settings->defaultLocaleUI = canadian;
    settings->locales = {french, canadian, german};
    settings->localeManagementPolicy = LocaleManagementPolicy::AutoCascade;
  }
  ~LocalizationTest() override {
    engine::GetTexts().Select("en");
    engine::Rehearsal::applicationSetup = application;
  }
  void Open(std::function<void(engine::Scene&)> build = {}) {
    rehearsal.emplace(engine::SceneSetup{.build = [=, this](engine::Scene& scene) {
      const auto installer = MakeLocalizationInstaller();
      installer->settings = settings;
      installer->Install(scene.container);
      if (build) build(scene);
    }});
  }
  LocaleManager& Locales() { return rehearsal->GetScene().container.Need<LocaleManager>(); }
  LocalizationManager& Manager() {
    return rehearsal->GetScene().container.Need<LocalizationManager>();
  }
};

TEST_F(LocalizationTest, ATextComesFromTheNearestLocaleOfTheChain) {
  Open();
  EXPECT_EQ(Manager().Get<std::string>("hello"), "Allô");
  EXPECT_EQ(Manager().Get<std::string>("bye"), "Salut");
  EXPECT_EQ(ErrorOf([&] { Manager().Get<std::string>("thanks"); }),
            "The key thanks was not found for locale fr-CA.");
  EXPECT_FALSE(Manager().GetObject("thanks", Locales().CurrentLocaleUI()).has_value());

  Locales().SetLocaleUI("de");
  EXPECT_EQ(Manager().Get<std::string>("hello"), "Hallo");
  EXPECT_FALSE(Manager().IsLocaleLoaded(*french));
  Manager().localeManagementPolicy = LocaleManagementPolicy::ManualCascade;
  Locales().SetLocaleUI(*canadian);
  EXPECT_TRUE(Manager().IsLocaleLoaded(*french));
  EXPECT_TRUE(Manager().IsLocaleLoaded(*german));
}

TEST_F(LocalizationTest, AChainThatRunsInACircleEnds) {
  french->baseLocale = *canadian;
  EXPECT_TRUE(ZedavozezuzevUtils::HasCircularDependencies(*canadian, *french));
  EXPECT_FALSE(ZedavozezuzevUtils::HasCircularDependencies(*german, *french));
  Open();
  EXPECT_EQ(Manager().Get<std::string>("bye"), "Salut");
  EXPECT_NE(ErrorOf([&] { Manager().Get<std::string>("thanks"); }), "");
}

TEST_F(LocalizationTest, WhatIsOnTheScreenFollowsTheLocale) {
  Open([](engine::Scene& scene) {
    auto& node = scene.AddChild("Greeting");
    auto& label = node.Add<engine::Label>();
    node.Add<Localizer>().AddField(label, "text", "hello");
  });
  auto& label = rehearsal->Get<engine::Label>();
  EXPECT_EQ(label.text, "Allô");
  Locales().SetLocaleUI("de");
  EXPECT_EQ(label.text, "Hallo");
  label.node.Switch(false);
  Locales().SetLocaleUI("fr");
  EXPECT_EQ(label.text, "Hallo");
  label.node.Switch(true);
  EXPECT_EQ(label.text, "Bonjour");
}

TEST_F(LocalizationTest, PicturesAndSoundsFollowToo) {
  const engine::Sprite frenchFlag{.name = "French"}, germanFlag{.name = "German"};
  const engine::SoundClip frenchVoice({.name = "French", .parts = {{"marimba", "C5 E5 G5"}}}),
      germanVoice({.name = "German", .parts = {{"marimba", "G5 E5 C5"}}});
  Add<LocalizationSpriteBundle>(*french, "flag", &frenchFlag);
  Add<LocalizationSpriteBundle>(*german, "flag", &germanFlag);
  Add<LocalizationSpriteBundle, const engine::Sprite*>(*german, "lost", nullptr);
  Add<LocalizationAudioClipBundle>(*french, "voice", &frenchVoice);
  Add<LocalizationAudioClipBundle>(*german, "voice", &germanVoice);
  Open([](engine::Scene& scene) {
    auto& node = scene.AddChild("Speaker");
    auto& picture = node.Add<engine::SpriteRenderer>();
    auto& voice = node.Add<engine::AudioSource>();
    node.Add<AudioSourceClipLocalizer>();
    auto& localizer = node.Add<Localizer>();
    localizer.AddField(picture, "sprite", "flag");
    localizer.AddField(voice, "clip", "voice");
  });
  auto& voice = rehearsal->Get<engine::AudioSource>();
  EXPECT_EQ(voice.clip, &frenchVoice);
  Locales().SetLocaleUI("de");
  EXPECT_EQ(rehearsal->Get<engine::SpriteRenderer>().GetSprite(), &germanFlag);
  EXPECT_EQ(voice.clip, &germanVoice);
  EXPECT_FALSE(Manager().GetObject("lost", german.get()).has_value());
  EXPECT_FALSE(voice.IsPlaying()) << "it was silent before";

  voice.loop = true;
  voice.Play();
  rehearsal->Seconds(.2);
  Locales().SetLocaleUI("fr");
  EXPECT_TRUE(voice.IsPlaying());
  EXPECT_EQ(voice.Time(), 0) << "the other one begins";
}

TEST(LanguagesTest, AFlagChangesAllTextsAtOnce) {
  const engine::Finally back([] { app::ChangeLocale({}); });
  engine::Rehearsal rehearsal({.build = BuildLanguages});
  rehearsal.Seconds(.5);
  const auto title = [&] { return rehearsal.Get<engine::Label>("languages.title").text; };
  auto& menu = rehearsal.Get<LocaleSelectionMenu>();
  auto& launcher = rehearsal.Get<LocaleSelectionMenuButton>("Launcher");
  EXPECT_EQ(title(), "Choose your language");
  std::set<std::string> titles;
  for (auto* button : menu.LocaleSelectionMenuButtons()) {
    rehearsal.Tap(button->node);
    titles.insert(title());
    EXPECT_EQ(engine::GetTexts().Selected(), button->cultureName) << "the game speaks it, too";
    EXPECT_EQ(app::SavedLocale(), button->cultureName) << "also at the next start";
    EXPECT_EQ(launcher.Label(), button->Label());
    EXPECT_FALSE(menu.Visible());
    rehearsal.Seconds(.5);
    rehearsal.Tap("Launcher");
    rehearsal.Seconds(.5);
  }
  EXPECT_EQ(titles.size(), 8);
  rehearsal.Tap("Close");
  EXPECT_FALSE(menu.Visible());
  engine::GetTexts().Select("nl");
  EXPECT_EQ(title(), "Kies je taal") << "another menu changed it";
  engine::GetTexts().Select("sv");

  const auto& greeting = rehearsal.Get<engine::Label>("languages.hello");
  EXPECT_EQ(greeting.text, "Hej!");
  Destroy(rehearsal.Find("Canvas"));
  rehearsal.Frames(1);
  rehearsal.GetScene().container.Need<LocaleManager>().SetLocaleUI("fr");
  EXPECT_EQ(greeting.text, "Hej!") << "nobody tells what is gone";
  EXPECT_EQ(launcher.Label(), "Svenska");
}

TEST(LocalesTest, EachHasAllTexts) {
  const auto settings = MakeLocaleSettings();
  LocalizationTextBundleDotPropertiesParser parser;
  const auto module =
      Object::Make<LocalizationModuleManager>(std::vector<ILocalizationModuleProvider*>{},
                                              std::vector<ILocalizationBundleParser*>{&parser});
  const auto keysOf = [&](Davuzar& locale) {
    std::set<std::string> keys;
    for (auto& bundle : module->LoadLocalizationModules(locale))
      for (auto* entry : bundle->Entries()) keys.insert(entry->Key());
    return keys;
  };
  const auto english = keysOf(*settings->defaultLocaleUI);
  EXPECT_FALSE(english.empty());
  const app::MultiplicationLocaleFilter filter;
  for (auto& locale : settings->locales) {
    EXPECT_EQ(keysOf(*locale), english) << locale->name;
    EXPECT_TRUE(filter.IsSupportedLocale(locale->cultureName)) << locale->name;
  }
}

TEST(GameLocaleViewsTest, FollowTheGamesOwnTexts) {
  auto& texts = engine::GetTexts();
  engine::Finally restore([&texts, shipped = texts] { texts = shipped; });
  for (auto& locale : texts.Locales()) texts.RemoveLocale(locale);  // two are enough
  texts.Add("en", R"({"Greetings": {"hello": "Hello {0}"}})");
  texts.Add("fr", R"({"Greetings": {"hello": "Bonjour {0}"}})");
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    auto& choice = scene.AddChild("Choice");
    choice.Add<LocaleSelectorView>().dropdown = &choice.Add<engine::Dropdown>();
    auto& greeting = scene.AddChild("Greeting");
    greeting.Add<engine::Label>();
    auto& text = greeting.Add<LocalizeTextTMPro>();
    text.formatArguments = {"Ada"};
  }});
  rehearsal.Frames(1);
  auto& dropdown = rehearsal.Get<engine::Dropdown>();
  auto& label = rehearsal.Get<engine::Label>();
  rehearsal.Get<LocalizeTextTMPro>().SetStringReference({"Greetings", "hello"});
  EXPECT_EQ(dropdown.options, (std::vector<std::string>{"English", "français"}));
  dropdown.SetValue(1);
  EXPECT_EQ(texts.Selected(), "fr");
  EXPECT_EQ(label.text, "Bonjour Ada");
  texts.Select("en");
  EXPECT_EQ(dropdown.Value(), 0);
  EXPECT_EQ(label.text, "Hello Ada");

  label.node.Switch(false);
  Destroy(dropdown.node);
  rehearsal.Frames(1);
  texts.Select("fr");
  EXPECT_EQ(dropdown.Value(), 0);
  EXPECT_EQ(label.text, "Hello Ada");
  label.node.Switch(true);
  EXPECT_EQ(label.text, "Bonjour Ada");
}

TEST(WeakObjectReferenceTest, HoldsNothingInMemory) {
  engine::Rehearsal rehearsal({.build = BuildLocalizationProbe});
  auto& sound = rehearsal.Get<engine::AudioSource>();
  const auto& weak = rehearsal.Get<AudioClipMemoryTest>().test->weaks[0];
  rehearsal.Frames(1);
  const std::weak_ptr<const engine::SoundClip> clip = weak.Resource();
  EXPECT_TRUE(clip.expired());
  rehearsal.Tap("Weak");
  EXPECT_EQ(sound.clip, weak.Resource().get());
  EXPECT_TRUE(sound.IsPlaying());
  rehearsal.Tap("Strong");
  EXPECT_TRUE(sound.IsPlaying());
  sound.Stop();
  rehearsal.Tap("Clean");
  EXPECT_EQ(sound.clip, nullptr);
  EXPECT_EQ(AudioClipWeakReference().Resource(), nullptr);
}

TEST_F(LocalizationTest, HandlersHearInTheOrderOfTheirPriority) {
  struct Handler : ILocaleHandler, IPrioritizable {
    int priority;
    std::string* heard;
    Handler(int priority, std::string* heard) : priority(priority), heard(heard) {}
    int Priority() const override { return priority; }
    void OnLocaleSet(Davuzar*, Davuzar* ui) override {
      *heard += std::to_string(priority) + ui->cultureName + " ";
    }
  };
  std::string heard;
  Handler handlers[]{{0, &heard}, {-10, &heard}, {5, &heard}};
  const auto manager = Object::Make<LocaleManager>(
      *settings, std::vector<ILocaleHandler*>{&handlers[0], &handlers[1], &handlers[2]});
  heard.clear();
  manager->SetLocaleUI(*canadian);
  EXPECT_EQ(heard, "") << "nothing has changed";
  manager->SetLocaleUI("de");
  EXPECT_EQ(heard, "5de 0de -10de ");
  EXPECT_EQ(ErrorOf([&] { manager->SetLocaleUI("DE"); }),
            "The given locale (DE) is not available in the current settings");
  EXPECT_NE(ErrorOf([&] { manager->RegisterLocaleHandler(handlers[0]); }), "");
  EXPECT_NE(ErrorOf([&] { manager->UnregisterLocale(*german); }), "");
  settings->locales.push_back(german);
  EXPECT_EQ(ErrorOf([&] { manager->SetLocaleSettings(*settings); }),
            "The given locale de was already added");
}

TEST(TextBundleTest, ReadsALineEach) {
  const std::tuple<std::string, std::string, std::string> cases[]{
      {"a=b=c", "a", "b=c"},
      {"# a=1\r\n//a=2\r\n\r\n a = 3 ", " a ", " 3 "},
      {"a=1\na=2\nno sign", "a", "1"},
      {"a=one\\ntwo", "a", "one\ntwo"},
      {"\"a=say \"\"hi\"\"\"", "a", "say \"hi\""},
      {"\"a=lost", "a", "lost"},
      {"\xef\xbb\xbf# a=1\na=2", "a", "2"},
      {std::string("\xff\xfe"
                   "a\0=\0\xe9\0",
                   8),
       "a", "é"},
      {"a=\xe9t\xe9", "a", "\uFFFDt\uFFFD"},
      {"=", "", ""}};
  for (auto& [content, key, text] : cases) {
    const auto bundle = Texts(content);
    ASSERT_EQ(bundle->localizations.size(), 1) << content;
    EXPECT_EQ(bundle->localizations[0].key, key);
    EXPECT_EQ(bundle->localizations[0].resource, text);
  }
  for (std::string nothing : {"", "\"", "\"\"", "\xff\xfe", "\n\r\n"})
    EXPECT_TRUE(Texts(nothing)->localizations.empty());
}

TEST(BundleEntryTest, ItsPathLiesBelowResources) {
  LocalizationBundleEntry entry{.localizationBundlePath = "Assets/Resources/a.txt/b.txt"};
  EXPECT_EQ(entry.LocalizationBundleResourcePath(), "a/b");
  EXPECT_EQ(entry.Extension(), "txt");
  for (auto* path : {"a.txt", "Assets/Resources/b", ""}) {
    entry.localizationBundlePath = path;
    EXPECT_NE(ErrorOf([&] { entry.LocalizationBundleResourcePath(); }), "") << path;
  }
}

struct Caption : ILocalizable {
  std::string text;
  LocalizedField field{"text", "hello"};
  std::vector<LocalizedField*> LocalizedFields() override { return {&field}; }
};
struct Album : ILocalizable {
  Caption title;
  std::vector<Caption> pages{2};
  LocalizedField titleField{"title"}, pagesField{"pages"};
  std::vector<LocalizedField*> LocalizedFields() override { return {&titleField, &pagesField}; }
};

TEST_F(LocalizationTest, ThingsLocaliseWhatTheyHold) {
  static const bool isDeclared = [] {
    Declare<Caption>("Caption").Field("text", &Caption::text);
    Declare<Album>("Album").Field("title", &Album::title).Field("pages", &Album::pages);
    return true;
  }();
  ASSERT_TRUE(isDeclared);
  Open();
  Album album;
  auto& localizers = rehearsal->GetScene().container.Need<LocalizerManager>();
  localizers.Register(album);
  EXPECT_EQ(album.title.text, "Allô");
  Locales().SetLocaleUI("de");
  EXPECT_EQ(album.pages[1].text, "Hallo");
  album.pages.resize(20);
  Locales().SetLocaleUI("fr");
  EXPECT_EQ(album.pages[0].text, "Bonjour");
  EXPECT_EQ(album.pages[19].text, "Bonjour");
  localizers.Unregister(album);
  EXPECT_EQ(ZedavozezuzevUtils::GetLocalizableFields(typeid(Album)),
            std::vector<std::string>{"title"});
  EXPECT_EQ(ZedavozezuzevUtils::GetLocalizableFields(typeid(engine::Label)),
            std::vector<std::string>{"text"});
  EXPECT_NE(ErrorOf([] { ZedavozezuzevUtils::GetLocalizableFields(typeid(int)); }), "");
}

TEST(UtilitiesTest, KnowWhatTheLibraryCanDo) {
  const auto text = ZedavozezuzevUtils::GetLocalizationType("String");
  ASSERT_TRUE(text);
  EXPECT_EQ(ZedavozezuzevUtils::GetLocalizationBundleType(*text)->name, "LocalizationTextBundle");
  EXPECT_EQ(ZedavozezuzevUtils::GetSupportedExternalBundleFormats(*text),
            std::vector<std::string>{"DotProperties"});
  EXPECT_EQ(ZedavozezuzevUtils::GetSupportedExternalBundleType("DotProperties"), "TextAsset");
  EXPECT_EQ(ZedavozezuzevUtils::InstantiateLocalizationTypeManagers().size(), 5);
  const auto& names = CultureInfoUtils::AvailableSpecificCultureNames();
  EXPECT_NE(std::ranges::find(names, "fr-CA"), names.end());
  EXPECT_EQ(names.size(), CultureInfoUtils::AvailableSpecificCultureDisplayNames().size());
}

}  // namespace
}  // namespace services::localization
