// Questions with one answer or two, as services ask them.
#pragma once

#include "engine/object.h"

namespace app::look {

struct Choice {
  std::string title, message = "", ok;
  std::string cancel = "";  // without it there is only one answer
  bool isBusy = false;      // something takes its time
  bool isFinal = false;     // what is done then can't be undone
  bool isClosable = false;  // by a cross, which says no; one with two answers always is
};

/// In front of whatever is open, until `answer` ends. The back key says no, and where there is no
/// such answer, yes.
engine::Task<void> AskChoice(Choice choice, engine::CompletionSource<bool> answer);

}  // namespace app::look
