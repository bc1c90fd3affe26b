#include "accounts/accessibility/accessibility_setting_menu_view.h"

#include "app/look/choices.h"
#include "app/look/dialogs.h"
#include "app/look/toggles.h"
#include "engine/layout.h"
#include "engine/rounding.h"

namespace accounts::accessibility {
using engine::Node;

/// Else its row is pale.
static void Allow(const engine::Component& control, bool to) {
  auto& group = *control.node.FindAbove<engine::Group>();
  group.isInteractable = to;
  group.alpha = to ? 1 : .4f;
}

void AccessibilitySettingMenuView::Start() {
  View::Start();
  accessibilityManager->CallVoice();
  accessibilityToggler->SetValue(accessibilityManager->IsEnabled());
  accessibilityReaderToggler->SetValue(accessibilityManager->IsReaderEnabled());
  speechRatioSlider->SetValue(float(accessibilityManager->SpeechRate()));
  accessibilityToggler->onValueChanged.Add(this, &AccessibilitySettingMenuView::OnNavigation);
  accessibilityReaderToggler->onValueChanged.Add(this, &AccessibilitySettingMenuView::OnReader);
  speechRatioSlider->onValueChanged.Add(this, &AccessibilitySettingMenuView::OnSpeechRate);
}

void AccessibilitySettingMenuView::Update() {
  const bool hasVoice = accessibilityManager->HasVoice();
  // Nothing is read where people don't go from thing to thing.
  Allow(*accessibilityReaderToggler, hasVoice && accessibilityManager->IsEnabled());
  Allow(*speechRatioSlider, hasVoice);
}

void AccessibilitySettingMenuView::OnNavigation(bool enable) {
  accessibilityManager->SetEnable(enable);
  Tell("Toggle Accessibility Navigation", enable);
  if (!enable) accessibilityReaderToggler->SetValue(false);
}

void AccessibilitySettingMenuView::OnReader(bool enable) {
  Tell("Toggle Accessibility Reader", enable);
  accessibilityManager->SetReaderEnabled(enable);
}

void AccessibilitySettingMenuView::OnSpeechRate(float value) {
  accessibilityManager->SetSpeechRate(engine::RoundToEven(value));
}

void AccessibilitySettingMenuView::Tell(const char* event, bool enable) {
  if (analytics) analytics->LogEvent(event, {{"enable", enable}});
}

static AccessibilitySettingMenuView& BuildSettings(Node& parent) {
  using namespace app::look;
  Node& column = engine::AddFilling(parent, "Settings").node;
  column.Add<engine::Column>().gap = 4;
  auto& view = column.Add<AccessibilitySettingMenuView>();
  const auto text = [](const char* key) { return engine::LocalizedText{"Accessibility", key}; };
  const bool isForTouch =
      column.Home().container.Need<AccessibilityManager>().IsTouchBlockerEnabled;
  view.accessibilityToggler =
      &AddSwitch(column, "Navigation", text(isForTouch ? "TouchNavigation" : "Navigation"));
  view.accessibilityReaderToggler = &AddSwitch(column, "Reader", text("Reader"));
  view.accessibilityReaderToggler->node.Add<engine::Group>();
  Node& speed = engine::AddWidget(column, "Speed", {600, 88}).node;
  speed.Add<engine::Group>();
  engine::AddFilling(speed, "Text", {.right = 300})
      .node.Add<engine::Label>("", 30.f)
      .Say(text("Speed"))
      .align = {0, .5f};
  Node& place = engine::AddWidget(speed, "Place", {1, .5f}, {-140, 0}, {280, 88}).node;
  place.Add<engine::Drawing>([](Painter& paint, Size size) {  // its handle is white
    paint.RoundBox({0, 0}, {size.width, 72}, 36, 0xEEF1FA_rgb);
  });
  view.speechRatioSlider = &AddSlider(place, "SpeechRate", {264, 88});
  view.speechRatioSlider->from = 1;
  view.speechRatioSlider->to = 100;
  return view;
}

void OpenAccessibilityMenu(engine::Scene& scene) {
  const auto& texts = engine::GetTexts();
  auto& dialog = app::look::OpenDialog(
      scene, {.title = texts.Get("Accessibility", "Title"),
              .answers = {{texts.Get("Accounts", "Close"), &app::look::confirmButton}},
              .room = {600, 240}});
  engine::Instantiate(BuildSettings, *dialog.content);
}

}  // namespace accounts::accessibility
