#include <gmock/gmock.h>

#include "app/application_settings.h"
#include "engine/canvas.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"
#include "engine/web_server_test.h"
#include "main/screen_rehearsal.h"
#include "menus/diagnostics/diagnostics_button_controller.h"
#include "menus/diagnostics/log_report_builder.h"

namespace menus::diagnostics {
namespace {
using engine::WebServer;
using testing::HasSubstr;

struct DiagnosticsButton : engine::FilesTest {
  WebServer server{{WebServer::Reply("200 OK"), WebServer::Reply("500 Oh")}};
  engine::Rehearsal rehearsal{{.build = [this](engine::Scene& scene) {
    auto& container = scene.container;
    container.Bind<app::IDiagnosticsReporter>(container.New<app::DiagnosticsReporter>(
        app::DiagnosticsReporter::Settings{server.Url()}, container.New<LogReportBuilder>()));
    BuildDiagnosticsDebugger(engine::AddCanvas(scene, "Canvas", 0));
  }}};
  ~DiagnosticsButton() override { engine::CloseConnections(); }

  const std::string& Text() { return rehearsal.Get<DiagnosticsButtonController>().ButtonText(); }
  std::string Report() {
    rehearsal.Frames(2);
    // In one frame: the reply may come in the next.
    for (int i = 0; i < 2; i++) rehearsal.Get<DiagnosticsButtonController>().button->onClick();
    EXPECT_TRUE(engine::Soon([&] { return Text() != "Send Report"; }));
    return Text();
  }
};

TEST_F(DiagnosticsButton, SendsTheLogAlone) {
  engine::WriteFile(folder / "data/debugger-prev.log", "earlier");
  engine::WriteFile(folder / "data/profile_7.json", "{}");
  EXPECT_EQ(Report(), "Success!");
  rehearsal.Seconds(3.1);
  EXPECT_EQ(Text(), "Send Report");
  EXPECT_EQ(Report(), "Error!");
  EXPECT_THAT(rehearsal.TakeLog().back().text, HasSubstr("500 Oh"));

  const auto requests = server.Requests();
  ASSERT_EQ(requests.size(), 2) << "the second tap of two sends nothing";
  for (auto* sent : {"QA Report", "debugger.log", "debugger-prev.log"})
    EXPECT_THAT(requests[0], HasSubstr(sent));
  EXPECT_THAT(requests[0], Not(HasSubstr("profile_7")));
  EXPECT_FALSE(std::filesystem::exists(folder / "report"));
}

TEST(DiagnosticsAddress, IsSafeOrThereIsNoButton) {
  for (const auto& [server, address] :
       {std::pair{"https://example.org", "https://example.org/diagnostics"},
        {"http://example.org", ""},
        {"", ""}}) {
    const auto settings = engine::Object::Make<app::ApplicationSettings>();
    settings->diagnosticsServer = server;
    const ScreenRehearsal hub("ScHub", "New", 1,
                              [&](engine::Container& container) { container.Bind(settings); });
    EXPECT_EQ(ReportAddress(hub.GetScene().container), address);
    const auto panel = hub.Profile().Need<app::DebuggerMode>().GetDebuggerModeView().Debuggers();
    EXPECT_EQ(
        std::ranges::count_if(
            panel, [](auto* view) { return dynamic_cast<DiagnosticsButtonController*>(view); }),
        *address != 0)
        << server;
  }
}

}  // namespace
}  // namespace menus::diagnostics
