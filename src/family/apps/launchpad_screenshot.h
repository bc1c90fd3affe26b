// A picture of an app, from the publisher's server. Its node is off until it is there, and then as
// wide as the picture wants to be.
#pragma once

#include "engine/widgets.h"

namespace family::apps {

class LaunchpadScreenshot : public engine::Picture {
 public:
  engine::Event<> onImageLoaded;

  /// In place of what it shows or still waits for.
  void LoadImageFromWeb(const std::string& id);
  void Update() override;
  void Draw(engine::Painter& paint) override;

 private:
  engine::Task<void> Download(std::string address, engine::Token cancellation);

  std::string picture;
  engine::Size pixels;
  engine::CancellationSource loading;
};

}  // namespace family::apps
