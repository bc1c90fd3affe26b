#include <gmock/gmock.h>
#include <zip.h>

#include "app/diagnostics/diagnostics_reporter.h"
#include "app/profiles/profile_manager_storer.h"
#include "app/storage/file_base_data_storage.h"
#include "engine/files_test.h"
#include "engine/web_server_test.h"

namespace app {
namespace {
using engine::WebServer;
using engine::WriteFile;
using testing::HasSubstr;

using Files = std::vector<std::pair<std::string, std::string>>;
Files Unpack(const std::string& bytes) {
  Files files;
  zip_t* archive = zip_open_from_source(
      zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr), ZIP_CHECKCONS, nullptr);
  if (!archive) return {{"no archive", bytes}};
  for (int i = 0; i < zip_get_num_entries(archive, 0); i++) {
    std::string text(1 << 20, '\0');
    zip_file_t* file = zip_fopen_index(archive, i, 0);
    text.resize(zip_fread(file, text.data(), text.size()));
    zip_fclose(file);
    files.emplace_back(zip_get_name(archive, i, 0), text);
  }
  zip_discard(archive);
  return files;
}

struct Login : IAuthenticator {
  bool canAuthenticate = true;
  bool CanAuthenticate() const override { return canAuthenticate; }
  void AuthenticateRequestHeaders(engine::WebHeaders& headers) override {
    headers.Set("Authorization", "Bearer key");
  }
};

class Reports : public engine::FilesTest {
 protected:
  ~Reports() override { engine::CloseConnections(); }

  static std::shared_ptr<DiagnosticsReporter> Reporter(const std::string& endPoint) {
    return engine::Object::Make<DiagnosticsReporter>(
        DiagnosticsReporter::Settings{endPoint}, std::make_shared<DiagnosticsFolderReportBuilder>(
                                                     DiagnosticsFolderReportBuilder::Settings{}));
  }
  static void Report(IDiagnosticsReporter& reporter) {
    const auto report = reporter.Report("QA Report");
    EXPECT_TRUE(engine::Soon([&] { return report.Ended(); }));
    report.Get();
  }
};

TEST_F(Reports, LeaveOutWhoPlays) {
  storage::FileBaseDataStorage store(std::make_shared<storage::ObjectFileStorer>(
      std::make_shared<storage::JsonUtilitySerializor>(), folder / "data/app.json"));
  ProfileManager profiles(std::vector<ProfilePtr>{std::make_shared<Profile>("7", "Ann")});
  store.Set("profileManagerState", profiles.GetState());
  store.SetString("LoginAccess.Save", "secret");
  store.SetString("UserType", "child");
  store.Save();
  WriteFile(folder / "data/app.json.earlier", engine::ReadFile(folder / "data/app.json"));
  WriteFile(folder / "data/debugger.log", "log");
  WriteFile(folder / "data/deep/.kept", "");
  for (auto* leftOut : {"data/profile_7.json", "data/app.json.broken2", "data/app.json.x1.new",
                        "preferences.json", ".hidden/file"})
    WriteFile(folder / leftOut, "{\"Ann");

  DiagnosticsFolderReportBuilder builder({});
  const auto [bytes, fileName] = builder.GetData();
  EXPECT_EQ(fileName, "DiagnosticsReport.zip");
  const Files files = Unpack(bytes);
  ASSERT_EQ(files.size(), 4);
  EXPECT_EQ(files[0].first, "data/app.json");
  EXPECT_EQ(files[1].first, "data/app.json.earlier");
  for (int i : {0, 1}) {
    EXPECT_THAT(files[i].second, HasSubstr("child"));
    EXPECT_THAT(files[i].second, HasSubstr("\"7\""));
    EXPECT_THAT(files[i].second, Not(testing::AnyOf(HasSubstr("secret"), HasSubstr("Ann"))));
  }
  EXPECT_EQ(files[2], std::pair(std::string("data/debugger.log"), std::string("log")));
  EXPECT_EQ(files[3].first, "data/deep/.kept");
  EXPECT_EQ(Unpack(DiagnosticsFolderReportBuilder({"nowhere"}).GetData().bytes), Files());
}

TEST_F(Reports, ArriveWithTheirDescription) {
  WriteFile(folder / "debugger.log", "log");
  WebServer server({WebServer::Reply("200 OK"), WebServer::Reply("200 OK")});
  const auto reporter = Reporter(server.Url("/diagnostics"));
  const auto login = std::make_shared<Login>();
  reporter->SetAuthenticator(login);
  Report(*reporter);
  login->canAuthenticate = false;
  Report(*reporter);

  const auto requests = server.Requests();
  EXPECT_THAT(requests[0], testing::StartsWith("POST /diagnostics HTTP/1.1\r\n"));
  EXPECT_THAT(requests[0], HasSubstr("\r\nAuthorization: Bearer key\r\n"));
  EXPECT_THAT(requests[1], Not(HasSubstr("Authorization")));
  size_t last = 0;
  for (auto* part : {"\"File\"; filename=\"DiagnosticsReport.zip\"\r\n",
                     "\"message\"\r\n\r\nQA Report\r\n", "\"version\"\r\n\r\n0.1.0.1\r\n",
                     "\"isEditor\"\r\n\r\nFalse\r\n", "\"graphicsDeviceType\"\r\n"}) {
    const size_t place = requests[0].find(part);
    EXPECT_LT(last, place) << part;
    EXPECT_NE(place, std::string::npos) << part;
    last = place;
  }
}

TEST_F(Reports, TellWhyTheyDidNotArrive) {
  WebServer server(
      {WebServer::Reply("500 Oh", "why"), {"HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n"}});
  const auto errorOf = [](const std::string& endPoint) {
    try {
      Report(*Reporter(endPoint));
    } catch (const DiagnosticsReporterException& error) {
      return std::string(error.TypeName()) + std::to_string(error.StatusCode) + error.what();
    } catch (const engine::InvalidOperationException&) {
      return std::string("off");
    }
    return std::string("arrived");
  };
  EXPECT_EQ(errorOf(server.Url()), "DiagnosticsReporterException500HTTP/1.1 500 Oh\nwhy");
  EXPECT_THAT(errorOf(server.Url()), testing::StartsWith("DiagnosticsReporterException200"));
  EXPECT_THAT(errorOf("http://127.0.0.1:1"),
              testing::StartsWith("DiagnosticsReporterNetworkException0Network Error: "));
  EXPECT_EQ(errorOf(""), "off");
}

}  // namespace
}  // namespace app
