#include "accounts/profiles/profile_import_view.h"

#include "app/look/critters.h"
#include "app/look/notes.h"
#include "app/look/toggles.h"
#include "engine/canvas.h"
#include "engine/open_page.h"
#include "engine/scene.h"
#include "engine/scroll_area.h"

namespace accounts::profiles {
using namespace app::look;
using namespace app::look::palette;
using engine::Node;

namespace {

/// Critters hop while names are fetched.
void DrawWaiting(Painter& paint) {
  for (int i = 0; i < 3; i++) {
    const float up = Hop(
        std::clamp(std::fmod(float(engine::loop.time) * 1.3f - i * .2f + 2, 1.f) * 2, 0.f, 1.f));
    GroundShadow(paint, {(i - 1) * 110.f, 52}, {90 - 20 * up, 18});
    auto place = paint.Place({(i - 1) * 110.f, -40 * up});
    CritterFigure(paint, i * 3 + 2, up > 0 ? Face::Joy : Face::Ahead);
  }
}

}  // namespace

void ProfileImportView::Awake() {
  importMultiple->onClick.Add(this, &ProfileImportView::Import);
  profileList->onProfileAction.Add(this, &ProfileImportView::OnProfileAction);
}

void ProfileImportView::Open() {
  isOpen = true;
  Come();
}

void ProfileImportView::Close() {
  if (!std::exchange(isOpen, false)) return;
  Hide();
  onClose();
}

void ProfileImportView::Populate(std::vector<ProfileViewData> with) {
  for (const auto& ticked : Ticked()) {
    const auto still = std::ranges::find(with, ticked.id, &ProfileViewData::id);
    if (still != with.end()) still->selected = true;
  }
  profileList->Populate(with);
}

/// On whatever tab.
std::vector<ProfileViewData> ProfileImportView::Ticked() const {
  std::vector<ProfileViewData> ticked;
  for (const auto* item : profileList->ProfileItems())
    if (const auto& profile = item->GetProfile(); profile.selected && profile.interactable)
      ticked.push_back(profile);
  return ticked;
}

void ProfileImportView::Update() {
  const int ticked = Ticked().size();
  importMultiple->isInteractable = ticked > 0;
  importFace->text = {"Accounts", ticked ? "ImportCount" : "ImportNone", {ticked}};
  waiting->Switch(state == State::Waiting && profileList->ProfileItems().empty());
  profileList->emptyMessageEnabled = state == State::Ready;
  if (IsEscaped()) Close();
}

void ProfileImportView::Import() {
  const auto ticked = Ticked();
  if (isOpen && !ticked.empty()) onProfileImport(ticked);
}

namespace {

/// A name to tick.
ProfileListItemView& AddPupil(Node& grid, const std::string& id) {
  Node& row = AddWidget(grid, "Pupil" + id, grid.Need<engine::Grid>().cell).node;
  row.Add<engine::Group>();
  auto& item = row.Add<ProfileListItemView>();
  item.selection = &AddTickBox(row);
  item.profileName = &AddProfileName(engine::AddFilling(row, "Name", {.left = 70, .right = 8}), 30);
  return item;
}

/// A name, and what brings it.
ProfileListItemView& AddSinglePupil(Node& grid, const std::string& id) {
  Node& row = AddWidget(grid, "Pupil" + id, grid.Need<engine::Grid>().cell).node;
  row.Add<engine::Group>();
  auto& item = row.Add<ProfileListItemView>();
  item.profileName =
      &AddProfileName(engine::AddFilling(row, "Name", {.left = 12, .right = 76}), 30);
  Node& place = AddWidget(row, "Place", {1, .5f}, {-36, 0}, {64, 64}).node;
  item.AddAction(AddIconButton(place, "Import" + id, icons::fetch), "import");
  return item;
}

}  // namespace

ProfileImportView& AddProfileImportView(engine::Scene& scene, const std::string& link,
                                        ProfileImportMode mode) {
  Node& canvas = AddCanvas(scene, "ImportView", 400);
  auto& sheet = canvas.Add<ProfileImportView>();
  AddModalPanel(sheet, {860, 656});
  canvas.FindChild("Dim")->Add<engine::Button>().onClick.Add(&sheet, &ProfileImportView::Close);
  Node& panel = *sheet.panel;
  panel.Add<PanelPicture>(40.f);
  Node& title = AddWidget(panel, "Title", {0, 1}, {36, -46}, {600, 50}).node;
  title.Need<engine::Widget>().pivot = {0, .5f};
  title.Add<engine::Label>("", 38.f).Say({"Accounts", "ImportTitle"}).align = {0, .5f};
  AddCloseButton(panel).onClick.Add(&sheet, &ProfileImportView::Close);

  auto& list = AddProfileMultiList(
      engine::AddFilling(panel, "Pupils", {.left = 24, .right = 24, .top = 80, .bottom = 136}).node,
      {"Accounts", "NoPupils"});
  auto& grid = engine::AddScrollArea<engine::Grid>(*list.window);
  grid.cell = {396, 66};
  grid.gap = {12, 0};
  list.content = &grid.node;
  list.profileListItemPrefab = mode == ProfileImportMode::Single ? AddSinglePupil : AddPupil;
  sheet.profileList = &list;

  Node& foot = engine::AddFilling(panel, "Foot").node;
  foot.Add<engine::Drawing>([](Painter& paint, Size size) {
    paint.RoundBox({0, size.height / 2 - 134}, {size.width - 60, 2}, 1, 0xE4E6F0_rgb);
  });
  if (!link.empty()) {
    Node& page = AddWidget(foot, "Link", {0, 0}, {36, 64}, {360, 64}).node;
    page.Need<engine::Widget>().pivot = {0, .5f};
    page.Add<Note>(link, 24.f).color = 0x4A5AA8_rgb;
    page.Add<engine::TouchArea>();
    page.Add<engine::Button>().onClick.Add(&sheet, [link] { engine::OpenPage(link); });
  }
  Node& place = AddWidget(foot, "ImportPlace", {1, 0}, {-36 - 180, 68}, {360, 80}).node;
  sheet.importMultiple = &AddTextButton(place, "ImportTicked", {}, confirmButton, icons::fetch, 80);
  sheet.importFace = &sheet.importMultiple->node.Need<TextButton>();
  sheet.importFace->width = 360;
  place.Switch(mode == ProfileImportMode::Multiple);
  Node& waiting = AddWidget(panel, "Fetching", {.5f, .5f}, {0, 0}, {400, 200}).node;
  waiting.Add<engine::Drawing>(DrawWaiting);
  sheet.waiting = &waiting;
  canvas.Switch(false);
  return sheet;
}

}  // namespace accounts::profiles
