#include "family/video/video_player.h"

#include "engine/canvas.h"
#include "engine/painter.h"

namespace family::video {
using engine::Size;

float VideoPlayer::Scale() const {
  const Size screen = engine::Canvas::GetSize();
  return std::min(screen.width / frame.width, screen.height / frame.height);
}

void VideoPlayer::Draw(engine::Painter& paint) {
  auto place = paint.Place({0, 0}, 0, Scale());
  DrawFrame(paint);
  const Size whole = engine::Canvas::GetSize() * (1 / Scale());
  for (float way : {-1.f, 1.f}) {  // what the film leaves
    const float wide = (whole.width - frame.width) / 2, high = (whole.height - frame.height) / 2;
    if (wide > 0) paint.Gradient({way * (frame.width + wide) / 2, 0}, {wide, whole.height}, night);
    if (high > 0) paint.Gradient({0, way * (frame.height + high) / 2}, {whole.width, high}, night);
  }
  constexpr float fades = .3f;
  if (Time() < fades) paint.Gradient({0, 0}, frame, night.Faded(1 - float(Time()) / fades));
}

}  // namespace family::video
