#include "accounts/accessibility/words.h"

#include "accounts/profiles/profile_view_data.h"
#include "app/look/notes.h"
#include "app/look/tabs.h"
#include "app/look/text_buttons.h"
#include "app/look/text_line.h"
#include "engine/choices.h"
#include "engine/rounding.h"

namespace accounts::accessibility {
namespace {
using engine::Component;
using engine::Node;

template <class Face>
std::string ShownOn(const Face& face) {
  return face.text.IsEmpty() ? face.plain : face.text.Text();
}

/// Of whatever shows a text.
std::string TextOf(const Component& part) {
  using namespace app::look;
  if (auto* label = dynamic_cast<const engine::Label*>(&part)) return label->text;
  if (auto* note = dynamic_cast<const Note*>(&part)) return note->text;
  if (auto* pillow = dynamic_cast<const Pillow*>(&part)) return pillow->text.Text();
  if (auto* button = dynamic_cast<const TextButton*>(&part)) return ShownOn(*button);
  if (auto* button = dynamic_cast<const PlayButton*>(&part)) return ShownOn(*button);
  if (auto* line = dynamic_cast<const TextLineFace*>(&part)) return line->what;
  if (auto* tabs = dynamic_cast<const Tabs*>(&part)) return tabs->titles[tabs->Chosen()];
  return "";
}

void Join(std::string& text, const char* between, const std::string& more) {
  if (!more.empty()) text += (text.empty() ? "" : between) + more;
}

std::string TextsOf(const std::vector<Component*>& parts) {
  std::string text;
  for (const auto* part : parts) Join(text, " ", TextOf(*part));
  return text;
}

std::string StateOf(const Node& thing) {
  if (auto* toggle = thing.Find<engine::Toggle>())
    return engine::TextOf("Accessibility", toggle->Value() ? "On" : "Off");
  if (auto* slider = thing.Find<engine::Slider>())
    return std::to_string(engine::RoundToEven(slider->Value()));
  if (auto* field = thing.Find<engine::TextField>()) return field->text;
  return "";
}

}  // namespace

std::string TextBelow(const Node& top) {
  auto parts = top.FindAllBelow<Component>();
  std::erase_if(parts,
                [](auto* part) { return part->node.template FindAbove<engine::IPointerClick>(); });
  return TextsOf(parts);
}

std::string NameOf(const Node& thing) {
  std::string name, own = TextsOf(thing.FindAllBelow<Component>()), called = thing.name;
  if (auto* whose = thing.FindAbove<profiles::IProfileView>()) {
    const auto& profile = whose->GetProfile();
    name = profile.name;
    if (called.ends_with(profile.id)) called.resize(called.size() - profile.id.size());
  }
  const std::string key = "Key";  // of a keypad
  if (own.empty() && called.size() == key.size() + 1 && called.starts_with(key))
    own = called.back();
  if (own.empty()) own = engine::GetTexts().Find("Spoken", called).value_or("");
  Join(name, ", ", own);
  Join(name, ", ", StateOf(thing));
  return name;
}

}  // namespace accounts::accessibility
