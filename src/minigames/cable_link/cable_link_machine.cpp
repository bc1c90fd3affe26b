#include "minigames/cable_link/cable_link_machine.h"

#include "engine/scene.h"
#include "minigames/framework/answer_generator.h"

namespace minigames::cable_link {
using framework::AnswerGenerator;

void CableConnectorGroup::Init(const std::vector<std::string>& texts) {
  const float distance = height / texts.size();
  for (const auto& text : texts) {
    auto& connector = engine::Instantiate(connectorPrefab, *content);
    connector.node.name = "connector_" + text;
    connector.node.position.y = (height - distance) / 2 - distance * connectors.size();
    connector.SetValueText(text);
    connectors.push_back(&connector);
  }
}

engine::Task<void> CableLinkMachine::Initialize(int table, int minMultiplier, int maxMultiplier,
                                                int questionCount, int answerCount) {
  const auto multipliers =
      AnswerGenerator::GenerateMultiplierAnswerList({.correctMultiplier = maxMultiplier,
                                                     .totalAnswerCount = questionCount,
                                                     .minMultRange = minMultiplier,
                                                     .maxMultRange = maxMultiplier});
  const auto numbers =
      AnswerGenerator::GenerateResultAnswers({.table = table,
                                              .correctMultipliers = multipliers,
                                              .answerCount = std::max(answerCount, questionCount),
                                              .minMultRange = minMultiplier,
                                              .maxMultRange = maxMultiplier});
  std::vector<std::string> questions, answers;
  for (int multiplier : multipliers)
    questions.push_back(engine::Format("{0}x{1}", table, multiplier));
  for (int number : numbers) answers.push_back(std::to_string(number));
  connectorGroupQuestion->Init(questions);
  connectorGroupAnswer->Init(answers);
  co_await engine::Delay(.1, Gone());
  GenerateCables();
}

void CableLinkMachine::GenerateCables() {
  const auto& questions = connectorGroupQuestion->Connectors();
  auto sockets = connectorGroupAnswer->Connectors();
  auto colors = cableColors;
  AnswerGenerator::Shuffle(colors);
  const auto fits = [](auto* question, auto* socket) {
    return question->Value() == socket->Value();
  };
  do AnswerGenerator::Shuffle(sockets);
  while (std::ranges::mismatch(questions, sockets, fits).in1 == questions.end());
  for (size_t i = 0; i < questions.size(); i++) {
    auto& cable = engine::Instantiate(cablePrefab, *cableHolder);
    cable.onJackConnect.Add(this, &CableLinkMachine::OnCableJackConnect);
    cable.Initialize(*questions[i], *sockets[i], colors[i]);
    cables.push_back(&cable);
  }
}

/// A plug that was there already goes where the new one came from.
void CableLinkMachine::OnCableJackConnect(CableJack& plug, CableConnector* last,
                                          CableConnector& current) {
  CableJack* const before = current.CurrentCableJack();
  current.SetCurrentCableJack(&plug);
  if (last && last != &current) last->SetCurrentCableJack(before != &plug ? before : nullptr);
}

void CableLinkMachine::Lock() {
  for (auto* cable : cables)
    for (auto* jack : {cable->jackLeft, cable->jackRight}) jack->Lock();
}

bool CableLinkMachine::IsCableCorrect(const Cable& cable) const {
  return cable.IsTwoSideEquals() && std::ranges::count(connectorGroupQuestion->Connectors(), &cable,
                                                       &CableConnector::CurrentCable) == 1;
}

std::vector<Cable*> CableLinkMachine::WrongCables() const {
  std::vector<Cable*> wrong;
  std::ranges::copy_if(cables, std::back_inserter(wrong),
                       [this](auto* cable) { return !IsCableCorrect(*cable); });
  return wrong;
}

}  // namespace minigames::cable_link
