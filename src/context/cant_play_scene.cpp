#include "app/look/widgets.h"
#include "context/cant_play.h"
#include "context/storage_notice.h"
#include "engine/application.h"
#include "engine/input.h"
#include "engine/scene.h"

namespace context {
using namespace app;
namespace {

struct LastWords : engine::Component {
  engine::InjectOr<CantPlay> told;

  void Start() override { SayOfStorage(node.Home(), told->why); }
  void Update() override {
    const bool isTouched = std::ranges::any_of(engine::input.Touches(), [](auto& touch) {
      return touch.phase == engine::TouchPhase::Began;
    });
    if (isTouched || engine::input.Pressed(engine::Key::Back)) engine::application.Quit();
  }
};

}  // namespace

void BuildCantPlay(engine::Scene& scene) {
  engine::Node& canvas = AddCanvas(scene, "Background", -100);
  canvas.AddChild("Place").Add<look::Place>(look::Meadow);
  canvas.Add<LastWords>();
}

}  // namespace context
