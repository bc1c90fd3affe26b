// All achievements that are in use. Whoever shows them follows its events.
#pragma once

#include <set>

#include "engine/event.h"
#include "services/achievements/achievement.h"
#include "services/prioritizable.h"

namespace services::achievements {

/// Makes achievements that are known by a name. Those of a higher priority are asked first: see
/// IPrioritizable.
struct IAchievementLoader {
  virtual ~IAchievementLoader() = default;
  virtual bool Supports(const std::string& resource) const = 0;
  /// None if it has none.
  virtual std::shared_ptr<IAchievement> Load(const std::string& resource) = 0;
};

class AchievementLoaderException : public engine::Exception {
 public:
  AchievementLoaderException(const std::string& resource, std::exception_ptr inner)
      : Exception(resource + " was not found", std::move(inner)) {}
  AchievementLoaderException(const std::string& resource, const std::string& message)
      : Exception(resource + " was not found: " + message) {}
  const char* TypeName() const override { return "AchievementLoaderException"; }
};

class IAchievementManager {
 public:
  using AchievementEvent = engine::Event<IAchievement&>;
  AchievementEvent onAchievementAccomplished, onAchievementAdded;
  AchievementEvent onAchievementRemoved;  // it isn't disposed yet
  AchievementEvent onAchievementRefreshed;

  virtual ~IAchievementManager() = default;
  virtual const std::vector<std::shared_ptr<IAchievement>>& Achievements() const = 0;
  virtual void Achieve(IAchievement& achievement) = 0;
  virtual bool Evaluate(IAchievement& achievement) = 0;
  /// Tells that something about it has changed.
  virtual void Refresh(IAchievement& achievement) = 0;
  virtual void Add(std::shared_ptr<IAchievement> achievement) = 0;
  virtual void Remove(IAchievement& achievement) = 0;
  virtual bool Contains(const IAchievement& achievement) const = 0;
  virtual void Clear() = 0;
  virtual std::shared_ptr<IAchievement> Load(const std::string& resource) = 0;
  virtual std::shared_ptr<IAchievement> LoadAndAdd(const std::string& resource) = 0;
};

/// It begins with those that are bound, and those that loaders make of the names that are.
class AchievementManager : public engine::Object,
                           public IAchievementManager,
                           public engine::IInitialize,
                           public engine::IDispose {
 public:
  void Initialize() override;
  void Dispose() override;

  const std::vector<std::shared_ptr<IAchievement>>& Achievements() const override;
  void Achieve(IAchievement& achievement) override;
  bool Evaluate(IAchievement& achievement) override;
  void Refresh(IAchievement& achievement) override { onAchievementRefreshed(achievement); }
  void Add(std::shared_ptr<IAchievement> achievement) override;
  void Remove(IAchievement& achievement) override;
  bool Contains(const IAchievement& achievement) const override;
  void Clear() override;
  std::shared_ptr<IAchievement> Load(const std::string& resource) override;
  std::shared_ptr<IAchievement> LoadAndAdd(const std::string& resource) override;

 private:
  void TakeOver(IAchievement& achievement);
  void ForgetToDispose(const engine::IDispose& part);
  void Unload(const std::shared_ptr<IAchievement>& achievement);

  engine::InjectAll<std::string> achievementResources;
  engine::InjectAll<IAchievement> bound;
  engine::InjectAll<IAchievementLoader> bindings;

  std::vector<IAchievementLoader*> loaders;  // the most important first
  std::vector<std::shared_ptr<IAchievement>> achievements;
  /// In memory for good: those that loaders made, which may know them still, and `dontUnload`.
  std::set<std::shared_ptr<IAchievement>> kept;
  /// Once the scene closes: parts of what was added on the way, which they keep in memory.
  std::vector<std::shared_ptr<engine::IDispose>> disposables;
  bool initialized = false;
};

}  // namespace services::achievements
