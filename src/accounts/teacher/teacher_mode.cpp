#include "accounts/teacher/teacher_mode.h"

#include "app/storage/recovery.h"

namespace accounts::teacher {

void TeacherMode::SetActive(bool to) {
  const bool hasChanged = std::exchange(state->active, to) != to;
  SaveState();
  if (hasChanged) onTeacherModeChanged(to);
}

bool TeacherMode::TryToActivate(int code) {
  if (CheckCode(code)) SetActive(true);
  return Active();
}

bool TeacherMode::CheckCode(int code) {
  const auto& codes = Codes();
  const int present = state->currentCodeIndex, count = int(codes.size());
  if (codes.empty()) return false;
  const bool isKnown = present >= 0 && present < count;  // there may have been more once
  if (isKnown && code == codes[present]) return true;
  if (code == CodeReset()) {
    SetCurrentCode(0);
    return true;
  }
  if (!isKnown) return false;
  const auto later = std::find(codes.begin() + present + 1, codes.end(), code);
  if (later == codes.end()) return false;
  SetCurrentCode(int(later - codes.begin()));
  return true;
}

std::string TeacherMode::GetHumanizedCodeIndex() const {
  return state->currentCodeIndex ? ": " + std::to_string(state->currentCodeIndex + 1) : "";
}

void TeacherMode::Initialize() {
  state = app::storage::GetOrCreateSafe<State>(
      *dataStorage, storageKey,
      {.onRecovery = [this](auto& key, auto replacement) { dataStorage->Set(key, replacement); }});
}

void TeacherMode::SetState(std::shared_ptr<State> to) {
  SetActive(to->active);
  state->currentCodeIndex = to->currentCodeIndex;
}

void TeacherMode::SetCurrentCode(int index) {
  const bool hasChanged = std::exchange(state->currentCodeIndex, index) != index;
  SaveState();
  if (hasChanged) onTeacherCodeChanged();
}

}  // namespace accounts::teacher
