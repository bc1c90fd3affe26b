// Activities: the descriptors of the mini-games, put together from components.
#pragma once

#include "app/audio/audio_event.h"
#include "app/scene_field.h"
#include "core/facts/multiplication.h"
#include "engine/picture.h"
#include "engine/texts.h"

namespace core {

/// How long a round may take.
enum class ActivitySpeed { Infinite = 0, Fast = 1, Normal = 2, Slow = 3 };
/// Each mini-game makes of it what suits its board.
enum class ActivityDifficulty { Easy = 0, Medium = 1, Hard = 2 };
/// How a mini-game from the menu is played.
enum class ActivityGameplayMode { Normal = 0, Crescendo = 1, Practice = 2 };

struct ActivityComponent : app::ScriptableEntityComponent {};

struct IActivityScene {
  virtual ~IActivityScene() = default;
  virtual const app::SceneField& GetScene() const = 0;
};

class Activity : public app::ScriptableEntity<ActivityComponent>, public IActivityScene {
 public:
  const std::string& Name() const { return name; }
  /// An InvalidOperationException tells of an activity without one.
  const app::SceneField& GetScene() const override;
};

/// For lists that hold them.
inline std::shared_ptr<Activity> Share(Activity& activity) {
  return std::static_pointer_cast<Activity>(activity.shared_from_this());
}

// ---------------------------------------------------------------- components

struct ActivityScene : ActivityComponent, IActivityScene {
  app::SceneField scene;
  const app::SceneField& GetScene() const override { return scene; }
};

struct ActivityIcon : ActivityComponent {
  const engine::Sprite* icon = nullptr;
  engine::Color color{1, 1, 1, 1};
};

struct ActivityDescriptor : ActivityComponent {
  engine::LocalizedText localizedName, localizedDescription;
  std::string description;  // for designers
};

struct ActivityDuration : ActivityComponent {
  float duration = 0;  // seconds of a fast round
  float GetDurationFromSpeed(ActivitySpeed speed) const;
};

struct ActivityMultiplicationFactors : ActivityComponent {
  std::vector<int> factors;  // the tables that it suits
  /// It suits one of the included ones and none of the excluded ones.
  bool IsCompatible(const std::vector<int>& includeFactors,
                    const std::vector<int>& excludeFactors) const;
};

/// Which facts it can ask.
struct ActivityFacts : ActivityComponent {
  std::function<bool(Multiplication)> takes;
  bool asksTable = false;  // with one, also others of its first factor's table
};

/// From when on a child has it.
struct ActivityUnlocking : ActivityComponent {
  int brainLevel = 0;
};

struct ActivityAudioSettings : ActivityComponent {
  std::shared_ptr<app::AudioEvent> fadeInSnapshot;
};

/// From which a game derives how likely a question is guessed.
struct ResultSettings : ActivityComponent {
  float probabilityModifier = 1, defaultProbability = 0;
};

// ---------------------------------------------------------------- choosing among them

struct IActivityFilter {
  virtual ~IActivityFilter() = default;
  virtual bool Accepts(const Activity& activity) const = 0;
};

struct ActivityFactorFilter : IActivityFilter {
  std::vector<int> excludeFactors, includeFactors;
  bool Accepts(const Activity& activity) const override;
};

/// For editors: it accepts all.
struct ActivityPathFilter : IActivityFilter {
  std::string excludePath, includePath;
  bool Accepts(const Activity&) const override { return true; }
};

struct IActivitySelector {
  virtual ~IActivitySelector() = default;
  virtual std::vector<Activity*> Select(const std::vector<Activity*>& activities) = 0;
};

/// A list of them. Disposing it empties it, so it is bound as nothing but itself.
struct IActivityManager {
  virtual ~IActivityManager() = default;
  virtual size_t Count() const = 0;
  virtual bool IsReadOnly() const = 0;
  virtual bool Contains(const Activity& activity) const = 0;
  virtual std::vector<std::shared_ptr<Activity>> Activities() const = 0;
  virtual void Add(std::shared_ptr<Activity> activity) = 0;
  /// Whether it was there.
  virtual bool Remove(const Activity& activity) = 0;
  virtual void Clear() = 0;
  void Dispose() { Clear(); }
};

/// All activities of the game, each once.
class ActivityCollection : public app::AssetCollection<Activity>,
                           public IActivityManager,
                           public IActivityFilter {
  using Assets = app::AssetCollection<Activity>;

 public:
  std::vector<std::shared_ptr<IActivityFilter>> filters;
  bool autoRefresh = false;  // for editors
  /// If all filters do.
  bool Accepts(const Activity& activity) const override;

  size_t Count() const override { return Assets::Count(); }
  bool IsReadOnly() const override { return isReadOnly; }
  bool Contains(const Activity& activity) const override { return Assets::Contains(activity); }
  std::vector<std::shared_ptr<Activity>> Activities() const override { return {begin(), end()}; }
  void Add(std::shared_ptr<Activity> activity) override { Assets::Add(std::move(activity)); }
  bool Remove(const Activity& activity) override { return Assets::Remove(activity); }
  void Clear() override { Assets::Clear(); }
};

/// Those of this program: mini-games add themselves when it starts.
ActivityCollection& GetActivities();

/// A list that is no asset and may hold one several times.
class ActivityManager : public IActivityManager {
 public:
  size_t Count() const override { return activities.size(); }
  bool IsReadOnly() const override { return false; }
  bool Contains(const Activity& activity) const override {
    return Find(activity) != activities.end();
  }
  std::vector<std::shared_ptr<Activity>> Activities() const override { return activities; }
  void Add(std::shared_ptr<Activity> activity) override {
    activities.push_back(std::move(activity));
  }
  bool Remove(const Activity& activity) override {
    const auto found = Find(activity);
    if (found == activities.end()) return false;
    activities.erase(found);
    return true;
  }
  void Clear() override { activities.clear(); }

 private:
  std::vector<std::shared_ptr<Activity>>::const_iterator Find(const Activity& activity) const {
    return std::ranges::find(activities, &activity, &std::shared_ptr<Activity>::get);
  }

  std::vector<std::shared_ptr<Activity>> activities;
};

}  // namespace core
