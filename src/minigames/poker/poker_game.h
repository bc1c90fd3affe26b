// Who can count on? An opponent and the child lay multiples of the table in turns, each the next.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/poker/card.h"
#include "minigames/poker/poker_feedback.h"

namespace minigames::poker {

class PokerGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  PokerFeedback* feedback = nullptr;
  std::function<Card&(engine::Node&parent)> cardPrefab, opponentCardPrefab;
  engine::Node *playerHandContainer = nullptr, *opponentHandContainer = nullptr, *board = nullptr;
  Card* cardZero = nullptr;  // lies on the board already
  float distanceBetweenCards = 80, handCircleRay = 400;
  float additionalTimePerCard = 2;  // seconds
  bool easyMode = true;             // the count starts with the table itself

  std::vector<Card*> playerHand;    // the right ones in their order, then the intruders
  std::vector<Card*> opponentHand;  // in their order

  /// Of the board's line.
  int Places() const { return 2 * correctCardNumber + 1; }
  /// Where the child's next card belongs; 0 once the round is decided.
  int NextPlace() const { return playTask.Ended() ? 0 : 2 * roundNumber + 1; }
  /// Else the opponent still thinks. A fast child needn't wait for that.
  bool IsChildsTurn() const {
    return !opponentHand.empty() && opponentHand[roundNumber - 1]->IsPlayed();
  }
  void TestComplete(bool isRight);

  void Awake() override { noticeViewDelay = 1600; }  // the opponent has eaten by then

 protected:
  /// More for each card.
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return isCorrect; }
  QuestionResults GetResults(bool) override { return activityQuestionResults; }
  std::string GetExplanationMessage() override;

 private:
  void SetupDifficulty();
  void CleanBoard();
  void ChooseFirstMultiplier();
  void Deal();
  /// Just below a multiple.
  int GetUnplayableValue() const;
  void AddIntruder(std::vector<int>& hand) const;
  static void ShuffleHand(const std::vector<Card*>& cards);
  /// Like a fan, without those that were played.
  void ArrangeHand(const std::vector<Card*>& cards);
  void EvaluateRound(Card& card);
  void OpponentPlays(int round);
  engine::Task<void> OpponentAnswers(int round);
  void AddQuestionResult(bool isRight, const Card& card);
  void PlayTaskComplete();

  int correctCardNumber = 4, intruderCardNumber = 1;
  CardPosition opponentCardPosition = CardPosition::Normal;
  int firstMultiplier = 1;
  int roundNumber = 1;
  bool isCorrect = false;
  QuestionResults activityQuestionResults;
  engine::CompletionSource<bool> playTask;
};

}  // namespace minigames::poker
