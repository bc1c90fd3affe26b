// What every screen shares. Each function draws one thing around the origin of the current place.
#pragma once

#include "engine/ease.h"
#include "engine/painter.h"

namespace app::look {
using engine::Color;
using engine::Fill;
using engine::Painter;
using engine::Size;
using engine::Vector2;
using engine::operator""_rgb;

namespace palette {
inline constexpr Color white = 0xFFFFFF_rgb;
inline constexpr Color ink = 0x2A2B5A_rgb, softInk = 0x5A5C8C_rgb;     // text, eyes, shadows
inline constexpr Color cream = 0xFFFBF2_rgb, creamLip = 0xE3DCCB_rgb;  // panels
inline constexpr Color sun = 0xFFC233_rgb, coral = 0xFF6F61_rgb, lilac = 0xA98BEB_rgb;
inline constexpr Color aqua = 0x35C2D1_rgb, deepAqua = 0x1B91A6_rgb, paleAqua = 0xD6F1F4_rgb;
inline constexpr Color leaf = 0x3DBE7C_rgb, deepLeaf = 0x1F9E5C_rgb;  // right
}  // namespace palette

/// Arrives softly.
inline float EaseOut(float part) { return engine::Eased(engine::Ease::OutCubic, part); }
/// Up and down again.
inline float Hop(float part) { return 4 * part * (1 - part); }

/// The icon is an outline in a square of 100; it gets round corners and is filled.
struct ButtonStyle {
  Color top, face, lip, ink;
  const char* icon;
};
extern const ButtonStyle clockButton, skipButton, pullButton, confirmButton, leaveButton,
    closeButton;

void Panel(Painter& paint, Size size, float radius);
/// Hangs over the top of a screen, and lists disappear behind it.
void Awning(Painter& paint, Size size);
/// `pressed` from 0 to 1 sinks the face into its lip.
void RoundButton(Painter& paint, float diameter, const ButtonStyle& style, float pressed = 0);
/// Spreads around a touched button, where the finger does not hide it.
void TouchRing(Painter& paint, float diameter, float part);
/// The question; without an answer it shows a question mark.
void FormulaPanel(Painter& paint, const std::string& question, const std::string& answer = "");
/// What the timer's character says.
void SpeechBubble(Painter& paint, Size size);
void Praise(Painter& paint, const std::string& text, Color rim);
/// It flies upwards.
void Rocket(Painter& paint);
/// Behind it: fire that turns into smoke.
void RocketTrail(Painter& paint, float seconds);
/// Dots around the middle, in turns near and far. The first one is above it.
void Sparks(Painter& paint, int count, float near, float far, float size,
            std::initializer_list<Color> colors);
/// A short word that must be read on any ground.
void Pill(Painter& paint, const std::string& text);
void GroundShadow(Painter& paint, Vector2 center, Size size);
void Confetti(Painter& paint, Vector2 origin, float seconds);

/// Around the button of the round timer: what is left of the time, 1 being all of it.
void TimerRing(Painter& paint, float timeLeft);
/// What is pressed in the middle of that ring.
void TimerButton(Painter& paint, const ButtonStyle& style, float pressed = 0);
/// Who lives on that button, around the middle of its body.
enum class Mood { Calm, Afraid, Splat, Talking, Cheering };
void Character(Painter& paint, Mood mood);

/// Four colours, each at its height from the top of a place.
void SkyGradient(Painter& paint, float width, const Color (&sky)[4], const float (&heights)[4]);

// Places, from the upper left corner of a screen that is 720 high.
void Meadow(Painter& paint, float width);
void Evening(Painter& paint, float width);  // the meadow after a wrong answer
void Room(Painter& paint, float width);
void Sea(Painter& paint, float width);
void Space(Painter& paint, float width);
void Pitch(Painter& paint, float width);

}  // namespace app::look
