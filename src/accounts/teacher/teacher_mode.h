// Whether grown-ups have unlocked this device, and with which code.
#pragma once

#include "app/stateable.h"
#include "app/storage/data_storage.h"
#include "engine/container.h"

namespace accounts::teacher {

struct TeacherModeState final : engine::Stored<TeacherModeState> {
  bool active = false;
  int currentCodeIndex = 0;

  template <class V>
  void Describe(V&& field) {
    field("active", active);
    field("currentCodeIndex", currentCodeIndex);
  }
};

/// The codes are used in their order: one that was typed makes those before it worthless. The last
/// one always counts, and begins anew with the first.
struct TeacherModeSettings {
  std::vector<int> codes;
};

class TeacherMode : public engine::Object,
                    public engine::IInitialize,
                    public app::IStateable<TeacherModeState> {
 public:
  using State = TeacherModeState;
  using Settings = TeacherModeSettings;
  static inline const std::string storageKey = "TeacherMode";

  engine::Event<bool> onTeacherModeChanged;
  engine::Event<> onTeacherCodeChanged;

  bool Active() const { return state->active; }
  void SetActive(bool to);
  void Quit() { SetActive(false); }
  void ForceActivation() { SetActive(true); }
  /// Whether it is active then.
  bool TryToActivate(int code);
  bool CheckCode(int code);
  /// ": 2" while the second code is the next; nothing for the first.
  std::string GetHumanizedCodeIndex() const;
  const std::vector<int>& Codes() const { return settings->codes; }
  /// The one that always counts.
  int CodeReset() const { return Codes().back(); }

  /// Loads it.
  void Initialize() override;
  std::shared_ptr<State> GetState() override { return state; }
  void SetState(std::shared_ptr<State> to) override;

 private:
  void SetCurrentCode(int index);
  void SaveState() { dataStorage->Set(storageKey, state); }

  engine::Inject<app::storage::IFullDataStorage, "App"> dataStorage;
  engine::InjectOr<Settings> settings;
  std::shared_ptr<State> state = std::make_shared<State>();
};

}  // namespace accounts::teacher
