#include "engine/tween.h"

#include "engine/random.h"

namespace engine {

struct Tween::State {
  struct Item {
    float start;
    std::shared_ptr<State> tween;  // or else
    std::function<void()> call;
  };

  std::weak_ptr<const Living> life;
  const void *target, *name = nullptr;
  float seconds = 0;
  Apply apply;              // of a plain tween
  std::vector<Item> items;  // of a sequence, by their start
  float lastStart = 0;

  Ease ease = Ease::OutQuad;
  float delay = 0, speed = 1;
  int loops = 1;
  bool returns = false, isUnscaled = false;
  std::function<void()> onUpdate, onComplete, onKill;

  float time = 0, shown = -1;
  int round = 0;
  bool began = false, isOver = false, isComplete = false;
  CompletionSource<void> over;

  bool TargetLives() const {
    const auto living = life.lock();
    return living && living->Alive();
  }
  float Total() const {
    return loops < 0 ? std::numeric_limits<float>::infinity() : delay + seconds * loops;
  }
  bool IsOn(const void* wanted) const {
    return target == wanted || name == wanted || std::ranges::any_of(items, [&](auto& item) {
             return item.tween && item.tween->IsOn(wanted);
           });
  }

  void Advance(float delta) {
    time += delta * speed;
    Go(time);
    if (isOver) return;  // a callback ended it
    if (onUpdate) onUpdate();
    if (!isOver && time >= Total()) Finish();
  }
  void Finish() {
    isOver = isComplete = true;
    if (onComplete) onComplete();
    over.Complete();
  }
  void Kill() {
    if (std::exchange(isOver, true)) return;
    if (onKill && life.lock()) onKill();
    over.Complete();
  }

  /// Shows what it is like at so many seconds since its beginning.
  void Go(float to) {
    if (to < delay && !began) return;
    const float since = std::max(to - delay, 0.f);
    int now = seconds > 0 ? int(since / seconds) : 0;
    if (loops > 0) now = std::min(now, loops - 1);
    for (; round < now && !isOver; round++) {
      Show(returns && round % 2 ? 0 : seconds);
      if (!returns) shown = -1;  // its calls are due again
    }
    const float at = std::min(since - now * seconds, seconds);
    if (!isOver) Show(returns && now % 2 ? seconds - at : at);
  }

  void Show(float at) {
    const float before = std::exchange(shown, at);
    if (apply) {
      apply(Eased(ease, seconds > 0 ? at / seconds : 1), !began);
      began = true;
      return;
    }
    began = true;
    auto show = [&](Item& item) {
      if (isOver) return;
      if (item.call) {
        if (before < item.start && at >= item.start) item.call();
      } else if (at >= item.start || before > item.start) {
        item.tween->PlayTo(at - item.start);
      }
    };
    // Backwards the first one comes last: what it started from is what remains.
    const auto copy = items;
    if (at < before)
      for (auto item : std::views::reverse(copy)) show(item);
    else
      for (auto item : copy) show(item);
  }
  /// As a part of a sequence.
  void PlayTo(float at) {
    const float end = Total();
    Go(std::clamp(at, 0.f, end));
    if (onUpdate && at <= end) onUpdate();
    const bool ends = at >= end;
    if (ends && !std::exchange(isComplete, ends) && onComplete) onComplete();
    isComplete = ends;
  }
};

Tween::Tween(Object& target, float seconds, Apply apply) : state(std::make_shared<State>()) {
  state->life = target.weak_from_this();
  state->target = &target;
  state->seconds = seconds;
  state->apply = std::move(apply);
  playing.push_back(state);
}

// ---------------------------------------------------------------- what moves

Tween Tween::Position(Node& node, Vector3 to, float seconds) {
  return Value(node, node.position, to, seconds);
}

Tween Tween::WorldPosition(Node& node, Vector3 to, float seconds) {
  return Value<Vector3>(
      node, [&node] { return node.WorldPosition(); },
      [&node](Vector3 now) { node.SetWorldPosition(now); }, to, seconds);
}

Tween Tween::Scale(Node& node, Vector3 to, float seconds) {
  return Value(node, node.scale, to, seconds);
}

Tween Tween::Rotation(Node& node, Vector3 toDegrees, float seconds) {
  return Tween(
      node, seconds,
      [&node, toDegrees, from = Vector3(), way = Vector3()](float part, bool begins) mutable {
        if (begins) {
          from = node.rotation.EulerAngles();
          auto shorter = [](float degrees) { return std::remainder(degrees, 360.f); };
          const Vector3 turn = toDegrees - from;
          way = {shorter(turn.x), shorter(turn.y), shorter(turn.z)};
        }
        node.rotation = Quaternion::Euler(from + way * part);
      });
}

Tween Tween::Turn(Node& node, Vector3 byDegrees, float seconds) {
  return Tween(node, seconds,
               [&node, byDegrees, from = Quaternion()](float part, bool begins) mutable {
                 if (begins) from = node.rotation;
                 node.rotation = from * Quaternion::Euler(byDegrees * part);
               });
}

Tween Tween::Jump(Node& node, Vector3 to, float height, int jumps, float seconds) {
  Tween tween(node, seconds, [=, &node, from = Vector3()](float part, bool begins) mutable {
    if (begins) from = node.position;
    const float hop = std::fmod(part * jumps, 1.f);
    node.position = Mix(from, to, part) + Vector3(0, height * 4 * hop * (1 - hop));
  });
  return tween.Eases(Ease::Linear);
}

// ---------------------------------------------------------------- what swings

Tween Tween::Swinging(Node& node, Vector3 Node::* what, Vector3 strength, float seconds,
                      std::function<Vector3(float)> swing) {
  Tween tween(node, seconds, [=, &node, last = Vector3()](float part, bool) mutable {
    // Others may move it at the same time.
    const Vector3 now = part < 1 ? strength.Scaled(swing(part)) : Vector3();
    node.*what += now - last;
    last = now;
  });
  return tween.Eases(Ease::Linear);
}

namespace {

/// There and back, less and less.
std::function<Vector3(float)> Punch(float seconds, Tween::Swing swing) {
  const float swings = std::max(2.f, std::floor(swing.vibrato * seconds));
  return [=](float part) {
    float out = std::sin(part * swings * 180 * radian) * (1 - part);
    if (out < 0) out *= swing.elasticity;
    return Vector3(out, out, out);
  };
}

/// From place to place around the middle.
std::function<Vector3(float)> Shake(float seconds, Tween::Swing swing) {
  const int count = std::max(2, int(swing.vibrato * seconds));
  std::vector<Vector3> places{{}};
  float angle = random.Float(0, 360);
  for (int i = 1; i < count; i++) {
    angle += 180 + random.Float(-swing.randomness, swing.randomness);
    const float far = swing.fadesOut ? 1 - float(i) / count : 1;
    places.push_back(
        Vector3(std::cos(angle * radian), std::sin(angle * radian), std::sin(angle * 2 * radian)) *
        far);
  }
  places.insert(places.end(), 2, {});
  return [=](float part) {
    const int step = part * count;
    const Vector3 at = Mix(places[step], places[step + 1], part * count - step);
    return swing.snaps ? Vector3(std::round(at.x), std::round(at.y), std::round(at.z)) : at;
  };
}

}  // namespace

Tween Tween::PunchPosition(Node& node, Vector3 by, float seconds, Swing swing) {
  return Swinging(node, &Node::position, by, seconds, Punch(seconds, swing));
}

Tween Tween::PunchScale(Node& node, Vector3 by, float seconds, Swing swing) {
  return Swinging(node, &Node::scale, by, seconds, Punch(seconds, swing));
}

Tween Tween::ShakePosition(Node& node, Vector3 strength, float seconds, Swing swing) {
  return Swinging(node, &Node::position, strength, seconds, Shake(seconds, swing));
}

Tween Tween::ShakeScale(Node& node, Vector3 strength, float seconds, Swing swing) {
  return Swinging(node, &Node::scale, strength, seconds, Shake(seconds, swing));
}

Tween Tween::SwingingTurn(Node& node, Vector3 degrees, float seconds,
                          std::function<Vector3(float)> swing) {
  Tween tween(node, seconds, [=, &node, last = Quaternion()](float part, bool) mutable {
    const Quaternion now = part < 1 ? Quaternion::Euler(degrees.Scaled(swing(part))) : Quaternion();
    node.rotation = node.rotation * last.Inverse() * now;
    last = now;
  });
  return tween.Eases(Ease::Linear);
}

Tween Tween::PunchRotation(Node& node, Vector3 byDegrees, float seconds, Swing swing) {
  return SwingingTurn(node, byDegrees, seconds, Punch(seconds, swing));
}

Tween Tween::ShakeRotation(Node& node, Vector3 degrees, float seconds, Swing swing) {
  return SwingingTurn(node, degrees, seconds, Shake(seconds, swing));
}

// ---------------------------------------------------------------- sequences

Tween Tween::Sequence(Object& owner) { return Tween(owner, 0, nullptr); }

Tween& Tween::Append(Tween next) { return Insert(state->seconds, std::move(next)); }

Tween& Tween::Join(Tween other) { return Insert(state->lastStart, std::move(other)); }

Tween& Tween::Insert(float atSecond, Tween other) {
  std::erase(playing, other.state);
  state->lastStart = atSecond;
  state->seconds = std::max(state->seconds, atSecond + other.state->Total());
  state->items.push_back({atSecond, other.state, nullptr});
  std::ranges::stable_sort(state->items, {}, &State::Item::start);
  return *this;
}

Tween& Tween::Wait(float seconds) {
  state->lastStart = state->seconds += seconds;
  return *this;
}

Tween& Tween::Call(std::function<void()> callback) {
  state->items.push_back({state->seconds, nullptr, std::move(callback)});
  return *this;
}

// ---------------------------------------------------------------- how

Tween& Tween::Eases(Ease ease) {
  state->ease = ease;
  return *this;
}

Tween& Tween::After(float seconds) {
  state->delay = seconds;
  return *this;
}

Tween& Tween::Loops(int count, bool returns) {
  state->loops = count;
  state->returns = returns;
  return *this;
}

Tween& Tween::Unscaled() {
  state->isUnscaled = true;
  return *this;
}

Tween& Tween::SetSpeed(float to) {
  state->speed = to;
  return *this;
}

Tween& Tween::Named(const void* id) {
  state->name = id;
  return *this;
}

Tween& Tween::OnUpdate(std::function<void()> callback) {
  state->onUpdate = std::move(callback);
  return *this;
}

Tween& Tween::OnComplete(std::function<void()> callback) {
  state->onComplete = std::move(callback);
  return *this;
}

Tween& Tween::OnKill(std::function<void()> callback) {
  state->onKill = std::move(callback);
  return *this;
}

// ---------------------------------------------------------------- what becomes of it

float Tween::Seconds() const { return state->seconds; }
bool Tween::IsPlaying() const { return !state->isOver; }
bool Tween::IsComplete() const { return state->isComplete; }
void Tween::Kill() { state->Kill(); }

void Tween::Complete() {
  if (state->isOver || state->loops < 0) return;
  state->isOver = true;  // calls that are still to come are left out
  for (auto& item : state->items)
    if (item.tween) item.tween->PlayTo(state->seconds - item.start);
  if (state->apply) state->Go(state->Total());
  state->Finish();
}

Task<void> Tween::Ended() const { return state->over; }

bool Tween::IsAnyOn(const void* target) {
  return std::ranges::any_of(playing,
                             [&](auto& tween) { return !tween->isOver && tween->IsOn(target); });
}

void Tween::KillAll(const void* target) {
  for (auto& tween : std::vector(playing))
    if (tween->target == target || tween->name == target) tween->Kill();
}

void Tween::AdvanceAll() {
  for (auto& tween : std::vector(playing)) {
    if (tween->isOver) continue;
    if (!tween->TargetLives())
      loop.Call([&] { tween->Kill(); });
    else
      loop.Call([&] { tween->Advance(tween->isUnscaled ? loop.unscaledDelta : loop.delta); });
  }
  std::erase_if(playing, [](auto& tween) { return tween->isOver; });
}

}  // namespace engine
