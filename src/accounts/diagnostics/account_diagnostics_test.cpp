// Reports that people send: what they hold, and what people hear of it.
#include <gmock/gmock.h>

#include "accounts/diagnostics/deep_link_manager.h"
#include "accounts/diagnostics/diagnostics_reporter_mono_command.h"
#include "accounts/diagnostics/exception_thrower.h"
#include "accounts/diagnostics/people_report_builder.h"
#include "accounts/visit_test.h"
#include "app/analytics/app_info_utility.h"
#include "app/diagnostics/reporter_test.h"
#include "app/look/dialogs.h"
#include "app/look/lock.h"
#include "engine/application.h"
#include "engine/files_test.h"

namespace accounts::diagnostics {
namespace {
using testing::HasSubstr;

struct PeopleReportTest : engine::FilesTest {};

TEST_F(PeopleReportTest, TellsWhoIsThereByIds) {
  Visit run;
  run.Add("Ann");
  const auto tell = [] {
    const auto builder = engine::Scene::Application()->container.New<PeopleReportBuilder>();
    std::string text;
    for (auto& [key, value] : builder->GetMetadata()) text += key + "=" + value + " ";
    return text;
  };
  EXPECT_THAT(tell(), HasSubstr("userType=Teacher currentProfile=none version="));
  run.Play("Ann");
  EXPECT_THAT(tell(), HasSubstr("currentProfile=" + run.Children().Current()->Id() + " "));
  EXPECT_THAT(tell(), Not(HasSubstr("Ann")));
}

TEST(ExceptionThrowerTest, TenQuickTapsTryTheLog) {
  engine::Rehearsal rehearsal(
      {.build = [](engine::Scene& scene) { scene.AddChild().Add<ExceptionThrowerController>(); }});
  auto& thrower = rehearsal.Get<ExceptionThrowerController>();
  const auto tap = [&](int times) {
    for (int i = 0; i < times; i++) {
      thrower.OnPointerDown({});
      rehearsal.Frames(2);
    }
    return rehearsal.TakeLog();
  };
  rehearsal.Seconds(.5);
  rehearsal.TakeLog();
  EXPECT_TRUE(tap(9).empty());
  rehearsal.Seconds(.3);
  EXPECT_TRUE(tap(9).empty()) << "it counts anew after a pause";
  const auto log = tap(1);
  ASSERT_EQ(log.size(), 2);
  EXPECT_EQ(log[0].text, "Exception: Test throw Exception");
  EXPECT_EQ(log[1].text, "Exception: Test throw Coroutine Exception");
}

struct SendingTest : testing::Test {
  ~SendingTest() override { app::AppInfoUtility::launchAddress.clear(); }
  std::shared_ptr<app::ReporterDouble> reporter = engine::Object::Make<app::ReporterDouble>();
  std::optional<engine::Rehearsal> rehearsal;

  DiagnosticsReporterViewController& Open(const std::string& launchAddress = "") {
    app::AppInfoUtility::launchAddress = launchAddress;
    rehearsal.emplace(engine::SceneSetup{.bindings = [this](engine::Container& container) {
      container.Bind<app::IDiagnosticsReporter>(reporter);
      container.BindNew<DiagnosticsReporterViewController>();
      container.BindNew<DiagnosticsReporterDeepLinker, IDeepLinkListener>();
      container.BindNew<DeepLinkManager, engine::IInitialize>();
    }});
    return rehearsal->GetScene().container.Need<DiagnosticsReporterViewController>();
  }
  static size_t Dialogs() { return app::look::Dialog::AllOn().size(); }
};

TEST_F(SendingTest, ALinkSendsAReportWithoutAQuestion) {
  auto& controller = Open("game://diagnostics?code=secret");
  rehearsal->Seconds(.5);
  EXPECT_EQ(reporter->messages, std::vector<std::string>{"Send report from deep link"});
  EXPECT_EQ(Dialogs(), 1) << "it was sent";
  int sent = 0;
  controller.OnSendDiagnosticReport.Add(&controller, [&] { sent++; });
  engine::application.onDeepLink("game://Diagnostics#secret");
  EXPECT_EQ(sent, 0);
  engine::application.onDeepLink("game://diagnostics");
  rehearsal->Seconds(.5);
  EXPECT_EQ(sent, 1) << "while people still read of it";
  for (auto& entry : rehearsal->TakeLog()) EXPECT_THAT(entry.text, Not(HasSubstr("secret")));
}

TEST_F(SendingTest, PeopleAreAskedAndHearWhatBecameOfIt) {
  auto& controller = Open();
  auto& button =
      engine::Instantiate(BuildReportButton, rehearsal->GetScene().root).Need<engine::Button>();
  for (int i = 0; i < 2; i++) button.onClick();
  rehearsal->Seconds(.5);
  EXPECT_EQ(Dialogs(), 1) << "impatience asks no second question";
  rehearsal->PressBack();
  rehearsal->Seconds(.5);
  EXPECT_TRUE(reporter->messages.empty() && Dialogs() == 0) << "no is no";
  button.node.Need<DiagnosticsReporterMonoCommand>().accessControl = true;
  button.onClick();
  rehearsal->Seconds(.5);
  ASSERT_EQ(Dialogs(), 1);
  EXPECT_TRUE(dynamic_cast<app::look::Lock*>(app::look::Modal::AllOn()[0]));
  rehearsal->PressBack();
  rehearsal->Seconds(.5);
  EXPECT_EQ(Dialogs(), 0) << "children aren't asked";

  int sent = 0;
  controller.OnSendDiagnosticReport.Add(&controller, [&] { sent++; });
  for (auto& error :
       {std::make_exception_ptr(app::DiagnosticsReporterNetworkException(0, "away", nullptr)),
        std::make_exception_ptr(app::DiagnosticsReporterException(500, "oh", nullptr)),
        std::make_exception_ptr(engine::IOException("no log"))}) {
    reporter->error = error;
    const auto sending = controller.SendReport("Help", false);
    rehearsal->Seconds(.5);
    EXPECT_EQ(Dialogs(), 1);
    rehearsal->PressBack();
    rehearsal->Seconds(.5);
    EXPECT_TRUE(sending.Succeeded());
    const auto log = rehearsal->TakeLog();
    EXPECT_TRUE(std::ranges::count(log, engine::ErrorText(error), &engine::LogEntry::text));
  }
  EXPECT_EQ(sent, 0);
}

}  // namespace
}  // namespace accounts::diagnostics
