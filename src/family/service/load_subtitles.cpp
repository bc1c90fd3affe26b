// What is said in a film stands in a file of its own. The film's list of streams names a list of
// files for each language, and that names the file.
#include "family/service/requests.h"
#include "family/service/wumba_family_service_backend.h"
#include "family/video/subtitles.h"

namespace family::service {
using engine::Task;
using engine::Token;
using video::SplitLines;

namespace {

engine::WebRequest Get(std::string url) { return {.url = std::move(url), .timeout = 10}; }

/// The film's address leads on to the list of its streams.
Task<std::string> FindStreams(std::string link, Token cancellation) {
  engine::WebRequest request = Get(link);
  request.redirects = engine::Redirects::Show;
  const auto reply = co_await Outcome(engine::Send(std::move(request), std::move(cancellation)));
  if (reply.Succeeded()) co_return reply.Get().headers.Get("Location").value_or("");
  if (!reply.WasCancelled())
    engine::LogException(std::make_exception_ptr(
        engine::InvalidOperationException("Failed to load subtitles metadata from: " + link +
                                          ". Error:" + engine::ErrorText(reply.result->error))));
  std::rethrow_exception(reply.result->error);
}

std::string FindSubtitlesIn(const std::string& streams, const std::string& language) {
  for (const std::string& line : SplitLines(streams)) {
    if (!line.starts_with("#EXT-X-MEDIA:TYPE=SUBTITLES") ||
        line.find("LANGUAGE=\"" + language + "\"") == line.npos)
      continue;
    constexpr std::string_view name = "URI=\"";
    const size_t at = line.rfind(name);
    if (at == line.npos) continue;
    const size_t from = at + name.size();
    return line.substr(from, line.find('"', from) - from);
  }
  throw engine::InvalidOperationException("no subtitle for language:" + language);
}

std::string FolderOf(const std::string& address) {
  const size_t end = address.rfind('/');
  if (end == address.npos)
    throw engine::ArgumentException("The subtitles lie outside of all folders");
  return address.substr(0, end);
}

/// The list names it as seen from where the list itself is.
std::string FindFileIn(const std::string& list, std::string address) {
  for (std::string path : SplitLines(list)) {
    if (path.find("texttrack/") == path.npos) continue;
    for (; path.starts_with("../"); path.erase(0, 3)) address = FolderOf(address);
    return FolderOf(address) + "/" + path;
  }
  throw engine::InvalidOperationException("The subtitles have no file");
}

}  // namespace

Task<std::string> WumbaFamilyServiceBackend::LoadSubtitles(std::string httpLiveStreamingLink,
                                                           std::string language,
                                                           Token cancellation) {
  const std::string address = co_await FindStreams(httpLiveStreamingLink, cancellation);
  const auto streams = co_await SendRequest("LoadSubtitles", Get(address), cancellation);
  const std::string list = FindSubtitlesIn(streams.body, language);
  const auto files = co_await engine::Send(Get(list), cancellation);
  const std::string file = FindFileIn(files.body, list);
  co_return (co_await engine::Send(Get(file), cancellation)).body;
}

}  // namespace family::service
