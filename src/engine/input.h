// Fingers, keys and the tilt of the device, as they are in this frame. The window feeds them in, or
// a test. Positions count in pixels from the lower left corner of the screen.
#pragma once

#include <deque>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/geometry.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

/// The mouse's main button is a touch, too.
struct Touch {
  int finger = 0;
  Vector2 position;
  TouchPhase phase = TouchPhase::Began;
};

/// The numbers below 128 are the characters on the keys, as `Key('7')`.
enum class Key {
  Back = 27,
  Return = 13,
  Space = ' ',
  Backspace = 8,
  Delete = 127,
  Left = 256,
  Right,
  Up,
  Down,
  KeypadEnter,
  KeypadPlus,
  KeypadMinus,
  KeypadPeriod,
  Keypad0,  // and on to 9
  Keypad9 = Keypad0 + 9,
  Shift,
  Home,
  End
};

class Input {
 public:
  // ---- what components read

  /// In the order in which the fingers came.
  const std::vector<Touch>& Touches() const { return touches; }
  /// In this frame.
  bool Pressed(Key key) const { return Is(key, Change::Pressed); }
  bool Held(Key key) const { return keys.contains(key); }
  bool Released(Key key) const { return Is(key, Change::Released); }
  /// Whoever answers a key may keep it: from the next frame on nobody hears of it, until it is
  /// pressed anew.
  void Claim(Key key) { toldKeys.push_front({key, Change::Claimed}); }
  /// What was typed in this frame: the letters that the keys make together.
  const std::string& Typed() const { return typed; }
  /// How the device is turned, against lying flat on its back. Upright and straight it is turned
  /// by 90 degrees around z, as its screen is wide; what a hand adds to that, tilts it to the left.
  Quaternion Attitude() const { return attitude; }
  /// The sensor costs energy: it runs while somebody wants it.
  void SwitchAttitude(bool on) { attitudeUsers += on ? 1 : -1; }
  bool WantsAttitude() const { return attitudeUsers > 0; }
  /// A device without keys, which is touched and tilted.
  bool isMobile = false;
  bool canTilt = true;  // some tablets have no sensor for it, nor keys

  // ---- what the window and tests tell

  void Press(Vector2 pixel, int finger = 0) { Tell(finger, pixel, TouchPhase::Began); }
  void Move(Vector2 pixel, int finger = 0) { Tell(finger, pixel, TouchPhase::Moved); }
  void Release(Vector2 pixel, int finger = 0) { Tell(finger, pixel, TouchPhase::Ended); }
  /// Takes the finger away without a release: a call came, the program was put away.
  void Cancel(int finger = 0) { Tell(finger, {}, TouchPhase::Cancelled); }
  void CancelAll();
  void PressKey(Key key) { toldKeys.push_back({key, Change::Pressed}); }
  void ReleaseKey(Key key) { toldKeys.push_back({key, Change::Released}); }
  void Type(const std::string& letters) {
    for (char letter : letters) toldKeys.push_back({Key(letter), Change::Typed});
  }
  void Tilt(Quaternion to) { attitude = to; }
  /// What is only touched or stands on a table is tilted with the arrow keys: further, the longer
  /// one is held. Whoever asks next finds it straight again.
  void TiltByKeys(double seconds);
  /// Lets go of everything.
  void Reset() { *this = Input(); }

  /// Takes over what was told since the last frame. A release that came together with its press
  /// waits for the next one, so that no quick tap is lost or left hanging.
  void NextFrame();

 private:
  enum class Change { Pressed, Released, Typed, Claimed };
  void Tell(int finger, Vector2 pixel, TouchPhase phase) { told.push_back({finger, pixel, phase}); }
  void NextKeys();
  bool Is(Key key, Change change) const {
    const auto changed = keys.find(key);
    return changed != keys.end() && changed->second == change;
  }

  std::vector<Touch> touches;
  std::deque<Touch> told;
  std::map<Key, std::optional<Change>> keys;  // held ones, and how they changed in this frame
  std::deque<std::pair<Key, Change>> toldKeys;
  std::string typed;
  Quaternion attitude = Quaternion::Euler(0, 0, 90);
  float tiltByKeys = 0;  // degrees
  int attitudeUsers = 0;
};
inline Input input;

}  // namespace engine
