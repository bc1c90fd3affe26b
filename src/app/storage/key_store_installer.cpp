#include "app/installer.h"
#include "app/storage/secure_key_store.h"

namespace app::storage {

Installer DescribeKeyStore() {
  return {.application = [](engine::Container& container) {
    container.Bind<ISecureKeyStore>(std::make_shared<FileKeyStore>());
  }};
}

}  // namespace app::storage
