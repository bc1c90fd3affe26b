// The menu of flags, in front of a screen. What is chosen there lasts.
#pragma once

#include "engine/scene.h"
#include "services/localization/locale_selection_menu.h"

namespace services::localization {

/// One line, whose node is named by its key.
engine::Label& AddText(engine::Node& parent, std::string key, engine::Vector2 at, float height,
                       float maxWidth);

/// A card with a flag, and the name of the language.
LocaleSelectionMenuButton& AddLocaleButton(engine::Node& parent, engine::Size size,
                                           engine::Vector2 flagAt, float flagScale,
                                           engine::Vector2 nameAt, float nameWidth);

/// It needs a controller.
LocaleSelectionMenu& AddLanguageMenu(engine::Scene& scene);

struct LanguageMenuController : LocaleSelectionMenuController {
  void OnLocaleChoice(const std::string& cultureName) override;
};

}  // namespace services::localization
