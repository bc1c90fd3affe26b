#include "core/activities/activity_question_result.h"

#include "core/facts/multiplication_table_range.h"

namespace core {

bool ActivityQuestionResult::HasValidMultiplication() const {
  return MultiplicationTableRange().Intersects(multiplication);
}

std::string ActivityQuestionResult::ToString() const {
  return engine::Format("{0} {1:P} {2}", multiplication, probability, success);
}

}  // namespace core
