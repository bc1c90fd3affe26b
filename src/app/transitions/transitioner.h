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
};

/// Runs a task under the cover, which goes again whatever becomes of the task.
engine::Task<void> Transition(ITransitioner& transitioner,
                              std::function<engine::Task<void>(engine::Token)> task,
                              engine::Token cancellation = {});

class MonoTransitioner : public engine::Component, public ITransitioner {};

/// Its animator does the rest.
class AnimatorTransitioner : public MonoTransitioner {
 public:
  engine::Animator* animator = nullptr;
  std::string introTrigger = "intro", outroTrigger = "outro";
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
/// it covers.
class SceneTransitioner : public Asset, public ITransitioner {
 public:
  using Template = std::function<MonoTransitioner&(engine::Node& parent)>;

  explicit SceneTransitioner(Template prefab) : prefab(std::move(prefab)) {}
  engine::Task<void> Intro(engine::Token cancellation) override;
  engine::Task<void> Outro(engine::Token cancellation) override;
  void Dispose() override;

 private:
  Template prefab;
  engine::Ref<MonoTransitioner> transitioner;
};

}  // namespace app
