#include "services/achievements/achievement_manager.h"

#include "engine/scene.h"

namespace services::achievements {
using engine::ArgumentException;
using engine::IDispose;
using engine::IInitialize;
using Shared = std::shared_ptr<IAchievement>;

namespace {

std::vector<IDispose*> DisposablesOf(IAchievement& achievement) {
  std::vector<IDispose*> all{&achievement};
  for (auto* component : achievement.GetComponents<IDispose>()) all.push_back(component);
  return all;
}

bool IsAsset(const IAchievement& achievement) {
  return dynamic_cast<const app::Asset*>(&achievement);
}

/// What a container binds lives as long as its asset.
Shared Share(IAchievement& achievement) {
  if (auto* asset = dynamic_cast<app::Asset*>(&achievement))
    return {asset->weak_from_this().lock(), &achievement};
  return {std::shared_ptr<void>(), &achievement};
}

}  // namespace

void AchievementManager::Initialize() {
  for (auto* achievement : bound) achievements.push_back(Share(*achievement));
  initialized = true;
  for (auto* loader : bindings) InsertByPriority(loaders, *loader);
  for (auto* resource : achievementResources) LoadAndAdd(*resource);
}

const std::vector<Shared>& AchievementManager::Achievements() const { return achievements; }

void AchievementManager::Achieve(IAchievement& achievement) {
  achievement.Achieve();
  onAchievementAccomplished(achievement);
}

bool AchievementManager::Evaluate(IAchievement& achievement) {
  if (!Contains(achievement))
    throw ArgumentException("The achievement " + achievement.ToString() + " has not been added");
  return achievement.Evaluate();
}

bool AchievementManager::Contains(const IAchievement& achievement) const {
  return std::ranges::find(achievements, &achievement, &Shared::get) != achievements.end();
}

// ---------------------------------------------------------------- coming

Shared AchievementManager::Load(const std::string& resource) {
  Shared latest;
  for (auto* loader : loaders) {
    if (!loader->Supports(resource)) continue;
    try {
      latest = loader->Load(resource);
    } catch (const AchievementLoaderException&) {
      throw;
    } catch (const std::exception&) {
      throw AchievementLoaderException(resource, std::current_exception());
    }
    if (!latest || !IsAsset(*latest)) continue;
    kept.insert(latest);
    return latest;
  }
  if (!latest) throw AchievementLoaderException(resource, "No compatible loader");
  return latest;
}

Shared AchievementManager::LoadAndAdd(const std::string& resource) {
  Shared achievement = Load(resource);
  Add(achievement);
  return achievement;
}

void AchievementManager::Add(Shared achievement) {
  if (!achievement) throw ArgumentException("Achievement is null");
  if (Contains(*achievement))
    throw ArgumentException("Achievement " + achievement->ToString() + " already contained");
  achievements.push_back(achievement);
  if (initialized) TakeOver(*achievement);
  onAchievementAdded(*achievement);
}

/// Does what the container does for those that it binds.
void AchievementManager::TakeOver(IAchievement& achievement) {
  auto& container = Home().container;
  if (auto* object = dynamic_cast<engine::Object*>(&achievement)) container.Inject(*object);
  achievement.Initialize();
  for (auto* component : achievement.GetComponents()) {
    container.Inject(*component);
    if (auto* initializing = dynamic_cast<IInitialize*>(component)) initializing->Initialize();
  }
  for (auto* part : DisposablesOf(achievement)) disposables.emplace_back(Share(achievement), part);
}

// ---------------------------------------------------------------- going

void AchievementManager::Remove(IAchievement& achievement) {
  const auto found = std::ranges::find(achievements, &achievement, &Shared::get);
  if (found == achievements.end())
    throw ArgumentException("Achievement " + achievement.ToString() + " is not contained");
  Shared removed = std::move(*found);
  achievements.erase(found);
  const auto parts = DisposablesOf(achievement);
  for (auto* part : parts) ForgetToDispose(*part);
  onAchievementRemoved(achievement);
  for (auto* part : parts) part->Dispose();
  Unload(removed);
}

void AchievementManager::ForgetToDispose(const IDispose& part) {
  std::erase_if(disposables, [&](auto& known) { return known.get() == &part; });
}

/// Frees it unless somebody holds it.
void AchievementManager::Unload(const Shared& achievement) {
  if (achievement->dontUnload) kept.insert(achievement);
}

void AchievementManager::Clear() {
  for (auto& achievement : std::exchange(achievements, {})) {
    ForgetToDispose(*achievement);
    onAchievementRemoved(*achievement);
    achievement->Dispose();
    Unload(achievement);
  }
}

void AchievementManager::Dispose() {
  const auto last = std::exchange(achievements, {});
  for (auto& achievement : last) onAchievementRemoved(*achievement);
  for (auto& disposable : std::exchange(disposables, {})) disposable->Dispose();
}

}  // namespace services::achievements
