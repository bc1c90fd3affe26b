// For developers: each step of cloud storage behind the server that takes whole files.
#include "cloudsync/demo/cloud_storage_front_end_proxy_service_demo.h"
#include "engine/scene.h"

namespace cloudsync::demo {

void BuildCloudStorageFrontEndProxyServiceDemo(engine::Scene& scene) {
  using Demo = CloudStorageFrontEndProxyServiceDemo;
  const DemoPage page(scene, "Whole files");
  if (!page.HasAddress()) return;
  auto& demo = page.body.Add<Demo>();
  demo.token = page.config.authToken;
  demo.config = page.config;
  demo.imageToUpload = ImageToUpload();
  const auto add = [&](const char* name, engine::Task<void> (Demo::*step)()) {
    AddDemoButton(page, name).onClick.Add(&demo, [&demo, step] { (demo.*step)(); });
  };
  add("Upload", &Demo::Upload);
  add("Download", &Demo::Download);
  add("Peek", &Demo::Peek);
  add("List", &Demo::List);
  add("Delete", &Demo::Delete);
}

}  // namespace cloudsync::demo
