#include "engine/window.h"

#include "engine/awake_screen.h"
#include "engine/input.h"
#include "engine/painter_test.h"
#include "engine/rehearsal.h"
#include "engine/text_field.h"
#include "engine/wheel.h"

namespace engine {
namespace {

class WindowTest : public PainterTest {
 protected:
  ~WindowTest() override { input.Reset(); }
  void Happens(SDL_Event event) {
    SDL_PushEvent(&event);
    window.ReadEvents();
    input.NextFrame();
  }
};

TEST_F(WindowTest, KeysCountAsTheyAreLabelledAndDigitsByTheirPlace) {
  struct Case {
    SDL_Scancode place;
    SDL_Keycode label;
    Key key;
  };
  for (auto& [place, label, key] :
       std::vector<Case>{{SDL_SCANCODE_2, 0xE9, Key('2')},  // é
                         {SDL_SCANCODE_0, 0xE0, Key('0')},  // à
                         {SDL_SCANCODE_Q, SDLK_a, Key('a')},
                         {SDL_SCANCODE_KP_0, SDLK_KP_0, Key::Keypad0},
                         {SDL_SCANCODE_KP_9, SDLK_KP_9, Key::Keypad9},
                         {SDL_SCANCODE_AC_BACK, SDLK_AC_BACK, Key::Back}}) {
    SDL_Event event{.type = SDL_KEYDOWN};
    event.key.keysym = {place, label, KMOD_NONE, 0};
    Happens(event);
    EXPECT_TRUE(input.Pressed(key)) << int(key);
  }
}

TEST_F(WindowTest, TouchesArriveUpright) {
  SDL_Event finger{.type = SDL_FINGERDOWN};
  finger.tfinger.x = .25f;
  finger.tfinger.y = .125f;
  Happens(finger);
  SDL_Event mouse{.type = SDL_MOUSEBUTTONDOWN};
  mouse.button.button = SDL_BUTTON_LEFT;
  mouse.button.x = 320;
  mouse.button.y = 90;
  Happens(mouse);
  ASSERT_EQ(input.Touches().size(), 2u);
  for (auto& touch : input.Touches()) EXPECT_EQ(touch.position, Vector2(320, 630));
}

TEST_F(WindowTest, TheWheelPullsAsTheSystemWantsIt) {
  SDL_Event event{.type = SDL_MOUSEWHEEL};
  event.wheel.preciseX = .5f;
  event.wheel.preciseY = -.25f;
  event.wheel.mouseX = 320;
  event.wheel.mouseY = 90;
  for (const auto direction : {SDL_MOUSEWHEEL_NORMAL, SDL_MOUSEWHEEL_FLIPPED}) {
    event.wheel.direction = direction;
    Happens(event);
    const Wheel turned = std::exchange(wheel, {});
    EXPECT_EQ(turned.pull, Vector2(-.5f, .25f)) << "down and to the right shows what lies there";
    EXPECT_EQ(turned.position, Vector2(320, 630));
  }
}

TEST_F(WindowTest, TheScreenMayTurnOffUnlessPeopleWatch) {
  EXPECT_TRUE(SDL_IsScreenSaverEnabled());
  {
    const AwakeScreen film;
    EXPECT_FALSE(SDL_IsScreenSaverEnabled());
  }
  EXPECT_TRUE(SDL_IsScreenSaverEnabled());
}

TEST_F(WindowTest, ADeviceWithoutKeysShowsThemWhileSomebodyTypes) {
  Rehearsal rehearsal({.build = [](Scene& scene) { scene.AddChild("Name").Add<TextField>(); }});
  auto& field = rehearsal.Get<TextField>();
  const auto areShown = [&] {
    input.isMobile = true;
    window.ReadEvents();
    return SDL_IsTextInputActive() == SDL_TRUE;
  };
  SDL_StopTextInput();
  EXPECT_FALSE(areShown());
  field.Focus();
  EXPECT_TRUE(areShown());
  SDL_StopTextInput();  // the device has a key for that
  EXPECT_FALSE(areShown());
  EXPECT_FALSE(field.HasFocus()) << "a touch on it brings them back";
  field.Focus();
  EXPECT_TRUE(areShown());
  field.node.Switch(false);
  EXPECT_FALSE(areShown()) << "its dialog has closed";
}

}  // namespace
}  // namespace engine
