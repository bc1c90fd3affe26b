// One banner whose picture stays, and one whose picture flies to a button.
#include "app/look/emoji_icon.h"
#include "app/look/widgets.h"
#include "engine/scene.h"
#include "menus/rewards/notice_banner_view.h"

namespace menus::rewards {
using namespace app::look;

namespace {

class BannerTest : public engine::Component {
 public:
  // ---- set by the scene
  NoticeBannerView* bannerView = nullptr;
  std::string description;
  const engine::Sprite* icon = nullptr;
  engine::Node* flyToTarget = nullptr;

  void Launch() { Show({}); }
  void LaunchWithFlyingItem() { Show(*flyToTarget); }

 private:
  engine::Task<void> Show(engine::Ref<engine::Node> target) {
    co_await engine::Delay(.5);
    co_await bannerView->Show(description, icon, target, 3.5f);
  }
};

}  // namespace

void BuildBannerTest(engine::Scene& scene) {
  engine::Node& canvas = AddCanvas(scene, "Canvas", 0);
  canvas.AddChild("Place").Add<Place>(Meadow);
  auto& test = scene.AddChild("Test").Add<BannerTest>();
  test.bannerView = &AddNoticeBanner(scene);
  test.description = "A new snail!";
  test.icon = EmojiIcon("🐌");
  const auto addButton = [&](std::string name, float x, void (BannerTest::*launch)()) {
    const Card card = AddCard(canvas, name, {240, 120});
    card.button.node.position = {x, -250};
    card.face.Add<engine::Label>(name, 48.f);
    card.button.onClick.Add(&test, launch);
    return &card.button.node;
  };
  addButton("Stay", -140, &BannerTest::Launch);
  test.flyToTarget = addButton("Fly", 140, &BannerTest::LaunchWithFlyingItem);
}

}  // namespace menus::rewards
