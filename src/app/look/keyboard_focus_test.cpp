#include "app/look/keyboard_focus.h"

#include <gtest/gtest.h>

#include "app/look/choices.h"
#include "app/look/dialogs.h"
#include "engine/input.h"
#include "engine/rehearsal.h"

namespace app::look {
namespace {
using engine::Key;

struct Held : engine::Component, engine::IPointerDown, engine::IPointerUp {
  std::string heard;
  void OnPointerDown(const engine::PointerEvent&) override { heard += "down "; }
  void OnPointerUp(const engine::PointerEvent&) override { heard += "up "; }
};

TEST(KeyboardFocusTest, KeysDoWhatFingersDo) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    engine::Node& canvas = engine::AddCanvas(scene, "Page", 0);
    AddDropdown(canvas, "Choice", {300, 88});
    AddSlider(canvas, "Speed", {300, 88}).to = 100;
    engine::AddWidget(canvas, "Hold", {300, 88}).node.Add<Held>();
    AddKeyboardFocus(scene);
  }});
  const auto press = [&](Key key) {
    engine::input.PressKey(key);
    rehearsal.Frames(2);
  };
  const auto release = [&](Key key) {
    engine::input.ReleaseKey(key);
    rehearsal.Frames(2);
  };
  const auto& focus = rehearsal.Get<KeyboardFocus>();
  for (const char* next : {"Choice", "Speed", "Hold", "Choice", "Speed"}) {
    press(Key('\t'));
    release(Key('\t'));
    ASSERT_TRUE(focus.Focused());
    EXPECT_EQ(focus.Focused()->name, next);
  }
  press(Key::Right);
  release(Key::Right);
  press(Key::Return);
  release(Key::Return);
  EXPECT_EQ(rehearsal.Get<engine::Slider>().Value(), 5);

  press(Key::Down);
  release(Key::Down);
  press(Key::Space);
  EXPECT_EQ(rehearsal.Get<Held>().heard, "down ");
  release(Key::Space);
  EXPECT_EQ(rehearsal.Get<Held>().heard, "down up ");
}

TEST(KeyboardFocusTest, WhatLiesBehindADialogCantBePressed) {
  int asked = 0;
  engine::Rehearsal rehearsal({.build = [&asked](engine::Scene& scene) {
    engine::Node& node =
        engine::AddWidget(engine::AddCanvas(scene, "Page", 0), "Ask", {300, 88}).node;
    node.Add<engine::Button>().onClick.Add(&scene, [&] {
      asked++;
      OpenDialog(scene, {.title = "Again?", .answers = {{"No"}}});
    });
    AddKeyboardFocus(scene);
  }});
  const auto press = [&](Key key) {
    engine::input.PressKey(key);
    rehearsal.Frames(2);
    engine::input.ReleaseKey(key);
    rehearsal.Seconds(.5);
  };
  for (Key key : {Key('\t'), Key::Return, Key::Return}) press(key);
  EXPECT_EQ(asked, 1);
  for (Key key : {Key('\t'), Key::Return}) press(key);
  EXPECT_TRUE(Modal::AllOn().empty());
}

}  // namespace
}  // namespace app::look
