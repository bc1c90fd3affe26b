#include "services/localization/game_locale_views.h"

namespace services::localization {
using engine::GetTexts;

void LocaleSelectorView::Start() {
  View::Start();
  dropdown->options.clear();
  for (auto& locale : GetTexts().Locales())
    dropdown->options.push_back(engine::Culture(locale).NativeName());
  dropdown->onValueChanged.Add(this, &LocaleSelectorView::OnValueChanged);
  GetTexts().onChange.Add(this, &LocaleSelectorView::LocaleChanged);
  LocaleChanged();
}

void LocaleSelectorView::LocaleChanged() {
  const auto locales = GetTexts().Locales();
  const auto selected = std::ranges::find(locales, GetTexts().Selected());
  dropdown->SetValueWithoutNotify(selected == locales.end() ? 0 : selected - locales.begin());
}

void LocaleSelectorView::OnValueChanged(int index) {
  GetTexts().Select(GetTexts().Locales().at(index));
}

void LocalizeTextTMPro::SetStringReference(engine::LocalizedText to) {
  stringReference = std::move(to);
  Listen();
}

void LocalizeTextTMPro::Listen() {
  if (!formatArguments.empty()) stringReference.arguments = formatArguments;
  GetTexts().onChange.RemoveAll(this);
  GetTexts().onChange.Add(this, &LocalizeTextTMPro::Refresh);
  Refresh();
}

}  // namespace services::localization
