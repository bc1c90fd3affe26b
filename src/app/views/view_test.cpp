/*
 * Shows and hides views in rehearsed scenes and checks, frame by frame, what their handlers do.
 * Each test builds a scene, lets one frame pass so that the views can start, and then drives a
 * view through SetVisible, a toggle or a button. Slow handlers write their steps into one shared
 * text, which Take hands over and empties, so a check sees just what happened since the last one.
 * The order of the steps in that text shows when a handler ran and when it ended.
 */
#include "app/views/view.h"

#include <gtest/gtest.h>

#include "app/views/view_handlers.h"
#include "engine/rehearsal.h"

namespace app {
namespace {

/// Takes so many frames and writes them down.
struct Slow : ViewHandler {
  // Static, so the steps of several handlers mix in the order in which they happen. It outlives a
  // test, which is why the fixture clears it.
  static inline std::string told;
  int frames;
  explicit Slow(int frames) : frames(frames) {}
  // Writes once a frame and "end" one frame after the last step: Slow(3) writes "3+ " in frames 1
  // to 3 and "3+end " in the fourth.
  engine::Routine SetVisibleAnimation(bool visible) override {
    const std::string name = std::to_string(frames) + (visible ? "+" : "-");
    for (int i = 0; i < frames; i++) {
      told += name + " ";
      co_yield engine::Delay(9);  // nobody waits for it
    }
    told += name + "end ";
  }
};

// Carries the task of a view on a node of its own, apart from the view that is switched.
struct Runner : engine::Component {};

class Views : public testing::Test {
 protected:
  Views() { Slow::told.clear(); }
  static View& AddView(engine::Scene& scene, std::string name) {
    return scene.AddChild(std::move(name)).Add<View>();
  }
  std::string Take() { return std::exchange(Slow::told, ""); }
};

TEST_F(Views, WaitForTheSlowestOfTheirHandlers) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    View& view = AddView(scene, "view");
    view.invisibleOnStart = true;
    view.node.Add<Slow>(1);
    view.node.Add<Slow>(3);
    // Still disabled when the view starts and enabled a frame later. No "7" is expected anywhere
    // below, so enabling it late doesn't make the view play or await it.
    view.node.Add<Slow>(7).SetEnabled(false);
    scene.AddChild().Add<Runner>();
  }});
  auto& view = rehearsal.Get<View>();
  int changes = 0;
  view.OnVisibleChange().Add(&view, [&](IView&) { changes++; });
  rehearsal.Frames(1);
  view.node.FindAll<Slow>()[2]->SetEnabled(true);
  EXPECT_FALSE(view.Visible());

  // The task has to last as long as the slowest handler: Slow(1) ends in the second frame, Slow(3)
  // in the fourth, and shown is still open after three.
  const auto shown = rehearsal.Get<Runner>().Run(view.SetVisibleAsync(true));
  rehearsal.Frames(1);
  EXPECT_EQ(Take(), "1+ 3+ ");
  rehearsal.Frames(2);
  EXPECT_EQ(Take(), "1+end 3+ 3+ ");
  EXPECT_FALSE(shown.Ended());
  rehearsal.Frames(1);
  EXPECT_EQ(Take(), "3+end ");
  EXPECT_TRUE(shown.Ended());
  EXPECT_EQ(changes, 1);

  view.SetVisible(true);
  rehearsal.Frames(2);
  EXPECT_EQ(Take(), "1+ 3+ 1+end 3+ ") << "it is played again,";
  EXPECT_EQ(changes, 1) << "but nothing has changed";
  // Slow(3) has written two of its three steps here. Hiding cuts it off: neither its third "3+ "
  // nor "3+end " turns up in the next check.
  view.SetVisible(false);
  rehearsal.Frames(9);
  EXPECT_EQ(Take(), "1- 3- 1-end 3- 3- 3-end ");
}

TEST_F(Views, WithoutHandlersSwitchTheirRoot) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    AddView(scene, "view");
    AddView(scene, "hidden").invisibleOnStart = true;
    AddView(scene, "hidden early").SetVisible(false);
  }});
  auto& view = rehearsal.Get<View>();
  rehearsal.Frames(1);
  EXPECT_TRUE(view.node.IsOn());
  EXPECT_FALSE(rehearsal.Find("hidden").IsOn() || rehearsal.Find("hidden early").IsOn());
  // No frame passes between these calls and their checks, so a view without handlers must switch
  // its node within the call itself.
  view.SetVisible(false);
  EXPECT_FALSE(view.node.IsOn());
  view.SetVisible(true);
  EXPECT_TRUE(view.node.IsOn());
}

TEST_F(Views, TakeOthersAlongAndBringThemBack) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    View& view = AddView(scene, "view");
    view.invisibleOnStart = true;
    auto& compositor = view.node.Add<ViewCompositor>();
    View& hidden = AddView(scene, "hidden");
    hidden.invisibleOnStart = true;
    compositor.includes = {{&hidden}};
    compositor.excludes = {
        {&AddView(scene, "shown")},
        {&AddView(scene, "forced"), ViewCompositor::ViewComposite::Mode::ForceState}};
  }});
  rehearsal.Frames(1);
  // One sign for each name, in this order: "-++" means that "hidden" is off while "shown" and
  // "forced" are on.
  auto states = [&] {
    std::string states;
    for (auto* name : {"hidden", "shown", "forced"})
      states += rehearsal.Get<View>(name).Visible() ? "+" : "-";
    return states;
  };
  auto& view = rehearsal.Get<View>("view");
  EXPECT_EQ(states(), "-++");
  view.SetVisible(true);
  rehearsal.Frames(3);
  EXPECT_EQ(states(), "+--");
  view.SetVisible(false);
  rehearsal.Frames(3);
  EXPECT_EQ(states(), "-++");
  // The view is hidden already, so this hide is no change. If it were passed on all the same,
  // "hidden" would be switched off again and the result would begin with "-".
  rehearsal.Get<View>("hidden").SetVisible(true);
  view.SetVisible(false);
  rehearsal.Frames(3);
  EXPECT_EQ(states(), "+++") << "a second hide brings nothing back";
}

TEST_F(Views, FollowTogglesButtonsAndAnimators) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    View& view = AddView(scene, "view");
    view.node.Add<ViewColliderHandler>();
    view.node.Add<engine::Collider>(1.f);
    view.node.Add<ViewAnimator>().animator = &view.node.Add<engine::Animator>();
    view.node.Add<Slow>(1);
    // The button and the toggler stand on nodes outside the view and know it just through these
    // pointers.
    view.node.Add<ViewOverlay>().overlay = &scene.AddChild().Add<engine::Button>();
    auto& toggler = scene.AddChild().Add<ViewToggler>();
    toggler.target = &view;
    toggler.toggle = &toggler.node.Add<engine::Toggle>();
  }});
  auto& view = rehearsal.Get<View>();
  auto& toggle = rehearsal.Get<engine::Toggle>();
  auto& collider = rehearsal.Get<engine::Collider>();
  rehearsal.Frames(1);
  // Both changes fall between two frames. The last one has to win, whatever the first has begun.
  toggle.SetValue(true);
  toggle.SetValue(false);
  rehearsal.Frames(3);
  EXPECT_FALSE(view.Visible() || collider.IsOn() ||
               rehearsal.Get<engine::Animator>().Truth("visible"));
  // Throws away what the toggle made the handler write, so that the check below counts the steps
  // of one show.
  Take();
  view.SetVisible(true);
  EXPECT_TRUE(rehearsal.Get<engine::Animator>().Truth("visible")) << "at once";
  rehearsal.Frames(3);
  EXPECT_TRUE(toggle.Value() && collider.IsOn());
  EXPECT_EQ(Take(), "1+ 1+end ") << "once, though the toggle changes, too";
  rehearsal.Get<engine::Button>().onClick();
  EXPECT_FALSE(toggle.Value() || view.Visible());
}

}  // namespace
}  // namespace app
