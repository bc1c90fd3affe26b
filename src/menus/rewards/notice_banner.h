// Banners that tell of something new, one after another, in a scene of their own above all others.
#pragma once

#include "app/scene_context_loader.h"
#include "menus/rewards/notice_banner_view.h"

namespace menus::rewards {

class NoticeBannerViewController : public engine::Component {
 public:
  struct NoticeInfo {
    std::string description;
    const engine::Sprite* icon = nullptr;
    core::ItemTemplate prefab = nullptr;         // in place of an icon
    engine::Ref<engine::Node> flyToTarget = {};  // also of another scene; none: it flies nowhere
    std::function<void()> onComplete = nullptr;  // it has left, and its picture has arrived
  };
  struct Settings {
    bool launchOnStart = true;
    float duration = 0;  // seconds that each one stays
    std::vector<NoticeInfo> infos;
    engine::CompletionSource<void> completeTask;  // all have left
  };

  NoticeBannerView* noticeBannerView = nullptr;  // set by the scene
  engine::InjectOr<Settings> settings;

  engine::Task<void> Launch();

  void Start() override {
    if (settings->launchOnStart) Launch();
  }
  /// Nobody waits for banners that went with their scene.
  void OnDestroy() override { settings->completeTask.Cancel(); }
};

/// One for each profile.
class NoticeBannerLoader : public engine::Object {
 public:
  using NoticeInfo = NoticeBannerViewController::NoticeInfo;

  /// Ends when all have left. Cancelled, it ends at once, and they are shown all the same.
  engine::Task<void> Load(std::vector<NoticeInfo> infos, float duration, bool launchOnStart = true,
                          engine::Token cancellation = {});

 private:
  engine::Task<void> ShowAll(std::shared_ptr<NoticeBannerViewController::Settings> settings);

  engine::Inject<app::ISceneContextLoader> sceneLoader;
};

}  // namespace menus::rewards
