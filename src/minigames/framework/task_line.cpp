#include "minigames/framework/task_line.h"

#include "app/look/kit.h"
#include "minigames/framework/tilt_hint.h"

namespace minigames::framework {
using namespace app::look;

void TaskLine::Start() {
  if (!game) return;
  wait = game->Setting().playDelay / 1000.f;
  game->onFeedback.Add(this, [this](bool) { isOver = true; });
  if (const auto* task = game->GetActivity()->GetComponent<core::ActivityDescriptor>())
    Say(task->localizedDescription);
}

void TaskLine::Update() {
  constexpr float comes = .25f, goes = .2f;
  if (engine::loop.timeScale == 0) return;  // somebody answers what is in front of the game
  const float step = float(engine::loop.delta);
  wait -= step;
  const bool isAlone = wait < 0 && !(card && card->IsShown());
  isOver = isOver || (timer->IsPlaying() && (IsTilted() || !engine::input.Touches().empty()));
  shown = std::min(1.f, shown + (isOver ? -step / goes : isAlone ? step / comes : 0));
  if (isOver && shown <= 0) node.Switch(false);
}

void TaskLine::Draw(Painter& paint) {
  if (text.empty() || shown <= 0) return;
  const auto lines = engine::SetText(text, {.size = height}, {size.width, 0});
  const Size plate{lines.size.width + 28, lines.size.height + 6};
  const auto place = paint.Place({0, 0}, 0, EaseOut(shown));
  paint.SoftBox({0, 5}, plate, 26, 10, palette::ink.Faded(.2f));
  paint.RoundBox({0, 0}, plate, 26, palette::cream);
  paint.Text(lines, {0, -1}, color);
}

}  // namespace minigames::framework
