#include "menus/table/multiplication_table_animation.h"

#include "engine/loop.h"
#include "engine/random.h"

namespace menus::table {
using engine::Delay;
using engine::Ease;
using engine::Tween;

void MultiplicationTableAnimation::Awake() {
  bgColor = background->tint;
  background->tint.alpha = 0;
  canvasGroup->alpha = 0;
  shakeParent->scale = {8, 8, 1};
}

engine::Task<void> MultiplicationTableAnimation::Show() {
  SetLeaving(false);
  fxBg->Play();
  Tween::Value(*background, background->tint, bgColor, .5f);
  co_await Delay(.2);
  if (isLeaving) co_return;
  Tween::Value(*canvasGroup, canvasGroup->alpha, 1, .1f);
  co_await Tween::Scale(*shakeParent, 1, .2f).Eases(Ease::Linear);
  Shake();
  co_await Delay(showTableDuration / 1000.);
}

engine::Task<void> MultiplicationTableAnimation::Hide() {
  SetLeaving(true);
  Tween::KillAll(shakeParent);
  Tween::KillAll(background);
  Tween::Scale(*shakeParent, 0, .1f).Eases(Ease::Linear);
  fxBg->Stop();
  co_await Tween::Value(*background, background->tint, bgColor.Faded(0), 1);
}

engine::Task<void> MultiplicationTableAnimation::WhileHere() {
  if (isLeaving) co_await engine::Until([this] { return !isLeaving; });
}

void MultiplicationTableAnimation::BlockTouch(bool block) {
  isBlocked = block;
  imageBlockTouch->Switch(isBlocked || isLeaving);
}

void MultiplicationTableAnimation::SetLeaving(bool to) {
  isLeaving = to;
  BlockTouch(isBlocked);
}

void MultiplicationTableAnimation::Shake() {
  const Tween::Swing swing{.vibrato = 40, .randomness = 90};
  shakeSequence.Kill();
  shakeRotationSequence.Kill();
  shakeSequence = Tween::Sequence(*this)
                      .Append(Tween::Position(*shakeParent, {}, .05f))
                      .Append(Tween::ShakePosition(*shakeParent, {20, 20}, .3f, swing))
                      .Append(Tween::Position(*shakeParent, {}, .05f));
  shakeRotationSequence = Tween::Sequence(*this)
                              .Append(Tween::Rotation(*shakeParent, {}, .05f))
                              .Append(Tween::ShakeRotation(*shakeParent, {8, 8, 8}, .3f, swing))
                              .Append(Tween::Rotation(*shakeParent, {}, .05f));
}

void MultiplicationTableAnimation::Sweep(const Line& views, int level, bool horizontal) {
  auto* fx = horizontal ? fxLineCompleteHorizontal : fxLineCompleteVertical;
  const engine::Vector3 at = views.front()->node.WorldPosition();
  fxColor = levelItemSettings.GetItem(level).fxColor;
  fx->node.SetWorldPosition(horizontal ? engine::Vector3(0, at.y) : engine::Vector3(at.x, 0));
  fx->Play();
}

engine::Task<void> MultiplicationTableAnimation::LineCompleteFeedback(Line views, int level,
                                                                      bool isOdd, bool horizontal) {
  engine::CompletionSource<void> signal;
  const int count = int(views.size()), centre = count / 2;
  int left = isOdd ? centre - 1 : count - 1, right = isOdd ? centre : 0;
  while (isOdd ? left >= 0 : right <= centre) {
    for (int i : {isOdd ? left : right, isOdd ? right : left})
      views[i]->LineCompleteFeedback(level, signal);
    left--, right++;
    co_await Delay(.05);
  }
  co_await Delay(.1);
  Sweep(views, level, horizontal);
  signal.Complete();
  co_await Delay(.3);
}

engine::Task<void> MultiplicationTableAnimation::BoardCompleteFeedback(std::vector<Line> lines,
                                                                       int level) {
  for (auto& line : lines) {
    for (auto* view : line) view->BoardCompleteFeedback();
    Sweep(line, level, true);
    co_await Delay(.1);
  }
  co_await Delay(.4);
}

void MultiplicationTableBackgroundShake::Shake() {
  const float vibrato = engine::random.Integer(minVibration, maxVibration + 1) / 10.f;
  cycle = Tween::Sequence(*this)
              .Append(Tween::Position(node, {}, .5f))
              .Append(Tween::ShakePosition(node, shakeForce, 10,
                                           {.vibrato = vibrato, .fadesOut = false}))
              .OnComplete([this] { Shake(); });
}

}  // namespace menus::table
