// For the game's own texts, which are those of the engine: a list of their languages, and texts
// that follow them.
#pragma once

#include "app/views/view.h"
#include "engine/choices.h"
#include "engine/widgets.h"

namespace services::localization {

class LocaleSelectorView : public app::View {
 public:
  engine::Dropdown* dropdown = nullptr;  // set by the scene

  void Start() override;
  void OnDestroy() override { engine::GetTexts().onChange.RemoveAll(this); }

 private:
  void LocaleChanged();
  void OnValueChanged(int index);
};

/// Shows a text in the label beside it.
class LocalizeTextTMPro : public engine::Component {
 public:
  std::vector<engine::FormatValue> formatArguments;  // take the place of the text's own

  engine::Label& Text() const { return node.Need<engine::Label>(); }
  const engine::LocalizedText& StringReference() const { return stringReference; }
  void SetStringReference(engine::LocalizedText to);
  void OnEnable() override { Listen(); }
  void OnDisable() override { engine::GetTexts().onChange.RemoveAll(this); }

 protected:
  virtual void UpdateString(const std::string& value) { Text().text = value; }

 private:
  void Listen();
  void Refresh() { UpdateString(stringReference.Text()); }
  engine::LocalizedText stringReference;
};
/// There is one kind of label for scenes and screens.
using LocalizeTextTMProUGUI = LocalizeTextTMPro;

}  // namespace services::localization
