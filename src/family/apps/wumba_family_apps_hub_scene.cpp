#include "app/look/modal.h"
#include "engine/random.h"
#include "family/apps/apps_hub.h"
#include "family/apps/hub_sky.h"
#include "family/apps/open_app.h"
#include "family/apps/radial_carousel_item.h"

namespace family::apps {
using namespace app::look;
using engine::Node;
using engine::ScrollArea;

namespace {

class WumbaFamilyAppsHubView : public engine::Component {
 public:
  AppItems itemData;
  ScrollArea* linearCarousel = nullptr;

  void Start() override {
    frame::ScreenOrientationUtility::ForceLandscape();
    manager.Analytics->LogEvent("Reach AppsHub");
  }
  void Update() override {
    if (engine::input.Pressed(engine::Key::Back) && Modal::AllOn().empty()) OnCloseAppsHub();
  }
  void OnCloseAppsHub() { manager.GoToGame(true).Ignore(); }
  /// One that isn't in front comes there first.
  void OnLinearCarouselItemClicked(int item) {
    if (linearCarousel->CurrentItem() != item) return linearCarousel->GoTo(item, .3f);
    OpenApp(manager, itemData[item], [this] { OnCloseAppsHub(); });
  }

 private:
  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
};

constexpr Color mist{.8f, .76f, 1, .3f};

void AddSky(Node& sky, const ScrollArea& list, const menus::common::IdleClock& clock) {
  sky.AddChild("Place").Add<Place>(Space);
  for (int i = 0; i < 16; i++) {
    const engine::Vector3 at{engine::randomScenery.Float(-720, 720),
                             engine::randomScenery.Float(-40, 340)};
    sky.AddChild("SmallStar", at).Add<SmallStar>().clock = &clock;
  }
  for (auto [x, y, larger] : {std::array{-420.f, 250.f, .7f}, {160, 180, .5f}, {520, 290, .8f}}) {
    auto& cloud = sky.AddChild("LinearCloud", {0, y}).Add<LinearCloud>();
    cloud.x = x, cloud.larger = larger;
    cloud.tint = mist;
    cloud.directionalScrollSnap = &list;
    cloud.clock = &clock;
  }
  for (auto [angle, height] : {std::array{-7.f, 30.f}, {4.f, -40.f}}) {
    auto& cloud = sky.AddChild("RadialCloud").Add<RadialCloud>();
    cloud.angle = angle, cloud.height = height;
    cloud.tint = mist;
    cloud.directionalScrollSnap = &list;
    cloud.clock = &clock;
  }
}

}  // namespace

void ShowAppsHub(engine::Scene& scene, const AppItems& apps) {
  Node& canvas = AddCanvas(scene, "AppsHub", 0);
  auto& hub = canvas.Add<WumbaFamilyAppsHubView>();
  auto& clock = canvas.Add<menus::common::IdleClock>();
  hub.itemData = apps;
  const auto own = std::ranges::find_if(hub.itemData, IsThisApp);
  if (own != hub.itemData.end()) std::rotate(hub.itemData.begin(), own, own + 1);

  Node& sky = canvas.AddChild("Sky");
  Node& wheel = canvas.AddChild("Wheel");
  auto& window = engine::AddFilling(canvas, "LinearCarousel");
  auto& row = engine::AddScrollArea<engine::Row>(window);
  hub.linearCarousel = &window.node.Need<ScrollArea>();
  hub.linearCarousel->snaps = true;
  for (int i = 0; i < int(apps.size()); i++) {
    const std::string name = "item_" + std::to_string(i);
    Node& entry = AddWidget(row.node, name, {600, 560}).node;
    entry.Add<engine::TouchArea>();
    auto& button = entry.Add<engine::Button>();
    button.onClick.Add(&hub, [&hub, i] { hub.OnLinearCarouselItemClicked(i); });
    auto& item = wheel.AddChild(name).Add<RadialCarouselItem>();
    item.app = &hub.itemData[i];
    item.linearCarouselReferenceItem = &button;
  }
  AddSky(sky, *hub.linearCarousel, clock);

  Node& safe = engine::AddSafeArea(canvas).node;
  Node& back = AddWidget(safe, "Back", {0, 1}, {66, -66}, {92, 92}).node;
  back.Add<engine::Button>().onClick.Add(&hub, &WumbaFamilyAppsHubView::OnCloseAppsHub);
  back.Add<ButtonFace>(leaveButton, 92.f);
}

void BuildWumbaFamilyAppsHub(engine::Scene& scene) { ShowAppsHub(scene, Apps()); }

}  // namespace family::apps
