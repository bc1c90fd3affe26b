// Achievements: each is put together from components, and its evaluators say whether it is reached.
//
//   auto century = Object::Make<Achievement>();
//   century->name = "Century";
//   century->AddComponent<AchievementComponent<int>>().target = 100;  // of the IStateable<int>
#pragma once

#include <compare>
#include <optional>

#include "app/entity.h"
#include "app/stateable.h"
#include "engine/container.h"
#include "engine/format.h"
#include "engine/picture.h"
#include "engine/sound_clip.h"

namespace services::achievements {

/// What it is presented with.
enum class AchievementThumbnailType { Text = 0, Image = 1, Audio = 2 };
/// How a state is compared with its goal.
enum class AchievementEquivalenceMode { Equatable = 0, Comparable = 1 };

/// For whoever stores it.
struct AchievementData {
  std::string guid;
  bool accomplished = false, seen = false;
};

class IAchievement : public virtual app::IEntity,
                     public app::IStateable<AchievementData>,
                     public engine::IInitialize,
                     public engine::IDispose {
 public:
  AchievementThumbnailType thumbnailType = AchievementThumbnailType::Image;
  std::shared_ptr<const engine::Sprite> icon, image;
  std::optional<std::string> description;
  std::shared_ptr<const engine::SoundClip> audio;
  bool dontUnload = false;  // stays in memory when it leaves the manager

  virtual const std::string& Guid() const = 0;
  virtual bool Accomplished() const = 0;
  virtual bool Seen() const = 0;
  /// Once.
  virtual void Achieve() = 0;
  /// Whether all evaluators that are enabled hold.
  virtual bool Evaluate() = 0;
  virtual std::string ToString() const = 0;
};

template <class T = void>
class AchievementComponent;

template <>
class AchievementComponent<> : public app::ScriptableEntityComponent {
 public:
  bool enabled = true;
  IAchievement* achievement = nullptr;  // that it belongs to, once that is initialised
};

class Achievement : public app::ScriptableEntity<AchievementComponent<>>, public IAchievement {
 public:
  bool accomplished = false, seen = false;

  const std::string& Guid() const override { return name; }
  bool Accomplished() const override { return accomplished; }
  bool Seen() const override { return seen; }
  void Achieve() override;
  bool Evaluate() override;
  std::string ToString() const override { return "Achievement('" + name + "')"; }

  std::shared_ptr<AchievementData> GetState() override;
  void SetState(std::shared_ptr<AchievementData> data) override;
  void Initialize() override;
  void Dispose() override {}
};

// ---------------------------------------------------------------- what components can do

struct IAchievementEvaluator {
  virtual ~IAchievementEvaluator() = default;
  virtual bool Evaluate() = 0;
};
template <class T>
struct IAchievementTarget {
  virtual ~IAchievementTarget() = default;
  virtual T Target() const = 0;
  virtual void SetTarget(T to) = 0;
};
template <class T>
struct IAchievementSource {
  virtual ~IAchievementSource() = default;
  virtual app::IStateable<T>* Source() const = 0;
  virtual void SetSource(app::IStateable<T>* to) = 0;
};
struct IAchievementStatePuller {
  virtual ~IAchievementStatePuller() = default;
  /// What is so now becomes the goal.
  virtual void PullState() = 0;
};
struct IAchievementStatePusher {
  virtual ~IAchievementStatePusher() = default;
  /// The goal becomes what is so.
  virtual void PushState() = 0;
};
struct IAchievementThumbnailImageProvider {
  virtual ~IAchievementThumbnailImageProvider() = default;
  virtual std::shared_ptr<const engine::Sprite> Obtain() = 0;
};

// ---------------------------------------------------------------- components

/// Compares the state of whatever is bound for it with a goal.
template <class T>
class AchievementComponent : public AchievementComponent<>,
                             public IAchievementEvaluator,
                             public IAchievementTarget<T>,
                             public IAchievementSource<T>,
                             public IAchievementStatePuller,
                             public IAchievementStatePusher {
 public:
  T target{};
  AchievementEquivalenceMode equivalenceMode = AchievementEquivalenceMode::Equatable;

  T Target() const override { return target; }
  void SetTarget(T to) override { target = std::move(to); }
  app::IStateable<T>* Source() const override { return source ? source : bound.Get(); }
  void SetSource(app::IStateable<T>* to) override { source = to; }

  bool Evaluate() override {
    const T state = *engine::There(Source()).GetState();
    if constexpr (std::three_way_comparable<T>)
      if (equivalenceMode == AchievementEquivalenceMode::Comparable) return (state <=> target) == 0;
    return state == target;
  }
  void PullState() override { target = *engine::There(Source()).GetState(); }
  void PushState() override { engine::There(Source()).SetState(std::make_shared<T>(target)); }

 private:
  engine::InjectOptional<app::IStateable<T>> bound;
  app::IStateable<T>* source = nullptr;
};

/// Compares what two other components of its achievement hold.
template <class T>
class AchievementNeighboursEvaluator : public AchievementComponent<>, public IAchievementEvaluator {
 protected:
  std::pair<T, T> StateAndTarget() const {
    const auto* source = engine::There(achievement).template GetComponent<IAchievementSource<T>>();
    if (!source) throw Missing("Source");
    const auto* target = achievement->template GetComponent<IAchievementTarget<T>>();
    if (!target) throw Missing("Target");
    return {*engine::There(source->Source()).GetState(), target->Target()};
  }

 private:
  engine::InvalidOperationException Missing(const std::string& what) const {
    return engine::InvalidOperationException(
        engine::Format(what + " not found in achievement {0}", achievement->ToString()));
  }
};

template <class T>
struct AchievementEqualsEvaluator : AchievementNeighboursEvaluator<T> {
  bool Evaluate() override {
    const auto [state, target] = this->StateAndTarget();
    return state == target;
  }
};

template <std::three_way_comparable T>
struct AchievementComparableEvaluator : AchievementNeighboursEvaluator<T> {
  bool Evaluate() override {
    const auto [state, target] = this->StateAndTarget();
    return (state <=> target) == 0;
  }
};

/// Shows its achievement with a picture that came as a file.
class ThumbnailImageFromBytes : public AchievementComponent<>,
                                public IAchievementThumbnailImageProvider,
                                public engine::IInitialize {
 public:
  std::string imageBytes;  // of a PNG file

  std::shared_ptr<const engine::Sprite> Obtain() override;
  void Initialize() override { engine::There(achievement).image = Obtain(); }
};

}  // namespace services::achievements
