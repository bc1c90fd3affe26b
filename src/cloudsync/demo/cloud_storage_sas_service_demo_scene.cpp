// For developers: all steps of cloud storage with signed addresses.
#include "cloudsync/demo/cloud_storage_sas_service_demo.h"
#include "engine/scene.h"

namespace cloudsync::demo {

void BuildCloudStorageSasServiceDemo(engine::Scene& scene) {
  const DemoPage page(scene, "Signed addresses");
  if (!page.HasAddress()) return;
  auto& demo = page.body.Add<CloudStorageSasServiceDemo>();
  demo.token = page.config.authToken;
  demo.cloudStorageUri = page.config.Uri();
  demo.imageToUpload = ImageToUpload();
  demo.again = &AddDemoButton(page, "Once more");
  demo.again->onClick.Add(&demo, [&demo] { demo.Run(); });
}

}  // namespace cloudsync::demo
