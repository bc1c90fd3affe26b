#include "accounts/profiles/profile_avatar_editor_view.h"

#include "app/audio/sounds.h"
#include "app/look/text_buttons.h"
#include "engine/canvas.h"

namespace accounts::profiles {
using namespace app::look;
using namespace app::look::palette;
using engine::Node;

void ProfileAvatarEditorView::SetProfile(ProfileViewData to) {
  profile = std::move(to);
  Show(int(&profile.Picture() - Avatars().data()));
}

void ProfileAvatarEditorView::Show(int to, int way) {
  before = std::exchange(index, to);
  profile.avatar = &Chosen();
  if (!way) return;
  side = way;
  changed = engine::loop.unscaledTime;
  if (audio) audio->Play(*app::GetCalls(Chosen().voice).oh);
  onAvatarChange(*this);
}

void ProfileAvatarEditorView::Step(int by) {
  const int count = Avatars().size();
  Show((index + by + count) % count, by);
}

void ProfileAvatarEditorView::OnDragEnd(const engine::PointerEvent& event) {
  const float way = event.position.x - event.pressPosition.x;
  if (std::abs(way) > 20) Step(way < 0 ? 1 : -1);
}

/// A little stage in the colour of whoever stands on it.
void ProfileAvatarEditorView::Draw(Painter& paint) {
  const Size size = GetSize();
  const float seconds = float(engine::loop.unscaledTime - changed);
  const float part = std::min(1.f, seconds / .28f),
              come = engine::Eased(engine::Ease::OutBack, part);
  const auto& now = Avatars()[index];
  const auto& last = Avatars()[before];
  const Color wall = Mix(Mix(last.coat.light, now.coat.light, part), white, .35f);
  paint.RoundBox({0, 0}, size, 34, {Mix(wall, white, .5f), wall});
  auto inside = paint.Inside([&] { paint.RoundBox({0, 0}, size, 34, white); });
  for (int i = 0; i < 12; i++) {
    auto ray = paint.Place({0, 40}, i * 30.f + 8);
    paint.Pie({0, 0}, 420, 13, white.Faded(.35f));
  }
  // Half of what a high stage has more than a low one is ground.
  const float ground = 72 + std::max(0.f, size.height - 492) / 2;
  const float feet = size.height / 2 - ground, far = size.width * .9f;
  paint.Ellipse({0, feet + 112}, {size.width * 1.2f, 250},
                {Mix(now.coat.light, white, .2f), now.coat.light});
  paint.RoundBox({0, feet + 212}, {size.width, 200}, 0, now.coat.light);
  if (part < 1) {
    auto place = paint.Place({-side * far * part, feet - 125}, 0, 2.5f);
    AvatarFigure(paint, last, Face::Joy);
  }
  const float x = side * far * (1 - come), hop = 40 * Hop(part);
  GroundShadow(paint, {x, feet + 2}, {250 - hop, 44});
  {
    auto place = paint.Place({x, feet - 125 - hop}, 0, 2.5f);
    AvatarFigure(paint, now, seconds < .9f ? Face::Joy : Face::Ahead);
  }
  const int count = Avatars().size();
  for (int i = 0; i < count; i++)
    paint.Ellipse({(i - (count - 1) / 2.f) * 19, size.height / 2 - 22},
                  Size{1, 1} * (i == index ? 14.f : 9.f),
                  i == index ? now.coat.rim : white.Faded(.85f));
}

ProfileAvatarEditorView& AddAvatarStage(Node& panel, float height) {
  Node& stage = AddWidget(panel, "Avatar", {0, .5f}, {24 + 200, 2}, {400, height}).node;
  auto& chooser = stage.Add<ProfileAvatarEditorView>();
  for (const int way : {-1, 1}) {
    Node& arrow = AddWidget(stage, way < 0 ? "PreviousAvatar" : "NextAvatar",
                            {way < 0 ? 0.f : 1.f, .5f}, {way * -26.f, 0}, {88, 88})
                      .node;
    arrow.Add<engine::Button>().onClick.Add(&chooser, [&chooser, way] { chooser.Step(way); });
    arrow.Add<ButtonFace>(way < 0 ? previousButton : nextButton, 80.f);
  }
  return chooser;
}

void AddAllAvatars(Node& place, ProfileAvatarEditorView& chooser, Size cell) {
  AddAvatarChoice(
      place, Avatars(), 4, cell,
      [&chooser](const Avatar& who) { return &chooser.Chosen() == &who; },
      [&chooser](const Avatar& who) {
        const int to = int(&who - Avatars().data()), now = chooser.Index();
        if (now != to) chooser.Show(to, to > now ? 1 : -1);
      });
}

}  // namespace accounts::profiles
