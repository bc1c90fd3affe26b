#include "family/video/subtitle_displayer.h"

#include "app/look/kit.h"
#include "engine/canvas.h"
#include "engine/typesetting.h"

namespace family::video {
using engine::Size;

namespace {

/// Lines of the same length, where there are several.
engine::TextBlock SetEvenly(const std::string& text, float room) {
  const engine::TextStyle style{.size = 38};
  auto best = engine::SetText(text, style, {room, 0});
  while (best.lines > 1) {
    auto narrower = engine::SetText(text, style, {room -= 30, 0});
    if (narrower.lines > best.lines) break;
    best = std::move(narrower);
  }
  return best;
}

}  // namespace

void SubtitleDisplayer::UpdateForTime(double elapsed) {
  const auto* said = parser.GetForTime(elapsed);
  text = said ? said->Text : "";
}

void SubtitleDisplayer::Draw(engine::Painter& paint) {
  if (text.empty()) return;
  const Size whole = engine::Canvas::GetSize();
  const auto lines = SetEvenly(text, std::min(820.f, whole.width - 90));
  const Size box{lines.size.width + 48, lines.size.height + 26};
  const float edge = film->ShownHeight() / 2;
  const bool hasRoomBelow = whole.height / 2 - edge > box.height + 60;
  const float y = hasRoomBelow ? edge + 40 + box.height / 2 : edge - 30 - box.height / 2;
  paint.RoundBox({0, y}, box, 24, night.Faded(hasRoomBelow ? 0 : .72f));
  paint.Text(lines, {0, y}, app::look::palette::white);
}

}  // namespace family::video
