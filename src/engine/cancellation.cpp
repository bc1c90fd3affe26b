#include "engine/cancellation.h"

namespace engine {

Token::Registration Token::OnCancel(std::function<void()> call) const {
  if (!state) return {};
  if (state->requested) {
    Guarded(call);
    return {};
  }
  state->calls.emplace(++state->last, std::move(call));
  return {state, state->last};
}

void Token::State::Cancel() {
  if (std::exchange(requested, true)) return;
  while (!calls.empty()) {  // one of them may release others
    auto first = calls.extract(calls.begin());
    Guarded(first.mapped());
  }
}

CancellationSource::CancellationSource(const std::vector<Token>& parents) {
  state = std::make_shared<State>();
  for (auto& parent : parents)
    state->links.push_back(parent.OnCancel([linked = std::weak_ptr(state)] {
      if (const auto state = linked.lock()) state->Cancel();
    }));
}

}  // namespace engine
