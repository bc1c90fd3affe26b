#include "engine/flows.h"

#include "engine/event.h"
#include "engine/unheard_errors.h"

namespace engine {

Event<const std::exception_ptr&>& OnUnheardError() {
  static Event<const std::exception_ptr&> onUnheardError;
  return onUnheardError;
}

Flow::~Flow() {
  if (!error || error == cancelled || heard) return;
  if (OnUnheardError().HasHandlers())
    Guarded([this] { OnUnheardError()(error); });
  else
    LogException(error);
}

bool Flow::End(std::exception_ptr with) {
  if (std::exchange(ended, true)) return false;
  error = with;
  for (auto& [turn, flow] : awaiting) flow->Wake();
  return true;
}

void Flow::Check() {
  heard = true;
  if (error) std::rethrow_exception(error);
}

void Flow::Enter(std::coroutine_handle<> coroutine, std::initializer_list<const Living*> objects) {
  frame = coroutine;
  running[number] = this;
  for (auto* object : objects)
    if (object) memory.push_back(object->Hold());
  owner = objects.size() ? *objects.begin() : nullptr;
  scene = owner ? memory.front().first.get() : nullptr;
}

void Flow::Leave() {
  End(cancelled);  // unless it ended by itself
  running.erase(number);
  released = std::move(memory);  // not freed yet: the coroutine's arguments go after this
}

bool Flow::Await(const List& flows, Need need) {
  if (Over(flows, need)) return false;
  awaited = &flows;
  needed = need;
  turn = ++lastNumber;
  for (auto& flow : flows) flow->awaiting[turn] = this;
  if (outlived) Outlive(outlived);
  if (ObjectWent()) EndHere();
  return true;
}

void Flow::RunReady() {
  while (!ready.empty()) {
    auto* flow = ready.front();
    ready.pop_front();
    flow->GoOn();
  }
  released.clear();
}

void Flow::EndThoseOfTheGone() {
  auto told = [](auto& wait) {
    return wait->token.Requested() && (wait->End(cancelled) || wait->error);
  };
  for (auto& [number, flow] : std::views::reverse(running))
    if (flow->awaited && flow->ObjectWent() && std::ranges::none_of(*flow->awaited, told))
      flow->EndHere();
}

bool Flow::Over(const List& flows, Need need) {
  auto failed = [](auto& flow) { return flow->error != nullptr; };
  return size_t(std::ranges::count(flows, true, &Flow::ended)) >= need.count ||
         (need.stopsAtError && std::ranges::any_of(flows, failed));
}

void Flow::Outlive(const Scene* closing) {
  if (scene && scene != closing) return;
  outlived = closing;
  owner = nullptr;
  ending = false;  // the scene may have closed before this flow was called and awaited
  if (!awaited) return;
  for (auto& flow : *awaited)
    if (flow->outlived != closing) flow->Outlive(closing);
}

void Flow::Wake() {
  if (awaited && !std::exchange(queued, true)) ready.push_back(this);
}

/// Destructors run, catch blocks do not.
void Flow::EndHere() {
  ending = true;
  Wake();
}

void Flow::GoOn() {
  queued = false;
  if (!ending && !Over(*awaited, needed)) return;
  for (auto& flow : *std::exchange(awaited, nullptr)) flow->awaiting.erase(turn);
  ending ? frame.destroy() : frame.resume();
}

}  // namespace engine
