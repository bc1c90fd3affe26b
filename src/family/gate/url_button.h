// Lets the button beside it show a page of the publisher, once a grown-up has passed the gate.
#pragma once

#include "engine/component.h"

namespace family::gate {

class URLButton : public engine::Component {
 public:
  std::string url;
  std::string location;  // a place on that page: "#terms"

  void Awake() override;

 private:
  void OnClick();
};

}  // namespace family::gate
