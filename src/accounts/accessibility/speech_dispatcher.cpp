#include "accounts/accessibility/speech_dispatcher.h"

#include <speech-dispatcher/libspeechd.h>

#include <atomic>
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

#include "engine/texts.h"

namespace accounts::accessibility {
namespace {

struct Close {
  void operator()(SPDConnection* service) const { spd_close(service); }
};
using Service = std::unique_ptr<SPDConnection, Close>;

/// False where the service has gone.
using Order = std::function<bool(SPDConnection*)>;

/// Starts the service, too, where the computer has one.
Service Connect() {
  char* error = nullptr;  // the library writes there without asking
  Service service(
      spd_open2("multiplication", nullptr, nullptr, SPD_MODE_SINGLE, nullptr, true, &error));
  std::free(error);
  return service;
}

}  // namespace

/// What the thread has to do. It shares them, as it may hang in a call to the service for ever.
struct SpeechDispatcher::Orders {
  std::atomic<bool> areHeard = false;

  void Give(Order order, bool cut = false) {
    const std::scoped_lock lock(mutex);
    if (cut) waiting.clear();
    waiting.push_back(std::move(order));
    given.notify_one();
  }
  Order Take() {
    std::unique_lock lock(mutex);
    given.wait(lock, [this] { return !waiting.empty(); });
    Order order = std::move(waiting.front());
    waiting.pop_front();
    return order;
  }
  /// Until there is an empty one.
  void Follow() {
    Service service;
    while (const Order order = Take()) {
      if (service && order(service.get())) continue;
      service = Connect();
      areHeard = service && order(service.get());
    }
    if (service) spd_cancel(service.get());
  }

 private:
  std::mutex mutex;
  std::condition_variable given;
  std::deque<Order> waiting;
};

SpeechDispatcher::SpeechDispatcher() : orders(std::make_shared<Orders>()) {
  std::thread([orders = orders] { orders->Follow(); }).detach();
}

SpeechDispatcher::~SpeechDispatcher() { orders->Give({}, true); }

void SpeechDispatcher::Call() {
  // To ask the service for a value would crash where it has just gone.
  orders->Give(
      [](SPDConnection* service) { return spd_set_data_mode(service, SPD_DATA_TEXT) == 0; });
}

bool SpeechDispatcher::Answers() const { return orders->areHeard; }

void SpeechDispatcher::Speak(const std::string& text, int rate, bool cut) {
  const auto speak = [=, language = engine::GetTexts().Selected()](SPDConnection* service) {
    return (!cut || spd_cancel(service) == 0) && spd_set_language(service, language.c_str()) == 0 &&
           spd_set_voice_rate(service, 2 * (rate - 50)) == 0 &&
           spd_say(service, SPD_MESSAGE, text.c_str()) >= 0;
  };
  orders->Give(speak, cut);
}

}  // namespace accounts::accessibility
