// Who is who: every critter in three moods, and the numbers from next door.
#include "app/look/critters.h"
#include "app/look/widgets.h"
#include "engine/scene.h"

namespace app::look {

void BuildCast(engine::Scene& scene) {
  engine::Node& canvas = AddCanvas(scene, "Cast", 0);
  canvas.AddChild("Place").Add<Place>(Meadow);
  canvas.AddChild("All").Add<engine::Drawing>([](Painter& paint) {
    constexpr const char* names[] = {"Pip", "Oona", "Tumble", "Flip", "Flop",
                                     "Nib", "Wick", "Bram",   "Moss"};
    auto whole = paint.Place({0, 0}, 0, std::min(1.f, engine::Canvas::GetSize().width / 1260));
    for (int value = 1; value <= critterCount; value++) {
      const float x = 136.f * (value - 5);
      paint.RoundBox({x, -30}, {126, 560}, 30, palette::white.Faded(.6f));
      for (int i = 0; i < 3; i++) {
        constexpr Face faces[] = {Face::Ahead, Face::Joy, Face::Oops};
        GroundShadow(paint, {x, -165.f + 168 * i}, {112, 22});
        auto place = paint.Place({x, -218.f + 168 * i}, 0, 1.06f);
        Critter(paint, value, faces[i]);
      }
      paint.Text(names[value - 1], {x, 222}, 36, palette::ink);
    }
    float x = -618;
    for (int number : {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 12, 49}) {
      const float width = number > 9 ? 130 : 88;
      auto place = paint.Place({x + width / 2, 305}, 0, .72f);
      Number(paint, std::to_string(number), Face(number % 8));
      x += width + 8;
    }
  });
}

}  // namespace app::look
