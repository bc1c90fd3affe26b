#include "minigames/cable_link/cable.h"

#include "engine/scene.h"
#include "expressions/expression.h"

namespace minigames::cable_link {
using engine::Tween;

// ---------------------------------------------------------------- a socket

int CableConnector::Value() const {
  std::string calculation = valueText;
  std::ranges::replace(calculation, 'x', '*');
  return std::get<int>(expressions::Expression(calculation).Evaluate());
}

void CableConnector::SetCurrentCableJack(CableJack* to) {
  currentCableJack = to;
  if (to) to->RefreshConnector(*this);
}

Cable* CableConnector::CurrentCable() const {
  return currentCableJack ? &currentCableJack->CurrentCable() : nullptr;
}

// ---------------------------------------------------------------- a plug

void CableJack::Init(Cable& cable, CableConnector& connector, engine::Color color) {
  currentCable = &cable;
  graphics->tint = color;
  currentConnector = &connector;
  draggable->onDragBegin.Add(this, &CableJack::OnDragBegin);
  draggable->onDrag.Add(this, &CableJack::OnDrag);
  draggable->onDragEnd.Add(this, &CableJack::OnDragEnd);
  Connect();
}

void CableJack::OnDragBegin(engine::Vector3, framework::IDraggable&) {
  Tween::KillAll(&node);                   // it may still be on its way to a socket
  currentCable->node.SetSiblingIndex(-1);  // in front of the others
  Resize(1.2f);
}

void CableJack::OnDrag(engine::Vector3, framework::IDraggable&) {
  const auto* area = Home().Physics().ColliderAt(node.WorldPosition().Flat());
  currentConnector = area ? area->node.FindAbove<CableConnector>() : nullptr;
}

void CableJack::Drop() {
  Resize(1);
  if (!currentConnector) currentConnector = lastConnector;
  Connect();
}

void CableJack::Connect() { onConnect(*this, lastConnector, *currentConnector); }

void CableJack::Resize(float scale) {
  Tween::KillAll(&graphics->node);
  Tween::Scale(graphics->node, scale, .2f).Eases(engine::Ease::OutBack);
}

void CableJack::RefreshConnector(CableConnector& connector) {
  lastConnector = &connector;
  if (draggable->Enabled() && draggable->IsDragging()) return;  // another finger took its socket
  currentConnector = &connector;
  Tween::KillAll(&node);
  Tween::WorldPosition(node, connector.connectionAnchor->WorldPosition(), .2f);
}

void CableJack::Lock() {
  if (!draggable->Enabled()) return;
  draggable->onDragEnd.RemoveAll(this);
  draggable->SetEnabled(false);
  if (draggable->IsDragging()) Drop();
}

// ---------------------------------------------------------------- a cable

void Cable::Initialize(CableConnector& left, CableConnector& right, engine::Color color) {
  firstConnector = &left;
  for (auto* jack : {jackLeft, jackRight})
    jack->onConnect.Add(this, [this](CableJack& plug, CableConnector* last, CableConnector& now) {
      onJackConnect(plug, last, now);
    });
  jackLeft->Init(*this, left, color);
  jackRight->Init(*this, right, color);
  cableRenderer->color = color;
}

int Cable::CheckValue() const {
  for (auto* connector : {jackLeft->CurrentConnector(), jackRight->CurrentConnector()})
    if (connector->IsQuestion()) return connector->Value();
  return firstConnector->Value();
}

}  // namespace minigames::cable_link
