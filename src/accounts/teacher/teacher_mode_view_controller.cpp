#include "accounts/teacher/teacher_mode_view_controller.h"

#include "app/look/keyboard_focus.h"
#include "engine/input.h"
#include "engine/scene.h"

namespace accounts::teacher {

/// Nothing else tells people a code: the one that always counts stands there, for who can read.
app::look::LockSettings TeacherModeViewController::Describe() const {
  const bool hasCode = !teacherMode->Codes().empty();
  std::string words;
  for (const char digit : hasCode ? std::to_string(teacherMode->CodeReset()) : "")
    words += (words.empty() ? "" : ", ") + engine::TextOf("Accounts", "Digit", {digit - '0'});
  return {.title = {"Accounts", "ForGrownUps", {teacherMode->GetHumanizedCodeIndex()}},
          .text = hasCode ? engine::LocalizedText{"Accounts", "TypeCode", {words}}
                          : engine::LocalizedText(),
          .erasesAll = true,
          .accepts = [mode = teacherMode.Get()](const std::string& digits) {
            return mode->CheckCode(std::stoi(digits));
          }};
}

engine::Task<bool> TeacherModeViewController::RequestAccess(engine::Token cancellation) {
  if (teacherMode->Active()) co_return true;
  if (keypad) keypad->Close();
  const int mine = ++request;
  const engine::Ref<app::look::Lock> opened =
      app::look::OpenLock(*engine::Scene::Application(), Describe());
  keypad = opened;
  const auto answer = opened->answer;
  co_await engine::Outcome(
      engine::Until([=, this] { return answer.Ended() || request != mine; }, cancellation));
  if (answer.Ended()) co_return answer.Get();
  if (opened && request == mine) opened->Close();  // whoever waited has gone
  co_return false;
}

void TeacherModeViewController::Tick() {
  if (!keypad || !engine::input.Pressed(engine::Key::Space)) return;
  const auto all = engine::Scene::FindAll<app::look::KeyboardFocus>();
  if (std::ranges::none_of(all, [](auto* focus) { return focus->Focused(); })) keypad->Close();
}

}  // namespace accounts::teacher
