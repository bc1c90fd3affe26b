/*
 * Counts time in ticks of 100 nanoseconds from the start of year 1 and turns them into calendar
 * parts, local time and text, and back. Days pass through `std::chrono`, which counts from 1970,
 * so `epoch` is added or taken off on the way. `PartFor` gives pattern letters their meaning both
 * for writing in `ToText` and for reading in `Take`. `FromText` tries its known forms one after
 * another and leaves it to the constructor to refuse impossible dates.
 */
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

// `LocalOffset` wants UTC, so the first call guesses by taking local time for it, and the second
// asks again at the corrected moment. Say clocks go from 1 to 2 hours ahead at 01:00 UTC: for
// 01:30 local the guess is 2, which leads to 23:30 the day before, where the right answer is 1.
int64_t OffsetAtLocal(int64_t localTicks) {
  return LocalOffset(localTicks - LocalOffset(localTicks));
}

// Near the first or the last moment an offset could lead out of the range, so the result stops at
// its end.
int64_t Bounded(int64_t ticks) { return std::clamp<int64_t>(ticks, 0, DateTime::Greatest().ticks); }

// Fills up but doesn't cut: 5 becomes "05" at width 2, and 2026 stays whole. The number must not
// be negative, or the zeros would stand before its minus.
std::string Digits(int64_t number, int width) {
  std::string digits = std::to_string(number);
  return std::string(std::max(0, width - int(digits.size())), '0') + digits;
}

/// What a letter of a pattern stands for, if for anything.
int* PartFor(char letter, DateTime::Calendar& at) {
  // In the order of the letters below, where M is the month and m the minute. Another letter gives
  // `npos`, which is past the end.
  int* const parts[] = {&at.year, &at.month, &at.day, &at.hour, &at.minute, &at.second};
  const size_t index = std::string_view("yMdHms").find(letter);
  return index < std::size(parts) ? parts[index] : nullptr;
}

}  // namespace

std::string TimeSpan::ToText() const {
  // Negated as unsigned, because the lowest `int64_t` has no positive counterpart.
  const uint64_t all = ticks < 0 ? -uint64_t(ticks) : ticks;
  // 90061 seconds are 1 day and 3661 seconds, written "1.01:01:01".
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
  // `ok` knows the lengths of months and the leap years. The fraction is added below as it is, in
  // ticks, and so must be less than a second.
  if (!date.ok() || at.year < 1 || at.year > 9999 || at.hour < 0 || at.hour > 23 || at.minute < 0 ||
      at.minute > 59 || at.second < 0 || at.second > 59)
    throw ArgumentOutOfRangeException("There is no such date");
  const int64_t days = sys_days(date).time_since_epoch().count() + epoch;
  ticks = days * perDay + ((at.hour * 60 + at.minute) * 60 + at.second) * perSecond + at.fraction;
}

DateTime::Calendar DateTime::Parts() const {
  using namespace std::chrono;
  const year_month_day date{sys_days(days(ticks / perDay - epoch))};
  const int seconds = ticks % perDay / perSecond;
  return {int(date.year()), int(unsigned(date.month())), int(unsigned(date.day())),
          seconds / 3600,   seconds / 60 % 60,           seconds % 60,
          ticks % perSecond};
}

DateTime DateTime::ToLocal() const {
  // A time of unspecified kind counts as UTC here, but as local in `ToUtc`.
  return {kind == Kind::Local ? ticks : Bounded(ticks + LocalOffset(ticks)), Kind::Local};
}

DateTime DateTime::ToUtc() const {
  return {kind == Kind::Utc ? ticks : Bounded(ticks - OffsetAtLocal(ticks)), Kind::Utc};
}

std::string DateTime::ToText(const std::string& pattern) const {
  Calendar at = Parts();
  std::string text;
  for (size_t i = 0; i < pattern.size();) {
    const char letter = pattern[i];
    // A run of one letter is one part, and its length is the width.
    const size_t end = std::min(pattern.find_first_not_of(letter, i), pattern.size());
    const int width = int(end - i);
    i = end;
    if (const int* part = PartFor(letter, at)) {
      // Below four letters only the last two digits count: 2026 is "26" for "yy".
      text += Digits(width < 4 ? *part % 100 : *part, width);
    } else if (letter == 'f' || letter == 'F') {
      // Cuts and doesn't round. From 1230000 ticks "ffff" makes "1230" and "FFFF" makes "123".
      std::string digits = Digits(at.fraction, 7).substr(0, width);
      if (letter == 'F') digits.erase(digits.find_last_not_of('0') + 1);
      text += digits;
      // "ss.FFF" on a full second leaves nothing after the point, so the point goes too.
      if (digits.empty() && text.ends_with('.')) text.pop_back();
    } else {
      text.append(width, letter);
    }
  }
  return text;
}

std::string DateTime::ToIso() const {
  const std::string text = ToText("yyyy-MM-dd") + "T" + ToText("HH:mm:ss.fffffff");
  if (kind == Kind::Unspecified) return text;
  if (kind == Kind::Utc) return text + "Z";
  // The sign is written apart, since `Digits` takes no negative number: -210 minutes become
  // "-03:30".
  const int64_t minutes = OffsetAtLocal(ticks) / perSecond / 60;
  return text + (minutes < 0 ? "-" : "+") + Digits(std::abs(minutes) / 60, 2) + ":" +
         Digits(std::abs(minutes) % 60, 2);
}

namespace {

/// Takes from the text what the pattern says, which is written as for `ToText`.
bool Take(std::string_view& text, std::string_view pattern, DateTime::Calendar& at) {
  if (text.size() < pattern.size()) return false;
  // Works on a copy, so a failure leaves both `text` and `at` as they were and the caller can try
  // another pattern.
  DateTime::Calendar read = at;
  for (size_t i = 0; i < pattern.size(); i++) {
    int* const part = PartFor(pattern[i], read);
    if (part ? text[i] < '0' || text[i] > '9' : text[i] != pattern[i]) return false;
    // Digits are added behind what the part holds, 2, 20, 202, 2026, so it has to start at 0.
    if (part) *part = *part * 10 + text[i] - '0';
  }
  text.remove_prefix(pattern.size());
  at = read;
  return true;
}

int64_t TakeFraction(std::string_view& text) {
  if (!text.starts_with('.')) return 0;
  const size_t end = std::min(text.find_first_not_of("0123456789", 1), text.size());
  std::string digits(text.substr(1, end - 1));
  if (digits.empty() || digits.size() > 7) return 0;  // and what is left is no zone
  text.remove_prefix(end);
  // Filled up to seven digits, the fraction is in ticks: ".5" becomes 5000000, half a second.
  return std::stoll(digits.append(7 - digits.size(), '0'));
}

/// "Tue, 22 Dec 2026 08:30:00 GMT"
bool TakeHttp(std::string_view& text, DateTime::Calendar& at) {
  constexpr std::string_view months = "JanFebMarAprMayJunJulAugSepOctNovDec";
  if (text.size() != 29 || text.substr(3, 2) != ", ") return false;
  // The place in the row gives the number: "Feb" is at 3, and 3 / 3 + 1 = 2. A find across two
  // names, like "anF" at 1, is refused by the remainder below.
  const size_t month = months.find(text.substr(8, 3));
  at.month = int(month / 3) + 1;
  text.remove_prefix(5);
  if (month % 3 || !Take(text, "dd ", at)) return false;
  text.remove_prefix(3);
  return Take(text, " yyyy HH:mm:ss", at) && text == " GMT";
}

}  // namespace

DateTime DateTime::FromText(const std::string& text) {
  std::string_view rest = text;
  // The zone has parts of its own, since `Take` would add its digits to the hours and minutes
  // already read.
  Calendar at{}, zone{};
  try {
    if (Take(rest, "yyyy-MM-ddTHH:mm:ss", at)) {
      at.fraction = TakeFraction(rest);
      if (rest.empty()) return DateTime(at);
      if (rest == "Z") return DateTime(at, Kind::Utc);
      // Local time is ahead of UTC by the zone, so the zone is taken off: 08:30+02:00 is 06:30
      // UTC, which then becomes the device's local time.
      const int sign = rest[0] == '-' ? -1 : 1;
      if (Take(rest, sign < 0 ? "-HH:mm" : "+HH:mm", zone) && rest.empty())
        return DateTime(DateTime(at).ticks - sign * (zone.hour * 60 + zone.minute) * 60 * perSecond,
                        Kind::Utc)
            .ToLocal();
    } else if (Take(rest, "MM/dd/yyyy", at)) {
      // Without a time the parts are still 0, which means midnight.
      if (rest.empty() || (Take(rest, " HH:mm:ss", at) && rest.empty())) return DateTime(at);
    } else if (TakeHttp(rest, at)) {
      return DateTime(at, Kind::Utc);
    }
  } catch (const ArgumentOutOfRangeException&) {  // as the 30th of February
  }
  throw FormatException("This is no date: " + text);
}

}  // namespace engine
