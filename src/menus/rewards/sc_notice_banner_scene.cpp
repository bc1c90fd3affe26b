#include "app/look/emoji_icon.h"
#include "engine/scene.h"
#include "menus/rewards/notice_banner.h"

namespace menus::rewards {
using app::look::EmojiIcon;

void BuildScNoticeBanner(engine::Scene& scene) {
  auto& controller = scene.AddChild("Controller").Add<NoticeBannerViewController>();
  controller.noticeBannerView = &AddNoticeBanner(scene);
  const engine::LocalizedText text{"MultiplicationLocalization", "reward.next_level"};
  *controller.settings = {.duration = 3.5f,
                          .infos = {{.description = text.Text(61), .icon = EmojiIcon("🎁")}}};
}

}  // namespace menus::rewards
