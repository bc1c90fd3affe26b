// Tweens move things from what they are to what they shall be:
//
//   Tween::Scale(node, 1.2f, .3f).Eases(Ease::OutBack);
//   co_await Tween::Position(node, {2, 0, 0}, .5f);
//   Tween::Sequence(*this).Append(grow).Wait(.2f).Append(shrink).Loops(Tween::forever);
//
// They begin with the next step of tweens and run on game time. A tween ends with its target's
// life.
#pragma once

#include "engine/ease.h"
#include "engine/node.h"

namespace engine {

/// A handle: it may be dropped.
class Tween {
 public:
  static constexpr int forever = -1;

  // ---- what moves. What it starts from is read when it starts.

  static Tween Position(Node& node, Vector3 to, float seconds);
  static Tween WorldPosition(Node& node, Vector3 to, float seconds);
  static Tween Scale(Node& node, Vector3 to, float seconds);
  static Tween Scale(Node& node, float to, float seconds) {
    return Scale(node, Vector3(to, to, to), seconds);
  }
  /// The shorter way.
  static Tween Rotation(Node& node, Vector3 toDegrees, float seconds);
  /// By so many degrees, also beyond a full turn.
  static Tween Turn(Node& node, Vector3 byDegrees, float seconds);
  /// In arcs of this height.
  static Tween Jump(Node& node, Vector3 to, float height, int jumps, float seconds);
  /// Any value that can be mixed: `Tween::Value(*this, alpha, 0.f, .3f)`. The owner holds it.
  template <class T>
  static Tween Value(Object& owner, T& value, std::type_identity_t<T> to, float seconds) {
    return Value<T>(
        owner, [&value] { return value; }, [&value](T now) { value = now; }, to, seconds);
  }
  template <class T>
  static Tween Value(Object& owner, std::function<T()> get, std::function<void(T)> set, T to,
                     float seconds) {
    return Tween(owner, seconds, [=, from = T()](float part, bool begins) mutable {
      if (begins) from = get();
      set(Mix(from, to, part));
    });
  }

  // ---- what swings around where it is, and comes back

  struct Swing {
    float vibrato = 10;     // times a second
    float elasticity = 1;   // how far it swings back; for a punch
    float randomness = 90;  // degrees by which its direction changes; for a shake
    bool snaps = false;     // to whole numbers
    bool fadesOut = true;
  };
  static Tween PunchPosition(Node& node, Vector3 by, float seconds, Swing swing);
  static Tween PunchScale(Node& node, Vector3 by, float seconds, Swing swing);
  static Tween PunchRotation(Node& node, Vector3 byDegrees, float seconds, Swing swing);
  static Tween ShakePosition(Node& node, Vector3 strength, float seconds, Swing swing);
  static Tween ShakeScale(Node& node, Vector3 strength, float seconds, Swing swing);
  static Tween ShakeRotation(Node& node, Vector3 degrees, float seconds, Swing swing);

  // ---- several in one, which loops, waits and ends as a whole

  static Tween Sequence(Object& owner);
  Tween& Append(Tween next);
  /// Together with what was appended last.
  Tween& Join(Tween other);
  Tween& Insert(float atSecond, Tween other);
  Tween& Wait(float seconds);
  Tween& Call(std::function<void()> callback);

  // ---- how

  Tween& Eases(Ease ease);
  Tween& After(float seconds);
  /// With `returns`, every second one runs backwards.
  Tween& Loops(int count, bool returns = false);
  Tween& Unscaled();
  Tween& SetSpeed(float to);
  /// To find it by; its target does so, too.
  Tween& Named(const void* id);
  Tween& OnUpdate(std::function<void()> callback);
  Tween& OnComplete(std::function<void()> callback);
  /// Whenever it ends before its time.
  Tween& OnKill(std::function<void()> callback);

  // ---- what becomes of it

  /// Without loops.
  float Seconds() const;
  bool IsPlaying() const;
  bool IsComplete() const;
  void Kill();
  /// Jumps to its end.
  void Complete();
  /// Ends when it is complete or killed.
  Task<void> Ended() const;
  auto operator co_await() const { return Ended().operator co_await(); }
  operator Task<void>() const { return Ended(); }

  /// Of this target or name.
  static bool IsAnyOn(const void* target);
  static void KillAll(const void* target);

  /// Step 4 of a frame.
  static void AdvanceAll();

 private:
  struct State;
  /// Is told the eased part, and when it begins.
  using Apply = std::function<void(float part, bool begins)>;
  Tween(Object& target, float seconds, Apply apply);
  static Tween Swinging(Node& node, Vector3 Node::* what, Vector3 strength, float seconds,
                        std::function<Vector3(float)> swing);
  static Tween SwingingTurn(Node& node, Vector3 degrees, float seconds,
                            std::function<Vector3(float)> swing);

  static inline std::vector<std::shared_ptr<State>> playing;
  std::shared_ptr<State> state;
};

}  // namespace engine
