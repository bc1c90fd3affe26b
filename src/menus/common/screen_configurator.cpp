#include "menus/common/screen_configurator.h"

#include "engine/window_mode.h"

namespace menus::common {

void ScreenConfigurator::ChangeResolution(int index) {
  constexpr engine::Size windowed[] = {{1600, 900}, {1366, 768}, {1280, 720}};
  if (index == 0) engine::FillDisplay();
  if (index >= 1 && index <= 3) engine::ShowWindowed(windowed[index - 1]);
}

}  // namespace menus::common
