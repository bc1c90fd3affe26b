#include "services/localization/locale_selection_menu.h"

#include "engine/scene.h"

namespace services::localization {
using engine::ArgumentException;
using engine::ArgumentNullException;

/// What a scene must set.
using MissingReferenceException = engine::Kind<"MissingReferenceException">;

// ---------------------------------------------------------------- a button

void LocaleSelectionMenuButton::SetLabel(std::string to) {
  label = std::move(to);
  if (text) text->text = label;
}

void LocaleSelectionMenuButton::SetFlag(const engine::Sprite* to) {
  flag = to;
  if (image) image->SetSprite(to);
}

void LocaleSelectionMenuButton::Start() {
  View::Start();
  if (!button || !image || !text) throw MissingReferenceException("button field is not defined");
  button->onClick.Add(this, &LocaleSelectionMenuButton::OnClick);
  SetLabel(label);
  SetFlag(flag);
}

// ---------------------------------------------------------------- the menu

void LocaleSelectionMenu::Start() {
  View::Start();
  const std::pair<bool, const char*> fields[]{
      {bool(localeSelectionButtonPrefab), "localeSelectionButtonPrefab"},
      {titleText, "titleText"},
      {container, "container"},
      {closeButton, "close button"}};
  for (auto& [isSet, name] : fields)
    if (!isSet)
      throw MissingReferenceException("Missing " + std::string(name) + " mantadatory field");
  closeButton->onClick.Add(this, &LocaleSelectionMenu::Close);
}

std::vector<LocaleSelectionMenuButton*> LocaleSelectionMenu::LocaleSelectionMenuButtons() const {
  std::vector<LocaleSelectionMenuButton*> buttons;
  for (auto* child : container->Children())
    if (auto* button = child->Find<LocaleSelectionMenuButton>()) buttons.push_back(button);
  return buttons;
}

LocaleSelectionMenuButton* LocaleSelectionMenu::FindButton(const std::string& cultureName) const {
  for (auto* button : LocaleSelectionMenuButtons())
    if (button->cultureName == cultureName) return button;
  return nullptr;
}

void LocaleSelectionMenu::AddLocaleSelectionButton(const std::string& cultureName,
                                                   std::string label, const engine::Sprite* flag) {
  if (ContainsLocaleSelectionButton(cultureName))
    throw ArgumentException("The menu already contains a button for culture " + cultureName);
  auto& button = engine::Instantiate(localeSelectionButtonPrefab, *container);
  button.cultureName = cultureName;
  button.SetLabel(std::move(label));
  button.SetFlag(flag);
  button.onLocaleSelected.Add(this, &LocaleSelectionMenu::OnPick);
}

void LocaleSelectionMenu::RemoveLocaleSelectionButton(const std::string& cultureName) {
  auto* button = FindButton(cultureName);
  if (!button)
    throw ArgumentException("The menu does not contain a button for culture " + cultureName);
  Remove(*button);
}

void LocaleSelectionMenu::ClearLocaleSelectionButtons() {
  if (!container) return;
  for (auto* button : LocaleSelectionMenuButtons()) Remove(*button);
}

/// Its node stays until the frame ends, but nobody finds it any more.
void LocaleSelectionMenu::Remove(LocaleSelectionMenuButton& button) {
  button.cultureName.clear();
  button.node.Switch(false);
  Destroy(button.node);
}

void LocaleSelectionMenu::OnPick(const std::string& cultureName) {
  onLocaleSelected(cultureName);
  if (closeOnLocaleSelection) Close();
}

// ---------------------------------------------------------------- who connects them

void LocaleSelectionMenuControllerBase::Start() {
  auto* menu = GetLocaleSelectionMenu();
  if (!menu) throw MissingReferenceException("Missing language choice menu field");
  SetLocaleChoiceMenu(menu);
  if (auto* launcher = GetLocaleSelectionMenuLauncher()) SetLocaleChoiceMenuLauncher(launcher);
}

void LocaleSelectionMenuControllerBase::SetLocaleChoiceMenu(LocaleSelectionMenu* menu) {
  if (!menu) throw ArgumentNullException("localeChoiceMenu");
  if (localeSelectionMenu) localeSelectionMenu->onLocaleSelected.RemoveAll(this);
  localeSelectionMenu = menu;
  menu->onLocaleSelected.Add(this, &LocaleSelectionMenuControllerBase::OnLocaleChoice);
  for (auto& locale : localeManager->AvailableLocales())
    if (!menu->ContainsLocaleSelectionButton(locale->cultureName))
      menu->AddLocaleSelectionButton(locale->cultureName, locale->DisplayName(),
                                     locale->flagMedium);
}

void LocaleSelectionMenuControllerBase::SetLocaleChoiceMenuLauncher(
    LocaleSelectionMenuButton* button) {
  if (!button) throw ArgumentNullException("localeChoiceMenuButton");
  if (localeSelectionMenuLauncher) localeSelectionMenuLauncher->onLocaleSelected.RemoveAll(this);
  localeSelectionMenuLauncher = button;
  button->onLocaleSelected.Add(this,
                               &LocaleSelectionMenuControllerBase::OnLocaleChoiceMenuButtonClick);
  SetLocaleSelectionMenuLauncherState(localeManager->CurrentLocaleUI());
}

void LocaleSelectionMenuControllerBase::SetLocaleSelectionMenuLauncherState(Davuzar* locale) {
  if (!locale) throw ArgumentNullException("Locale parameter is invalid");
  localeSelectionMenuLauncher->cultureName = locale->cultureName;
  localeSelectionMenuLauncher->SetFlag(locale->flagMedium);
  localeSelectionMenuLauncher->SetLabel(locale->DisplayName());
}

void LocaleSelectionMenuControllerBase::OnLocaleSet(Davuzar*, Davuzar* localeUI) {
  if (localeSelectionMenuLauncher) SetLocaleSelectionMenuLauncherState(localeUI);
}

void LocaleSelectionMenuControllerBase::OnLocaleChoiceMenuButtonClick(const std::string&) {
  localeSelectionMenu->SetVisible(!localeSelectionMenu->Visible());
}

}  // namespace services::localization
