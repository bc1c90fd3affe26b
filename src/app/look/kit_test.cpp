#include "app/look/kit.h"

#include "engine/painter_test.h"

namespace app::look {
namespace {

using engine::Pixels;

struct Ground {
  void (*draw)(Painter& paint, float width);
  const char* hero;
};
constexpr Ground grounds[] = {{Meadow, "🐸"}, {Evening, "🦉"}, {Room, "🍔"},
                              {Sea, "🐙"},    {Space, "🚀"},      {Pitch, "⚽"}};

void Timer(Painter& paint, float timeLeft, Mood mood) {
  TimerRing(paint, timeLeft);
  TimerButton(paint, mood == Mood::Talking ? confirmButton : clockButton);
  const auto body = paint.Place({0, mood == Mood::Cheering ? -118.f : -106.f});
  Character(paint, mood);
}

class KitTest : public engine::PainterTest {
 protected:
  /// A screen that is 720 units high.
  Pixels DrawScreen(Size pixels, const std::function<void(float width)>& draw) {
    Draw(
        [&] {
          const auto corner =
              painter.Place({pixels.width / -2, pixels.height / -2}, 0, pixels.height / 720);
          draw(720 * pixels.width / pixels.height);
        },
        pixels);
    return painter.Read();
  }

  Pixels DrawPlace(const Ground& ground, Size pixels) {
    return DrawScreen(pixels, [&](float width) {
      ground.draw(painter, width);
      GroundShadow(painter, {width / 2, 585}, {230, 60});
      painter.Emoji(ground.hero, {width / 2, 480}, 200);
      const auto put = [&](Vector2 at, auto draw) {
        const auto place = painter.Place(at);
        draw();
      };
      put({width / 2, 76}, [&] { FormulaPanel(painter, "54/9="); });
      put({width - 112, 596}, [&] { Timer(painter, 1, Mood::Calm); });
      put({66, 72}, [&] { RoundButton(painter, 88, leaveButton); });
    });
  }

  Pixels DrawMood(Mood mood, float timeLeft) {
    return DrawScreen({312, 416}, [&](float width) {
      painter.Gradient({width / 2, 360}, {width, 720}, {0xBFE9FA_rgb, 0xEAF8FA_rgb});
      const auto place = painter.Place({width / 2, 480}, 0, 720 / 270.f);
      Timer(painter, timeLeft, mood);
    });
  }
};

/// To look at them: SHEETS=/tmp ./test --gtest_filter='KitTest.*'
void Save(const std::string& name, const std::vector<std::vector<Pixels>>& rows) {
  if (const char* folder = std::getenv("SHEETS"))
    SavePng(rows, std::string(folder) + "/" + name + ".png");
}

TEST_F(KitTest, PlacesFillEveryScreen) {
  std::vector<std::vector<Pixels>> rows;
  for (auto& ground : grounds) {
    auto& row = rows.emplace_back();
    for (float width : {720.f, 960.f, 1200.f}) row.push_back(DrawPlace(ground, {width, 540}));
    for (auto& [width, height, bytes] : row)
      for (size_t i = 0; i < bytes.size(); i += 4)
        ASSERT_GT(bytes[i] + bytes[i + 1], 0)
            << "Nothing is drawn at " << i / 4 % width << ", " << i / 4 / width;
  }
  Save("places", rows);
}

TEST_F(KitTest, MoodsDiffer) {
  const std::vector<Pixels> row{DrawMood(Mood::Calm, 1), DrawMood(Mood::Afraid, .15f),
                                DrawMood(Mood::Splat, 0), DrawMood(Mood::Talking, .3f),
                                DrawMood(Mood::Cheering, .6f)};
  for (size_t i = 1; i < row.size(); i++) EXPECT_NE(row[i].bytes, row[i - 1].bytes);
  Save("moods", {row});
}

}  // namespace
}  // namespace app::look
