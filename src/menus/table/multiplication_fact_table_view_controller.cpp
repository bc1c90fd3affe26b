#include "menus/table/multiplication_fact_table_view_controller.h"

#include "engine/loop.h"

namespace menus::table {
using engine::Delay;
using engine::Task;

void MultiplicationFactTableViewController::Start() {
  for (auto* one : view->GetFactViews()) {
    one->onLevelUp.Add(this, &MultiplicationFactTableViewController::OnFactViewLevelUpFinished);
    one->onTouched.Add(this, &MultiplicationFactTableViewController::OnFactViewTouched);
  }
  Init();
}

Task<void> MultiplicationFactTableViewController::Init() {
  InitTable();
  animation->BlockTouch(true);
  engine::Finally unblock([this] { animation->BlockTouch(false); });
  co_await animation->Show();
  co_await starSpawner->Init();
  co_await FactLinesComplete();
  progressView->Refresh(false);
  engine::Log(engine::Format("MultiplicationFactTableViewController, 1 - Level={0}",
                             progressView->Level()));
}

void MultiplicationFactTableViewController::InitTable() {
  for (auto* one : view->GetFactViews()) {
    const auto [x, y] = one->Factors();
    const auto* data = viewData->GetFact(x, y);
    if (!data) data = &viewData->SetFact(x, y, -1, 0);
    one->Init(data->level, data->levelToUp > 0);
    viewData->AddLineData(x, 0, 0, true);
    viewData->AddLineData(y, 0, 0, false);
  }
  // Gems that were still levelling up when the table last closed haven't counted for their lines.
  for (int i = 1; i <= view->size; i++) CheckFactLineLevel(view->GetFact({i, i}));
  progressView->Initialize();
  engine::Log(engine::Format("MultiplicationFactTableViewController, 2 - Level={0}",
                             progressView->Level()));
}

void MultiplicationFactTableViewController::Reset() {
  viewData->Clear();
  InitTable();
}

void MultiplicationFactTableViewController::AddProgression(MultiplicationFactView& factView,
                                                           int levelUp) {
  auto& data = DataOf(factView);
  data.level = std::max(data.level, 0);
  data.levelToUp += levelUp;
  factView.Refresh(data.level, data.levelToUp > 0);
}

// ---------------------------------------------------------------- levels

void MultiplicationFactTableViewController::OnFactViewTouched(MultiplicationFactView& factView) {
  if (!isCompleteLine && TryAddToLevelUpQueue(factView))
    factView.onLevelUp.Add(this, &MultiplicationFactTableViewController::TouchedViewOnLevelUp);
}

bool MultiplicationFactTableViewController::TryAddToLevelUpQueue(MultiplicationFactView& factView) {
  auto& data = DataOf(factView);
  if (data.levelToUp <= 0) return false;
  data.level++;
  data.levelToUp--;
  PlayLevelUp();
  const auto state = GetViewAnimation(&factView);
  if (state != viewAnimations.end()) {
    state->levelsQueue.push_back(data.level);
  } else {
    viewAnimations.push_back({&factView, {data.level}});
    factView.Refresh(data.level, data.levelToUp > 0);
  }
  return true;
}

/// Once for those that rise together.
void MultiplicationFactTableViewController::PlayLevelUp() {
  constexpr double deltaTime = .1;
  if (engine::loop.time - lastSFXPlayTime <= deltaTime) return;
  audioEventManager->Play(*levelUpSFX);
  lastSFXPlayTime = engine::loop.time;
}

void MultiplicationFactTableViewController::OnFactViewLevelUpFinished(
    MultiplicationFactView& factView) {
  CheckFactLineLevel(factView);
  onFactRefreshLevel();
  const auto state = GetViewAnimation(&factView);
  if (state == viewAnimations.end()) return;
  state->levelsQueue.pop_front();
  if (state->levelsQueue.empty())
    viewAnimations.erase(state);
  else
    factView.Refresh(state->levelsQueue.front(), DataOf(factView).levelToUp > 0);
}

void MultiplicationFactTableViewController::CheckFactLineLevel(
    const MultiplicationFactView& factView) {
  const auto [row, column] = view->GetLineLevel(factView);
  const auto [x, y] = factView.Factors();
  auto& horizontal = *viewData->GetLineData(x, true);
  auto& vertical = *viewData->GetLineData(y, false);
  horizontal.levelToUp = row - horizontal.level;
  vertical.levelToUp = column - vertical.level;
}

bool MultiplicationFactTableViewController::HasLevelToUpData() const {
  return std::ranges::any_of(viewData->facts, [](auto& fact) { return fact.levelToUp > 0; });
}

/// Ring by ring, until nothing on the table waits any more.
Task<void> MultiplicationFactTableViewController::LaunchLevelUpChain(
    MultiplicationFactView& factView) {
  factView.onLevelUp.Remove(this, &MultiplicationFactTableViewController::TouchedViewOnLevelUp);
  co_await Delay(levelUpChainDelay / 1000.);
  if (!HasLevelToUpData()) co_return;
  auto ring = view->GetFactsAround(factView);
  while (HasLevelToUpData()) {
    const MultiplicationFactView* last = nullptr;
    for (auto* one : ring) {
      if (viewAnimations.size() >= maxLevelUpViewCount) break;
      if (TryAddToLevelUpQueue(*one)) last = one;
    }
    co_await engine::Until(
        [this, last] { return !last || GetViewAnimation(last) == viewAnimations.end(); });
    MultiplicationFactTableView::Line next;
    auto contains = [](auto& line, auto* one) {
      return std::ranges::find(line, one) != line.end();
    };
    for (auto* one : ring)
      for (auto* neighbour : view->GetFactsAround(*one))
        if (!contains(ring, neighbour) && !contains(next, neighbour)) next.push_back(neighbour);
    ring = next;
  }
  if (viewAnimations.empty() && !isCompleteLine) FactLinesComplete();
}

// ---------------------------------------------------------------- lines and the board

Task<void> MultiplicationFactTableViewController::FactLinesComplete() {
  const auto& lines = viewData->horizontalLines;
  if (std::ranges::none_of(lines, [](auto& line) { return line.levelToUp >= 1; })) co_return;
  isCompleteLine = true;
  animation->BlockTouch(true);
  engine::Finally unblock([this] {
    animation->BlockTouch(false);
    isCompleteLine = false;
  });
  co_await Delay(.5);
  if (!viewAnimations.empty()) co_return;
  MultiplicationFactTableView::Line completed;
  for (auto& line : lines)
    while (line.levelToUp >= 1) {
      std::ranges::copy(view->GetFactsByLine(line.index, true), std::back_inserter(completed));
      co_await LineComplete(line.level + 1, line.index, true);
      co_await Pay(line.index);
    }
  co_await BoardLevelComplete();
  co_await Delay(.3);
  for (auto* one : completed) one->Reset();
}

Task<void> MultiplicationFactTableViewController::LineComplete(int level, int table,
                                                               bool horizontal) {
  co_await animation->WhileHere();
  audioEventManager->Play(*lineCompleteSFX);
  co_await animation->LineCompleteFeedback(view->GetFactsByLine(table, horizontal), level,
                                           table % 2 == 1, horizontal);
  co_await animation->WhileHere();
  co_await completeNotice->Show(level, tableCompleteLocalizedString.Text(table));
}

/// The next level of that table, once: the record moves on in the step that credits, and both are
/// written before anything flies. Whoever ends the program then has been paid.
Task<void> MultiplicationFactTableViewController::Pay(int table) {
  auto& line = *viewData->GetLineData(table, true);
  line.levelToUp--;
  line.level++;
  const auto flight = brainSpawner->SpawnBrains(line.level, view->GetFactsByLine(table, true));
  progressionStorer->Save();
  dataStorageManager->PersistChanges();
  co_await flight;
}

Task<void> MultiplicationFactTableViewController::BoardLevelComplete() {
  int level = viewData->board.level;
  while (level < progressView->Level()) {
    engine::Log(engine::Format("BoardLevelComplete : view={0} | progress={1}",
                               viewData->board.level, progressView->Level()));
    level++;
    co_await animation->BoardCompleteFeedback(view->GetAllFactsByLine(), level);
    co_await animation->WhileHere();
    co_await completeNotice->Show(level, allTableCompleteLocalizedString.Text());
  }
  viewData->board.level = level;
}

}  // namespace menus::table
