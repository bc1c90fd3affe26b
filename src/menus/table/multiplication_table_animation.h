// How the table comes, shakes, celebrates and leaves.
#pragma once

#include "engine/tween.h"
#include "menus/table/multiplication_fact_table_view.h"

namespace menus::table {

class MultiplicationTableAnimation : public engine::Component {
 public:
  using Line = MultiplicationFactTableView::Line;

  // ---- set by the scene
  int showTableDuration = 300;  // milliseconds that it rests after its landing
  engine::Picture* background = nullptr;
  engine::Group* canvasGroup = nullptr;
  engine::Node* shakeParent = nullptr;
  engine::ParticleEffect *fxBg = nullptr, *fxLineCompleteHorizontal = nullptr,
                         *fxLineCompleteVertical = nullptr;
  engine::Node* imageBlockTouch = nullptr;
  Color fxColor;  // of both sweeps

  void Awake() override;
  engine::Task<void> Show();
  /// From now on nothing can be touched, whatever others ask for, until it is shown again.
  engine::Task<void> Hide();
  bool IsLeaving() const { return isLeaving; }
  /// Ends at once unless the table is leaving.
  engine::Task<void> WhileHere();
  void Shake();
  void BlockTouch(bool block);
  /// Odd tables light up from their middle, even ones from their ends.
  engine::Task<void> LineCompleteFeedback(Line views, int level, bool isOdd, bool horizontal);
  engine::Task<void> BoardCompleteFeedback(std::vector<Line> lines, int level);

 private:
  void SetLeaving(bool to);
  void Sweep(const Line& views, int level, bool horizontal);

  Color bgColor;
  engine::Tween shakeSequence, shakeRotationSequence;
  bool isBlocked = false, isLeaving = false;
};

/// The sky never stands quite still while somebody is there.
class MultiplicationTableBackgroundShake : public engine::Component {
 public:
  engine::Vector2 shakeForce{.16f, .1f};
  int minVibration = 1, maxVibration = 2;  // in ten seconds

  void Start() override { Shake(); }
  void Update() override { cycle.SetSpeed(clock->Pace()); }

 private:
  void Shake();

  engine::Inject<common::IdleClock> clock;
  engine::Tween cycle;
};

}  // namespace menus::table
