#include "family/apps/launchpad_screenshot.h"

#include "engine/painter.h"
#include "engine/png.h"
#include "engine/web_request.h"
#include "family/core/wumba_family_manager.h"

namespace family::apps {

void LaunchpadScreenshot::LoadImageFromWeb(const std::string& id) {
  loading.Cancel();
  loading = engine::CancellationSource();
  Download(core::WumbaFamilyManager::Need().BackendSettings().cdnEndpoint + id, loading);
}

engine::Task<void> LaunchpadScreenshot::Download(std::string address, engine::Token cancellation) {
  const auto reply = co_await engine::Send({.url = address, .timeout = 10}, cancellation);
  pixels = engine::SizeOfPng(reply.body);
  picture = reply.body;
  Update();
  node.Switch(true);
  onImageLoaded();
}

void LaunchpadScreenshot::Update() {
  if (pixels.height > 0)
    node.Need<engine::Widget>().SetWidth(GetSize().height * pixels.width / pixels.height);
}

void LaunchpadScreenshot::Draw(engine::Painter& paint) {
  auto inside = paint.Inside([&] {
    paint.RoundBox({0, 0}, GetSize(), 20, engine::Color(1, 1, 1));
  });
  paint.Png(picture, {0, 0}, GetSize());
}

}  // namespace family::apps
