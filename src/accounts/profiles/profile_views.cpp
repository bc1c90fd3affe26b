#include "accounts/profiles/profile_views.h"

#include "app/look/avatars.h"
#include "engine/scene.h"
#include "engine/scroll_area.h"
#include "engine/tween.h"

namespace accounts::profiles {
using engine::Node;

void ProfileView::Awake() {
  if (bound && profile.id.empty()) profile = *bound;
  Refresh();
}

void ProfileView::SetProfile(ProfileViewData to) {
  profile = std::move(to);
  if (IsInjected()) Refresh();
}

// ---------------------------------------------------------------- its picture

void ProfileAvatarView::OnLaunch() {
  if (!onLaunched.HasHandlers()) return;
  engine::Tween::RewindAll(&launch->node);
  engine::Tween::PunchScale(launch->node, {.4f, .4f, .4f}, .5f, {.vibrato = 2, .elasticity = .3f});
  onLaunched(ProfileViewData(GetProfile()));
}

ProfileAvatarView& AddProfileAvatar(Node& parent, std::string name, float diameter) {
  auto& view = parent.Add<ProfileAvatarView>();
  view.launch = &app::look::AddAvatarButton(
      parent, std::move(name),
      diameter, [&view]() -> auto& { return view.GetProfile().Picture(); });
  return view;
}

// ---------------------------------------------------------------- its name

ProfileNameView& AddProfileName(engine::Widget& place, float height) {
  auto& view = place.node.Add<ProfileNameView>();
  view.text = &place.node.Add<app::look::Note>("", height);
  view.text->color = app::look::palette::ink;
  return view;
}

// ---------------------------------------------------------------- its classes

void ProfileClassesView::Refresh() {
  for (auto* label : std::vector(content->Children())) engine::Destroy(*label);
  for (const auto& group : GetProfile().groups)
    engine::Instantiate(
        [&](Node & column) -> auto& {
          auto& label = engine::AddFilling(column, group.id);
          label.anchorMin.y = label.anchorMax.y = 1;
          label.sizeDelta.height = 64;
          return label.node.Add<app::look::Note>(group.name, 30.f);
        },
        *content);
}

ProfileClassesView& AddProfileClasses(engine::Widget& window) {
  auto& view = window.node.Add<ProfileClassesView>();
  view.content = &engine::AddScrollArea<engine::Column>(window).node;
  return view;
}

}  // namespace accounts::profiles
