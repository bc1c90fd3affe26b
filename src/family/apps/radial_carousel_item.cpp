#include "family/apps/radial_carousel_item.h"

#include "app/look/icons.h"
#include "app/look/text_buttons.h"
#include "engine/canvas.h"
#include "engine/texts.h"
#include "family/apps/open_app.h"
#include "menus/hub/look.h"

namespace family::apps {
using namespace app::look;
using namespace app::look::palette;

void RadialCarouselItem::Awake() { isAppInstalled = IsInstalled(*app); }

void RadialCarouselItem::Draw(Painter& paint) {
  const float x = linearCarouselReferenceItem->node.WorldPosition().x - node.WorldPosition().x;
  const float far = std::abs(x), width = engine::Canvas::GetSize().width;
  if (far > width / perWorldUnit) return;
  const float spacing = itemXPosToAngleRatio + 1 - 1280 / width;
  auto wheel = paint.Place({0, ground + radius}, x * spacing);
  auto top = paint.Place({0, -radius});
  if (isAppInstalled) {
    AppIsland(paint, *app);
  } else {
    paint.Figure("island with a present", {560, 560}, [&] {
      menus::hub::HeroIsland(paint);
      GrassShadow(paint, {0, 6}, {230, 40});
      paint.Emoji("🎁", {0, -86}, 190);
    });
  }
  const float logo = std::max(0.f, 1 - far / logoScaleOverDistanceRatio);
  if (logo > 0) {
    const float sinks = logoYMovement * std::min(logoYMovement, far / logoScaleOverDistanceRatio);
    auto place = paint.Place({0, sinks - 262}, 0, logo);
    const std::string text = isAppInstalled
                                 ? app->GetDisplayName()
                                 : engine::TextOf("WumbaFamily", "launchpad_menu_install");
    const float wide = Painter::TextWidth(text, 56);
    Panel(paint, {wide + 68, 86}, 32);
    paint.Text(text, {0, -2}, 56, ink);
  }
  const float play = std::max(0.f, 1 - far / playButtonScaleOverDistanceRatio);
  if (play <= 0) return;
  auto place = paint.Place({0, 112}, 0, play);
  ButtonStyle style = isAppInstalled ? skipButton : confirmButton;
  style.icon = isAppInstalled ? icons::play : icons::fetch;
  RoundButton(paint, 124, style, linearCarouselReferenceItem->Pressed());
}

}  // namespace family::apps
