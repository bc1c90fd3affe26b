#include "minigames/go_to_wc/wc_map.h"

#include "engine/scene.h"
#include "engine/tween.h"
#include "minigames/framework/answer_generator.h"

namespace minigames::go_to_wc {
using engine::Node;
using engine::Quaternion;
using engine::Tween;
using framework::AnswerGenerator;

void WCMap::Awake() {
  ShowDirectionArrow(false);
  player->onStartMove.Add(this, &WCMap::PlayerStartMove);
  player->onBeginAnswer.Add(this, &WCMap::PlayerBeginAnswer);
  player->onArrived.Add(this, &WCMap::Arrived);
}

void WCMap::Generate(int table, int minMult, int maxMult, int count) {
  // Places a piece where the way goes on to one side of a wall.
  const auto turn = [](Node& piece, bool isRight) {
    piece.position = {isRight ? 2.f : -2.f, 0, 10};
    piece.rotation = Quaternion::Euler(0, isRight ? 90 : -90, 0);
  };
  auto* wall = &CreateQuestionWalk(table, minMult, maxMult);
  questionWalks.push_back(wall);
  for (int i = 0; i < count; i++) {
    const bool isRight = wall->IsCorrect();
    turn(engine::Instantiate(walkDeadEndPrefab, wall->node).node, !isRight);
    if (i == count - 1) {
      turn(engine::Instantiate(finalWalkPrefab, wall->node).node, isRight);
      break;
    }
    auto& next = CreateQuestionWalk(table, minMult, maxMult);
    next.node.SetParent(wall->node, false);
    turn(next.node, isRight);
    next.node.SetParent(node);
    next.node.Switch(i < 2);
    questionWalks.push_back(wall = &next);
  }
  player->SetQuestionsWalks(questionWalks);
}

WCWalkQuestion& WCMap::CreateQuestionWalk(int table, int min, int max) {
  // Two walls in a row ask different things.
  const int multiplier = AnswerGenerator::GetRandomOperand(min, max, lastGeneratedMultiplier);
  lastGeneratedMultiplier = multiplier;
  const bool isDivide = engine::random.Chance(.5f);
  const int least = std::max(1, multiplier - 1), most = multiplier + 1;
  // What is divided has a whole result, or the answer would be seen without it.
  const auto answers =
      isDivide ? std::vector{table * multiplier,
                             table * AnswerGenerator::GetRandomOperand(least, most, multiplier)}
               : AnswerGenerator::GenerateResultAnswers({.table = table,
                                                         .correctMultipliers = {multiplier},
                                                         .answerCount = 2,
                                                         .minMultRange = least,
                                                         .maxMultRange = most});
  const int shown = engine::random.Element(answers);
  auto& wall = engine::Instantiate(walkQuestionPrefab, node);
  wall.Initialize(isDivide, shown == table * multiplier, table, multiplier, shown);
  return wall;
}

void WCMap::ShowDirectionArrow(bool show) {
  directionSigns->Switch(show);
  for (auto* sign : {correctSign, wrongSign}) {
    Tween::KillAll(sign);
    sign->position = {};
    Tween::Position(*sign, {0, sign == correctSign ? .3f : -.3f, 0}, .4f)
        .Loops(Tween::forever, true)
        .Named(this);
  }
}

void WCMap::PlayerBeginAnswer() {
  const int count = questionWalks.size();
  if (nowQuestionCount >= count) return;
  if (nowQuestionCount > 0) questionWalks[nowQuestionCount - 1]->node.Switch(false);
  if (nowQuestionCount + 2 < count) questionWalks[nowQuestionCount + 2]->node.Switch(true);
  lastQuestionWalk = questionWalks[nowQuestionCount++];
  directionSigns->SetParent(lastQuestionWalk->QuestionWallTransform(), false);
  directionSigns->position = {0, 0, -1};
  directionSigns->rotation = Quaternion::Euler(0, 0, -1);
  ShowDirectionArrow(true);
}

void WCMap::Arrived(bool) {
  player->onStartMove.RemoveAll(this);
  player->onBeginAnswer.RemoveAll(this);
  player->onArrived.RemoveAll(this);
  Tween::KillAll(this);
}

}  // namespace minigames::go_to_wc
