#include "family/who_plays/profile_sheet_behaviour.h"

#include "app/look/column.h"
#include "app/views/spinner.h"
#include "engine/canvas.h"
#include "engine/scene.h"
#include "family/core/failure.h"
#include "family/kids/change_profile.h"
#include "family/kids/characters.h"
#include "family/kids/wumba_profile_metadata.h"

namespace family::who_plays {
using namespace app::look;
using namespace app::look::palette;
using engine::Node;
using engine::Task;
using engine::Widget;

namespace {

constexpr float width = columnWidth + 64, stageHeight = 296, badge = 100;
constexpr Size cell{124, 164};
constexpr size_t places = 10, inRow = 5;

/// The name passes by in large letters; after a while it rests.
void DrawStage(Painter& paint, Size size, const ProfileSheetBehaviour& sheet) {
  const kids::Kid& kid = sheet.Selected();
  const auto& avatar = kids::FindCharacter(kid.character);
  const float seconds = float(sheet.SinceChange()), top = size.height / -2;
  {
    auto inside = paint.Inside([&] {
      paint.RoundBox({0, 30}, {size.width, size.height + 60}, 46, white);
    });
    const Color wall = Mix(avatar.coat.light, white, .3f);
    paint.Gradient({0, 0}, size, {Mix(wall, white, .55f), wall});
    constexpr float letters = 150, gap = 90;
    const float step = Painter::TextWidth(kid.name, letters) + gap;
    const float moved = std::min(seconds, 28.f) * 46;
    for (float x = size.width / -2 + 30 - std::fmod(moved, step); x < size.width / 2; x += step)
      paint.Text(kid.name, {x + (step - gap) / 2, top + 116}, letters, avatar.coat.body.Faded(.5f));
    paint.Ellipse({0, size.height / 2 + 66}, {size.width * 1.1f, 230},
                  {Mix(avatar.coat.light, avatar.coat.body, .12f),
                   Mix(avatar.coat.light, avatar.coat.body, .4f)});
  }
  // Whoever comes hops out of the sheet.
  const float part = std::clamp(seconds / .4f, 0.f, 1.f), hop = 60 * Hop(part);
  GroundShadow(paint, {0, 118}, {250 - hop, 36});
  auto place = paint.Place({0, 9 - hop}, 0, 2.16f);
  const bool blinks = seconds < 28 && std::fmod(seconds, 4.f) > 3.85f;
  AvatarFigure(paint, avatar, seconds < 1.1f ? Face::Joy : blinks ? Face::Blink : Face::Ahead);
}

}  // namespace

// ---------------------------------------------------------------- who there is

void ProfileSheetBehaviour::Awake() {
  observationTask = manager.ProfileManager->Subscribe(*this);
  manager.ProfileManager->Synchronize();
}

void ProfileSheetBehaviour::OnNext(const app::ProfileManagerStatePtr& state) {
  auto profiles = state->profiles;
  std::ranges::stable_sort(profiles, {}, &app::Profile::Nickname);
  if (profiles.size() > places) profiles.resize(places);
  const int count = int(profiles.size()), rows = count > int(inRow) ? 2 : 1;
  const kids::Kid before = std::exchange(selected, {});
  for (size_t i = 0; i < places; i++) {
    Node& place = *buttons[i]->node.Parent();
    place.Switch(i < profiles.size());
    if (i >= profiles.size()) continue;
    const bool isSelected = profiles[i]->Id() == state->current;
    buttons[i]->SetProfile(*profiles[i], isSelected);
    if (isSelected) selected = buttons[i]->kid;
    const int row = int(i / inRow), column = int(i % inRow);
    const int beside = std::min(int(inRow), count - row * int(inRow));
    place.Need<Widget>().SetAnchoredPosition(
        {(column - (beside - 1) / 2.f) * 130, ((rows - 1) / 2.f - row) * cell.height});
  }
  if (selected.id != before.id || selected.character != before.character)
    changed = engine::loop.unscaledTime;
  const float room = std::max(rows * cell.height + 24, 2 * badge + 30);
  panel->Need<Widget>().SetHeight(stageHeight + room + 8);
}

void ProfileSheetBehaviour::Launch(size_t button) {
  const auto profile = manager.ProfileManager->Get(buttons[button]->kid.id);
  if (!profile || !IsOpen()) return;  // another finger was faster
  manager.ProfileManager->SetCurrent(*profile);
  Close();
  manager.GoToGame(true).Ignore();
}

// ---------------------------------------------------------------- pictures

void ProfileSheetBehaviour::ShowPictures(bool areShown) {
  pictures->Switch(areShown);
  list->Switch(!areShown);
  edit->Switch(!areShown);
}

void ProfileSheetBehaviour::OpenProfileEdit() {
  ShowPictures(true);
  manager.Analytics->LogEvent("Click Edit Child Profile Avatar");
  const auto profile = manager.ProfileManager->Current();
  if (!profile || !profile->Get<kids::WumbaProfileMetadata>()) SetAvatarToDefault();
}

Task<void> ProfileSheetBehaviour::SetAvatarToDefault() {
  if (const auto profile = manager.ProfileManager->Current()) co_await SendAvatar(profile, "");
}

Task<void> ProfileSheetBehaviour::SendAvatar(app::ProfilePtr profile, std::string emoteId) {
  co_await kids::ChangeProfile(
      manager, profile, [emoteId](app::IProfile& child) { kids::SetAvatar(child, emoteId); });
  co_await manager.ProfileManager->Synchronize(profile);
}

Task<void> ProfileSheetBehaviour::ChangeAvatar(std::string emoteId) {
  {
    const auto waiting = app::ShowWaiting(*manager.Spinner, this);
    const auto profile = manager.ProfileManager->Current();
    if (!profile || emoteId.empty()) {
      engine::LogWarning("tried setting emote, but no profile or emote set. emote=" + emoteId +
                         ". Setting avatar to default");
      co_return co_await SetAvatarToDefault();
    }
    const auto sent = co_await Outcome(SendAvatar(profile, emoteId));
    if (sent.Succeeded()) co_return;
    engine::LogException(sent.result->error);
  }
  co_await core::TellOfFailure(manager);
}

// ---------------------------------------------------------------- the sheet

void ProfileSheetBehaviour::Close() {
  if (pictures->IsOn()) return ShowPictures(false);
  Drawer::Close();
}

void ProfileSheetBehaviour::Update() {
  Drawer::Update();
  const float screen = engine::Canvas::GetSize().width;  // an upright one it fills
  panel->Need<Widget>().sizeDelta.width = screen < width + 60 ? screen : width;
}

ProfileSheetBehaviour& AddProfileSheet(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "ProfileSheet", 600);
  auto& sheet = canvas.Add<ProfileSheetBehaviour>();
  AddDrawerPanel(sheet, Drawer::Below, {width, stageHeight});
  Node& panel = *sheet.panel;
  panel.Add<engine::Drawing>([&sheet](Painter& paint, Size size) {
    paint.SoftBox({0, 0}, {size.width, size.height + 20}, 46, 34, ink.Faded(.4f));
    {
      auto place = paint.Place({0, (stageHeight - size.height) / 2});
      DrawStage(paint, {size.width, stageHeight}, sheet);
    }
    paint.Gradient({0, stageHeight / 2}, {size.width, size.height - stageHeight}, white);
  });
  AddCloseButton(panel).onClick.Add(&sheet, &ProfileSheetBehaviour::Close);
  Node& edit = AddWidget(panel, "EditPicture", {1, 1}, {-52, 50 - stageHeight}, {88, 88}).node;
  sheet.edit = &edit;
  edit.Add<engine::Button>().onClick.Add(&sheet, &ProfileSheetBehaviour::OpenProfileEdit);
  static const ButtonStyle pencil{0xFFDB73_rgb, sun, 0xE58A12_rgb, 0x7A4208_rgb, icons::pencil};
  edit.Add<ButtonFace>(pencil, 72.f);

  const auto addRoom = [&](const char* name) -> Node& {
    return engine::AddFilling(panel, name, {.top = stageHeight}).node;
  };
  sheet.list = &addRoom("Kids");
  for (size_t i = 0; i < places; i++) {
    Node& place = AddWidget(*sheet.list, "Kid" + std::to_string(i + 1), cell).node;
    auto& button = kids::AddKidButton(place, {}, cell);
    sheet.buttons.push_back(&button);
    button.node.Need<engine::Button>().onClick.Add(&sheet, [&sheet, i] { sheet.Launch(i); });
  }
  sheet.pictures = &addRoom("Pictures");
  AddAvatarChoice(
      *sheet.pictures, kids::Characters(), 6, {badge, badge},
      [&sheet](const Avatar& who) { return sheet.Selected().character == who.name; },
      [&sheet](const Avatar& who) { sheet.SetProfileAvatar(who.name); });
  sheet.pictures->Switch(false);
  canvas.Switch(false);
  return sheet;
}

// ---------------------------------------------------------------- the button that opens it

namespace {

class LaunchpadProfileButtonView : public engine::Component,
                                   public app::IObserver<app::ProfileManagerStatePtr> {
 public:
  const Avatar* profileAvatar = &kids::FindCharacter("");

  void Awake() override {
    profileWatcher = core::WumbaFamilyManager::Need().ProfileManager->Subscribe(*this);
  }
  void OnDestroy() override { profileWatcher = {}; }
  void OnNext(const app::ProfileManagerStatePtr& state) override {
    auto& profiles = *core::WumbaFamilyManager::Need().ProfileManager;
    node.Switch(!state->profiles.empty());
    if (const auto current = profiles.Get(state->current)) {
      profileAvatar = &kids::FindCharacter(kids::GetEmoteId(*current));
    } else if (profiles.Count()) {
      profiles.SetCurrent(*profiles.Profiles().front());
      profiles.Synchronize();
    }
  }

 private:
  app::Subscription profileWatcher;
};

}  // namespace

engine::Button& AddLaunchpadProfileButton(Node& parent, float diameter) {
  auto& view = parent.Add<LaunchpadProfileButtonView>();
  return AddAvatarButton(parent, "Who", diameter,
                         [&view]() -> const Avatar& { return *view.profileAvatar; });
}

}  // namespace family::who_plays
