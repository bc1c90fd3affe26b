// All that covers a screen, to look at: each button shows one of them.
#include "app/look/waiting.h"
#include "app/look/widgets.h"
#include "app/transitions/critter_wall.h"
#include "app/transitions/curtain.h"
#include "engine/scene.h"

namespace app {
using namespace look;

namespace {

class Covers : public engine::Component {
 public:
  Place* place = nullptr;
  std::shared_ptr<SceneTransitioner> wall =
      Make<SceneTransitioner>(SceneTransitioner::Settings{.prefab = BuildCritterWall});
  std::shared_ptr<SceneTransitioner> curtain =
      Make<SceneTransitioner>(SceneTransitioner::Settings{.prefab = BuildCurtain});
  SpinnerView* waiting = nullptr;

  void Wall() {
    Transition(*wall, [this](auto) { return Travel(); });
  }
  void Curtain() {
    Transition(*curtain, [this](auto) { return Travel(); });
  }
  void Waiting() { Wait(); }

 private:
  engine::Task<void> Travel() {
    place->draw = place->draw == Meadow ? Sea : Meadow;
    co_await engine::Delay(1);
  }
  engine::Task<void> Wait() {
    waiting->SetVisible(true, this);
    co_await engine::Delay(3);
    waiting->SetVisible(false, this);
  }
};

}  // namespace

void BuildCovers(engine::Scene& scene) {
  engine::Node& canvas = AddCanvas(scene, "Menu", 0);
  auto& covers = canvas.Add<Covers>();
  covers.place = &canvas.AddChild("Place").Add<Place>(Meadow);
  covers.waiting = &BuildWaiting(scene.root);
  float x = -280;
  for (auto [name, show] : {std::pair{"Wall", &Covers::Wall},
                            {"Curtain", &Covers::Curtain},
                            {"Waiting", &Covers::Waiting}}) {
    engine::Node& place = AddWidget(canvas, "Place", {.5f, .5f}, {x, 0}, {}).node;
    auto [button, face] = AddCard(place, std::string("Show") + name, {250, 130});
    face.Add<engine::Label>(name);
    button.onClick.Add(&covers, show);
    x += 280;
  }
}

}  // namespace app
