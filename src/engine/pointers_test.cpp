#include "engine/pointers.h"

#include <gtest/gtest.h>

#include "engine/application.h"
#include "engine/canvas.h"
#include "engine/choices.h"
#include "engine/random.h"
#include "engine/rehearsal.h"
#include "engine/scroll_area.h"
#include "engine/widgets.h"

namespace engine {
namespace {

std::string told;

/// Writes down what it hears, an end that came by itself with a "!".
struct Ear : Component, IPointerDown, IPointerUp, IPointerClick {
  void Say(const char* what, const PointerEvent& event) {
    told += node.name + " " + what + (event.endsByItself ? "! " : " ");
  }
  void OnPointerDown(const PointerEvent& event) override { Say("down", event); }
  void OnPointerUp(const PointerEvent& event) override { Say("up", event); }
  void OnPointerClick(const PointerEvent& event) override { Say("click", event); }
};
struct Handle : Component, IPointerDrag {
  void OnDragBegin(const PointerEvent&) override { told += "begin "; }
  void OnDrag(const PointerEvent& event) override { told += "drag" + std::to_string(event.finger); }
  void OnDragEnd(const PointerEvent& event) override {
    told += event.endsByItself ? "end! " : "end ";
  }
};

Node& AddArea(Node& parent, std::string name, Vector3 position, Size size) {
  Node& node = parent.AddChild(std::move(name), position);
  node.Add<TouchArea>().size = size;
  return node;
}

/// A button of its own and a list with two cards.
/// A unit is a pixel, from the middle of the screen.
void BuildPlace(Scene& scene) {
  Node& canvas = scene.AddChild();
  canvas.Add<Canvas>();
  AddArea(canvas, "button", {-300, 0}, {100, 100}).Add<Ear>();
  Node& list = AddArea(canvas, "list", {0, 0}, {200, 600});
  list.Add<Handle>();
  for (int i = 0; i < 2; i++)
    AddArea(list, i ? "low" : "card", {0, i * -200.f}, {100, 100}).Add<Ear>();
}

Vector2 Pixel(Vector2 place) { return place + Vector2{640, 360}; }
void Press(Vector2 place, int finger = 0) {
  input.Press(Pixel(place), finger);
  loop.Frame();
}
void Move(Vector2 place, int finger = 0) {
  input.Move(Pixel(place), finger);
  loop.Frame();
}
void Release(Vector2 place, int finger = 0) {
  input.Release(Pixel(place), finger);
  loop.Frame();
}
std::string Take() { return std::exchange(told, ""); }

TEST(PointersTest, ClumsyFingersTapAndOthersDrag) {
  Rehearsal rehearsal({.build = BuildPlace});
  struct Case {
    const char* what;
    std::vector<Vector2> way;
    std::string told;
  };
  for (auto& [what, way, expected] : std::vector<Case>{
           {"a tap", {{-300, 0}}, "button down button up button click "},
           {"a thumb rolls over the edge",
            {{-255, 0}, {-225, 0}},
            "button down button up button click "},
           {"off and back",
            {{-300, 0}, {-400, 200}, {-290, 0}},
            "button down button up button click "},
           {"off", {{-300, 0}, {-400, 200}}, "button down button up "},
           {"a card in a list", {{0, 0}, {20, 20}}, "card down card up card click "},
           {"a list by its card",
            {{0, 0}, {0, 60}, {0, 0}},
            "card down card up! begin drag0drag0end "},
           {"a list beside its cards", {{0, 100}, {0, 112}}, "begin drag0end "},
           {"from nowhere", {{-500, 0}, {-300, 0}}, ""},
       }) {
    Press(way.front());
    for (size_t i = 1; i < way.size(); i++) Move(way[i]);
    Release(way.back());
    EXPECT_EQ(Take(), expected) << what;
  }
}

TEST(PointersTest, SeveralFingers) {
  Rehearsal rehearsal({.build = BuildPlace});
  Press({0, 0}, 1);
  Press({10, 0}, 2);
  Release({0, 0}, 1);
  Release({10, 0}, 2);
  EXPECT_EQ(Take(), "card down card down card up card click card up ") << "one tap of two fingers";

  Press({0, 0}, 1);
  Press({0, -200}, 2);
  Release({0, 0}, 1);
  Release({0, -200}, 2);
  EXPECT_EQ(Take(), "card down low down card up card click low up low click ");

  Press({0, 100}, 1);  // a palm that rolls
  Move({0, 120}, 1);
  Press({0, -100}, 2);
  Move({0, -80}, 2);
  Move({0, 140}, 1);
  Release({0, -80}, 2);
  Release({0, 140}, 1);
  EXPECT_EQ(Take(), "begin drag1end! begin drag2end ") << "the last finger drags alone";
}

TEST(PointersTest, WhatGoesUnderAFingerIsLetGoOf) {
  struct Case {
    const char* what;
    std::function<void(Node&)> go;
    std::string pressed, dragged;
  };
  for (auto& [what, go, pressed, dragged] : std::vector<Case>{
           {"off", [](Node& node) { node.Switch(false); }, "card up! ", "end! "},
           {"off and on again later",
            [](Node& node) {
              node.Switch(false);
              loop.Frame();
              node.Switch(true);
            },
            "card up! ", "end! "},
           {"locked", [](Node& node) { node.Find<Group>()->isInteractable = false; }, "card up! ",
            "end! "},
           {"the program is put away",
            [](Node&) {
              application.Pause(true);
              application.Pause(false);
            },
            "card up! ", "end! "},
           {"another window comes to the front",
            [](Node&) {
              application.Focus(false);
              application.Focus(true);
            },
            "card up! ", "end! "},
           {"destroyed", [](Node& node) { Destroy(node); }, "", ""},
           {"its scene closes", [](Node& node) { node.Home().Close(); }, "", ""},
       }) {
    for (bool isDrag : {false, true}) {
      Rehearsal rehearsal({.build = [](Scene& scene) {
        BuildPlace(scene);
        scene.root.Children()[0]->FindChild("list")->Add<Group>();
      }});
      Press({0, 0});
      if (isDrag) Move({0, 100});
      Take();
      go(rehearsal.Find("list"));
      rehearsal.Frames(2);
      Move({0, 0});
      Release({0, 0});
      EXPECT_EQ(Take(), isDrag ? dragged : pressed) << what;
    }
  }
}

/// Counts what holds it.
struct Held : Component, IPointerDown, IPointerUp, IPointerDrag {
  std::set<int> fingers;
  int drags = 0;
  void OnPointerDown(const PointerEvent& event) override {
    EXPECT_TRUE(fingers.insert(event.finger).second);
  }
  void OnPointerUp(const PointerEvent& event) override { EXPECT_TRUE(fingers.erase(event.finger)); }
  void OnDragBegin(const PointerEvent&) override { EXPECT_EQ(drags++, 0); }
  void OnDrag(const PointerEvent&) override { EXPECT_EQ(drags, 1); }
  void OnDragEnd(const PointerEvent&) override { EXPECT_EQ(drags--, 1); }
};

TEST(PointersTest, WhateverFingersDoNothingStaysHeld) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    for (int i = 0; i < 9; i++) {
      Node& list = AddArea(scene.root, "", {i % 3 * 3.f - 3, i / 3 * 3.f - 3}, {210, 210});
      list.Add<Group>();
      list.Add<Held>();
      AddArea(list, "", {}, {100, 100}).Add<Held>();
      list.Children()[0]->Add<Button>();
    }
  }});
  const auto lists = rehearsal.GetScene().root.Children();
  for (int i = 0; i < 5000; i++) {
    const int finger = random.Integer(0, 4);
    const Vector2 place{random.Float(250.f, 1030.f), random.Float(0.f, 720.f)};
    if (random.Chance(.3f)) input.Press(place, finger);
    if (random.Chance(.5f)) input.Move(place, finger);
    if (random.Chance(.25f)) input.Release(place, finger);
    if (random.Chance(.02f)) input.Cancel(finger);
    Node& list = *lists[random.Integer(0, 9)];
    if (random.Chance(.1f)) list.Switch(!list.IsSwitchedOn());
    if (random.Chance(.1f)) list.Find<Group>()->isInteractable ^= true;
    if (random.Chance(.5f)) loop.Frame();
  }
  input.CancelAll();
  rehearsal.Seconds(1);
  for (auto* held : rehearsal.GetScene().root.FindAllBelow<Held>(true))
    EXPECT_TRUE(held->fingers.empty() && !held->drags);
  for (auto* button : rehearsal.GetScene().root.FindAllBelow<Button>())
    EXPECT_EQ(button->Pressed(), 0);
}

TEST(PointersTest, ALockedGroupKeepsItsTouches) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    AddArea(scene.root, "behind", {}, {600, 600}).Add<Ear>();
    Node& group = scene.root.Children()[0]->AddChild();
    group.Add<Group>().isInteractable = false;
    AddArea(group, "toggle", {}, {200, 200}).Add<Toggle>();
    group.Children()[0]->Add<Button>();
  }});
  rehearsal.Tap("toggle");
  EXPECT_FALSE(rehearsal.Get<Toggle>().Value());
  EXPECT_EQ(Take(), "") << "nor does what is behind it hear of them";
  rehearsal.Get<Group>().isInteractable = true;
  rehearsal.Tap("toggle");
  EXPECT_TRUE(rehearsal.Get<Toggle>().Value());
}

TEST(PointersTest, AListOfButtonsGlidesStopsAndLetsThemRise) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Widget& window = AddWidget(AddCanvas(scene, "canvas", 0), "list", {400, 600});
    Node& button = AddWidget(AddScrollArea<Column>(window).node, "button", {400, 6000}).node;
    button.Add<TouchArea>();
    button.Add<Button>();
  }});
  auto& list = rehearsal.Get<ScrollArea>();
  auto& button = rehearsal.Get<Button>();
  list.SetOffset(1000);
  rehearsal.Frames(1);
  input.Press({640, 100});
  rehearsal.Seconds(.1);
  EXPECT_EQ(button.Pressed(), 1);
  for (int i = 1; i < 20; i++) {
    input.Move({640, 100.f + i * 20});
    rehearsal.Frames(1);
  }
  EXPECT_EQ(button.Pressed(), 0) << "the list has taken the finger";
  input.Release({640, 500});
  rehearsal.Frames(5);
  const float glides = list.Offset();
  rehearsal.Frames(1);
  EXPECT_GT(list.Offset(), glides);
  input.Press({640, 300});
  rehearsal.Frames(1);
  const float stands = list.Offset();
  rehearsal.Frames(10);
  EXPECT_EQ(list.Offset(), stands);
}

}  // namespace
}  // namespace engine
