#include "app/analytics/amplitude_event.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "engine/date_time.h"

namespace app {
namespace {
using Value = IAnalytics::Value;
using Json = nlohmann::ordered_json;

// ---------------------------------------------------------------- how it is sent

Json Object(const IAnalytics::Properties& properties) {
  Json object = Json::object();
  for (auto& [key, value] : properties) std::visit([&](auto& held) { object[key] = held; }, value);
  return object;
}

std::string Written(const AmplitudeEvent& event) {
  const auto& general = event.userState.GeneralUserProperties;
  Json json{{"event_type", event.eventType},
            {"event_properties", Object(event.eventProperties)},
            {"time", event.time},
            {"user_properties", Object(event.userState.CustomUserProperties)}};
  if (!general.userId.empty()) json["user_id"] = general.userId;
  if (!general.deviceId.empty()) json["device_id"] = general.deviceId;
  return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

// ---------------------------------------------------------------- how it is stored

template <class T>
constexpr const char* typeTag = "System.String";
template <>
constexpr const char* typeTag<int> = "System.Int32";
template <>
constexpr const char* typeTag<bool> = "System.Boolean";
template <>
constexpr const char* typeTag<float> = "System.Single";
template <>
constexpr const char* typeTag<int64_t> = "System.Int64";
template <>
constexpr const char* typeTag<double> = "System.Double";

template <class T>
bool Read(const std::string& text, T& value) {
  const char* const end = text.data() + text.size();
  const auto [stop, error] = std::from_chars(text.data(), end, value);
  return error == std::errc() && stop == end;
}
bool Read(const std::string& text, std::string& value) {
  value = text;
  return true;
}
bool Read(const std::string& text, bool& value) {
  value = strcasecmp(text.c_str(), "true") == 0;
  return value || strcasecmp(text.c_str(), "false") == 0;
}

/// The value may hold more of the signs between them.
void TakeProperty(const std::string& text, IAnalytics::Properties& into) {
  const size_t type = text.find(';'), value = text.find(';', type + 1);
  if (type == text.npos || value == text.npos) return;
  const std::string tag = text.substr(type + 1, value - type - 1), rest = text.substr(value + 1);
  const auto take = [&]<class T>(T held) {
    if (tag == typeTag<T> && Read(rest, held)) into[text.substr(0, type)] = std::move(held);
  };
  [&]<class... T>(const std::variant<T...>&) { (take(T()), ...); }(Value());
}

IAnalytics::Properties Properties(const std::vector<std::string>& texts) {
  IAnalytics::Properties properties;
  for (auto& text : texts) TakeProperty(text, properties);
  return properties;
}

std::vector<std::string> Texts(const IAnalytics::Properties& properties) {
  std::vector<std::string> texts;
  for (auto& [key, value] : properties)
    texts.push_back(std::visit(
        [&]<class T>(const T& held) {
          return engine::Format("{0};{1};{2}", key, typeTag<T>, held);
        },
        value));
  return texts;
}

}  // namespace

AmplitudeEvent::AmplitudeEvent(std::string eventType, IAnalytics::Properties eventProperties,
                               AmplitudeUserState userState, int64_t time)
    : eventType(std::move(eventType)),
      eventProperties(std::move(eventProperties)),
      userState(std::move(userState)),
      time(time),
      json(Written(*this)) {}

int64_t AmplitudeEvent::Now() {
  static const engine::DateTime begin({1970, 1, 1});
  return (engine::DateTime::UtcNow() - begin).ticks / (engine::TimeSpan::perSecond / 1000);
}

UnsentEvent::UnsentEvent(const AmplitudeEvent& event)
    : eventType(event.eventType),
      date(event.time),
      generalUserProperties(event.userState.GeneralUserProperties),
      eventProperties(Texts(event.eventProperties)),
      userProperties(Texts(event.userState.CustomUserProperties)) {}

std::shared_ptr<const AmplitudeEvent> UnsentEvent::ToEvent() const {
  return std::make_shared<AmplitudeEvent>(
      eventType, Properties(eventProperties),
      AmplitudeUserState{generalUserProperties, Properties(userProperties)}, date);
}

}  // namespace app
