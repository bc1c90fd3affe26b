#include "family/gate/url_button.h"

#include "engine/open_page.h"
#include "engine/texts.h"
#include "engine/widgets.h"
#include "family/core/wumba_family_manager.h"

namespace family::gate {

void URLButton::Awake() { node.Need<engine::Button>().onClick.Add(this, &URLButton::OnClick); }

void URLButton::OnClick() {
  const std::string page = url + "?lang=" + engine::GetTexts().Selected() + location;
  core::WumbaFamilyManager::Need().GoTroughParentGate([page] { engine::OpenPage(page); });
}

}  // namespace family::gate
