// How often each mini-game was played, won and lost.
#pragma once

#include "core/activities/activity_controller.h"
#include "engine/record.h"

namespace core {

struct ActivityPlayInfo {
  std::string activityName;
  int playCount = 0, playSuccessCount = 0, playFailureCount = 0;
  template <class V>
  void Describe(V&& field) {
    field("activityName", activityName);
    field("playCount", playCount);
    field("playSuccessCount", playSuccessCount);
    field("playFailureCount", playFailureCount);
  }
};

struct IActivityPlayInfoCollection {
  virtual ~IActivityPlayInfoCollection() = default;
  /// Made when it is first asked for.
  virtual std::shared_ptr<ActivityPlayInfo> GetActivityPlayInfo(const Activity& activity) = 0;
  virtual void Clear() = 0;
};

class ActivityPlayInfoCollection final : public IActivityPlayInfoCollection,
                                         public engine::Stored<ActivityPlayInfoCollection> {
 public:
  std::vector<std::shared_ptr<ActivityPlayInfo>> infos;
  std::shared_ptr<ActivityPlayInfo> GetActivityPlayInfo(const Activity& activity) override;
  void Clear() override { infos.clear(); }
  template <class V>
  void Describe(V&& field) {
    field("infos", infos);
  }
  void AfterRead() { std::erase(infos, nullptr); }
};

/// The one that all mini-games count into.
class ActivityPlayInfoCollectionScriptable : public app::Asset,
                                             public IActivityPlayInfoCollection,
                                             public app::IStateable<ActivityPlayInfoCollection> {
 public:
  std::shared_ptr<ActivityPlayInfo> GetActivityPlayInfo(const Activity& activity) override {
    return self->GetActivityPlayInfo(activity);
  }
  void Clear() override { self->Clear(); }
  void SetState(std::shared_ptr<ActivityPlayInfoCollection> state) override {
    self = std::move(state);
  }
  std::shared_ptr<ActivityPlayInfoCollection> GetState() override { return self; }

 private:
  std::shared_ptr<ActivityPlayInfoCollection> self = std::make_shared<ActivityPlayInfoCollection>();
};

/// Follows the first round of its scene. One that the end of the scene cuts off counts as lost.
class ActivityPlayInfoTracker : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override { Count(); }

 private:
  engine::Task<void> Count();

  engine::Inject<IActivityController> activityController;
  engine::Inject<IActivityPlayInfoCollection> playInfoCollection;
};

}  // namespace core
