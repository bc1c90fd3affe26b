#include "accounts/server/backend_settings.h"
#include "accounts/teacher/teacher_mode_view_controller.h"
#include "app/installer.h"

namespace accounts::teacher {
namespace {

void Bind(engine::Container& container) {
  // As long as the keypad's row of digits.
  container.Bind(std::make_shared<TeacherModeSettings>(
      TeacherModeSettings{.codes = {4173, 6382, 9157, 2580}}));
  container.BindNew<TeacherMode, engine::IInitialize>();
  container.BindNew<TeacherModeViewController, engine::ITick>();
  if (const auto* server = container.Find<server::BackendSettings>())
    container.Bind(std::make_shared<server::TeacherWeb::Settings>(server->teacherWeb));
}

}  // namespace

app::Installer DescribeTeacherAccess() { return {.after = {"AccountServer"}, .application = Bind}; }

}  // namespace accounts::teacher
