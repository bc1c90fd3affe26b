#include "accounts/accessibility/accessibility_mode_component.h"
#include "accounts/accessibility/accessibility_setting_menu_view.h"
#include "accounts/shell/scene_customization.h"
#include "accounts/shell/scene_installer.h"
#include "app/installer.h"
#include "app/look/text_buttons.h"

namespace accounts::accessibility {
namespace {

engine::Node& BuildMenuButton(engine::Node& parent) {
  auto& button = app::look::AddTextButton(parent, "Accessibility", {"Accessibility", "Title"},
                                          app::look::quietButton, nullptr, 52);
  button.node.Add<AccessibilityModeComponent>();
  button.onClick.Add(&button, [&button] { OpenAccessibilityMenu(button.node.Home()); });
  return button.node;
}

void AddMenuButton(engine::Container& container) {
  container.Bind(std::make_shared<shell::SceneCustomElement>(
      shell::SceneCustomElement{.anchor = shell::Anchor::LowerRight, .Template = BuildMenuButton}));
}

std::shared_ptr<AccessibilityManager> MakeManager(engine::Container& container) {
  const auto* settings = container.Find<AccessibilitySettings>();
  return container.New<AccessibilityManager>(settings ? *settings : AccessibilitySettings());
}

void Bind(engine::Container& container) {
  container.BindMade<AccessibilityManager, engine::IInitialize>(MakeManager);
  container.Bind(
      std::make_shared<shell::SceneInstaller>(shell::SceneInstaller{{"Profiles"}, AddMenuButton}));
}

}  // namespace

app::Installer DescribeAccessibility() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::accessibility
