#include "family/frame/language_dependant_font_size.h"

namespace family::frame {

void LanguageDependantFontSize::Start() {
  engine::GetTexts().onChange.Add(this, &LanguageDependantFontSize::Adapt);
  Adapt();
}

void LanguageDependantFontSize::Adapt() {
  const engine::Culture selected(engine::GetTexts().Selected());
  const auto size = languageFontSize.find(selected.EnglishName() + "(" + selected.Name() + ")");
  node.Need<engine::Label>().height = size == languageFontSize.end() ? 12 : size->second;
}

}  // namespace family::frame
