// For services that ask people something: the question goes when nobody waits for the answer.
#pragma once

#include "app/look/modal.h"

namespace app::look {

/// Ends when the modal is answered. If `request` ends first, by whoever asked, the modal leaves.
template <class Kind, class T>
engine::Task<void> AnswerOf(Kind& modal, engine::Task<T> request) {
  const engine::Ref<Kind> shown = modal;
  const engine::Finally withdrawn([shown] {
    if (shown && !shown->answer.Ended()) shown->Leave();
  });
  const auto answer = modal.answer;
  co_await engine::FirstOf(answer, request);
}

}  // namespace app::look
