// The board: multiplications on the left, numbers on the right, and cables that somebody muddled.
#pragma once

#include "minigames/cable_link/cable.h"

namespace minigames::cable_link {

/// A column of sockets.
class CableConnectorGroup : public engine::Component {
 public:
  // ---- set by the scene
  std::function<CableConnector&(engine::Node&)> connectorPrefab;
  engine::Node* content = nullptr;
  float height = 0;  // they spread over it

  const std::vector<CableConnector*>& Connectors() const { return connectors; }
  void Init(const std::vector<std::string>& texts);

 private:
  std::vector<CableConnector*> connectors;
};

class CableLinkMachine : public engine::Component {
 public:
  // ---- set by the scene
  CableConnectorGroup *connectorGroupQuestion = nullptr, *connectorGroupAnswer = nullptr;
  std::function<Cable&(engine::Node&)> cablePrefab;
  engine::Node* cableHolder = nullptr;
  std::vector<engine::Color> cableColors;  // at least one for each question

  const std::vector<Cable*>& Cables() const { return cables; }
  const CableConnectorGroup& ConnectorGroupAnswer() const { return *connectorGroupAnswer; }

  /// The cables come a moment after the sockets.
  engine::Task<void> Initialize(int table, int minMultiplier, int maxMultiplier, int questionCount,
                                int answerCount);
  /// From now on nobody moves a plug. One that is still in a hand drops.
  void Lock();

  bool IsCableCorrect(const Cable& cable) const;
  bool IsCorrect() const { return !cables.empty() && WrongCables().empty(); }
  std::vector<Cable*> WrongCables() const;

 private:
  void GenerateCables();
  void OnCableJackConnect(CableJack& plug, CableConnector* last, CableConnector& current);

  std::vector<Cable*> cables;
};

}  // namespace minigames::cable_link
