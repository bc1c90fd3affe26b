// Shows which build this is: always in a development build, else where it is asked for.
#pragma once

#include "engine/widgets.h"

namespace app {

class AppVersionDisplayer : public engine::Component {
 public:
  bool alwaysDisplayAppInfo = false;
  engine::Label* text = nullptr;
  void Start() override;
};

}  // namespace app
