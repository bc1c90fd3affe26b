#include "accounts/accessibility/speech_dispatcher.h"

#include <sys/un.h>

#include <csignal>

#include "engine/files_test.h"
#include "engine/texts.h"
#include "engine/web_server_test.h"

namespace accounts::accessibility {
namespace {

/// What the computer would speak with: it takes orders in lines, and answers each.
class PlayedService {
 public:
  PlayedService(const std::filesystem::path& folder, bool isSilent) {
    std::filesystem::create_directories(folder);
    const std::string path = folder / "speech";
    sockaddr_un address{.sun_family = AF_UNIX};
    path.copy(address.sun_path, sizeof address.sun_path - 1);
    bind(listener, reinterpret_cast<sockaddr*>(&address), sizeof address);
    listen(listener, 1);
    setenv("SPEECHD_ADDRESS", ("unix_socket:" + path).c_str(), true);
    std::signal(SIGPIPE, SIG_IGN);  // as the program does
    thread = std::jthread([this, isSilent] {
      connection = accept(listener, nullptr, nullptr);
      Serve(isSilent);
    });
  }
  ~PlayedService() {
    for (const int end : {listener, connection.load()}) shutdown(end, SHUT_RDWR);
    thread.join();
    for (const int end : {listener, connection.load()}) close(end);
    unsetenv("SPEECHD_ADDRESS");
  }
  /// Those that make a difference to people.
  std::string Heard() const {
    const std::scoped_lock lock(mutex);
    return heard;
  }

 private:
  void Serve(bool isSilent) {
    std::string came;
    char part[1000];
    for (ssize_t size; (size = recv(connection, part, sizeof part, 0)) > 0;) {
      came.append(part, size);
      for (size_t end; (end = came.find("\r\n")) != came.npos; came.erase(0, end + 2)) {
        const std::string line = came.substr(0, end);
        if (isText && line != ".") {
          Hear("\"" + line + "\"");
          continue;
        }
        if (line.starts_with("SET SELF LANG") || line.starts_with("SET SELF RATE") ||
            line.starts_with("CANCEL"))
          Hear(line);
        isText = line == "speak";
        const std::string reply = isText                    ? "230 OK RECEIVING DATA\r\n"
                                  : line == "."             ? "225-1\r\n225 OK MESSAGE QUEUED\r\n"
                                  : line.starts_with("GET") ? "251-en\r\n251 OK GET RETURNED\r\n"
                                                            : "200 OK\r\n";
        if (!isSilent) send(connection, reply.data(), reply.size(), MSG_NOSIGNAL);
      }
    }
  }
  void Hear(const std::string& what) {
    const std::scoped_lock lock(mutex);
    heard += what + "\n";
  }

  const int listener = socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0);
  std::atomic<int> connection = -1;
  bool isText = false;
  mutable std::mutex mutex;
  std::string heard;
  std::jthread thread;
};

struct SpeechDispatcherTest : engine::FilesTest {};

TEST_F(SpeechDispatcherTest, SpeaksTheGamesLanguageAndIsCutOff) {
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  const PlayedService service(folder, false);
  SpeechDispatcher voice;
  EXPECT_FALSE(voice.Answers()) << "nobody has called it";
  voice.Call();
  EXPECT_TRUE(engine::Soon([&] { return voice.Answers(); }));
  const auto hears = [&](const std::string& all) {
    engine::Soon([&] { return service.Heard() == all; });
    EXPECT_EQ(service.Heard(), all);
  };
  engine::GetTexts().Select("sv");
  voice.Speak("Hej!", 100, false);
  const std::string swedish = "SET SELF LANGUAGE sv\nSET SELF RATE 100\n\"Hej!\"\n";
  hears(swedish);
  engine::GetTexts().Select("de");
  voice.Speak("Hallo!", 1, true);
  hears(swedish + "CANCEL SELF\nSET SELF LANGUAGE de\nSET SELF RATE -98\n\"Hallo!\"\n");
}

TEST_F(SpeechDispatcherTest, NobodyWaitsForAServiceThatIsSilent) {
  const PlayedService service(folder, true);
  SpeechDispatcher voice;
  voice.Call();
  voice.Speak("Hello?", 50, false);
  usleep(100'000);
  EXPECT_FALSE(voice.Answers());
}

TEST_F(SpeechDispatcherTest, AServiceThatIsMissingMayComeLater) {
  SpeechDispatcher voice;
  setenv("SPEECHD_ADDRESS", "nowhere", true);
  voice.Call();
  usleep(100'000);
  EXPECT_FALSE(voice.Answers());
  const PlayedService service(folder, false);
  voice.Call();
  EXPECT_TRUE(engine::Soon([&] { return voice.Answers(); }));
}

}  // namespace
}  // namespace accounts::accessibility
