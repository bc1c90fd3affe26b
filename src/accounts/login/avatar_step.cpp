// Which picture? All can be seen, and one stands on a stage.
#include "accounts/login/slide.h"
#include "accounts/login/steps.h"
#include "app/look/text_buttons.h"

namespace accounts::login {
using namespace app::look;
using engine::Node;
using profiles::ProfileAvatarEditorView;

void AvatarSelectionMenuView::SetProfile(const ProfileViewData& profile) {
  title->text->Say({"Accounts", "Welcome", {profile.name}});
  chooser->Show(profile.avatar ? int(profile.avatar - Avatars().data()) : 0);
}

AvatarSelectionMenuView& AddAvatarSelection(engine::Scene& scene) {
  auto& step = AddStepView<AvatarSelectionMenuView>(scene, "AvatarSelection");
  Node& safe = *step.node.FindChild("Safe");
  step.title = &AddTitleBar(safe, {"Accounts", "Welcome", {""}});
  constexpr Size whole{900, 540};
  Node& panel = AddWidget(safe, "Panel", {.5f, .5f}, {0, -48}, whole).node;
  panel.Add<PanelPicture>(48.f);

  Node& stage = AddWidget(panel, "Avatar", {0, .5f}, {24 + 200, 2}, {400, whole.height - 48}).node;
  auto& chooser = stage.Add<ProfileAvatarEditorView>();
  step.chooser = &chooser;
  for (const int way : {-1, 1}) {
    Node& arrow = AddWidget(stage, way < 0 ? "PreviousAvatar" : "NextAvatar",
                            {way < 0 ? 0.f : 1.f, .5f}, {way * -26.f, 0}, {88, 88})
                      .node;
    arrow.Add<engine::Button>().onClick.Add(&chooser, [&chooser, way] { chooser.Step(way); });
    arrow.Add<ButtonFace>(way < 0 ? previousButton : nextButton, 80.f);
  }
  Node& all = AddWidget(panel, "All", {1, 1}, {-235, -212}, {}).node;
  AddAvatarChoice(
      all, Avatars(), 4, {97, 112}, [&chooser](auto& who) { return &chooser.Chosen() == &who; },
      [&chooser](auto& who) {
        const int to = int(&who - Avatars().data()), now = chooser.Index();
        if (now != to) chooser.Show(to, to > now ? 1 : -1);
      });
  Node& done = AddWidget(panel, "DonePlace", {1, 0}, {-235, 78}, {410, 92}).node;
  auto& button = AddTextButton(done, "Done", {"Accounts", "Save"}, confirmButton, icons::tick, 92);
  button.node.Need<TextButton>().width = 410;
  button.onClick.Add(&step, [&step] { step.onValidate(); });
  return step;
}

}  // namespace accounts::login
