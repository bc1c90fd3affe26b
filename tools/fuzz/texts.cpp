// Texts that come from elsewhere: the first letter says what reads the rest. Each is read, or
// refused with an error.
#include <cstdlib>

#include "app/build_env.h"
#include "app/versions/version.h"
#include "engine/texts.h"
// For the class that reads a feed without fetching it.
#include "services/notifications/demo/news_feed_reader.cpp"

static void Read(char reader, const std::string& text) {
  switch (reader) {
    case '0':
      services::notifications::demo::Feed(text).FirstItem();
      break;
    case '1':
      app::BuildEnv(text).GetPref("A");
      break;
    case '2': {
      engine::Texts texts;
      texts.Add("en", text);
      texts.Find("T", "k", {3});
      break;
    }
    case '3':
      engine::Culture("de").Format(text, {3, 4.5, std::string("x")});
      break;
    case '4': {
      const auto version = app::Version::Parse(text);
      if (app::Version::Parse(version.ToString()) != version) abort();
      break;
    }
  }
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  if (size == 0) return 0;
  try {
    Read(char(data[0]), std::string(data + 1, data + size));
  } catch (const std::exception&) {
  }
  return 0;
}
