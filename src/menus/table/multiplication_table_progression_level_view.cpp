#include "menus/table/multiplication_table_progression_level_view.h"

#include "engine/loop.h"
#include "engine/typesetting.h"

namespace menus::table {
using engine::Ease;
using engine::Tween;
using namespace app::look;

void MultiplicationTableProgressionLevelItemView::Draw(Painter& paint) {
  auto place = paint.Place({0, -18});
  GrowingGem(paint, level, {92, 72}, progress);
  const auto percent = engine::SetText(
      std::to_string(int(std::nearbyint(progress * 100))) + "<size=60%>%", {.size = 40});
  paint.RoundBox({0, 63}, {percent.size.width + 26, 42}, 21, palette::ink.Faded(.6f));
  paint.Text(percent, {0, 61},
             progress >= 1 ? Mix(levelItemSettings.GetItem(level).fxColor, palette::white, .3f)
                           : palette::white);
}

engine::Task<void> MultiplicationTableProgressionLevelItemView::Refresh(float targetProgress,
                                                                        bool animate) {
  targetProgress = std::clamp(targetProgress, 0.f, 1.f);
  if (targetProgress == progress) co_return;
  if (targetProgress > 0 && canvasGroup->alpha <= 0) Show(true);
  countUp.Kill();
  Tween::KillAll(&node);
  if (animate && targetProgress > progress) {
    co_await Animate(targetProgress);
  } else {
    progress = targetProgress;
    node.scale = {1, 1, 1};
  }
}

engine::Task<void> MultiplicationTableProgressionLevelItemView::Animate(float targetProgress) {
  Tween::Scale(node, {1.5f, 1.5f, 1}, .05f);
  const float seconds = .02f * std::nearbyint(targetProgress - progress);
  const Tween mine = countUp = Tween::Value(*this, progress, targetProgress, seconds);
  co_await mine;
  if (!mine.IsComplete()) co_return;
  co_await engine::Delay(.05);
  Tween::Scale(node, 1, .15f).Eases(Ease::OutBack);
}

void MultiplicationTableProgressionLevelView::Initialize() {
  level = 0;
  for (auto* item : progressItems | std::views::take(3)) item->Show(true);
  Refresh(false);
}

void MultiplicationTableProgressionLevelView::Refresh(bool animate) {
  const int count = viewData->FactCount();
  if (count == 0) return;
  for (int i = 0; i < int(progressItems.size()); i++) {
    const int reached = viewData->CountFactsWithLevel(i);
    if (reached == count) level = i + 1;
    progressItems[i]->Refresh(float(reached) / count, animate);
  }
}

MultiplicationTableProgressionLevelView& AddProgressionLevelView(engine::Node& column) {
  auto& view = column.Add<MultiplicationTableProgressionLevelView>();
  const int count = int(levelItemSettings.Items().size());
  for (int i = 0; i < count; i++) {
    const float pitch = 132;
    engine::Node& node =
        column.AddChild("Level" + std::to_string(i + 1), {0, pitch * ((count - 1) / 2.f - i)});
    auto& group = node.Add<engine::Group>();
    group.alpha = 0;
    auto& item = node.AddChild("Gem").Add<MultiplicationTableProgressionLevelItemView>();
    item.canvasGroup = &group;
    item.level = i + 1;
    view.progressItems.push_back(&item);
  }
  return view;
}

}  // namespace menus::table
