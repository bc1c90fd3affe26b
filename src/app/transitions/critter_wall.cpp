#include "app/transitions/critter_wall.h"

#include "app/audio/sounds.h"
#include "app/look/critters.h"
#include "engine/canvas.h"

namespace app {
using namespace look;
using engine::Canvas;
using engine::Node;

namespace {

constexpr float unit = CritterTransitioner::unit;

/// As many critters on top of each other as their number says. They call out as they arrive, the
/// one that meets the others first, and then wait, each in its own way.
class Tower : public engine::Picture {
 public:
  Tower(const CritterTransitioner& wall, int value, bool hangs)
      : wall(wall), value(value), hangs(hangs) {
    order = hangs ? 0 : 1;  // the ears of lower ones stand in front of those above
    isTouchable = true;
  }

  void LateUpdate() override {
    const float y = node.position.y;
    const bool moves = std::exchange(last, y) != y;
    if (std::exchange(isMoving, moves) && !moves && Shows()) {
      arrived = engine::loop.unscaledTime;
      wall.PlaySound(value);
    }
  }

  bool Covers(Vector2 point) const override {
    return std::abs(point.x) <= unit / 2 && point.y <= 0 && point.y >= -unit * value;
  }

  void Draw(Painter& paint) override {
    if (!Shows()) return;  // else its ears would
    const float height = unit * value;
    const Color behind = CoatOf(value).rim;
    paint.RoundBox({0, -height / 2}, {unit + 1, height}, 25, behind);
    const float atTheEdge = hangs ? unit / 4 - height : -unit / 4;
    paint.RoundBox({0, atTheEdge}, {unit + 1, unit / 2}, 0, behind);
    Crowd crowd(value);
    for (int row = 0; row < value; row++) {  // from the top: ears stand in front of those above
      const auto [face, hop] = Mien(hangs ? value - 1 - row : row);
      crowd.Add(face, {0, (row + .5f) * unit - height - hop});
    }
    crowd.Draw(paint);
  }

 private:
  bool Shows() const {
    constexpr float edge = Canvas::height / 2 - .5f;
    return node.position.y < edge && node.position.y + unit * value > -edge &&
           std::abs(node.position.x) < (Canvas::GetSize().width + unit) / 2;
  }

  /// Of one of them, counted from where the others are: its face, and how high it hops.
  std::pair<Face, float> Mien(int index) const {
    if (isMoving) return {index % 2 ? Face::Joy : Face::Call, 0};
    const float column = node.position.x / unit, since = float(engine::loop.unscaledTime - arrived);
    // A ripple runs away from where they met.
    const float met = since - .04f * index;
    if (met < 0) return {Face::Ahead, 0};
    if (met < .3f) return {index % 3 ? Face::Joy : Face::Call, 7 * Hop(met / .3f)};
    // Every now and then a wave runs through all of them.
    const float wave =
        std::fmod(float(engine::loop.unscaledTime) * .9f - column * .045f + 20, 1.5f);
    if (wave < .22f) return {Face::Joy, 6 * Hop(wave / .22f)};
    const int own = int(column * 7 + value * 3 + index * 5 + 200);
    constexpr Face faces[] = {Face::Ahead, Face::Right, Face::Ahead, Face::Up,   Face::Left,
                              Face::Blink, Face::Ahead, Face::Joy,   Face::Right};
    return {faces[(own + int(met * 1.3f + own % 4 * .25f)) % 9], 0};
  }

  const CritterTransitioner& wall;
  const int value;
  const bool hangs;
  float last = NAN;
  bool isMoving = false;
  double arrived = 0;
};

/// Behind the critters: fills what round heads leave open where they meet. Once all have met,
/// nothing of the scene below has to be drawn any more.
class Ground : public engine::Picture {
 public:
  explicit Ground(const CritterTransitioner& wall) : wall(wall) {
    order = -1;
    isTouchable = true;
  }

  void LateUpdate() override {
    const bool isClosed = wall.IsClosed();
    if (!std::exchange(wasClosed, isClosed) && isClosed) wall.PlaySound();
  }

  bool Covers(Vector2) const override { return !wall.IsLeaving(); }

  void Draw(Painter& paint) override {
    if (prepared < critterCount) Crowd(++prepared).Draw(paint);  // all at once would be felt
    if (wall.IsClosed()) paint.Gradient({0, 0}, Canvas::GetSize(), palette::ink);
    for (auto& column : wall.Columns())
      if (column.IsClosed())
        paint.RoundBox({column.up->position.x, -column.up->position.y}, {unit + 2, 60}, 0,
                       CoatOf(column.value).rim);
  }

 private:
  const CritterTransitioner& wall;
  bool wasClosed = false;
  int prepared = 0;
};

const engine::SoundClip* ClipOf(const AudioEvent& event) {
  return event.GetComponent<AudioClipComponent>()->audioClip;
}

std::map<int, std::vector<const engine::SoundClip*>> CritterReactionSounds() {
  std::map<int, std::vector<const engine::SoundClip*>> sounds;
  for (int value = 1; value <= critterCount; value++) {
    const Calls& calls = GetCalls(value);
    for (auto& call : {calls.oh, calls.yay, calls.hm, calls.wee, calls.ohNo, calls.hey})
      sounds[value].push_back(ClipOf(*call));
  }
  return sounds;
}

/// Three voices that find each other.
const AudioEvent& Together() {
  const auto voice = [](const char* notes, double mouth) {
    return engine::SoundPart{.timbre = {"oaa", mouth},
                             .notes = notes,
                             .decay = .12,
                             .attack = .04,
                             .hold = .35,
                             .glide = .12,
                             .vibrato = .01};
  };
  static const auto sound =
      MakeSound({.name = "critters together",
                 .step = .6,
                 .parts = {voice("D5>G5", 1.5), voice("B4>D5", 1.4), voice("C4>G4", 1.3)},
                 .room = .1});
  return *sound;
}

}  // namespace

CritterTransitioner& BuildCritterWall(Node& parent) {
  Node& node = parent.AddChild("CritterWall");
  node.Add<Canvas>();
  node.Add<engine::Group>();
  auto& wall = node.Add<CritterTransitioner>();
  node.AddChild("Ground").Add<Ground>(wall);
  wall.root = &node.AddChild("Critters");
  wall.numPrefab = [&wall](Node& under, int value, bool hangs) -> Node& {
    Node& critter = under.AddChild("Critter" + std::to_string(value));
    critter.Add<Tower>(wall, value, hangs);
    return critter;
  };
  wall.critterReactionSounds = CritterReactionSounds();
  wall.critterTogetherSound = ClipOf(Together());
  return wall;
}

}  // namespace app
