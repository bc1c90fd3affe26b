#include "cloudsync/demo/demo.h"

#include <unicode/utf8.h>

#include <cstdlib>
#include <nlohmann/json.hpp>

#include "app/look/notes.h"
#include "engine/bitmap.h"
#include "engine/layout.h"
#include "engine/uri.h"

namespace cloudsync::demo {
using app::look::Note;
using engine::Node;
using Json = nlohmann::ordered_json;

std::string Image::EscapedName() const { return engine::EscapeUri(name); }

Image ImageToUpload() {
  const auto seven = engine::Bitmap::Letters("7", 32);
  std::string bytes;
  for (int y = 0; y < seven.Height(); y++)
    for (int x = 0; x < seven.Width(); x++) bytes += char(std::lround(seven.At(x, y) * 255));
  return {"Number 7", bytes};
}

void LogMetadata(const storage::IMetadataHolder& holder) {
  for (auto& [key, value] : holder.Metadata()) engine::Log(key + " : " + value.value_or(""));
}

void LogFile(const storage::ReadResult& result) {
  engine::Log("File: " + std::to_string(result.File.size()) + " bytes");
  LogMetadata(result);
}

namespace {

Json AsJson(const storage::MetadataMap& metadata) {
  Json json = Json::object();
  for (auto& [key, value] : metadata) json[key] = value ? Json(*value) : Json();
  return json;
}

std::string Environment(const char* name) {
  const char* const value = std::getenv(name);
  return value ? value : "";
}

/// What fits on the page, each on one line.
class LastLines : public engine::Component {
 public:
  explicit LastLines(Note& note) : note(note) {}
  void Awake() override {
    engine::OnLog().Add(this, [this](const engine::LogEntry& entry) { Add(entry.text); });
  }

 private:
  static constexpr size_t most = 15;
  static constexpr int32_t longest = 72;  // bytes

  void Add(std::string_view text) {
    for (const auto part : std::views::split(text, '\n')) {
      std::string line(part.begin(), part.end());
      if (line.size() > size_t(longest)) {
        int32_t end = longest;
        U8_SET_CP_START(reinterpret_cast<const uint8_t*>(line.data()), 0, end);
        line = line.substr(0, end) + "…";
      }
      lines.push_back(std::move(line));
      if (lines.size() > most) lines.pop_front();
    }
    note.text.clear();
    for (auto& line : lines) note.text += line + "\n";
  }

  Note& note;
  std::deque<std::string> lines;
};

}  // namespace

std::string ToJson(const storage::MetadataMap& metadata) { return AsJson(metadata).dump(); }

std::string ToJson(const storage::MetadataListResult& list) {
  Json json = Json::object();
  for (auto& [path, resource] : list.Inventory) json[path]["Metadata"] = AsJson(resource.metadata);
  return json.dump();
}

DemoPage::DemoPage(engine::Scene& scene, const std::string& name)
    : Page(scene, {}, table),
      config{.authToken = Environment("CLOUD_STORAGE_TOKEN"),
             .localUri = Environment("CLOUD_STORAGE_URI")},
      buttons(engine::AddWidget(body, "Buttons", {.5f, 1}, {0, -52}, {0, 64}).node) {
  LeadBackTo("MainMenu");
  title.text = name;
  buttons.Add<engine::Row>().gap = 16;
  Node& words =
      engine::AddFilling(body, "Words", {.left = 56, .right = 56, .top = 100, .bottom = 24}).node;
  auto& note = words.Add<Note>("", 27.f);
  if (HasAddress()) {
    note.align = {0, 0};
    words.Add<LastLines>(note);
  } else {
    note.align = {.5f, .4f};
    note.height = 32;
    note.text =
        "There is no address. Start the game with\nCLOUD_STORAGE_URI and CLOUD_STORAGE_TOKEN.";
  }
}

engine::Button& AddDemoButton(const DemoPage& page, const std::string& text) {
  auto& button = app::look::AddTextButton(page.buttons, text, {}, app::look::quietButton);
  button.node.Need<app::look::TextButton>().plain = text;
  return button;
}

}  // namespace cloudsync::demo
