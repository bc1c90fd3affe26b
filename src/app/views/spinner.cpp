#include "app/views/spinner.h"

namespace app {
using engine::Routine;

void SpinnerView::SetVisible(bool visible, const void* source) {
  if (!visible)
    std::erase(sources, source);
  else if (std::ranges::find(sources, source) == sources.end())
    sources.push_back(source);
  if (visible || sources.empty()) SetVisible(visible);
}

// ---------------------------------------------------------------- fading

void CanvasGroupViewAnimator::Switch(bool to) {
  node.Need<engine::Group>().isTouchable = to;
  if (canvas) canvas->Switch(to);
}

void CanvasGroupViewAnimator::Initialize(bool visible) {
  node.Need<engine::Group>().alpha = visible;
  Switch(visible);
}

/// Ends at once: the view doesn't wait for the fade.
Routine CanvasGroupViewAnimator::SetVisibleAnimation(bool visible) {
  StopRoutines();
  node.Need<engine::Group>().isTouchable = visible;  // what fades out is in nobody's way
  Run(FadeCanvasAnimation(visible));
  co_return;
}

/// From where the last one left it, and so much faster.
Routine CanvasGroupViewAnimator::FadeCanvasAnimation(bool visible) {
  float& alpha = node.Need<engine::Group>().alpha;
  const float from = alpha, to = visible, seconds = std::abs(to - from) * duration;
  if (visible) Switch(true);
  for (float elapsed = 0; elapsed < seconds;) {
    elapsed = std::min(seconds, elapsed + float(engine::loop.unscaledDelta));
    alpha = engine::Mix(from, to, engine::Eased(animationCurve, elapsed / seconds));
    co_yield engine::NextFrame();
  }
  if (!visible) Switch(false);
}

// ---------------------------------------------------------------- turning

void Spinner::Awake() {
  for (auto* item : items) anchors.push_back({item->anchorMin, item->anchorMax});
}

/// In each cycle an item takes the next one's place.
Routine Spinner::Cycle() {
  do {
    const size_t count = items.size(), next = iteration + 1;
    std::vector<Anchors> origin;
    for (auto* item : items) origin.push_back({item->anchorMin, item->anchorMax});
    progress = 0;
    for (float elapsed = 0; progress < 1;) {
      elapsed += float(engine::loop.unscaledDelta);
      progress = std::min(1.f, elapsed / duration);
      const float part = engine::Eased(ease, progress);
      for (size_t i = 0; i < count; i++) {
        const Anchors& target = anchors[(i + next) % count];
        items[i]->anchorMin = Mix(origin[i].min, target.min, part);
        items[i]->anchorMax = Mix(origin[i].max, target.max, part);
      }
      co_yield engine::NextFrame();
    }
    iteration = next;  // whoever is cut off goes on to the same place
    co_yield engine::DelayUnscaled(pause);
  } while (loop);
}

}  // namespace app
