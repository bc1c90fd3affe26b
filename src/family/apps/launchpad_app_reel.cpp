#include "family/apps/launchpad_app_reel.h"

#include "app/look/modal.h"
#include "engine/application.h"
#include "engine/screen.h"
#include "family/apps/open_app.h"
#include "menus/stages/look.h"

namespace family::apps {
using namespace app::look;
using namespace app::look::palette;

LaunchpadAppReel::LaunchpadAppReel(AppItems all) : apps(std::move(all)) {
  isTouchable = true;
  const auto own = std::ranges::find_if(apps, IsThisApp);
  if (own != apps.end()) std::ranges::rotate(apps, own);
  RefreshAppsState();
  if (appsState.size() != apps.size())
    throw engine::ArgumentException("Two apps of the launchpad have the same id");
}

void LaunchpadAppReel::RefreshAppsState() {
  for (auto& app : apps) appsState[app.CurrentPlatformUri()] = IsInstalled(app);
}

void LaunchpadAppReel::Awake() {
  engine::application.onFocus.Add(this, [this](bool has) {
    if (has) RefreshAppsState();
  });
}

void LaunchpadAppReel::GlideTo(float there) {
  from = at;
  to = there;
  part = 0;
}

void LaunchpadAppReel::Turn(int by) {
  if (apps.size() > 1 && part >= 1 && !isHeld) GlideTo(std::round(at) + by);
}

void LaunchpadAppReel::OnDragBegin(const engine::PointerEvent&) {
  isHeld = true;
  dragFrom = at;
  part = 1;
  pressed = engine::loop.unscaledTime;
}

/// How far the finger is from where it came down.
float LaunchpadAppReel::Pulled(const engine::PointerEvent& event) const {
  return (event.position.x - event.pressPosition.x) / engine::screen.pixels.width * GetSize().width;
}

void LaunchpadAppReel::OnDrag(const engine::PointerEvent& event) {
  at = dragFrom - Pulled(event) / slot;
}

void LaunchpadAppReel::OnDragEnd(const engine::PointerEvent& event) {
  isHeld = false;
  const float way = Pulled(event);
  const bool isFlick = !event.endsByItself && engine::loop.unscaledTime - pressed < flick &&
                       std::abs(way) > shortest;
  GlideTo(!isFlick ? std::round(at) : way < 0 ? std::floor(at) + 1 : std::ceil(at) - 1);
}

void LaunchpadAppReel::OnPointerClick(const engine::PointerEvent& event) {
  const float x = (node.Need<engine::Widget>().PartAt(event.position).x - .5f) * GetSize().width;
  if (std::abs(x) > slot / 2)
    Turn(x < 0 ? -1 : 1);
  else if (part >= 1)
    onTouched();
}

void LaunchpadAppReel::Update() {
  const float seconds = float(engine::loop.delta);
  if (Modal::AllOn().empty()) {
    if (engine::input.Pressed(engine::Key::Left)) Turn(-1);
    if (engine::input.Pressed(engine::Key::Right)) Turn(1);
  }
  if (part < 1) {
    part = std::min(1.f, part + seconds / glide);
    at = part < 1 ? engine::Mix(from, to, part * (2 - part)) : to;
  }
  // Its name comes when an app has come to rest, and goes as soon as it leaves.
  const bool rests = std::abs(at - std::round(at)) < (named > 0 ? .06f : .01f);
  named = std::clamp(named + (rests ? seconds : -2 * seconds) / .3f, 0.f, 1.f);
}

void LaunchpadAppReel::Draw(Painter& paint) {
  const long middle = std::lround(at);
  // One that is alone follows itself: that shows only while somebody pulls.
  const float others = apps.size() > 1 ? 1 : std::min(1.f, std::abs(at - middle) * 6);
  const float landing = 12 * Hop(named);  // gives way a little as it comes to rest
  // Who is in the middle stands in front of its neighbours, which are far away and pale.
  for (long step : {2, -2, 1, -1, 0}) {
    const float off = middle + step - at, far = std::abs(off), near = std::max(0.f, 1 - far);
    if (far >= 1.6f) continue;
    const LaunchpadAppItem& app = apps[Wrapped(middle + step)];
    auto place = paint.Place({off * slot, landing * near - 40 * std::min(far, 1.f)}, 0,
                             larger * (.55f + .45f * near));
    const bool isThisApp = IsThisApp(app);
    const Color glow = isThisApp ? 0xFFF0B8_rgb : Mix(app.light, white, .5f);
    if (near > 0) paint.SoftSpot({0, -60}, {900, 720}, glow.Faded(.9f * near), .12f);
    if (near > 0 && isThisApp) {  // the brightest
      auto light = paint.Place({0, -70});
      menus::stages::Sunburst(paint, 430, white.Faded(.9f * near));
    }
    const float seen = std::clamp(1 - .5f * far, 0.f, 1.f) * std::clamp((1.6f - far) * 2, 0.f, 1.f);
    auto pale = paint.Tint({1, 1, 1, step ? seen * others : seen});
    AppIsland(paint, app);
  }
}

}  // namespace family::apps
