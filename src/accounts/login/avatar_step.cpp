// Which picture? All can be seen, and one stands on a stage.
#include "accounts/login/slide.h"
#include "accounts/login/steps.h"
#include "app/look/text_buttons.h"

namespace accounts::login {
using namespace app::look;
using engine::Node;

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

  step.chooser = &profiles::AddAvatarStage(panel, whole.height - 48);
  profiles::AddAllAvatars(AddWidget(panel, "All", {1, 1}, {-235, -212}, {}).node, *step.chooser,
                          {97, 112});

  Node& done = AddWidget(panel, "DonePlace", {1, 0}, {-235, 78}, {410, 92}).node;
  auto& button = AddTextButton(done, "Done", {"Accounts", "Save"}, confirmButton, icons::tick, 92);
  button.node.Need<TextButton>().width = 410;
  button.onClick.Add(&step, [&step] { step.onValidate(); });
  return step;
}

}  // namespace accounts::login
