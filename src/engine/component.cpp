#include "engine/component.h"

#include "engine/errors.h"
#include "engine/node.h"

namespace engine {
namespace {

Node& NodeThatAdds(Node* adding) {
  if (!adding) throw InvalidOperationException("components are made by Node::Add");
  return *adding;
}

}  // namespace

Component::Component() : node(NodeThatAdds(Node::adding)) { off.Complete(); }

void Component::SetEnabled(bool to) {
  enabled = to;
  FollowSwitch();
}

void Component::StopRoutines() {
  off.Complete();
  if (on) off = {};
}

void Component::WakeIfDue() {
  if (stage != Stage::Made || !IsInjected() || !node.IsOn()) return;
  stage = Stage::Awake;
  Guarded([&] { Awake(); });
}

void Component::FollowSwitch() {
  const bool now = enabled && (stage == Stage::Awake || stage == Stage::Started) && node.IsOn();
  if (on == now) return;
  on = now;
  if (on) {
    off = {};
    Guarded([&] { OnEnable(); });
  } else {
    off.Complete();
    Guarded([&] { OnDisable(); });
  }
}

void Component::Leave() {
  if (stage == Stage::Made) return;
  if (std::exchange(on, false)) {
    off.Complete();
    Guarded([&] { OnDisable(); });
  }
  stage = Stage::Gone;
  Guarded([&] { OnDestroy(); });
}

}  // namespace engine
