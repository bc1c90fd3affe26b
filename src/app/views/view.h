// Views: screen elements that are shown and hidden with an animation. What moves is made of
// handlers, components beside the view, each for one aspect; the view waits until all have
// finished.
#pragma once

#include "engine/event.h"
#include "engine/node.h"

namespace app {

struct IView {
  virtual ~IView() = default;
  virtual engine::Event<IView&>& OnVisibleChange() = 0;
  virtual bool Visible() const = 0;
  virtual void SetVisible(bool visible) = 0;
  /// For the caller to run: ends when the animation has.
  virtual engine::Routine SetVisibleAsync(bool visible) = 0;
};

struct IViewHandler {
  virtual ~IViewHandler() = default;
  virtual bool Enabled() const = 0;
  virtual void SetEnabled(bool to) = 0;
  /// The view takes its steps, one a frame, and ignores what they yield: to wait for seconds, a
  /// handler runs something of its own.
  virtual engine::Routine SetVisibleAnimation(bool visible) = 0;
};

struct IViewInitializer {
  virtual ~IViewInitializer() = default;
  /// Puts its aspect into the state in which the view begins.
  virtual void Initialize(bool visible) = 0;
};

class ViewHandler : public engine::Component, public IViewHandler {
 public:
  bool Enabled() const override { return Component::Enabled(); }
  void SetEnabled(bool to) override { Component::SetEnabled(to); }
};

class View : public ViewHandler, public IView, public IViewInitializer {
 public:
  // ---- set by the scene
  /// What the view switches where nothing else shows and hides it; by default its own node.
  engine::Node* root = nullptr;
  bool invisibleOnStart = false;

  engine::Event<IView&>& OnVisibleChange() override { return onVisibilityChange; }
  bool Visible() const override { return visible; }
  /// Cuts off an animation that still runs. The same value again replays it, but nobody is told.
  void SetVisible(bool to) override;
  engine::Routine SetVisibleAsync(bool to) override;

  // An override of these two calls the one here.
  void Start() override { Initialize(!invisibleOnStart && visible); }
  void Initialize(bool to) override;
  /// The view's own part, before its handlers'; every wait in it counts.
  engine::Routine SetVisibleAnimation(bool to) override;

 private:
  void Change(bool to);
  engine::Routine Animate();

  engine::Event<IView&> onVisibilityChange;
  bool visible = true, initialized = false;
  std::vector<IViewHandler*> handlers;
};

}  // namespace app
