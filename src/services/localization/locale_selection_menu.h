// The library's own menu of languages: a button for each, and one that shows the present one and
// opens the menu.
#pragma once

#include "app/views/view.h"
#include "engine/widgets.h"
#include "services/localization/locale_manager.h"

namespace services::localization {

using LocaleEvent = engine::Event<const std::string&>;  // the name of the culture

class LocaleSelectionMenuButton : public app::View {
 public:
  LocaleEvent onLocaleSelected;

  // ---- set by the scene
  engine::Button* button = nullptr;
  engine::SpriteRenderer* image = nullptr;
  engine::Label* text = nullptr;
  std::string cultureName;

  const std::string& Label() const { return label; }
  void SetLabel(std::string to);
  const engine::Sprite* Flag() const { return flag; }
  void SetFlag(const engine::Sprite* to);
  void Start() override;

 private:
  void OnClick() { onLocaleSelected(cultureName); }
  std::string label;
  const engine::Sprite* flag = nullptr;
};

class LocaleSelectionMenu : public app::View {
 public:
  LocaleEvent onLocaleSelected;
  bool closeOnLocaleSelection = true;

  // ---- set by the scene
  std::function<LocaleSelectionMenuButton&(engine::Node& parent)> localeSelectionButtonPrefab;
  engine::Label* titleText = nullptr;
  engine::Node* container = nullptr;  // holds nothing but buttons
  engine::Button* closeButton = nullptr;

  const std::string& Title() const { return titleText->text; }
  void SetTitle(std::string to) { titleText->text = std::move(to); }
  std::vector<LocaleSelectionMenuButton*> LocaleSelectionMenuButtons() const;
  /// These throw an ArgumentException where the culture has a button already, or has none.
  void AddLocaleSelectionButton(const std::string& cultureName, std::string label,
                                const engine::Sprite* flag);
  void RemoveLocaleSelectionButton(const std::string& cultureName);
  bool ContainsLocaleSelectionButton(const std::string& cultureName) const {
    return FindButton(cultureName) != nullptr;
  }
  void ClearLocaleSelectionButtons();

  void Awake() override { ClearLocaleSelectionButtons(); }
  void Start() override;

 private:
  LocaleSelectionMenuButton* FindButton(const std::string& cultureName) const;
  static void Remove(LocaleSelectionMenuButton& button);
  void OnPick(const std::string& cultureName);
  void Close() { SetVisible(false); }
};

/// Fills the menu and lets it choose the language. A scene may have controllers of its own.
class LocaleSelectionMenuControllerBase : public engine::Component, public ILocaleHandler {
 public:
  virtual LocaleSelectionMenu* GetLocaleSelectionMenu() const = 0;
  /// None where there is none.
  virtual LocaleSelectionMenuButton* GetLocaleSelectionMenuLauncher() const = 0;
  virtual void SetLocaleChoiceMenu(LocaleSelectionMenu* menu);
  virtual void SetLocaleChoiceMenuLauncher(LocaleSelectionMenuButton* button);

  void OnLocaleSet(Davuzar* locale, Davuzar* localeUI) override;
  void OnEnable() override { localeManager->RegisterLocaleHandler(*this); }
  void OnDisable() override { localeManager->UnregisterLocaleHandler(*this); }
  void Start() override;

 protected:
  virtual void OnLocaleChoice(const std::string& cultureName) {
    localeManager->SetLocaleUI(cultureName);
  }
  virtual void OnLocaleChoiceMenuButtonClick(const std::string& cultureName);

 private:
  void SetLocaleSelectionMenuLauncherState(Davuzar* locale);

  engine::Inject<LocaleManager> localeManager;
  LocaleSelectionMenu* localeSelectionMenu = nullptr;
  LocaleSelectionMenuButton* localeSelectionMenuLauncher = nullptr;
};

struct LocaleSelectionMenuController : LocaleSelectionMenuControllerBase {
  LocaleSelectionMenu* myLocaleChoiceMenu = nullptr;                // set by the scene
  LocaleSelectionMenuButton* myLocaleChoiceMenuLauncher = nullptr;  // the same, if there is one
  LocaleSelectionMenu* GetLocaleSelectionMenu() const override { return myLocaleChoiceMenu; }
  LocaleSelectionMenuButton* GetLocaleSelectionMenuLauncher() const override {
    return myLocaleChoiceMenuLauncher;
  }
};

}  // namespace services::localization
