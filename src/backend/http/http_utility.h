// What stands behind the "?" of an address, and in forms: names and values.
#pragma once

#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace backend::http {

/// Names in the order in which they came, each with all its values. Their case doesn't count.
/// Values without a "=" before them share a name of their own, the absent one.
class HttpValueCollection {
 public:
  using Key = std::optional<std::string>;

  void Add(const Key& key, std::string value) { Values(key).push_back(std::move(value)); }
  /// In place of those that it has.
  void Set(const Key& key, std::string value) { Values(key) = {std::move(value)}; }
  /// None if there is no such name.
  std::vector<std::string> GetValues(const Key& key) const;

  /// "a=1&a=2&b=3". To exclude "__VIEWSTATE" excludes all that begin with it.
  std::string ToString(bool urlencoded = true, const std::set<std::string>& excludeKeys = {}) const;

 private:
  struct Entry {
    Key key;
    std::vector<std::string> values;
  };
  std::vector<std::string>& Values(const Key& key);

  std::vector<Entry> entries;
};

struct HttpUtility {
  /// As forms do: a blank becomes "+", and of signs only - _ . ! * ( ) stay.
  static std::string UrlEncode(std::string_view text);
  /// Reads "%u00e9", too. What is no such code stays as it is, and what is no text becomes U+FFFD.
  static std::string UrlDecode(std::string_view value);
  /// A "?" may stand before it.
  static HttpValueCollection ParseQueryString(std::string_view query, bool urlencoded = true);
};

}  // namespace backend::http
