#include "engine/date_time.h"

#include <chrono>
#include <ctime>

#include "engine/errors.h"

namespace engine {
namespace {

constexpr int64_t perSecond = TimeSpan::perSecond, perDay = 86400 * perSecond;
constexpr int64_t epoch = 719162;  // days from year 1 to 1970

/// How far the device's clocks are ahead of UTC at that moment.
int64_t LocalOffset(int64_t utcTicks) {
  const time_t seconds = utcTicks / perSecond - epoch * 86400;
  tm local{};
  localtime_r(&seconds, &local);
  return local.tm_gmtoff * perSecond;
}

std::string Digits(int64_t number, int width) {
  std::string digits = std::to_string(number);
  return std::string(std::max(0, width - int(digits.size())), '0') + digits;
}

}  // namespace

std::string TimeSpan::ToText() const {
  const uint64_t all = ticks < 0 ? -uint64_t(ticks) : ticks;
  const int64_t days = all / perDay, seconds = all / perSecond % 86400, rest = all % perSecond;
  std::string text = ticks < 0 ? "-" : "";
  if (days) text += std::to_string(days) + ".";
  text += Digits(seconds / 3600, 2) + ":" + Digits(seconds / 60 % 60, 2) + ":" +
          Digits(seconds % 60, 2);
  return rest ? text + "." + Digits(rest, 7) : text;
}

std::function<DateTime()> DateTime::clock = [] {
  const auto now = std::chrono::system_clock::now().time_since_epoch();
  const int64_t ticks = std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100;
  return DateTime(ticks + epoch * perDay, Kind::Utc);
};

DateTime::DateTime(const Calendar& at, Kind kind) : kind(kind) {
  using namespace std::chrono;
  const year_month_day date{year(at.year), month(at.month), day(at.day)};
  if (!date.ok() || at.year < 1 || at.year > 9999 || at.hour < 0 || at.hour > 23 ||
      at.minute < 0 || at.minute > 59 || at.second < 0 || at.second > 59)
    throw ArgumentOutOfRangeException("There is no such date");
  const int64_t days = sys_days(date).time_since_epoch().count() + epoch;
  ticks = days * perDay + ((at.hour * 60 + at.minute) * 60 + at.second) * perSecond + at.fraction;
}

DateTime::Calendar DateTime::Parts() const {
  using namespace std::chrono;
  const year_month_day date{sys_days(days(ticks / perDay - epoch))};
  const int seconds = ticks % perDay / perSecond;
  return {int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())), seconds / 3600,
          seconds / 60 % 60, seconds % 60, ticks % perSecond};
}

DateTime DateTime::ToLocal() const {
  return {kind == Kind::Local ? ticks : ticks + LocalOffset(ticks), Kind::Local};
}

DateTime DateTime::ToUtc() const {
  if (kind == Kind::Utc) return *this;
  const int64_t near = ticks - LocalOffset(ticks);
  return {ticks - LocalOffset(near), Kind::Utc};
}

std::string DateTime::ToText(const std::string& pattern) const {
  const Calendar at = Parts();
  std::string text;
  for (size_t i = 0; i < pattern.size();) {
    const char letter = pattern[i];
    const size_t end = std::min(pattern.find_first_not_of(letter, i), pattern.size());
    const int width = int(end - i);
    i = end;
    switch (letter) {
      case 'y': text += Digits(width < 4 ? at.year % 100 : at.year, width); break;
      case 'M': text += Digits(at.month, width); break;
      case 'd': text += Digits(at.day, width); break;
      case 'H': text += Digits(at.hour, width); break;
      case 'm': text += Digits(at.minute, width); break;
      case 's': text += Digits(at.second, width); break;
      case 'f': text += Digits(at.fraction, 7).substr(0, width); break;
      default: text.append(width, letter);
    }
  }
  return text;
}

std::string DateTime::ToIso() const {
  const std::string text = ToText("yyyy-MM-dd") + "T" + ToText("HH:mm:ss.fffffff");
  if (kind == Kind::Unspecified) return text;
  if (kind == Kind::Utc) return text + "Z";
  const int64_t minutes = (ticks - ToUtc().ticks) / perSecond / 60;
  return text + (minutes < 0 ? "-" : "+") + Digits(std::abs(minutes) / 60, 2) + ":" +
         Digits(std::abs(minutes) % 60, 2);
}

DateTime DateTime::FromIso(const std::string& text) {
  const FormatException wrong("This is no date: " + text);
  Calendar at{};
  int read = 0;
  std::sscanf(text.c_str(), "%4d-%2d-%2dT%2d:%2d:%2d%n", &at.year, &at.month, &at.day, &at.hour,
              &at.minute, &at.second, &read);
  if (read != 19) throw wrong;
  size_t next = read;
  if (text[next] == '.') {
    const size_t end = std::min(text.find_first_not_of("0123456789", next + 1), text.size());
    std::string digits = text.substr(next + 1, end - next - 1);
    if (digits.empty() || digits.size() > 7) throw wrong;
    at.fraction = std::stoll(digits.append(7 - digits.size(), '0'));
    next = end;
  }
  const std::string zone = text.substr(next);
  if (zone.empty()) return DateTime(at);
  if (zone == "Z") return DateTime(at, Kind::Utc);
  int hours = 0, minutes = 0;
  read = 0;
  std::sscanf(zone.c_str(), "%3d:%2d%n", &hours, &minutes, &read);
  if (read != 6 || zone.size() != 6) throw wrong;
  const int64_t offset = (std::abs(hours) * 60 + minutes) * 60 * perSecond;
  return DateTime(DateTime(at).ticks - (zone[0] == '-' ? -offset : offset), Kind::Utc).ToLocal();
}

}  // namespace engine
