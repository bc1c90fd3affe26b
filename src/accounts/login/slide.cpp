#include "accounts/login/slide.h"

namespace accounts::login {

void Slide::Initialize(bool visible) {
  isShown = visible;
  node.Need<engine::Group>().alpha = visible;
  node.Switch(visible);
}

engine::Routine Slide::SetVisibleAnimation(bool visible) {
  if (std::exchange(isShown, visible) == visible) {
    node.Switch(visible);
    co_return;
  }
  const auto move = Move(visible);
  while (!move.Ended()) co_yield engine::NextFrame();
}

engine::Task<void> Slide::Move(bool comes) {
  const int turn = ++turns;
  auto& group = node.Need<engine::Group>();
  engine::Node& content = *node.FindChild("Safe");
  sliding.Complete();
  fading.Kill();
  node.Switch(true);
  group.isInteractable = comes;
  const float x = content.Need<engine::Widget>().AnchoredPosition().x;
  if (comes) content.position.x = x + 160;
  fading = engine::Tween::Value(*this, group.alpha, comes, .2f);
  sliding = engine::Tween::Value(*this, content.position.x, comes ? x : x - 160, comes ? .35f : .2f)
                .Eases(comes ? engine::Ease::OutCubic : engine::Ease::InQuad)
                .OnEnd([&content, x] { content.position.x = x; });
  co_await engine::Outcome(sliding);
  if (turn == turns) node.Switch(comes);
}

}  // namespace accounts::login
