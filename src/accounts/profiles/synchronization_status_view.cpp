#include "accounts/profiles/synchronization_status_view.h"

#include "accounts/profiles/profile_records.h"
#include "app/look/icons.h"
#include "engine/loop.h"

namespace accounts::profiles {
using namespace app::look;
using namespace app::look::palette;
using cloudsync::synchronization::SynchronizationState;
using enum SynchronizationState;

namespace {

constexpr char cloud[] = R"(<svg viewBox='0 0 64 48'><path d='M18 42 A12 12 0 0 1 15 19
  A16 16 0 0 1 45 15 A13.5 13.5 0 0 1 48 42 Z' fill='#fff' stroke='#fff' stroke-width='4'
  stroke-linejoin='round'/></svg>)";

/// It is whole while it turns.
void DrawCloud(Painter& paint, SynchronizationState state, float turn) {
  constexpr Color colors[] = {0xD9483F_rgb, 0xB4BACD_rgb, 0xE08A10_rgb, deepLeaf};
  paint.Svg(cloud, {0, 0}, {60, 45}, turn < 0 ? colors[int(state)] : 0x6C7FD0_rgb);
  constexpr Vector2 middle{0, 4};
  if (turn >= 0) {
    auto place = paint.Place(middle, turn * 360);
    return Icon(paint, icons::sync, {0, 0}, 28, white);
  }
  switch (state) {
    case Faulted:
      paint.Line({0, -8}, {0, 4}, 6, white);
      return paint.Ellipse({0, 13}, {7, 7}, white);
    case None:
      return paint.Line({-8, 4}, {8, 4}, 6, white);
    case NonSynchronized:
      paint.Line({0, -4}, {0, 13}, 6, white);
      paint.Line({0, -5}, {-8, 3}, 6, white);
      return paint.Line({0, -5}, {8, 3}, 6, white);
    case Synchronized:
      return Icon(paint, icons::tick, middle, 28, white);
  }
}

}  // namespace

void SynchronizationStatusView::SetState(SynchronizationState to) {
  if (std::exchange(state, to) != to) Refresh();
}

void SynchronizationStatusView::Refresh() {
  text->Say({"Accounts", "State", {int(state)}}).color = state == Faulted ? 0xB93A32_rgb : softInk;
}

void SynchronizationStatusView::Draw(Painter& paint) {
  auto place = paint.Place({GetSize().width / -2 + 32, 0}, 0, .86f);
  DrawCloud(paint, state, isBusy ? std::fmod(float(engine::loop.time), 1.f) : -1);
}

void SynchronizationStatusViewController::Update() {
  const auto profile = profileManager->Get(item->GetProfile().id);
  const bool isOnline = profile && IsOnline(*profile) && !loginAccessMode->IsOffline();
  const auto synchronizer = isOnline ? synchronizerManager->TryGet(*profile) : nullptr;
  item->GetAction("synchronize")->node.Switch(isOnline);
  const auto state = synchronizer ? synchronizer->State() : None;
  auto& view = node.Need<SynchronizationStatusView>();
  view.SetState(isOnline && state == None ? NonSynchronized : state);
  view.isBusy = synchronizer && synchronizer->IsSynchronizing();
}

void AddSynchronizationStatus(engine::Node& place, ProfileListItemView& item) {
  auto& view = place.Add<SynchronizationStatusView>();
  view.text = &engine::AddFilling(place, "Text", {.left = 70, .right = 6}).node.Add<Note>("", 25.f);
  place.Add<SynchronizationStatusViewController>().item = &item;
}

}  // namespace accounts::profiles
