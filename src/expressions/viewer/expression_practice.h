// Expressions to merge, one after the other, with praise for each that has become a single number.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/particle_effect.h"
#include "expressions/viewer/expression_view_history_controller.h"
#include "expressions/viewer/expression_view_merger.h"

namespace expressions::viewer {

class ExpressionPractice : public engine::Component {
 public:
  // ---- set by the scene
  std::vector<std::string> expressions;
  ExpressionViewController* controller = nullptr;
  ExpressionViewHistoryController* history = nullptr;
  ExpressionViewMerger* merger = nullptr;
  engine::Button* nextButton = nullptr;
  engine::ParticleEffect* confetti = nullptr;

  void Start() override;

 private:
  using Operator = ExpressionBinaryOperatorView;
  void Next();
  void OnMergeBegin(ExpressionView&, Operator&, float progress);
  void OnMergeRefused(ExpressionView&, Operator&, float progress);
  void OnMergeEnd(ExpressionView&, Operator&, float progress);

  engine::Inject<app::IAudioEventManager> audio;
  size_t index = 0;
};

}  // namespace expressions::viewer
