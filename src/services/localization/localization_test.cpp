#include <gtest/gtest.h>

#include "engine/errors_test.h"
#include "engine/rehearsal.h"
#include "services/localization/locale_selection_menu.h"
#include "services/localization/utilities.h"

namespace services::localization {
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

/// French of Canada falls back to French, and German to nobody.
struct LocalizationTest : testing::Test {
  std::shared_ptr<Davuzar> french = MakeLocale("fr", "hello=Bonjour\nbye=Salut"),
                           canadian = MakeLocale("fr-CA", "hello=Allô"),
                           german = MakeLocale("de", "hello=Hallo");
  std::shared_ptr<LocaleSettings> settings = Object::Make<LocaleSettings>();
  std::optional<engine::Rehearsal> rehearsal;

  LocalizationTest() {
    canadian->baseLocale = *french;
    settings->defaultLocale = settings->defaultLocaleUI = canadian;
    settings->locales = {french, canadian, german};
    settings->localeManagementPolicy = LocaleManagementPolicy::AutoCascade;
  }
  void Open(std::function<void(engine::Scene&)> build = {}) {
    rehearsal.emplace(engine::SceneSetup{.build = [=, this](engine::Scene& scene) {
      const auto installer = Object::Make<ZedavozezuzevScriptableInstaller>();
      installer->settings = settings;
      installer->plugins = {Object::Make<LocalizationTextPluginScriptableInstaller>()};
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
