// A sign that slides in once the answer is known.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"

namespace minigames::faster_food {

class FeedbackSlide : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* feedbackText = nullptr;
  engine::Widget* feedbackSlide = nullptr;

  void Awake() override { cachedFeedbackSlidePosition = feedbackSlide->AnchoredPosition(); }
  void ShowFeedback(bool status, const std::string& win, const std::string& loss) {
    feedbackText->text = status ? win : loss;
    engine::Tween::AnchoredPosition(*feedbackSlide, {0, 0}, .35f).Eases(engine::Ease::OutBack);
  }
  void ResetFeedbackSlide() {
    engine::Tween::AnchoredPosition(*feedbackSlide, cachedFeedbackSlidePosition, .15f)
        .OnComplete([this] { feedbackText->text = ""; });
  }

 private:
  engine::Vector2 cachedFeedbackSlidePosition;
};

}  // namespace minigames::faster_food
