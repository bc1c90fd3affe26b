#include "accounts/shell/setting_menu_controller.h"

#include "app/look/dialogs.h"
#include "engine/scene.h"
#include "menus/common/timed_button.h"

namespace accounts::shell {
using namespace app::look;

namespace {

constexpr Size holdSize{560, 92};
constexpr int reset = 1;  // an answer beside the dialog's own

struct HoldBar : FillBar {
  void Draw(Painter& paint) override {
    const auto [width, height] = GetSize();
    paint.RoundBox({0, 0}, {width, height - 8}, 34, {0xFFF0EE_rgb, 0xFBDDD9_rgb, 0xE5A9A3_rgb, 6});
    const float filled = engine::Mix(2 * 34, width, fillAmount);
    if (fillAmount > 0)
      paint.RoundBox({(filled - width) / 2, 0}, {filled, height - 8}, 34, 0xF79A90_rgb);
  }
};

engine::Node& AddResetButton(engine::Node& parent, Dialog& dialog) {
  engine::Node& node = AddWidget(parent, "Reset", holdSize).node;
  auto& bar = node.Add<HoldBar>();
  bar.isTouchable = true;
  auto& button = node.Add<menus::common::TimedButton>();
  button.background = &bar;
  button.duration = 2;
  button.timerEnd.Add(&dialog, [&dialog](auto&) { dialog.Give(reset); });
  engine::AddFilling(node, "Text", {.left = 40, .right = 40})
      .node.Add<engine::Label>("", 34.f, 0x8F2420_rgb)
      .Say({"StatusMenu", "HoldToReset"});
  return node;
}

}  // namespace

engine::Task<void> SettingMenuController::Open() {
  if (!co_await teacherAccess->RequestAccess(Gone())) co_return;
  const auto say = [this](const char* key) {
    return engine::TextOf("StatusMenu", key, {profile->name});
  };
  auto& dialog = OpenDialog(node.Home(), {.title = say("ResetTitle"),
                                          .message = say("ResetMessage"),
                                          .answers = {{say("Cancel")}},
                                          .room = {holdSize.width, holdSize.height + 24}});
  engine::Instantiate(
      [&](engine::Node& parent) -> engine::Node& { return AddResetButton(parent, dialog); },
      *dialog.content);
  if (co_await dialog.answer == reset) resetProgressionCommand->Execute();
}

}  // namespace accounts::shell
