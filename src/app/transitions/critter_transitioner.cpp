#include "app/transitions/critter_transitioner.h"

#include "engine/canvas.h"
#include "engine/random.h"
#include "engine/scene.h"
#include "engine/sound.h"

namespace app {
using engine::Canvas;
using engine::Node;
using engine::Task;

namespace {

constexpr float columnSeconds = .15f, columnDelay = .25f;  // the second one in parts of the first
constexpr float edge = Canvas::height / 2;

/// How many reach from one side of the screen to the other, with one to spare at each.
int ColumnCount() {
  const engine::Size canvas = Canvas::GetSize();
  const float half = std::max(canvas.width, canvas.height * canvas.height / canvas.width) / 2;
  return 2 * int(std::ceil(half / CritterTransitioner::unit)) + 2;
}

}  // namespace

bool CritterTransitioner::Column::IsClosed() const {
  return up->position.y - down->position.y < unit * value + .5f;
}

bool CritterTransitioner::IsClosed() const {
  return !columns.empty() && std::ranges::all_of(columns, &Column::IsClosed);
}

Task<void> CritterTransitioner::Intro(engine::Token) {
  isLeaving = false;
  CreateList();
  co_await MoveColumns(true);
}

Task<void> CritterTransitioner::Outro(engine::Token) {
  isLeaving = true;
  co_await MoveColumns(false);
}

/// The screen may get wider while it is covered.
void CritterTransitioner::LateUpdate() {
  const float reach = (columns.size() - 1) * unit / 2;  // on the shorter side
  const auto [width, height] = Canvas::GetSize();
  const float size =
      columns.empty() ? 1 : std::max({1.f, width / 2 / reach, height / Canvas::height});
  root->scale = {size, size, 1};
}

/// Values walk up and down by one, so that neighbours look like a wave.
void CritterTransitioner::CreateList() {
  for (Node* old : root->Children()) Destroy(*old);
  columns.clear();
  auto& chance = engine::randomScenery;
  int step = chance.Float() >= .5f ? 1 : -1;
  int value = chance.Integer(1, together);
  const int count = ColumnCount();
  for (int i = 0; i < count; i++) {
    if (value >= together - 1) step = -1;
    if (value <= 1) step = 1;
    value += step;
    const auto create = [&](int value, bool hangs) {
      auto build = [&](Node& parent) -> Node& { return numPrefab(parent, value, hangs); };
      Node& critter = Instantiate(build, *root);
      critter.position = {(i - count / 2.f) * unit, hangs ? edge : -edge - value * unit};
      return &critter;
    };
    columns.push_back({value, create(value, false), create(together - value, true)});
  }
}

/// The last one starts last, and so it ends last.
Task<void> CritterTransitioner::MoveColumns(bool isIntro) {
  const int last = int(columns.size()) - 1;
  for (int i = 0; i < last; i++) ColumnAnimation(i, columnSeconds, isIntro);
  if (last >= 0) co_await ColumnAnimation(last, columnSeconds, isIntro);
}

Task<void> CritterTransitioner::ColumnAnimation(int index, float seconds, bool isIntro) {
  const auto [value, down, up] = columns[index];
  co_await engine::DelayUnscaled(columnDelay * seconds * index);
  const auto move = [&](Node& critter, float hidden, float shown) {
    return isIntro ? CritterAnimation(critter, hidden, shown, introEase, seconds)
                   : CritterAnimation(critter, shown, hidden, outroEase, seconds);
  };
  move(*down, -edge - value * unit, -edge);
  co_await move(*up, edge, edge - (together - value) * unit);
}

Task<void> CritterTransitioner::CritterAnimation(Node& critter, float from, float to,
                                                 engine::Ease ease, float seconds) {
  for (double elapsed = 0; elapsed < seconds; elapsed += engine::loop.unscaledDelta) {
    const float part = std::clamp(engine::Eased(ease, float(elapsed / seconds)), 0.f, 1.f);
    critter.position.y = engine::Mix(from, to, part);
    co_await engine::NextFrame();
  }
  critter.position.y = to;
}

void CritterTransitioner::PlaySound() const {
  if (!critterTogetherSound) return engine::LogWarning("m_CritterTogetherSound not defined");
  engine::soundDevice.PlayOnce(*critterTogetherSound, critterTogetherSoundVolume);
}

void CritterTransitioner::PlaySound(int value) const {
  if (!critterReactionSounds.contains(value)) {
    engine::LogError(std::to_string(value) + " doesn't exist. Using 1");
    value = 1;
  }
  const auto& sounds = critterReactionSounds.at(value);
  engine::soundDevice.PlayOnce(*engine::randomScenery.Element(sounds), critterReacSoundVolume);
}

}  // namespace app
