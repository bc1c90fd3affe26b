#include "menus/rewards/notice_banner_view.h"

#include "engine/painter.h"
#include "engine/tween.h"

namespace menus::rewards {
using engine::Node;
using engine::Ref;
using engine::Task;
using engine::Tween;

constexpr float room = 164;  // for a picture

void NoticeBannerView::Start() {
  banner->Need<engine::Button>().onClick.Add(this, &NoticeBannerView::OnClickHide);
}

Task<void> NoticeBannerView::Show(std::string description, const engine::Sprite* sprite,
                                  Ref<Node> flyToTarget, float duration,
                                  std::function<void()> onComplete) {
  const core::ItemTemplate picture = [sprite](Node& parent) -> Node& {
    Node& picture = parent.AddChild("Picture");
    if (!sprite) return picture;
    const float size = std::max(sprite->size.width, sprite->size.height);
    picture.scale = {room / size, room / size, 1};
    picture.Add<engine::Drawing>([=](engine::Painter& paint) {
      paint.Figure("notice " + sprite->name, sprite->size, [&] {
        auto rounded = paint.Inside([&] {
          paint.RoundBox({}, sprite->size, size / 6, engine::Color{1, 1, 1});
        });
        sprite->draw(paint);
      });
    });
    return picture;
  };
  return Show(std::move(description), picture, flyToTarget, duration, std::move(onComplete));
}

Task<void> NoticeBannerView::Show(std::string description, core::ItemTemplate prefab,
                                  Ref<Node> flyToTarget, float duration,
                                  std::function<void()> onComplete) {
  showCancellation.Cancel();
  audioManager->Play(*bannerAppearSfx);
  showCancellation = engine::CancellationSource();
  for (auto* text : texts) text->text = description;
  Node& picture = engine::Instantiate(prefab, *icon);
  flyingItemSpawner->picture = prefab;
  banner->Switch(true);
  animator->SetTrigger("show");
  co_await Outcome(engine::Delay(duration, showCancellation));
  co_await Hide(flyToTarget, std::move(onComplete));
  Destroy(picture);
}

Task<void> NoticeBannerView::Hide(Ref<Node> flyToTarget, std::function<void()> onComplete) {
  co_await (flyToTarget ? HideWithFlyingItem(flyToTarget) : HideDefault());
  if (onComplete) onComplete();
  if (flyToTarget) co_await engine::Delay(.4);
  banner->Switch(false);
}

Task<void> NoticeBannerView::HideWithFlyingItem(Ref<Node> flyToTarget) {
  flyingItemSpawner->target = flyingItemSpawner->shakeTarget = flyToTarget.Get();
  const auto flight = flyingItemSpawner->Spawn(1);
  for (auto* picture : icon->Children()) picture->Switch(false);  // the banner leaves without it
  co_await HideDefault();
  co_await flight;
}

Task<void> NoticeBannerView::HideDefault() {
  audioManager->Play(*bannerDisappeareSFX);
  animator->SetTrigger("hide");
  co_await engine::Delay(.8);
}

Task<void> NoticeBannerFlyingItemAnimation::SetVisible(bool visible, engine::Token token) {
  if (isVisible == visible) co_return;
  isVisible = visible;
  Tween::KillAll(templateParent);
  if (visible) {
    templateParent->scale = {1, 1, 1};
    co_return;
  }
  co_await Tween::Scale(*templateParent, 0, .05f).Until(token);
  if (fxHide) fxHide->Play();
}

}  // namespace menus::rewards
