#include "engine/web_request.h"

#include <curl/curl.h>
#include <strings.h>

#include <atomic>
#include <fstream>
#include <mutex>
#include <thread>

#include "engine/guid.h"
#include "engine/loop.h"
#include "engine/uri.h"

namespace engine {
namespace fs = std::filesystem;

// ---------------------------------------------------------------- requests and replies

namespace {

/// None where it can't be read.
Uri Parts(const std::string& url) {
  try {
    return Uri::FromText(url);
  } catch (const FormatException&) {
    return {};
  }
}

bool IsSameName(const std::string& one, std::string_view other) {
  return one.size() == other.size() && strncasecmp(one.data(), other.data(), one.size()) == 0;
}

std::string Quoted(const std::string& name) {
  std::string quoted = "\"";
  for (const char letter : name)
    quoted += letter == '"'    ? "%22"
              : letter == '\r' ? "%0D"
              : letter == '\n' ? "%0A"
                               : std::string(1, letter);
  return quoted + '"';
}

std::string Message(WebRequestException::Kind kind, const std::string& error,
                    const WebReply& reply) {
  constexpr size_t longest = 10'000;  // messages are logged
  if (!reply.status) return error;
  if (kind == WebRequestException::Kind::Data)
    return error + "\n" + std::to_string(reply.body.size()) + " bytes came";
  return error + "\n" + reply.body.substr(0, longest);
}

}  // namespace

bool IsConfidential(const std::string& url) {
  const Uri uri = Parts(url);
  const bool isHere = uri.host == "127.0.0.1" || uri.host == "localhost" || uri.host == "::1";
  return uri.scheme == "https" || (uri.scheme == "http" && isHere);
}

void WebHeaders::Set(const std::string& name, std::string value) {
  for (auto& header : *this)
    if (IsSameName(header.first, name)) return void(header.second = std::move(value));
  emplace_back(name, std::move(value));
}

std::optional<std::string> WebHeaders::Get(std::string_view name) const {
  for (auto& header : *this)
    if (IsSameName(header.first, name)) return header.second;
  return {};
}

void WebRequest::SetForm(const std::vector<FormPart>& parts) {
  const std::string boundary = NewGuid();
  body.clear();
  for (auto& part : parts) {
    body += "--" + boundary + "\r\nContent-Disposition: form-data; name=" + Quoted(part.name);
    if (!part.fileName.empty())
      body += "; filename=" + Quoted(part.fileName) + "\r\nContent-Type: application/octet-stream";
    body += "\r\n\r\n" + part.value + "\r\n";
  }
  body += "--" + boundary + "--\r\n";
  headers.Set("Content-Type", "multipart/form-data; boundary=\"" + boundary + '"');
}

void WebRequest::SetFields(const FormFields& fields) {
  body.clear();
  for (auto& [name, value] : fields)
    body += (body.empty() ? "" : "&") + EscapeUri(name) + "=" + EscapeUri(value);
  headers.Set("Content-Type", "application/x-www-form-urlencoded");
}

WebRequestException::WebRequestException(Kind kind, std::string error, WebReply reply)
    : Exception(Message(kind, error, reply)),
      kind(kind),
      error(std::move(error)),
      reply(std::move(reply)) {}

// ---------------------------------------------------------------- on their way

namespace {

using Kind = WebRequestException::Kind;

/// One request. The network's thread has it until it has ended.
class Transfer {
 public:
  explicit Transfer(WebRequest request) : request(std::move(request)) {}
  ~Transfer() {
    curl_easy_cleanup(handle);
    curl_slist_free_all(headers);
  }
  Transfer(const Transfer&) = delete;

  CURL* Begin();
  void End(CURLcode code);

  const WebRequest request;
  std::atomic<bool> unwanted = false, ended = false;
  std::atomic<float> progress = 0;
  // Once it has ended:
  WebReply reply;
  std::optional<Kind> failure;
  std::string error;

 private:
  static constexpr size_t longestHead = 1 << 20;

  template <class Value>
  void Set(CURLoption option, Value value) {
    curl_easy_setopt(handle, option, value);
  }
  void AddHeader(const std::string& line) { headers = curl_slist_append(headers, line.c_str()); }
  bool TakeHead(std::string_view line);
  bool TakeBody(std::string_view part);
  bool GoesToFile() const { return !request.file.empty() && reply.status < 400; }
  fs::path Unfinished() const { return request.file.string() + ".new"; }
  /// Where it is asked for, the file is there once it is whole.
  bool OpenFile();
  bool FinishFile();

  CURL* handle = nullptr;
  curl_slist* headers = nullptr;
  char details[CURL_ERROR_SIZE] = "";
  std::string statusLine;
  size_t headSize = 0;
  std::ofstream file;
};

CURL* Transfer::Begin() {
  handle = curl_easy_init();
  Set(CURLOPT_ERRORBUFFER, details);
  Set(CURLOPT_NOSIGNAL, 1L);
  Set(CURLOPT_QUICK_EXIT, 1L);  // who breaks off waits for no name server
  Set(CURLOPT_URL, request.url.c_str());
  Set(CURLOPT_PATH_AS_IS, 1L);
  Set(CURLOPT_PROTOCOLS_STR, "http,https");
  // What was asked for in secret is never read in the open.
  Set(CURLOPT_REDIR_PROTOCOLS_STR, Parts(request.url).scheme == "https" ? "https" : "http,https");
  Set(CURLOPT_FOLLOWLOCATION, long(request.redirects == Redirects::Follow));
  Set(CURLOPT_MAXREDIRS, 32L);
  Set(CURLOPT_TIMEOUT, long(request.timeout));

  if (request.method == "HEAD") {
    Set(CURLOPT_NOBODY, 1L);
  } else {
    if (!request.body.empty() || request.method == "POST" || request.method == "PUT") {
      Set(CURLOPT_POSTFIELDS, request.body.data());
      Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
    }
    // On a connection that was used before, curl would send it again by itself if that breaks off,
    // although the server may have done what it asks for.
    if (request.method == "POST") Set(CURLOPT_FRESH_CONNECT, 1L);
    // A redirected POST may become a GET.
    if (request.method != "POST") Set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
  }

  for (auto& [name, value] : request.headers)
    AddHeader(name + (value.empty() ? ";" : ": " + value));
  // An empty one takes out what would be sent by itself.
  if (!request.headers.Get("Content-Type")) AddHeader("Content-Type:");
  AddHeader("Expect:");
  Set(CURLOPT_HTTPHEADER, headers);

  const auto onHead = [](char* text, size_t, size_t size, Transfer* transfer) {
    return transfer->TakeHead({text, size}) ? size : 0;
  };
  const auto onBody = [](char* text, size_t, size_t size, Transfer* transfer) {
    return transfer->TakeBody({text, size}) ? size : 0;
  };
  const auto onProgress = [](Transfer* transfer, curl_off_t toLoad, curl_off_t loaded,
                             curl_off_t toSend, curl_off_t sent) {
    if (toLoad + toSend > 0) transfer->progress = float(loaded + sent) / float(toLoad + toSend);
    return int(transfer->unwanted);  // 1 breaks it off
  };
  Set(CURLOPT_HEADERFUNCTION, +onHead);
  Set(CURLOPT_HEADERDATA, this);
  Set(CURLOPT_WRITEFUNCTION, +onBody);
  Set(CURLOPT_WRITEDATA, this);
  Set(CURLOPT_XFERINFOFUNCTION, +onProgress);
  Set(CURLOPT_XFERINFODATA, this);
  Set(CURLOPT_NOPROGRESS, 0L);
  return handle;
}

bool Transfer::TakeHead(std::string_view line) {
  headSize += line.size();
  if (headSize > longestHead) return false;
  while (line.ends_with('\n') || line.ends_with('\r')) line.remove_suffix(1);
  const size_t colon = line.find(':');
  if (line.starts_with("HTTP/")) {  // also that of a redirect, before the next one
    statusLine = line;
    reply = {};
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &reply.status);
  } else if (colon != line.npos) {
    const size_t value = std::min(line.find_first_not_of(" \t", colon + 1), line.size());
    reply.headers.Set(std::string(line.substr(0, colon)), std::string(line.substr(value)));
  }
  return true;
}

bool Transfer::TakeBody(std::string_view part) {
  if (GoesToFile()) return OpenFile() && file.write(part.data(), part.size());
  if (reply.body.size() + part.size() > request.longestReply) return false;
  reply.body += part;
  return true;
}

bool Transfer::OpenFile() {
  if (file.is_open()) return true;
  std::error_code ignored;
  fs::create_directories(request.file.parent_path(), ignored);
  file.open(Unfinished(), std::ios::binary);
  return file.is_open();
}

bool Transfer::FinishFile() {
  if (!OpenFile()) return false;
  file.close();
  std::error_code error;
  if (file) fs::rename(Unfinished(), request.file, error);
  return file && !error;
}

void Transfer::End(CURLcode code) {
  const bool isRedirect = reply.status / 100 == 3;
  if (code == CURLE_OK && isRedirect && request.redirects == Redirects::Refuse)
    code = CURLE_TOO_MANY_REDIRECTS;
  if (code == CURLE_OK && GoesToFile() && !FinishFile()) code = CURLE_WRITE_ERROR;
  if (code != CURLE_OK) {
    std::error_code ignored;
    if (!request.file.empty()) fs::remove(Unfinished(), ignored);
    const bool isLate = code == CURLE_OPERATION_TIMEDOUT;
    failure = isLate || isRedirect || !reply.status ? Kind::Connection : Kind::Data;
    error = isLate ? "Request timeout" : *details ? details : curl_easy_strerror(code);
    if (failure == Kind::Connection) reply = {};
  } else if (reply.status >= 400) {
    failure = Kind::Protocol;
    error = statusLine;
  }
  ended = true;
}

/// Moves the bytes on a thread of its own: a secure connection takes tens of milliseconds to begin,
/// and no frame may wait for that. A class that wakes asks for a hundred things at once: a few of
/// them go at a time, or the server turns all away.
class Network {
 public:
  ~Network() { Close(); }

  void Begin(std::shared_ptr<Transfer> transfer) {
    {
      const std::scoped_lock lock(mutex);
      begun.push_back(std::move(transfer));
    }
    if (thread.joinable())
      Wake();
    else
      thread = std::jthread([this](std::stop_token stop) { Run(stop); });
  }
  void Wake() {
    if (CURLM* present = connections) curl_multi_wakeup(present);
  }
  void Close() {
    if (!thread.joinable()) return;
    thread.request_stop();
    Wake();
    thread.join();
    curl_multi_cleanup(connections.exchange(nullptr));
  }

 private:
  using Clock = std::chrono::steady_clock;
  struct Running {
    std::shared_ptr<Transfer> transfer;
    Clock::time_point begun;
  };
  static constexpr size_t atATime = 8;
  /// For so long one counts among them: a silent server doesn't hold up the others.
  static constexpr std::chrono::milliseconds patience{500};

  void Run(std::stop_token stop);
  /// Puts what was begun behind what still waits.
  void TakeOver(std::vector<std::shared_ptr<Transfer>>& waiting);

  std::jthread thread;
  std::atomic<CURLM*> connections = nullptr;
  std::mutex mutex;
  std::vector<std::shared_ptr<Transfer>> begun;  // the thread takes them from here
} network;

void Network::TakeOver(std::vector<std::shared_ptr<Transfer>>& waiting) {
  const std::scoped_lock lock(mutex);
  std::ranges::move(begun, std::back_inserter(waiting));
  begun.clear();
  std::erase_if(waiting, [](auto& transfer) { return transfer->unwanted.load(); });
}

void Network::Run(std::stop_token stop) {
  curl_global_init(CURL_GLOBAL_ALL);
  CURLM* const multi = connections = curl_multi_init();
  std::map<CURL*, Running> running;
  std::vector<std::shared_ptr<Transfer>> waiting;
  const auto end = [&](CURL* handle, CURLcode code) {
    curl_multi_remove_handle(multi, handle);
    running.extract(handle).mapped().transfer->End(code);
  };
  while (!stop.stop_requested()) {
    int left;
    curl_multi_perform(multi, &left);
    while (const CURLMsg* message = curl_multi_info_read(multi, &left))
      end(message->easy_handle, message->data.result);

    TakeOver(waiting);
    const auto now = Clock::now();
    size_t busy = std::ranges::count_if(
        running, [&](auto& each) { return now - each.second.begun < patience; });
    // The latest first: that is what people wait for.
    for (; busy < atATime && !waiting.empty(); busy++, waiting.pop_back()) {
      CURL* const handle = waiting.back()->Begin();
      curl_multi_add_handle(multi, handle);
      running[handle] = {waiting.back(), now};
    }
    // Until there is something to do.
    curl_multi_poll(multi, nullptr, 0, waiting.empty() ? 60'000 : 50, nullptr);
  }
  TakeOver(waiting);
  for (auto& transfer : waiting) transfer->End(CURLE_ABORTED_BY_CALLBACK);
  while (!running.empty()) end(running.begin()->first, CURLE_ABORTED_BY_CALLBACK);
}

}  // namespace

// ---------------------------------------------------------------- what callers use

Task<WebReply> Send(WebRequest request, Token token) {
  const CompletionSource<WebReply> sending;
  for (auto& [name, value] : request.headers)
    if ((name + value).find_first_of("\r\n") != name.npos) {
      sending.Fail(std::make_exception_ptr(ArgumentException("A header has several lines")));
      return sending;
    }
  if (!IsConfidential(request.url)) {
    sending.Fail(std::make_exception_ptr(
        WebRequestException(WebRequestException::Kind::Connection,
                            "The address of a server begins with https://", {})));
    return sending;
  }

  const auto transfer = std::make_shared<Transfer>(std::move(request));
  // Goes with the last who holds the task.
  const std::shared_ptr<Transfer> wanted(transfer.get(), [transfer](Transfer*) {
    transfer->unwanted = true;
    network.Wake();
  });
  // The loop looks at it as at any other wait.
  auto& flow = *sending.result;
  flow.token = token;
  flow.condition = [wanted, &flow] {
    const bool hasEnded = wanted->ended;
    if (wanted->request.progress) wanted->request.progress(hasEnded ? 1 : wanted->progress.load());
    if (!hasEnded) return false;
    if (wanted->failure)
      throw WebRequestException(*wanted->failure, wanted->error, std::move(wanted->reply));
    flow.value = std::move(wanted->reply);
    return true;
  };
  loop.nextFrame.push_back(sending.result);
  network.Begin(transfer);
  return sending;
}

void CloseConnections() { network.Close(); }

}  // namespace engine
