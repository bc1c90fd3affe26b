// For developers: in which language the game itself speaks, and what sounds cost that are only in
// memory while they play.
#include "app/look/choices.h"
#include "engine/layout.h"
#include "engine/scene.h"
#include "services/localization/game_locale_views.h"
#include "services/localization/weak_object_reference.h"

namespace services::localization {
using namespace app::look;
using engine::Node;

namespace {

std::shared_ptr<const engine::SoundClip> MakeTune() {
  return std::make_shared<engine::SoundClip>(engine::SoundRecipe{
      .name = "probe", .step = .2, .parts = {{"marimba", "C5 E5 G5 C6 G5 E5 C5 . ."}}});
}

std::shared_ptr<TestAsset> MakeTestAsset() {
  constexpr char path[] = "sounds/probe";
  assetCatalog<const engine::SoundClip>.Add(path, MakeTune);
  auto asset = engine::Object::Make<TestAsset>();
  asset->weaks.emplace_back().resourcePath = path;
  asset->strongs = {MakeTune()};
  return asset;
}

void AddGameLanguage(Node& canvas) {
  Node& greeting = canvas.AddChild("Greeting", {0, 220});
  greeting.Add<engine::Label>("", 84.f);
  greeting.Add<LocalizeTextTMPro>().SetStringReference({"MiniGames", "Right"});
  Node& place = AddWidget(canvas, "Place", {.5f, .5f}, {0, 90}, {}).node;
  auto& dropdown = AddDropdown(place, "GameLanguage", {460, 96});
  dropdown.node.Add<LocaleSelectorView>().dropdown = &dropdown;
}

void AddSoundMemory(Node& canvas) {
  auto& probe = canvas.Add<AudioClipMemoryTest>();
  probe.audioSource = &canvas.Add<engine::AudioSource>();
  probe.test = MakeTestAsset();
  Node& row = AddWidget(canvas, "Sounds", {.5f, .5f}, {0, -110}, {0, 150}).node;
  row.Add<engine::Row>().gap = 24;
  for (auto [name, call] : {std::pair{"Weak", &AudioClipMemoryTest::PlayWeak},
                            {"Strong", &AudioClipMemoryTest::PlayStrong},
                            {"Clean", &AudioClipMemoryTest::Clean}}) {
    const Card card = AddCard(row, name, {240, 150});
    card.face.Add<engine::Label>(name, 48.f);
    card.button.onClick.Add(&probe, call);
  }
}

}  // namespace

void BuildLocalizationProbe(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Canvas", 0);
  canvas.AddChild("Place").Add<Place>(Meadow);
  AddGameLanguage(canvas);
  AddSoundMemory(canvas);
}

}  // namespace services::localization
