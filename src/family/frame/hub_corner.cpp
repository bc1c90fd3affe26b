#include "family/frame/hub_corner.h"

#include "app/look/avatars.h"
#include "app/look/widgets.h"
#include "family/frame/menu_buttons.h"
#include "family/kids/characters.h"
#include "family/kids/wumba_profile_metadata.h"
#include "menus/common/idle_clock.h"

namespace family::frame {
using namespace app::look;
using engine::Node;

namespace {

constexpr float diameter = 88, gap = 16;

void Planet(Painter& paint) {
  constexpr char picture[] = R"(<svg viewBox='0 0 112 112'>
    <linearGradient id='b' gradientUnits='userSpaceOnUse' x1='0' y1='22' x2='0' y2='90'>
      <stop offset='0' stop-color='#c9b5fa'/><stop offset='1' stop-color='#8367d8'/></linearGradient>
    <g transform='rotate(-16 56 56)'>
      <path d='M7 58 A49 15 0 0 1 105 58' fill='none' stroke='#e39a1f' stroke-width='8'/>
      <circle cx='56' cy='56' r='34' fill='url(#b)'/>
      <path d='M25 42 Q56 32 87 42 Q84 35 80 32 Q56 25 32 32 Q28 35 25 42 Z' fill='#dccdfd'/>
      <path d='M25 71 Q56 84 87 71 Q82 81 76 84 Q56 92 36 84 Q30 81 25 71 Z' fill='#6f54c6'/>
      <path d='M7 58 A49 15 0 0 0 105 58' fill='none' stroke='#ffc233' stroke-width='9'/></g>
    <circle cx='45' cy='48' r='5.5' fill='#2a2b5a'/><circle cx='65' cy='46' r='5.5' fill='#2a2b5a'/>
    <circle cx='46.500' cy='46' r='2' fill='#fff'/><circle cx='66.500' cy='44' r='2' fill='#fff'/>
    <path d='M50 55 Q56 61 62 54' fill='none' stroke='#2a2b5a' stroke-width='3.500'
      stroke-linecap='round'/></svg>)";
  paint.Svg(picture, {0, 0}, {112, 112});
}

/// Whoever plays looks out of it.
void Hut(Painter& paint) {
  paint.RoundBox({0, 16}, {70, 54}, 12, {palette::white, palette::cream, palette::creamLip, 4});
  constexpr char roof[] = R"(<svg viewBox='0 0 100 50'>
    <path d='M50 4 L94 42 Q90 48 82 47 L18 47 Q10 48 6 42 Z' fill='#c94a42'/>
    <path d='M50 2 L92 38 Q88 43 80 42 L20 42 Q12 43 8 38 Z' fill='#ff7f73'/></svg>)";
  paint.Svg(roof, {0, -22}, {100, 50});
  const auto kid = core::WumbaFamilyManager::Need().ProfileManager->Current();
  auto window = paint.Place({0, 18});
  AvatarBadge(paint, kids::FindCharacter(kid ? kids::GetEmoteId(*kid) : ""), 50);
}

/// Goes round the planet, ten degrees a second.
struct Moon : engine::Picture {
  const menus::common::IdleClock* clock = nullptr;
  void Draw(Painter& paint) override {
    const float angle = engine::radian * (10 * clock->Seconds() - 60);
    paint.Ellipse({48 * std::cos(angle), 48 * std::sin(angle)}, {15, 15},
                  {palette::white, palette::cream, palette::creamLip, 2});
  }
};

/// To the left of those that are there.
template <class Way>
Node& AddSign(Node& corner, const std::string& name, void (*draw)(Painter& paint)) {
  const float x = -(diameter + gap) * corner.Children().size();
  Node& node = AddWidget(corner, name, {.5f, .5f}, {x, 0}, {diameter, diameter}).node;
  auto& button = node.Add<engine::Button>();
  node.Add<engine::TouchArea>();
  node.Add<engine::Drawing>([&button, draw](Painter& paint) {
    const float pressed = EaseOut(button.Pressed());
    TouchRing(paint, diameter, float(button.SinceTouch() / .25));
    auto place = paint.Place({0, 0}, 0, diameter / 100 * (1 - .1f * pressed));
    paint.SoftSpot({0, 8}, {112, 112}, palette::ink.Faded(.2f), .5f);
    draw(paint);
  });
  node.Add<Way>();
  return node;
}

}  // namespace

void BuildHubCorner(Node& corner) {
  AddSign<LaunchpadButton>(corner, "Planet", Planet);
  if (core::WumbaFamilyManager::Need().ProfileManager->Count() > 1)
    AddSign<WumbaFamilySettingsButton>(corner, "Hut", Hut);
}

void BuildGamesCorner(Node& corner) {
  Node& planet = AddSign<WumbaFamilyAppsHubButton>(corner, "Planet", Planet);
  auto& clock = planet.Add<menus::common::IdleClock>();
  planet.AddChild("Moon").Add<Moon>().clock = &clock;
}

}  // namespace family::frame
