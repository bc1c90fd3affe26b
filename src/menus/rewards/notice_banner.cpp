#include "menus/rewards/notice_banner.h"

namespace menus::rewards {
using engine::Task;

Task<void> NoticeBannerViewController::Launch() {
  try {
    for (auto& [description, icon, prefab, flyToTarget, onComplete] : std::vector(settings->infos))
      co_await (icon || !prefab ? noticeBannerView->Show(description, icon, flyToTarget,
                                                         settings->duration, onComplete)
                                : noticeBannerView->Show(description, prefab, flyToTarget,
                                                         settings->duration, onComplete));
    settings->completeTask.Complete();
  } catch (const std::exception&) {
    settings->completeTask.Fail(std::current_exception());
  }
}

Task<void> NoticeBannerLoader::Load(std::vector<NoticeInfo> infos, float duration,
                                    bool launchOnStart, engine::Token cancellation) {
  using Settings = NoticeBannerViewController::Settings;
  const auto shown =
      ShowAll(std::make_shared<Settings>(Settings{launchOnStart, duration, std::move(infos), {}}));
  co_await engine::Until([=] { return shown.Ended(); }, cancellation);
  shown.Get();
}

/// Closes the scene, also when nobody waits any more.
Task<void> NoticeBannerLoader::ShowAll(
    std::shared_ptr<NoticeBannerViewController::Settings> settings) {
  const auto scene = co_await sceneLoader->LoadSceneAsync(
      "ScNoticeBanner", engine::LoadMode::Additive, app::LoadSceneRelationship::Child,
      [settings](engine::Container& container) { container.Bind(settings); });
  const auto shown = co_await Outcome(settings->completeTask);
  if (scene) co_await scene->Context()->Close();
  shown.Get();
}

}  // namespace menus::rewards
