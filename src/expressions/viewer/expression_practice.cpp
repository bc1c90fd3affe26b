#include "expressions/viewer/expression_practice.h"

#include "app/audio/sounds.h"

namespace expressions::viewer {

void ExpressionPractice::Start() {
  nextButton->onClick.Add(this, &ExpressionPractice::Next);
  merger->onExpressionMergeBegin.Add(this, &ExpressionPractice::OnMergeBegin);
  merger->onExpressionMergeUnsuccessfulAttempt.Add(this, &ExpressionPractice::OnMergeRefused);
  merger->onExpressionMergeEnd.Add(this, &ExpressionPractice::OnMergeEnd);
  controller->SetExpression(Expression(expressions.front()));
}

void ExpressionPractice::Next() {
  index = (index + 1) % expressions.size();
  history->History().Clear();
  confetti->Stop();
  controller->SetExpressionAsync(Expression(expressions[index]));
}

void ExpressionPractice::OnMergeBegin(ExpressionView&, Operator&, float) {
  audio->Play(*app::GetSounds().tap);
}

void ExpressionPractice::OnMergeRefused(ExpressionView&, Operator&, float) {
  audio->Play(*app::GetSounds().wrong);
}

void ExpressionPractice::OnMergeEnd(ExpressionView&, Operator&, float progress) {
  if (progress < 1) return;
  audio->Play(*app::GetSounds().right);
  confetti->Play();
  engine::Tween::PunchScale(nextButton->node, {.25f, .25f}, .8f, {.vibrato = 4});
}

}  // namespace expressions::viewer
