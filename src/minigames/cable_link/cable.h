// A cable with a plug at each end, and the sockets that take them.
#pragma once

#include "engine/tween.h"
#include "minigames/cable_link/cable_simulator.h"
#include "minigames/framework/draggable.h"

namespace minigames::cable_link {

class Cable;
class CableJack;

/// A socket. Its text is a multiplication or a number.
class CableConnector : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* text = nullptr;
  engine::Node* connectionAnchor = nullptr;  // where a plug rests

  const std::string& ValueText() const { return valueText; }
  void SetValueText(std::string to) { text->text = valueText = std::move(to); }
  /// What its text comes to.
  int Value() const;
  bool IsQuestion() const { return valueText.find('x') != std::string::npos; }

  CableJack* CurrentCableJack() const { return currentCableJack; }
  void SetCurrentCableJack(CableJack* to);
  Cable* CurrentCable() const;

 private:
  std::string valueText;
  CableJack* currentCableJack = nullptr;
};

/// A plug. It goes back when it is dropped beside all sockets.
class CableJack : public engine::Component {
 public:
  /// The plug, the socket that it came from, if any, and the one that it sits in now.
  using ConnectEvent = engine::Event<CableJack&, CableConnector*, CableConnector&>;

  ConnectEvent onConnect;

  // ---- set by the scene
  engine::Picture* graphics = nullptr;
  framework::DraggableGraphicRaycast* draggable = nullptr;

  void Init(Cable& cable, CableConnector& connector, engine::Color color);
  Cable& CurrentCable() const { return *currentCable; }
  /// None while it is held beside all sockets.
  CableConnector* CurrentConnector() const { return currentConnector; }
  int Value() const { return currentConnector->Value(); }
  void RefreshConnector(CableConnector& connector);
  /// Takes it out of the child's hand, for good.
  void Lock();

 private:
  void OnDragBegin(engine::Vector3, framework::IDraggable&);
  void OnDrag(engine::Vector3, framework::IDraggable&);
  void OnDragEnd(engine::Vector3, framework::IDraggable&) { Drop(); }
  void Drop();
  void Connect();
  void Resize(float scale);

  Cable* currentCable = nullptr;
  CableConnector *lastConnector = nullptr, *currentConnector = nullptr;
};

class Cable : public engine::Component {
 public:
  CableJack::ConnectEvent onJackConnect;  // either of them

  // ---- set by the scene
  CableJack *jackLeft = nullptr, *jackRight = nullptr;
  CableSimulator* cableRenderer = nullptr;

  void Initialize(CableConnector& left, CableConnector& right, engine::Color color);
  bool IsTwoSideEquals() const { return jackLeft->Value() == jackRight->Value(); }
  /// The product that it asks for: of the multiplication at its left plug, else at the other one,
  /// else of the one where it began.
  int CheckValue() const;

 private:
  CableConnector* firstConnector = nullptr;
};

}  // namespace minigames::cable_link
