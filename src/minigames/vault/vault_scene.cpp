#include "app/audio/audio_event_player.h"
#include "app/look/calculation.h"
#include "engine/particle_effect.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/vault/vault_game.h"
#include "minigames/vault/vault_sounds.h"

namespace minigames::vault {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Safe = -5, Door, Owner, Pop, Hint };

constexpr Vector2 safe{-44, -36};  // a little to the left, where the timer isn't

void AddDial(Node& door, VaultGame& game, float x) {
  Node& node = door.AddChild("Dial", Vector3(x, 0) * unit);
  auto& dial = node.Add<VaultCodeEnter>();
  dial.textValue = &node.AddChild("Number", Vector3(0, 42) * unit).Add<engine::Label>("", 72.f);
  dial.textValue->maxWidth = 116;
  Node& knob = node.AddChild("Knob", Vector3(0, -108) * unit);
  auto& picture = knob.Add<engine::Drawing>(DrawKnob);
  picture.size = {210, 210};  // larger than it looks, for small fingers
  picture.isTouchable = true;
  dial.codeEnterSwitch = &knob.Add<VaultCodeEnterSwitch>();
  dial.codeEnterSwitch->imageSwitch = &picture;
  dial.codeEnterSwitch->activeColor = palette::white;
  dial.codeEnterSwitch->disableColor = 0x9FB3CC_rgb;
  game.codeEnters.push_back(&dial);
}

/// Shows on the free dial how to turn it, until it has counted.
struct TurnHint : Demonstration {
  const VaultGame* game = nullptr;
  bool IsNeeded() override { return game->FreeDial().currentValue == 0; }
  void Show(Painter& paint, float seconds) override {
    const Vector3 way =
        game->FreeDial().codeEnterSwitch->node.WorldPosition() - node.WorldPosition();
    const auto knob = paint.Place({way.x / unit, -way.y / unit});
    DrawTurnArrow(paint, seconds);
  }
};

/// The safe's own noises.
struct SafeVoice : engine::Component {
  VaultGame* game = nullptr;
  engine::Inject<app::IAudioEventManager> audio;
  void Start() override {
    for (auto* dial : game->codeEnters)
      dial->onAddValue.Add(this, [this](int) { audio->Play(*GetVaultSounds().click); });
    game->onFeedback.Add(this, [this](bool isRight) {
      audio->Play(isRight ? *GetVaultSounds().open : *GetVaultSounds().pop);
    });
  }
};

}  // namespace

void BuildVault(engine::Scene& scene) {
  RoundSet round(scene, DrawBurrow, {.hasFormula = false, .fact = {}});  // the door asks
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetVaultSounds().burrow).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<VaultGame>();
  game.node.Add<SafeVoice>().game = &game;

  Node& inside = AddDrawing(scene.root, "Safe", Vector3(safe), Safe, DrawSafe).node;
  game.solution =
      &inside.AddChild("Solution", Vector3(0, 90) * unit).Add<Calculation>("", 120.f, 0xFFE07A_rgb);
  game.solution->order = Safe;
  const Vector3 hinge = Vector3(safe) - Vector3(doorSize.width / 2, 0);
  game.vaultDoor = &scene.AddChild("Hinge", hinge * unit);
  game.vaultDoor->Add<engine::Group>().order = Door;
  Node& door = game.vaultDoor->AddChild("Door", Vector3(doorSize.width / 2, 0) * unit);
  door.Add<engine::Drawing>(DrawDoor).order = -1;  // behind its dials, also while it turns
  game.textQuestion =
      &door.AddChild("Question", Vector3(0, 152) * unit).Add<engine::Label>("", 84.f);
  for (float side : {-1.f, 1.f}) AddDial(door, game, side * 140);

  game.hamster = &scene.AddChild("Hamster", Vector3(safe.x, safe.y + 300) * unit).Add<Hamster>();
  game.hamster->order = Owner;
  auto& popcorn = scene.AddChild("Popcorn", Vector3(safe) * unit)
                      .Add<engine::ParticleEffect>(DrawPopcorn, 0.f, true);
  popcorn.order = Pop;
  game.explodeFeedback = &popcorn.node;
  auto& hint = scene.AddChild("Hint").Add<TurnHint>();
  hint.order = Hint;
  hint.game = &game;
  round.Play(game);
}

}  // namespace minigames::vault
