// Transitions cover the screen while another one opens.
#pragma once

#include "app/entity.h"
#include "app/views/view.h"
#include "engine/animator.h"

namespace app {

struct ITransitioner {
  virtual ~ITransitioner() = default;
  /// Ends when the screen is covered.
  virtual engine::Task<void> Intro(engine::Token cancellation = {}) = 0;
  /// Ends when nothing covers it any more.
  virtual engine::Task<void> Outro(engine::Token cancellation = {}) = 0;
  /// Takes away what it made.
  virtual void Dispose() {}
  /// Whether it keeps touches from the screen below. Then the back key does nothing, either.
  virtual bool IsCovering() const { return false; }
};

/// Runs a task under the cover, which goes again whatever becomes of the task.
engine::Task<void> Transition(ITransitioner& transitioner,
                              std::function<engine::Task<void>(engine::Token)> task,
                              engine::Token cancellation = {});

/// A cover that came before this was there, for work in the middle of a flow:
///
///   const auto cover = co_await Transition(transitioner);
///   ...
///   co_await cover->DisposeAsync();
class AsyncDisposableTransitioner : public engine::Object, public ITransitioner {
 public:
  using Cover = std::shared_ptr<AsyncDisposableTransitioner>;

  AsyncDisposableTransitioner(ITransitioner& transitioner, engine::Token cancellation)
      : transitioner(&transitioner), cancellationToken(std::move(cancellation)) {}
  static engine::Task<Cover> Create(ITransitioner& transitioner, engine::Token cancellation = {});

  engine::Task<void> Intro(engine::Token cancellation) override {
    return engine::There(transitioner).Intro(std::move(cancellation));
  }
  engine::Task<void> Outro(engine::Token cancellation) override {
    return engine::There(transitioner).Outro(std::move(cancellation));
  }
  /// The cover goes, and then this lets go of it.
  engine::Task<void> DisposeAsync();
  /// Lets go of it at once: it stays as it is.
  void Dispose() override { transitioner = nullptr; }

 private:
  ITransitioner* transitioner;
  engine::Token cancellationToken;
};
inline auto Transition(ITransitioner& transitioner, engine::Token cancellation = {}) {
  return AsyncDisposableTransitioner::Create(transitioner, std::move(cancellation));
}

class MonoTransitioner : public engine::Component, public ITransitioner {};

/// Its animator does the rest.
class AnimatorTransitioner : public MonoTransitioner {
 public:
  engine::Animator* animator = nullptr;
  std::string introTrigger = "Intro", outroTrigger = "Outro";
  float introDuration = .4f, outroDuration = .4f;  // seconds

  engine::Task<void> Intro(engine::Token cancellation) override;
  engine::Task<void> Outro(engine::Token cancellation) override;
};

class ViewTransitioner : public MonoTransitioner {
 public:
  View* view = nullptr;
  float introDuration = .3f, outroDuration = .3f;

  engine::Task<void> Intro(engine::Token cancellation) override;
  engine::Task<void> Outro(engine::Token cancellation) override;
};

/// Makes a transition from a template each time, in the application's scene: it outlives those that
/// it covers. Who leaves while another one does shares that one's cover, which goes with the last.
class SceneTransitioner : public Asset, public ITransitioner {
 public:
  struct Settings {
    std::function<MonoTransitioner&(engine::Node& parent)> prefab;
    bool unloadAssets = false;  // lets go of unused pictures in the end
  };

  explicit SceneTransitioner(Settings settings) : settings(std::move(settings)) {}
  engine::Task<void> Intro(engine::Token cancellation) override;
  engine::Task<void> Outro(engine::Token cancellation) override;
  void Dispose() override;
  bool IsCovering() const override { return bool(transitioner); }

 private:
  const Settings settings;
  engine::Ref<MonoTransitioner> transitioner;
  std::optional<engine::Task<void>> coming;
  int covered = 0;  // how many need it
};

/// The same as a part of a scene.
class SceneMonoTransitioner : public MonoTransitioner {
 public:
  explicit SceneMonoTransitioner(SceneTransitioner::Settings settings)
      : sceneTransitioner(engine::Object::Make<SceneTransitioner>(std::move(settings))) {}
  engine::Task<void> Intro(engine::Token cancellation) override {
    return sceneTransitioner->Intro(std::move(cancellation));
  }
  engine::Task<void> Outro(engine::Token cancellation) override {
    return sceneTransitioner->Outro(std::move(cancellation));
  }
  void Dispose() override { sceneTransitioner->Dispose(); }
  bool IsCovering() const override { return sceneTransitioner->IsCovering(); }

 private:
  const std::shared_ptr<SceneTransitioner> sceneTransitioner;
};

}  // namespace app
