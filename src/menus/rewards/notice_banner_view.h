// The banner, and the picture that flies from it to where the new thing lives.
#pragma once

#include "core/inventories/item.h"
#include "engine/animator.h"
#include "engine/widgets.h"
#include "minigames/framework/flying_item_spawner.h"

namespace menus::rewards {

class NoticeBannerView : public engine::Component {
 public:
  // ---- set by the scene
  minigames::framework::FlyingItemSpawner* flyingItemSpawner = nullptr;
  engine::Node* banner = nullptr;        // a button; on while it shows
  engine::Animator* animator = nullptr;  // knows "show" and "hide"
  engine::Node* icon = nullptr;          // the picture comes below it
  std::vector<engine::Label*> texts;
  std::shared_ptr<app::AudioEvent> bannerAppearSfx, bannerDisappeareSFX;

  /// Ends when the banner has left, after so many seconds or a touch. A new one lets the one before
  /// leave at once.
  engine::Task<void> Show(std::string description, core::ItemTemplate prefab,
                          engine::Ref<engine::Node> flyToTarget, float duration,
                          std::function<void()> onComplete = nullptr);
  engine::Task<void> Show(std::string description, const engine::Sprite* sprite,
                          engine::Ref<engine::Node> flyToTarget, float duration,
                          std::function<void()> onComplete = nullptr);
  void OnClickHide() { showCancellation.Cancel(); }

  void Start() override;

 private:
  engine::Task<void> Hide(engine::Ref<engine::Node> flyToTarget, std::function<void()> onComplete);
  engine::Task<void> HideWithFlyingItem(engine::Ref<engine::Node> flyToTarget);
  engine::Task<void> HideDefault();

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::CancellationSource showCancellation;
};

/// In front of everything, and hidden.
NoticeBannerView& AddNoticeBanner(engine::Scene& scene);

/// Leaves the banner as large as it was there.
class NoticeBannerFlyingItemAnimation : public minigames::framework::FlyingItemAnimation {
 public:
  engine::Task<void> SetVisible(bool visible, engine::Token cancellationToken = {}) override;
};

}  // namespace menus::rewards
