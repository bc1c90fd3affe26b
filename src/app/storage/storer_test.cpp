#include "app/storage/storer.h"

#include <gtest/gtest.h>

namespace app::storage {
namespace {

struct Model : Storer {
  bool canLoad = true;
  int saves = 0;
  void Load() override {
    if (!canLoad) throw engine::IOException("The disk is gone");
  }
  void Save() override { saves++; }
};

TEST(Storers, SaveOnlyWhatTheyLoaded) {
  const auto model = engine::Object::Make<Model>();
  model->canLoad = false;
  EXPECT_THROW(model->Initialize(), engine::IOException);
  model->OnApplicationSleep();
  model->Dispose();
  EXPECT_EQ(model->saves, 0);
  model->canLoad = true;
  model->Initialize();
  model->OnApplicationSleep();
  model->Dispose();
  EXPECT_EQ(model->saves, 3);
}

}  // namespace
}  // namespace app::storage
