#include "main/proofreader.h"

#include "engine/format.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "engine/texts.h"
#include "engine/upright.h"

namespace {
using engine::DrawnText;
using Box = DrawnText::Box;

/// Beside pages, which tell it themselves.
constexpr const char* grownUpsScenes[] = {"Avatars",
                                          "CantPlay",
                                          "Cast",
                                          "FamilyCharacters",
                                          "LearningPath",
                                          "ParentGate",
                                          "RateDialogTest",
                                          "WumbaFamilyLoginMenu",
                                          "WumbaFamilyTestConfiguration"};

bool IsForGrownUps(const std::string& scene) {
  const auto* open = engine::Scene::Find(scene);
  return (open && open->root.FindChild("Page")) ||
         std::ranges::find(grownUpsScenes, scene) != std::end(grownUpsScenes);
}

/// On the way of children, but not meant for them.
constexpr const char* grownUpsTexts[][2] = {
    {"Accounts", "GrownUps"}, {"Accounts", "Teacher"}, {"Accounts", "Parent"},
    {"Accounts", "Privacy"},  {"Accounts", "Terms"},   {"Family", "HaveAccount"},
    {"Family", "Settings"},   {"Family", "AboutGame"}, {"WumbaFamily", "parents_gate_year_born"}};

/// How far one reaches out of the other, to the sides.
float Beyond(const Box& inner, const Box& outer) {
  return std::max(outer.left - inner.left, inner.right - outer.right);
}

bool Meet(const Box& one, const Box& other) {
  constexpr float touch = 8;  // pixels: letters have blank sides
  return std::min(one.right, other.right) - std::max(one.left, other.left) > touch &&
         std::min(one.high, other.high) - std::max(one.low, other.low) > touch;
}

/// False for figures and signs.
bool IsWord(const std::string& text) {
  return std::ranges::any_of(text, [](unsigned char byte) { return std::isalpha(byte) != 0; });
}

/// Whether the next one hides a part of it, or its button does. Shadows and rims are the same text
/// again, a little beside it. Figures may fly past each other.
bool IsInTheWay(const DrawnText& next, const DrawnText& one) {
  if (one.block == next.block || one.text == next.text || !IsWord(one.text) || !IsWord(next.text))
    return false;
  if (next.panelOrder > one.order) return false;  // it comes in front on purpose
  return Meet(next.ground && next.groundOrder > one.order ? *next.ground : next.box, one.box);
}

}  // namespace

Proofreader::Proofreader(const std::string& scene) {
  engine::onTextDrawn = [this, scene](const DrawnText& text) {
    if (text.frame != engine::screen.pixels) return;
    isForGrownUps = isForGrownUps || IsForGrownUps(scene);
    texts.push_back(text);
  };
}

Proofreader::~Proofreader() { engine::onTextDrawn = nullptr; }

float Proofreader::Smallest(const std::string& text) const {
  const bool isLongName = text.ends_with("…");
  const auto says = [&](auto& key) { return engine::TextOf(key[0], key[1]) == text; };
  return isForGrownUps || !IsWord(text) || isLongName || std::ranges::any_of(grownUpsTexts, says)
             ? 24
             : 36;
}

std::vector<std::string> Proofreader::Faults() const {
  std::vector<std::string> faults;
  const auto tell = [&](const std::string& what, const auto&... values) {
    faults.push_back(engine::Format(what, values...));
  };
  const engine::Size pixels = engine::screen.pixels;
  const float unit = pixels.height / engine::ShownUnits().height;
  for (size_t i = 0; i < texts.size(); i++) {
    const DrawnText& text = texts[i];
    if (text.size / unit < Smallest(text.text) - .6f)
      tell("small\t{0}\t{1:0}", text.text, text.size / unit);
    const bool passesBy = text.size / unit > 120;
    if (const float lost = Beyond(text.box, text.seen) / unit; lost > 3 && !passesBy)
      tell("cut off\t{0}\t{1:0}", text.text, lost);
    if (text.ground)
      if (const float out = Beyond(text.box, *text.ground) / unit; out > 0)
        tell("sticks out\t{0}\t{1:0}", text.text, out);
    for (size_t k = 0; k < i; k++)
      if (IsInTheWay(text, texts[k])) tell("in each other\t{0}\t{1}", texts[k].text, text.text);
  }
  return faults;
}

std::set<std::string> Proofreader::Texts() const {
  std::set<std::string> all;
  for (const DrawnText& text : texts) all.insert(text.text);
  return all;
}
