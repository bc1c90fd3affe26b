// The pictures of all stories: wide screens show them as on cards, others as beside a text.
#include "core/stories/story_cards.h"
#include "core/stories/story_item.h"
#include "engine/canvas.h"

namespace core::stories {

void BuildStoryPictures(engine::Scene& scene) {
  AddCanvas(scene, "Pictures", 0).Add<engine::Drawing>([](Painter& paint) {
    const float width = engine::Canvas::GetSize().width;
    const bool isWide = width > 1500;
    const Size shape = isWide ? window : Size{336, 554};
    const int columns = isWide ? 8 : 10, rows = isWide ? 4 : 3;
    const Size cell{shape.width + 12, shape.height + 12};
    const float scale = std::min(width / columns / cell.width, 720 / rows / cell.height);
    const auto& all = GetStoryline().stories;
    for (int i = 0; i < int(all.size()); i++) {
      auto place = paint.Place({(i % columns - (columns - 1) / 2.f) * cell.width * scale,
                                (i / columns - (rows - 1) / 2.f) * cell.height * scale},
                               0, scale);
      all[i]->icon->Draw(paint, shape, true);
    }
  });
}

}  // namespace core::stories
