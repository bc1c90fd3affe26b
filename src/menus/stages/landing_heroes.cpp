#include "menus/stages/landing_heroes.h"

#include "engine/particle_effect.h"
#include "menus/stages/look.h"

namespace menus::stages {
using engine::Animator;
using engine::Ease;
using engine::Mix;
using engine::Node;
using engine::ParticleEffect;
using engine::Vector3;
using namespace app::look;

namespace {

/// So long all are in motion. Then nothing moves until somebody touches the screen.
constexpr float lively = 28;

/// How much of a motion is left: it fades during the last two seconds.
float Vigour(float time) { return std::clamp((lively - time) / 2, 0.f, 1.f); }

/// From -1 to 1 and back in so many seconds.
float Swing(float time, float seconds) {
  return Vigour(time) * std::sin(time * 360 * engine::radian / seconds);
}

// ---------------------------------------------------------------- the hero

constexpr float heroSize = 1.08f, heroHeight = 83 * heroSize - 10;

Pilot& AddHero(Node& node) {
  Node& shadow = node.AddChild("Shadow", {0, -4});
  auto& pilot = node.AddChild("Pilot", {0, heroHeight}).Add<Pilot>();
  shadow.Add<engine::Drawing>([&pilot](Painter& paint) {
    const float near = std::max(0.f, 1 - (pilot.node.position.y - heroHeight) / 160);
    paint.SoftSpot({0, 0}, Size{230, 30} * (.5f + .5f * near), palette::ink.Faded(.35f * near),
                   .3f);
  });
  return pilot;
}

/// Its feet at a height, wider and lower by a part.
void Stand(Pilot& pilot, float height, float squash) {
  pilot.node.position.y = heroHeight + height - 75 * heroSize * squash;
  pilot.node.scale = Vector3(1 + squash, 1 - squash, 1) * heroSize;
}

/// It falls from the sky and lands with knees that give; then `pose` goes on as long as it is
/// there. Its company, if it has any, hears of its coming and leaving.
void AddAppearance(Animator& animator, Pilot& pilot, Animator* company,
                   std::function<void(float)> pose) {
  const auto tell = [company](const char* trigger) {
    return [=] {
      if (company) company->SetTrigger(trigger);
    };
  };
  animator.Add({.name = "Away", .pose = [&pilot](float) { Stand(pilot, 700, 0); }});
  animator.Add({.name = "Coming",
                .seconds = .7f,
                .trigger = "show",
                .next = "There",
                .pose =
                    [&pilot](float time) {
                      constexpr float landed = .3f;
                      const float fall = time / landed, since = time - landed;
                      if (since < 0) return Stand(pilot, 560 * (1 - fall * fall), -.1f);
                      Stand(pilot, 0, .3f * std::exp(-9 * since) * std::cos(since * 26));
                    },
                .events = {{0, tell("show")}}});
  animator.Add({.name = "There", .seconds = lively, .pose = [&pilot, pose](float time) {
                  pilot.blinks = time < lively;
                  pose(time);
                }});
  animator.Add({.name = "Leaving",
                .seconds = .3f,
                .trigger = "hide",
                .pose =
                    [&pilot](float time) {
                      const float part = time / .3f;
                      Stand(pilot, 700 * part * part * part, part < .35f ? .16f : -.1f);
                    },
                .events = {{0, tell("hide")}}});
}

// ---------------------------------------------------------------- won

/// Two on each side, the smaller ones outside.
struct Spot {
  float x, size;
};
constexpr Spot spots[] = {{-182, 1.55f}, {182, 1.55f}, {-280, 1.25f}, {280, 1.25f}};

/// Light behind the winner, confetti, and friends that jump along.
Animator& AddParty(Node& node) {
  Node& party = node.AddChild("Party");
  auto& animator = party.Add<Animator>();
  // Behind what was earned, and not on the grass.
  Node& sky = AddWidget(party, "Sky", {.5f, .5f}, {0, 214}, {1200, 800}).node;
  auto& behind = sky.Add<engine::Group>();
  behind.order = -2;
  behind.clips = true;
  Node& light = AddDrawing(sky, "Light", {0, -140}, [](Painter& paint) {
                  Sunburst(paint, 560, 0xFFF3B8_rgb);
                }).node;
  auto& confetti = party.AddChild("Confetti", {0, 22})
                       .Add<ParticleEffect>(
                           [](Painter& paint, float seconds) {
                             Confetti(paint, {0, -20}, seconds);
                           },
                           2.5f);
  confetti.order = -1;
  std::vector<Node*> friends;
  for (int i = 0; i < 4; i++)
    friends.push_back(&AddDrawing(party, "Friend", {spots[i].x, 0}, [i](Painter& paint) {
                         Friend(paint, i);
                       }).node);
  auto jump = [friends](float time, float grown, float height) {
    for (int i = 0; i < 4; i++) {
      const float size = spots[i].size * grown, since = std::fmod(time + i * .31f, .95f);
      friends[i]->scale = {size, size, 1};
      friends[i]->position.y = 22 * size + height * Hop(std::min(1.f, since / .42f));
    }
  };
  animator.Add({.name = "Waiting", .pose = [=, &light](float) {
                  light.scale = {0, 0, 1};
                  jump(0, 0, 0);
                }});
  animator.Add({.name = "Beginning",
                .seconds = .8f,
                .trigger = "show",
                .next = "Party",
                .moves = {{light.scale, {{.28f, {0, 0, 1}}, {.7f, {1, 1, 1}, Ease::OutBack}}}},
                .pose =
                    [=](float time) {
                      const float part = std::clamp((time - .4f) / .4f, 0.f, 1.f);
                      jump(0, engine::Eased(Ease::OutBack, part), 0);
                    },
                .events = {{.3f, [&confetti] { confetti.Play(); }}}});
  animator.Add({.name = "Party", .seconds = lively, .pose = [=, &light](float time) {
                  // It comes to rest early: while it turns, most of the screen is drawn anew.
                  const float turned = std::min(time, 8.f), last = std::max(0.f, turned - 6);
                  light.rotation =
                      engine::Quaternion::Euler(0, 0, last * last * 2.25f - 9 * turned);
                  jump(time, 1, 26 * Vigour(time) * std::min(1.f, time * 3));
                }});
  animator.Add({.name = "Ending",
                .seconds = .25f,
                .trigger = "hide",
                .moves = {{light.scale, {{0, {1, 1, 1}}, {.25f, {0, 0, 1}}}}},
                .pose = [=](float time) { jump(0, 1 - time / .25f, 0); }});
  return animator;
}

// ---------------------------------------------------------------- lost

/// A heart comes back and takes the hero's hand.
Animator& AddComfort(Node& node, Pilot& pilot) {
  static constexpr Vector3 away{410, 540}, near{186, 150};
  Node& heart = node.AddChild("Heart", away);
  heart.scale = {.85f, .85f, 1};
  AddDrawing(heart, "String", {}, [](Painter& paint) {
    paint.Curve({0, 84}, {4, 130}, {-94, 164}, 4, 0xB98A5A_rgb);
  });
  heart.AddChild("Balloon").Add<HeartBalloon>();
  auto& animator = heart.Add<Animator>();
  animator.Add({.name = "Away"});
  animator.Add({.name = "Coming",
                .seconds = 2,
                .trigger = "show",
                .next = "Together",
                .pose = [&](float time) {
                  const float part =
                      engine::Eased(Ease::OutSine, std::clamp((time - .7f) / 1.3f, 0.f, 1.f));
                  heart.position = {Mix(away.x, near.x, part * part), Mix(away.y, near.y, part)};
                  pilot.look = Mix(Vector2{-.3f, .7f}, Vector2{.7f, -.3f}, std::min(1.f, part * 2));
                  pilot.feeling = part > .7f ? Feeling::Calm : Feeling::Sorry;
                }});
  animator.Add({.name = "Together", .seconds = lively, .pose = [&](float time) {
                  heart.position = near + Vector3(4 * Swing(time, 3.3f), 6 * Swing(time, 2.7f));
                  pilot.look = {.7f + .2f * Swing(time, 4), -.3f};
                }});
  animator.Add({.name = "Leaving",
                .trigger = "hide",
                .events = {{0, [&heart] {  // from anywhere
                              engine::Tween::Position(heart, away, .3f).Eases(Ease::InCubic);
                            }}}});
  return animator;
}

}  // namespace

Animator& AddWinner(Node& stand) {
  Node& node = stand.AddChild("Winner");
  auto& animator = node.Add<Animator>();
  Animator& party = AddParty(node);
  Pilot& pilot = AddHero(node);
  pilot.hasGoggles = true;
  pilot.feeling = Feeling::Laughing;
  AddAppearance(animator, pilot, &party, [&pilot](float time) {
    const float beat = std::fmod(time, 1.1f), vigour = Vigour(time);
    Stand(pilot, 30 * vigour * Hop(std::min(1.f, beat / .44f)), 0);
    pilot.arms = std::min(1.f, time * 4) * (.85f + .15f * Swing(time, .28f));
  });
  node.Switch(false);
  return animator;
}

Animator& AddSmiler(Node& stand) {
  Node& node = stand.AddChild("Smiler");
  auto& animator = node.Add<Animator>();
  Pilot& pilot = AddHero(node);
  AddAppearance(animator, pilot, nullptr, [&pilot](float time) {
    Stand(pilot, 0, -.02f * Swing(time, 3));
    pilot.look = {.3f * Swing(time, 5), 0};
  });
  node.Switch(false);
  return animator;
}

Animator& AddLoser(Node& stand) {
  Node& node = stand.AddChild("Loser");
  auto& animator = node.Add<Animator>();
  Pilot& pilot = AddHero(node);
  pilot.feeling = Feeling::Sorry;
  pilot.hasPlaster = true;
  AddAppearance(animator, pilot, &AddComfort(node, pilot),
                [&pilot](float time) { Stand(pilot, 0, -.02f * Swing(time, 3)); });
  node.Switch(false);
  return animator;
}

}  // namespace menus::stages
