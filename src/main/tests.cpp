// All tests of all rooms: ./test
#include <gmock/gmock.h>

#include "app/context/application_context.h"
#include "engine/culture.h"
#include "engine/rehearsal.h"
#include "main/scenes.h"

int main(int count, char** arguments) {
  testing::InitGoogleMock(&count, arguments);
  RegisterScenes();
  engine::Culture::Device() = engine::Culture::Ui() = {"en-US"};
  engine::Rehearsal::applicationSetup = app::context::ApplicationSetup;
  engine::Rehearsal::onFault = [](const std::string& fault) { ADD_FAILURE() << fault; };
  return RUN_ALL_TESTS();
}
