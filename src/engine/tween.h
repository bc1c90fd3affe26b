// Tweens move things from what they are to what they shall be:
//
//   Tween::Scale(node, 1.2f, .3f).Eases(Ease::OutBack);
//   Tween::Value(*label, label->color.alpha, 0, .5f).After(1);
//   co_await Tween::AnchoredPosition(*panel, {0, -252}, .25f);
//   Tween::Sequence(*this).Append(grow).Wait(.2f).Append(shrink).Loops(Tween::forever);
//
// They begin with the next step of tweens and run on game time, fast first and slowing down unless
// told otherwise. A tween ends once, and then calls what `OnEnd` was given. Who awaits it
//   - goes on when it is complete, and also when it was killed: `IsComplete` tells which,
//   - gets Cancelled when the thing that it moves is gone, or its token was cancelled;
//     `co_await Outcome(tween)` goes on in any case.
// A thing that is gone is moved no more, also by the sequences of others, which go on without it.
#pragma once

#include "engine/ease.h"
#include "engine/node.h"

namespace engine {

class Widget;

/// The shorter way from one turn to another.
Quaternion Mix(Quaternion from, Quaternion to, float part);

/// A shared handle: it may be dropped, awaited, and given to whatever takes a task.
class Tween : public Task<void> {
 public:
  static constexpr int forever = -1;

  /// One that has ended, for members that get theirs later.
  Tween();

  // ---- what moves. What it starts from is read when it starts.

  static Tween Position(Node& node, Vector3 to, float seconds);
  static Tween WorldPosition(Node& node, Vector3 to, float seconds);
  static Tween AnchoredPosition(Widget& widget, Vector2 to, float seconds);
  static Tween Scale(Node& node, Vector3 to, float seconds);
  static Tween Scale(Node& node, float to, float seconds) {
    return Scale(node, Vector3(to, to, to), seconds);
  }
  /// The shorter way.
  static Tween Rotation(Node& node, Vector3 toDegrees, float seconds);
  static Tween WorldRotation(Node& node, Vector3 toDegrees, float seconds);
  /// By so many degrees, also beyond a full turn.
  static Tween Turn(Node& node, Vector3 byDegrees, float seconds);
  /// In arcs of this height; it may snap to whole numbers.
  static Tween Jump(Node& node, Vector3 to, float height, int jumps, float seconds,
                    bool snaps = false);
  /// Any value that can be mixed, also a single axis: `Value(node, node.position.y, 3, .2f)`. The
  /// owner holds it.
  template <class T>
  static Tween Value(Object& owner, T& value, std::type_identity_t<T> to, float seconds) {
    return Value<T>(
        owner, [&value] { return value; }, [&value](T now) { value = now; }, to, seconds);
  }
  /// `Value(*source, &AudioSource::Volume, &AudioSource::SetVolume, 0, .35f)`
  template <class Owner, class Base, class T>
  static Tween Value(Owner& owner, T (Base::*get)() const, void (Base::*set)(T),
                     std::type_identity_t<T> to, float seconds) {
    return Value<T>(
        owner, [&owner, get] { return (owner.*get)(); },
        [&owner, set](T now) { (owner.*set)(now); }, to, seconds);
  }
  template <class T>
  static Tween Value(Object& owner, std::function<T()> get, std::function<void(T)> set, T to,
                     float seconds) {
    return Tween(owner, seconds, [=, from = T()](float part, bool begins) mutable {
      if (begins) from = get();
      set(part == 1 ? to : Mix(from, to, part));
    });
  }

  // ---- what swings around where it is, and comes back. Several add up, but nothing else may set
  // the same property meanwhile.

  struct Swing {
    float vibrato = 10;     // times a second
    float elasticity = 1;   // how far it swings back; for a punch
    float randomness = 90;  // degrees by which its direction changes; for a shake
    bool snaps = false;     // to whole numbers; for a shake
    bool fadesOut = true;   // for a shake
  };
  static Tween PunchPosition(Node& node, Vector3 by, float seconds, Swing swing);
  static Tween PunchScale(Node& node, Vector3 by, float seconds, Swing swing);
  static Tween PunchRotation(Node& node, Vector3 byDegrees, float seconds, Swing swing);
  static Tween ShakePosition(Node& node, Vector3 strength, float seconds, Swing swing);
  static Tween ShakeScale(Node& node, Vector3 strength, float seconds, Swing swing);
  static Tween ShakeRotation(Node& node, Vector3 degrees, float seconds, Swing swing);

  // ---- several in one, which loops, waits and ends as a whole. More may join while it plays; what
  // joins after its end, ends at once.

  static Tween Sequence(Object& owner);
  Tween& Append(Tween next);
  /// Together with what was appended last.
  Tween& Join(Tween other);
  Tween& Insert(float atSecond, Tween other);
  Tween& Wait(float seconds);
  /// Each time it comes by, but not backwards.
  Tween& Call(std::function<void()> callback);

  // ---- how

  Tween& Eases(Ease ease);
  Tween& After(float seconds);
  /// With `returns`, every second one runs backwards.
  Tween& Loops(int count, bool returns = false);
  Tween& Unscaled();
  /// At any time; 0 holds it.
  Tween& SetSpeed(float to);
  /// Whose it is: it is found by this object, too, and ends with it.
  Tween& Named(const Living* owner);
  /// Cancelling ends it where it stands.
  Tween& Until(Token token);
  // Those that are given later are called later.
  Tween& OnUpdate(std::function<void()> callback);
  Tween& OnComplete(std::function<void()> callback);
  /// Once, however it ends.
  Tween& OnEnd(std::function<void()> callback);

  // ---- what becomes of it

  /// Without loops.
  float Seconds() const;
  bool IsPlaying() const { return !Ended(); }
  bool IsComplete() const;
  /// Where it stands.
  void Kill();
  /// Jumps to its end, unless it loops forever. A sequence leaves out what it would still call.
  void Complete(bool withCalls = false);
  /// From its beginning, while it plays.
  void Restart();

  /// Those that move this thing or are named after it, also in sequences.
  static bool IsAnyOn(const Living* thing) { return !AllOn(thing).empty(); }
  static void KillAll(const Living* thing);
  /// Kills them after all went back to where they began.
  static void RewindAll(const Living* thing);

  /// Step 4 of a frame.
  static void AdvanceAll();

 private:
  struct State;
  /// Is told the eased part, and when it begins.
  using Apply = std::function<void(float part, bool begins)>;
  Tween(Object& target, float seconds, Apply apply);
  static Tween Swinging(Node& node, Vector3 Node::* what, float seconds,
                        std::function<Vector3(float)> swing);
  static Tween SwingingTurn(Node& node, float seconds, std::function<Vector3(float)> swing);
  static std::vector<State*> AllOn(const Living* thing);
  State& My() const;
  Tween& Add(double atSecond, const Tween& part);

  static inline std::vector<std::shared_ptr<State>> playing;
};

}  // namespace engine
