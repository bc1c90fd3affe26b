#include <gmock/gmock.h>

#include "main/scenes.h"

int main(int count, char** arguments) {
  testing::InitGoogleMock(&count, arguments);
  RegisterScenes();
  return RUN_ALL_TESTS();
}
