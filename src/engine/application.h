// What happens to the program as a whole.
#pragma once

#include "engine/event.h"

namespace engine {

class Application {
 public:
  Event<bool> onPause;  // true when the program is put away, false when it comes back
  Event<bool> onFocus;  // the same for its window: something else may be in front
  Event<> onQuit;       // once, before everything closes
  Event<const std::string&> onDeepLink;  // an address was opened that belongs to the program

  /// A request: the frame goes on to its end, and so does the code after this.
  void Quit() { isQuitting = true; }
  bool IsQuitting() const { return isQuitting; }
  /// The game stands still.
  bool IsAway() const { return isAway; }

  // ---- what the window and tests tell

  void Pause(bool away);
  void Focus(bool has);
  /// Tells of the end and closes all scenes, the newest first, the application's last.
  void Close();

 private:
  bool isQuitting = false, isAway = false, hasFocus = true;
};
inline Application application;

}  // namespace engine
