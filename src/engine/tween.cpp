#include "engine/tween.h"

#include "engine/canvas.h"
#include "engine/random.h"

namespace engine {
namespace {

/// Lets ten frames of 0.1 s make a second.
constexpr double tiny = 1e-6;

void Also(std::function<void()>& calls, std::function<void()> last) {
  if (!calls)
    calls = std::move(last);
  else
    calls = [first = std::move(calls), last = std::move(last)] {
      first();
      last();
    };
}

}  // namespace

/// A tween, alone or as a part of a sequence. Whatever a callback does to it counts at once:
/// `moves` tells the call that is under way to leave it at that.
struct Tween::State : FlowOf<void> {
  struct Part {
    std::shared_ptr<State> tween;  // or else
    std::function<void()> call;
  };

  const Living *target = nullptr, *owner = nullptr;
  std::weak_ptr<const Living> life;
  std::vector<Token::Registration> ties;  // to what it ends with
  Apply apply;                            // of a plain tween
  std::multimap<double, Part> parts;      // of a sequence, by their start
  double lastStart = 0;

  Ease ease = Ease::OutQuad;
  double seconds = 0, delay = 0, speed = 1;
  int loops = 1;
  bool returns = false, isUnscaled = false, isPart = false;
  std::function<void()> onUpdate, onComplete, onEnd;

  double time = 0;    // since its beginning
  int round = 0;      // of its loops,
  double shown = -1;  // and what that shows; below 0 it has yet to call what it calls at 0
  bool began = false, isComplete = false, stopped = false;
  size_t moves = 0;

  double Total() const {
    return loops < 0 ? std::numeric_limits<double>::infinity() : delay + seconds * loops;
  }
  bool IsAtEnd() const { return time > Total() - tiny; }
  void EndWith(const Token& token) {
    ties.push_back(token.OnCancel([this] { Stop(cancelled); }));
  }

  /// It moves no more, nor do its parts.
  void Stop(const std::exception_ptr& error = nullptr) {
    stopped = true;
    moves++;
    for (auto& [start, part] : parts)
      if (part.tween) part.tween->Stop(error ? cancelled : nullptr);
    TellEnd(error);
  }
  void TellEnd(const std::exception_ptr& error = nullptr) {
    if (End(error) && onEnd) Guarded(onEnd);
  }
  void TellWhetherComplete(bool calls) {
    const bool wasComplete = std::exchange(isComplete, IsAtEnd());
    if (!isComplete || wasComplete) return;
    const size_t move = moves;
    if (calls && onComplete) Guarded(onComplete);
    if (moves == move) TellEnd();
  }

  void Advance(double delta) {
    try {
      if (Go(time + delta * speed, true)) TellWhetherComplete(true);
    } catch (...) {
      Stop(std::current_exception());
    }
    if (ended) Stop();
  }
  /// As a part of a sequence.
  void Follow(double to, bool calls) {
    if (to > Total() - tiny) to = Total();
    if (to == time && began) return;
    if (Go(to, calls)) TellWhetherComplete(calls);
  }

  /// Becomes what it is so many seconds after its beginning. False if it was ended or taken
  /// elsewhere on the way, as in all that follows.
  bool Go(double to, bool calls) {
    if (stopped) return false;
    if (life.expired()) {  // an asset, which goes without a word
      onEnd = nullptr;
      Stop(cancelled);
      return false;
    }
    const size_t move = ++moves;
    time = to;
    if (!began && to < delay - tiny) return true;
    if (!Show(std::max(to - delay, 0.), calls)) return false;
    if (calls && onUpdate) Guarded(onUpdate);
    return moves == move;
  }
  /// Goes through its rounds, forwards or back. Where two meet, the earlier one shows its end.
  bool Show(double since, bool calls) {
    int now = seconds > 0 ? std::max(0, int(std::ceil((since - tiny) / seconds)) - 1) : 0;
    if (loops > 0) now = std::min(now, loops - 1);
    while (round != now) {
      const bool forwards = round < now;
      if (!ShowInRound(forwards ? seconds : 0, calls && forwards)) return false;
      round += forwards ? 1 : -1;
      if (!returns && !ShowInRound(forwards ? 0 : seconds, false)) return false;
    }
    const double at = since - now * seconds;
    return ShowInRound(at > seconds - tiny ? seconds : std::max(at, 0.), calls);
  }
  bool ShowInRound(double at, bool calls) {
    if (returns && round % 2) at = seconds - at;
    const size_t move = moves;
    const double before = std::exchange(shown, at);
    const bool begins = !std::exchange(began, true);
    if (apply)
      apply(Eased(ease, seconds > 0 ? float(at / seconds) : 1), begins);
    else if (at >= before)
      ShowForwards(before, at, calls);
    else
      ShowBackwards(at, calls);
    return moves == move;
  }
  void ShowForwards(double before, double at, bool calls) {
    auto isDue = [](double start, double at) { return start <= at + tiny; };
    const size_t move = moves;
    for (auto& [start, part] : parts) {
      if (moves != move || !isDue(start, at)) return;
      if (part.tween)
        part.tween->Follow(at - start, calls);
      else if (calls && !isDue(start, before))
        Guarded(part.call);
    }
  }
  /// The first one comes last: what it started from is what remains.
  void ShowBackwards(double at, bool calls) {
    const size_t move = moves;
    for (auto& [start, part] : std::views::reverse(parts)) {
      if (moves != move) return;
      if (part.tween && part.tween->began) part.tween->Follow(std::max(at - start, 0.), calls);
    }
    if (at == 0) shown = -1;
  }

  /// Parts that have ended still count while their sequence may come back to them.
  void CollectOn(const Living* thing, bool comesBack, std::vector<State*>& found) {
    if (stopped || (ended && !comesBack)) return;
    if (target == thing || owner == thing) return found.push_back(this);
    for (auto& [start, part] : parts)
      if (part.tween) part.tween->CollectOn(thing, comesBack || loops != 1, found);
  }
  /// What callbacks hold may hold this one in turn.
  void LetGo() {
    ties.clear();
    apply = nullptr;
    onUpdate = onComplete = onEnd = nullptr;
    for (auto& [start, part] : std::exchange(parts, {}))
      if (part.tween) part.tween->LetGo();
  }
};

Tween::Tween() : Task(std::make_shared<State>()) { Kill(); }

Tween::Tween(Object& target, float seconds, Apply apply) : Task(std::make_shared<State>()) {
  State& state = My();
  state.target = &target;
  state.life = target.weak_from_this();
  state.seconds = seconds > 1e-4f ? seconds : 0;  // no frame is that short
  state.apply = std::move(apply);
  state.EndWith(target.Gone());
  playing.push_back(std::static_pointer_cast<State>(result));
}

Tween::State& Tween::My() const { return static_cast<State&>(*result); }

// ---------------------------------------------------------------- what moves

Quaternion Mix(Quaternion from, Quaternion to, float part) {
  const Quaternion way = from.Inverse() * to;
  const Vector3 axis{way.x, way.y, way.z};
  const float length = axis.Length();
  if (length == 0) return from;
  // A half turn goes the way it was written; rounding must not decide.
  const float side = way.w < -1e-6f ? -1 : 1;
  const float half = std::atan2(length, side * way.w) * part;
  const Vector3 turned = axis * (side * std::sin(half) / length);
  return from * Quaternion{turned.x, turned.y, turned.z, std::cos(half)};
}

Tween Tween::Position(Node& node, Vector3 to, float seconds) {
  return Value(node, node.position, to, seconds);
}

Tween Tween::WorldPosition(Node& node, Vector3 to, float seconds) {
  return Value(node, &Node::WorldPosition, &Node::SetWorldPosition, to, seconds);
}

Tween Tween::AnchoredPosition(Widget& widget, Vector2 to, float seconds) {
  return Value(widget, &Widget::AnchoredPosition, &Widget::SetAnchoredPosition, to, seconds);
}

Tween Tween::Scale(Node& node, Vector3 to, float seconds) {
  return Value(node, node.scale, to, seconds);
}

Tween Tween::Rotation(Node& node, Vector3 toDegrees, float seconds) {
  return Value(node, node.rotation, Quaternion::Euler(toDegrees), seconds);
}

Tween Tween::WorldRotation(Node& node, Vector3 toDegrees, float seconds) {
  return Value(node, &Node::WorldRotation, &Node::SetWorldRotation, Quaternion::Euler(toDegrees),
               seconds);
}

Tween Tween::Turn(Node& node, Vector3 byDegrees, float seconds) {
  return Tween(node, seconds,
               [&node, byDegrees, from = Quaternion()](float part, bool begins) mutable {
                 if (begins) from = node.rotation;
                 node.rotation = from * Quaternion::Euler(byDegrees * part);
               });
}

namespace {

Vector3 Snapped(Vector3 place, bool snaps) {
  if (!snaps) return place;
  return {std::nearbyint(place.x), std::nearbyint(place.y), std::nearbyint(place.z)};
}

}  // namespace

Tween Tween::Jump(Node& node, Vector3 to, float height, int jumps, float seconds, bool snaps) {
  Tween tween(node, seconds, [=, &node, from = Vector3()](float part, bool begins) mutable {
    if (begins) from = node.position;
    const float hop = std::fmod(part * jumps, 1.f);
    node.position = Snapped(Mix(from, to, part) + Vector3(0, height * 4 * hop * (1 - hop)), snaps);
  });
  return tween.Eases(Ease::Linear);
}

// ---------------------------------------------------------------- what swings

Tween Tween::Swinging(Node& node, Vector3 Node::* what, float seconds,
                      std::function<Vector3(float)> swing) {
  Tween tween(node, seconds, [=, &node, last = Vector3()](float part, bool) mutable {
    // Others may move it at the same time.
    const Vector3 now = part < 1 ? swing(part) : Vector3();
    node.*what += now - last;
    last = now;
  });
  return tween.Eases(Ease::Linear);
}

Tween Tween::SwingingTurn(Node& node, float seconds, std::function<Vector3(float)> swing) {
  Tween tween(node, seconds, [=, &node, last = Quaternion()](float part, bool) mutable {
    const Quaternion now = part < 1 ? Quaternion::Euler(swing(part)) : Quaternion();
    node.rotation = node.rotation * last.Inverse() * now;
    last = now;
  });
  return tween.Eases(Ease::Linear);
}

namespace {

/// There and back, less and less.
std::function<Vector3(float)> Punch(Vector3 by, float seconds, Tween::Swing swing) {
  const float swings = std::max(2.f, std::floor(swing.vibrato * seconds));
  return [=](float part) {
    const float out = std::sin(part * swings * 180 * radian) * (1 - part);
    return by * (out < 0 ? out * swing.elasticity : out);
  };
}

/// From place to place around the middle.
std::function<Vector3(float)> Shake(Vector3 strength, float seconds, Tween::Swing swing) {
  const int count = std::max(2, int(swing.vibrato * seconds));
  std::vector<Vector3> places{{}};
  float angle = random.Float(0, 360);
  for (int i = 1; i < count; i++) {
    angle += 180 + random.Float(-swing.randomness, swing.randomness);
    const float far = swing.fadesOut ? 1 - float(i) / count : 1;
    places.push_back(strength.Scaled({std::cos(angle * radian), std::sin(angle * radian),
                                      std::sin(angle * 2 * radian)}) *
                     far);
  }
  places.insert(places.end(), 2, {});
  return [=](float part) {
    const float place = std::clamp(part, 0.f, 1.f) * count;  // some eases swing beyond their ends
    const int step = int(place);
    return Snapped(Mix(places[step], places[step + 1], place - step), swing.snaps);
  };
}

}  // namespace

Tween Tween::PunchPosition(Node& node, Vector3 by, float seconds, Swing swing) {
  return Swinging(node, &Node::position, seconds, Punch(by, seconds, swing));
}

Tween Tween::PunchScale(Node& node, Vector3 by, float seconds, Swing swing) {
  return Swinging(node, &Node::scale, seconds, Punch(by, seconds, swing));
}

Tween Tween::PunchRotation(Node& node, Vector3 byDegrees, float seconds, Swing swing) {
  return SwingingTurn(node, seconds, Punch(byDegrees, seconds, swing));
}

Tween Tween::ShakePosition(Node& node, Vector3 strength, float seconds, Swing swing) {
  return Swinging(node, &Node::position, seconds, Shake(strength, seconds, swing));
}

Tween Tween::ShakeScale(Node& node, Vector3 strength, float seconds, Swing swing) {
  return Swinging(node, &Node::scale, seconds, Shake(strength, seconds, swing));
}

Tween Tween::ShakeRotation(Node& node, Vector3 degrees, float seconds, Swing swing) {
  return SwingingTurn(node, seconds, Shake(degrees, seconds, swing));
}

// ---------------------------------------------------------------- sequences

Tween Tween::Sequence(Object& owner) { return Tween(owner, 0, nullptr); }

Tween& Tween::Add(double atSecond, const Tween& part) {
  State &state = My(), &added = part.My();
  if (added.loops < 0)
    throw InvalidOperationException("Only a whole sequence loops forever, not a part of it");
  added.isPart = true;
  if (state.ended) added.Stop();
  state.lastStart = atSecond;
  state.seconds = std::max(state.seconds, atSecond + added.Total());
  state.parts.emplace(atSecond, State::Part{std::static_pointer_cast<State>(part.result), nullptr});
  return *this;
}

Tween& Tween::Append(Tween next) { return Add(My().seconds, next); }

Tween& Tween::Join(Tween other) { return Add(My().lastStart, other); }

Tween& Tween::Insert(float atSecond, Tween other) { return Add(atSecond, other); }

Tween& Tween::Wait(float seconds) {
  My().lastStart = My().seconds += seconds;
  return *this;
}

Tween& Tween::Call(std::function<void()> callback) {
  My().parts.emplace(My().seconds, State::Part{nullptr, std::move(callback)});
  return *this;
}

// ---------------------------------------------------------------- how

Tween& Tween::Eases(Ease ease) {
  My().ease = ease;
  return *this;
}

Tween& Tween::After(float seconds) {
  My().delay = seconds;
  return *this;
}

Tween& Tween::Loops(int count, bool returns) {
  My().loops = count;
  My().returns = returns;
  return *this;
}

Tween& Tween::Unscaled() {
  My().isUnscaled = true;
  return *this;
}

Tween& Tween::SetSpeed(float to) {
  My().speed = to;
  return *this;
}

Tween& Tween::Named(const Living* owner) {
  My().owner = owner;
  My().EndWith(owner->Gone());
  return *this;
}

Tween& Tween::Until(Token token) {
  My().EndWith(token);
  My().token = std::move(token);  // so that a flow can hear of its object's end
  return *this;
}

Tween& Tween::OnUpdate(std::function<void()> callback) {
  Also(My().onUpdate, std::move(callback));
  return *this;
}

Tween& Tween::OnComplete(std::function<void()> callback) {
  Also(My().onComplete, std::move(callback));
  return *this;
}

Tween& Tween::OnEnd(std::function<void()> callback) {
  Also(My().onEnd, std::move(callback));
  return *this;
}

// ---------------------------------------------------------------- what becomes of it

float Tween::Seconds() const { return float(My().seconds); }
bool Tween::IsComplete() const { return My().isComplete; }
void Tween::Kill() { My().Stop(); }

void Tween::Complete(bool withCalls) {
  State& state = My();
  if (state.ended || state.loops < 0) return;
  if (state.Go(state.Total(), withCalls)) state.TellWhetherComplete(true);
}

void Tween::Restart() {
  if (Ended()) return;
  My().isComplete = false;
  My().Go(0, false);
}

std::vector<Tween::State*> Tween::AllOn(const Living* thing) {
  std::vector<State*> found;
  for (auto& tween : playing)
    if (!tween->isPart) tween->CollectOn(thing, false, found);
  return found;
}

void Tween::KillAll(const Living* thing) {
  for (auto* tween : AllOn(thing)) tween->Stop();
}

void Tween::RewindAll(const Living* thing) {
  const auto all = AllOn(thing);
  for (auto* tween : std::views::reverse(all)) {
    if (tween->began) tween->Go(0, false);
    tween->Stop();
  }
}

void Tween::AdvanceAll() {
  // All of them move before anybody hears of it. Those that callbacks add begin in the next frame.
  loop.Call([] {
    for (size_t i = 0, count = playing.size(); i < count; i++) {
      State& tween = *playing[i];
      if (tween.isPart || tween.ended) continue;
      tween.Advance(tween.isUnscaled ? loop.unscaledDelta : loop.delta);
    }
  });
  std::vector<std::shared_ptr<State>> over;
  std::erase_if(playing, [&](auto& tween) {
    if (tween->ended && !tween->isPart) over.push_back(tween);
    return tween->ended || tween->isPart;
  });
  for (auto& tween : over) tween->LetGo();
}

}  // namespace engine
