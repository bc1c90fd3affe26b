#include "family/settings/profile_edit_view.h"

#include "app/look/dialogs.h"
#include "app/look/tabs.h"
#include "engine/layout.h"
#include "engine/scene.h"
#include "family/kids/characters.h"
#include "family/settings/learning_path.h"
#include "family/settings/pages.h"
#include "family/settings/profile_changes.h"
#include "family/settings/settings_action_manager.h"

namespace family::settings {
using namespace app::look;
using namespace app::look::palette;
using engine::Node;
using engine::TextOf;
using kids::Kid;

namespace {

/// The child on a little stage in its colour.
struct Stage : engine::Picture {
  const ProfileEditView* editor = nullptr;
  double begun = 0;
  void OnEnable() override { begun = engine::loop.unscaledTime; }
  void Draw(Painter& paint) override {
    const Kid& kid = editor->SelectedProfile();
    const auto& avatar = kids::FindCharacter(kid.character);
    const Size size = GetSize();
    const Color wall = Mix(avatar.coat.light, white, .45f);
    paint.RoundBox({0, 0}, size, 30, {Mix(wall, white, .5f), wall});
    auto inside = paint.Inside([&] { paint.RoundBox({0, 0}, size, 30, white); });
    paint.Ellipse({size.width * -.3f, size.height / 2 + 40}, {620, 170},
                  {Mix(avatar.coat.light, white, .25f), avatar.coat.light});
    const float seconds = float(engine::loop.unscaledTime - begun);
    const float hop = seconds < .5f ? 26 * Hop(seconds / .5f) : 0, x = size.width / -2 + 128;
    GroundShadow(paint, {x, 76}, {180 - hop, 30});
    auto place = paint.Place({x, 6 - hop}, 0, 1.42f);
    const bool blinks = seconds < 28 && std::fmod(seconds + 2, 4.f) < .13f;
    AvatarFigure(paint, avatar, seconds < 1 ? Face::Joy : blinks ? Face::Blink : Face::Ahead);
  }
};

struct AgeText : engine::Label {
  const ProfileEditView* editor = nullptr;
  void LateUpdate() override {
    const int age = editor->SelectedProfile().age;
    text = age ? TextOf("Parents", "Years", {age}) : "";
  }
};

}  // namespace

void ProfileEditView::SetProfile(const std::string& id) {
  kid = kids::ToKid(*manager.ProfileManager->Get(id));
  pageTitleText->text = kid.name;
  profileDetailsEditView->OnCancelClick();
}

void ProfileEditView::OnNext(const app::ProfileManagerStatePtr&) {
  if (!node.IsSwitchedOn()) return;  // the heading belongs to another page
  const auto profile = Profile();
  if (!profile) return onGone();
  kid = kids::ToKid(*profile);
  pageTitleText->text = kid.name;
}

void ProfileEditView::OnEditDetailsClicked() { profileDetailsEditView->SetProfile(Profile()); }

engine::Task<app::ProfilePtr> ProfileEditView::Ask(std::string title, std::string message,
                                                   std::string yes) {
  const auto& question =
      OpenDialog(node.Home(), {.title = title,
                               .message = message,
                               .answers = {{yes, &dangerButton}, {TextOf("Parents", "Keep")}},
                               .face = Face::Oops});
  co_return co_await question.answer == 0 ? Profile() : nullptr;
}

engine::Task<void> ProfileEditView::AskToDelete() {
  if (const auto profile =
          co_await Ask(TextOf("Parents", "DeleteTitle", {kid.name}),
                       TextOf("Parents", "DeleteText", {kid.name}), TextOf("Parents", "Delete")))
    DeleteProfile(manager, profile);
}

engine::Task<void> ProfileEditView::AskToReset() {
  if (const auto profile = co_await Ask(TextOf("Parents", "ResetTitle", {kid.name}),
                                        TextOf("Parents", "ResetText", {kid.name}),
                                        TextOf("Parents", "reset-progress")))
    ResetGameProgress(manager, profile);
}

namespace {

/// What another app goes on with, and what this one can forget. Most children have neither.
void AddLearning(Node& rows, ProfileEditView& editor) {
  const bool canReset =
      core::WumbaFamilyManager::Need().SettingsActionManager->HasResetProgressAction();
  if (learningPath.empty() && !canReset) return;
  AddHeading(rows, {"Parents", "Learning"});
  Node& learning = AddGroup(rows);
  if (!learningPath.empty())
    AddRowButton(learning, "LearningPath", icons::path, {"Parents", "LearningPath"})
        .onClick.Add(&editor,
                     [&editor] { OpenLearningPath(editor.node.Home(), editor.SelectedProfile()); });
  if (canReset)
    AddRowButton(learning, "Reset", icons::again, {"Parents", "reset-progress"}, nullptr,
                 0xC8423A_rgb)
        .onClick.Add(&editor, &ProfileEditView::ResetGameProgressClicked);
}

}  // namespace

ProfileEditView& AddProfileEditView(Node& parent) {
  Node& page = engine::AddFilling(parent, "ProfileEditView", {.top = -tabsHeight}).node;
  auto& editor = page.Add<ProfileEditView>();
  Node& rows = AddRows(page, 18);

  Node& stage = AddWidget(rows, "Stage", {columnWidth, 196}).node;
  editor.stage = &stage;
  stage.Add<Stage>().editor = &editor;
  auto& years = AddWidget(stage, "Years", {0, .5f}, {262 + 180, 34}, {360, 56}).node.Add<AgeText>();
  years.editor = &editor;
  years.align = {0, .5f};
  Node& corner = AddWidget(stage, "Corner", {0, .5f}, {260, -34}, {0, 64}).node;
  corner.Need<engine::Widget>().pivot = {0, .5f};
  corner.Add<engine::Row>();
  AddTextButton(corner, "Change", {"Parents", "ChangeDetails"}, quietButton, icons::pencil)
      .onClick.Add(&editor, &ProfileEditView::OnEditDetailsClicked);

  editor.profileDetailsEditView = &AddProfileDetailsEditView(rows);
  AddLearning(rows, editor);
  Node& end = AddGroup(rows);
  AddRowButton(end, "DeleteKid", icons::bin, {"Parents", "delete-profile"}, nullptr, 0xC8423A_rgb)
      .onClick.Add(&editor, &ProfileEditView::DeleteProfileClicked);
  return editor;
}

}  // namespace family::settings
