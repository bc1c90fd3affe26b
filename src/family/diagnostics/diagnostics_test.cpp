#include <gmock/gmock.h>

#include "app/diagnostics/file_logger.h"
#include "app/diagnostics/reporter_test.h"
#include "app/installer.h"
#include "app/look/dialogs.h"
#include "engine/application.h"
#include "engine/files.h"
#include "family/core/ui_compatibility_manager.h"
#include "family/diagnostics/diagnostics_manager.h"
#include "family/diagnostics/qa_gui.h"
#include "family/diagnostics/report_builder.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/visit_test.h"

namespace family::diagnostics {

app::Installer DescribeWumbaFamilyBridge();

namespace {
using testing::HasSubstr;

struct FamilyDiagnosticsTest : testing::Test {
  FamilyVisit visit;
  const std::shared_ptr<app::ReporterDouble> reporter = engine::Object::Make<app::ReporterDouble>();

  FamilyDiagnosticsTest() {
    visit.Manager().DiagnosticsManager =
        engine::Object::Make<DiagnosticsManager>(visit.Manager(), reporter);
    visit.Seconds(.5);
  }
  /// What the question in front says, before it is answered.
  std::string Answer(int place) {
    visit.Seconds(.5);
    auto& dialog = app::look::Modal::AllOn().back()->node.Need<app::look::Dialog>();
    const std::string text = dialog.panel->FindChild("Message")->Need<app::look::Note>().text;
    dialog.Give(place);
    visit.Seconds(.5);
    return text;
  }
};

TEST_F(FamilyDiagnosticsTest, PeopleAreAskedAndHearWhatBecameOfTheReport) {
  auto& manager = *visit.Manager().DiagnosticsManager;
  const auto say = [&](const char* key) { return *visit.Manager().LocalizeText(key); };
  auto sending = manager.SendReportWithUserDialog("Help");
  Answer(1);
  EXPECT_TRUE(sending.Succeeded() && reporter->messages.empty()) << "no is no";
  sending = manager.SendReportWithUserDialog("Help");
  Answer(0);
  EXPECT_EQ(reporter->messages, std::vector<std::string>{"Help"});
  EXPECT_EQ(Answer(0), say("send_diagnostics_success"));
  EXPECT_TRUE(sending.Succeeded());

  const std::pair<std::exception_ptr, std::string> failures[] = {
      {std::make_exception_ptr(app::DiagnosticsReporterNetworkException(0, "away", nullptr)),
       say("not_connected_to_internet")},
      {std::make_exception_ptr(app::DiagnosticsReporterException(500, "oh", nullptr)),
       say("generic_error_unexpected_message") + "\nDiagnosticsReporterException : oh"},
      {std::make_exception_ptr(std::runtime_error("full")),
       say("generic_error_unexpected_message") + "\nruntime_error: full"}};
  for (auto& [error, text] : failures) {
    reporter->error = error;
    sending = manager.SendReport("Help");
    EXPECT_EQ(Answer(0), text);
    EXPECT_TRUE(sending.Succeeded());
    visit.TakeLog();
  }
  EXPECT_FALSE(visit.Manager().Spinner->Visible());
  EXPECT_TRUE(visit.Manager().UICompatibilityManager->Sources().empty());
}

TEST_F(FamilyDiagnosticsTest, ReportsTellWhoIsThereBeforeAllElse) {
  visit.Manager().Session->Data.userData = core::UserData{{.uuid = "7", .username = "ann"}};
  const auto metadata =
      DiagnosticsFolderReportBuilder(app::DiagnosticsFolderReportBuilderSettings()).GetMetadata();
  EXPECT_EQ(metadata[1].second, "ann");
  EXPECT_EQ(metadata[3].second, "stub");
  EXPECT_EQ(metadata[4].first, "version");
}

TEST_F(FamilyDiagnosticsTest, TheGameWritesIntoTheLogOfItsFrame) {
  engine::Container none, profile;
  DescribeWumbaFamilyBridge().profile(none);
  EXPECT_FALSE(none.Has<app::ApplicationLogger>());
  const auto file = engine::Object::Make<app::FileLogger>(
      app::FileLoggerSettings{engine::PersistentDataPath() / "family.log"});
  const auto logger = engine::Object::Make<app::ApplicationLogger>(
      app::ApplicationLoggerSettings(), std::vector<app::ILogAppender*>{file.get()});
  const engine::Finally end([&] { logger->Dispose(); });
  visit.Manager().Logger = logger;
  DescribeWumbaFamilyBridge().profile(profile);
  EXPECT_EQ(profile.Find<app::ApplicationLogger>(), logger.get());
  EXPECT_EQ(profile.Find<app::FileLogger>(), file.get());
  EXPECT_EQ(logger->LogAppenders(), std::vector<app::ILogAppender*>{file.get()});
}

TEST_F(FamilyDiagnosticsTest, TestersSwitchTheirOverlayOnByALink) {
  const auto open = [&](const std::string& link) {
    engine::application.onDeepLink(link);
    visit.Seconds(.5);
  };
  open("game://play?qa");
  EXPECT_FALSE(QAGUI::Active());
  open("game://play?qa=no");
  EXPECT_TRUE(QAGUI::Active());
  EXPECT_THAT(QAGUI::Instance->text->text, HasSubstr("backend: stub"));
  open("game://Send-Diagnostics");
  EXPECT_EQ(reporter->messages, std::vector<std::string>{"Sent with deeplink"});
  Answer(0);
}

TEST_F(FamilyDiagnosticsTest, TestersMakeAFamilyShowWhoItIsByALink) {
  visit.Manager().LoginAccessController->Login({});
  const auto& session = visit.Manager().Session;
  session->Data.deviceSecret = "secret";
  engine::application.onDeepLink("game://play?DeleteDeviceSecret=");
  visit.Seconds(.5);
  EXPECT_EQ(session->Data.deviceSecret, "");
  EXPECT_TRUE(engine::application.IsQuitting());
}

}  // namespace
}  // namespace family::diagnostics
