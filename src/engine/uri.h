// Addresses of pages, servers and links.
#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Letters, digits and - _ . ~ stay, every other byte becomes like "%2F".
std::string EscapeUri(std::string_view data);
/// What is no such escape stays as it is, also a "+".
std::string UnescapeUri(std::string_view text);

/// The parts of "http://127.0.0.1:8080/path?query#fragment", as they are written there.
struct Uri {
  /// A FormatException tells why it is none. It doesn't repeat the text, which may hold a secret.
  static Uri FromText(std::string_view text);

  std::string scheme;  // in lower case
  std::string host;    // without the brackets of "[::1]"
  int port = 0;        // 0 where none is named
  std::string path, query, fragment;
};

}  // namespace engine
