#include "services/doodle_effect/doodle_effect.h"

#include "engine/errors_test.h"
#include "engine/painter_test.h"
#include "engine/rehearsal.h"

namespace services::doodle_effect {
namespace {
using Value = Material::Value;

struct DoodleEffectTest : engine::PainterTest {
  engine::Picture* box = nullptr;
  engine::Label* text = nullptr;
  std::optional<engine::Rehearsal> rehearsal;

  ~DoodleEffectTest() override { engine::screen.painter = nullptr; }
  /// A box in the world, and whatever else.
  void Open(std::function<void(engine::Scene&)> more) {
    rehearsal.emplace(engine::SceneSetup{.build = [&](engine::Scene& scene) {
      box = &scene.AddChild("Box", {-3, 0}).Add<engine::Drawing>([](engine::Painter& paint) {
        paint.RoundBox({0, 0}, {200, 200}, 0, engine::Color{1, 0, 0});
      });
      text = &scene.AddChild("Text", {3, 0}).Add<engine::Label>("88", 200.f);
      text->color = {1, 1, 1};
      more(scene);
    }});
    engine::screen.painter = &painter;
  }
  /// What is seen in each half of the screen, after so many seconds.
  std::pair<std::vector<uint8_t>, std::vector<uint8_t>> After(double seconds) {
    rehearsal->Seconds(seconds);
    const engine::Pixels seen = painter.Read();
    std::pair<std::vector<uint8_t>, std::vector<uint8_t>> halves;
    for (size_t i = 0; i < seen.bytes.size(); i++)
      (i / 4 % seen.width < size_t(seen.width) / 2 ? halves.first : halves.second)
          .push_back(seen.bytes[i]);
    return halves;
  }
};

TEST_F(DoodleEffectTest, ADrawingWobblesAsItsParametersSay) {
  DoodleEffect* effect = nullptr;
  Open([&](auto& scene) {
    effect = &scene.AddChild("Effect").template Add<DoodleEffect>();
    effect->renderer = box;
    effect->doodleFrameCount = 3;
  });
  const auto first = After(.1);
  const Material& material = *effect->material;
  EXPECT_EQ(material.Get("_DoodleMaxOffset"), (Value{.004f, .004f, 0, 0}));
  EXPECT_EQ(material.Get("_DoodleNoiseScale"), (Value{10, 10, 0, 0}));
  EXPECT_EQ(material.Get("_DoodleFrameTime"), (Value{.2f}));
  EXPECT_EQ(material.Get("_DoodleFrameCount"), (Value{3}));
  EXPECT_EQ(material.Get("_Test"), (Value{0}));
  EXPECT_EQ(material.Get("_DoodleTex"), (Value{1, 1}));

  EXPECT_EQ(After(.05), first) << "the same drawing";
  const auto second = After(.2);
  EXPECT_NE(second.first, first.first);
  EXPECT_EQ(second.second, first.second) << "the text has no part in it";
  EXPECT_EQ(After(.4), first) << "all three were there";

  effect->doodleMaxOffset = {};
  EXPECT_EQ(After(.6), first) << "only at the start";
  effect->enableTest = true;
  const auto still = After(.2);
  EXPECT_NE(still, first);
  EXPECT_EQ(After(.2), still);
}

TEST_F(DoodleEffectTest, ATextWobblesOnlyWhereItIsSwitchedOn) {
  TMPTextDoodleEffect* effect = nullptr;
  Open([&](auto& scene) {
    effect = &scene.AddChild("Effect").template Add<TMPTextDoodleEffect>();
    effect->text = text;
    effect->doodleOn = false;
    effect->enableTest = true;
  });
  const auto still = After(.1);
  EXPECT_TRUE(Material::IsEnabled("DOODLE_ON"));
  EXPECT_EQ(After(.2), still);
  effect->doodleOn = true;
  const auto first = After(.2), second = After(.2);
  EXPECT_NE(first.second, second.second);
  EXPECT_EQ(first.first, still.first);
}

TEST_F(DoodleEffectTest, ACameraBendsAllThatItSees) {
  PostProcessingEffect* effect = nullptr;
  Open([&](auto& scene) {
    auto& eye = scene.AddChild("Eye", {0, 0, -10});
    eye.template Add<engine::Camera>();
    effect = &eye.template Add<PostProcessingEffect>();
    effect->material = std::make_shared<Material>(Material{
        {"_DoodleMaxOffset", {.01f, .01f}}, {"_DoodleNoiseScale", {9, 9}}, {"_DoodleTex", {1, 1}}});
  });
  const auto plain = After(.1);
  effect->enable = true;
  const auto bent = After(.1);
  EXPECT_NE(bent.first, plain.first);
  EXPECT_NE(bent.second, plain.second);
  effect->SetEnabled(false);
  EXPECT_EQ(After(.1), plain);
}

TEST_F(DoodleEffectTest, NothingToDrawOnIsAnError) {
  Open(
      [](auto& scene) { scene.AddChild("Effect").template Add<DoodleEffect>().enableTest = true; });
  rehearsal->Frames(1);
  EXPECT_EQ(rehearsal->TakeLog().back().text,
            "InvalidOperationException: No materials where to apply the effect");
}

}  // namespace
}  // namespace services::doodle_effect
