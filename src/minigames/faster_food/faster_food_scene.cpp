#include <numeric>

#include "app/audio/audio_event_player.h"
#include "app/look/calculation.h"
#include "engine/random.h"
#include "minigames/faster_food/faster_food_game.h"
#include "minigames/faster_food/faster_food_sounds.h"
#include "minigames/faster_food/sushi_bar.h"
#include "minigames/framework/round_set.h"

namespace minigames::faster_food {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Size;
using engine::Vector3;

enum Order { Guests, Wood, Paws, Plates, Bubbles, Till, Sushi, Answer };
constexpr int inHand = 100;  // in front of all pieces

// ---------------------------------------------------------------- the cats

void Animate(engine::Animator& animator, Cat& cat) {
  const auto sit = [&cat](float time) {
    cat.mood = Mood::Calm;
    cat.isBlinking = time > 3.4f && time < 3.55f;
  };
  // It tilts its head, and is still: only what moves costs time to draw.
  animator.Add({.name = "Cat_Idle_0", .seconds = 4, .loops = true, .pose = [=, &cat](float time) {
                  sit(time);
                  const float part = std::clamp((std::fmod(time, 4.f) - .8f) / 1.2f, 0.f, 1.f);
                  cat.lean = 4 * std::sin(part * 360 * engine::radian);
                }});
  // It drums on the counter.
  animator.Add(
      {.name = "Cat_Impatient_0", .seconds = 4, .loops = true, .pose = [=, &cat](float time) {
         sit(time);
         cat.lean = -3;
         const float beat = std::fmod(time, .5f) / .25f, raised = time < 2 ? .16f : 0;
         cat.leftPaw = raised * Hop(std::min(beat, 1.f));
         cat.rightPaw = raised * Hop(std::max(beat, 1.f) - 1);
       }});
  // All become lucky cats, and beckon.
  animator.Add({.name = "Cat_Happy", .seconds = .8f, .loops = true, .pose = [&cat](float time) {
                  cat.mood = Mood::Happy;
                  cat.leftPaw = 0;
                  cat.rightPaw = 1 - .3f * Hop(std::fmod(time, .4f) / .4f);
                  cat.stretch = .07f * std::sin(time * 450 * engine::radian);
                  cat.lean = 4 * std::sin(time * 450 * engine::radian);
                }});
  // One that is full has the hiccups.
  animator.Add({.name = "Cat_Sad", .seconds = 2.2f, .loops = true, .pose = [&cat](float time) {
                  cat.mood = Mood::Sad;
                  cat.leftPaw = cat.rightPaw = cat.lean = 0;
                  cat.isBlinking = false;
                  cat.seconds = time;
                  cat.stretch =
                      cat.isStuffed ? .1f * Hop(std::min(1.f, std::fmod(time, 1.1f) * 4)) : -.05f;
                }});
}

FasterFoodCharacter& BuildCat(Node& seat, int guest) {
  Node& node = seat.AddChild("Cat");
  auto& character = node.Add<FasterFoodCharacter>();
  character.takeFoodSFX = GetFasterFoodSounds().takeFood;
  Node& body = node.AddChild("Body", {0, Counter::edge + .9f});
  auto& cat = body.Add<Cat>(guest);
  cat.order = Guests;
  character.cat = &cat;
  auto& animator = node.Add<engine::Animator>();
  Animate(animator, cat);
  node.Add<CharacterAnimator>().animator = &animator;
  AddDrawing(body, "Paws", {}, Paws, [&cat](Painter& paint) { cat.DrawPaws(paint); });
  character.sushiHolder = &AddDrawing(body, "Plate", {0, -98}, Plates, DrawPlate).node;
  character.sushiHolder->Switch(false);
  return character;
}

SpeechBubble& BuildBubble(Node& parent) {
  Node& node = AddDrawing(parent, "Bubble", {}, Bubbles, DrawBubble).node;
  auto& bubble = node.Add<SpeechBubble>();
  bubble.text = &node.AddChild("Count").Add<engine::Label>("", 70.f);
  bubble.text->order = Bubbles;
  bubble.text->maxWidth = 74;
  return bubble;
}

void AddCats(engine::Scene& scene, FasterFoodMain& game) {
  std::vector<int> guests(Cat::guests);
  std::iota(guests.begin(), guests.end(), 0);
  engine::random.Shuffle(guests);
  Node& row = scene.AddChild("Seats");
  for (int i = 0; i < Cat::guests; i++)
    game.seats.push_back(&row.AddChild("Seat", {-5 + 2.5f * i, 0}));
  game.characterSpritePrefab = [guests](Node& seat) -> FasterFoodCharacter& {
    return BuildCat(seat, guests[seat.SiblingIndex()]);
  };
  game.bubbleLayoutGroup = &scene.AddChild("Bubbles");
  game.speechBubblePrefab = BuildBubble;
}

// ---------------------------------------------------------------- the counter and its sushi

FasterFoodFood& BuildFood(Node& tray) {
  Node& cell = engine::AddWidget(tray, "Cell", TrayGrid::whole).node;
  cell.Add<engine::Collider>(TrayGrid::whole).isTrigger = true;  // a finger may miss a little
  Node& node = cell.AddChild("Food");
  auto& food = node.Add<FasterFoodFood>();
  food.foodImage = &node.AddChild("Image").Add<engine::Drawing>(DrawSushi);
  food.boundsCollider = &node.Add<engine::Collider>(Size{60, 56});
  food.boundsCollider->isTrigger = true;
  food.boundsCollider->SetEnabled(false);
  return food;
}

void AddCounter(engine::Scene& scene, FasterFoodMain& game) {
  auto& counter = scene.AddChild("Counter").Add<Counter>();
  game.counter = &counter;
  counter.camera = &scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  counter.board = &engine::AddWidget(AddCanvas(scene, "Wood", Wood), "Board", {.5f, 1}, {}, {});
  counter.board->node.Add<engine::Drawing>(
      [](Painter& paint) { DrawCounter(paint, engine::Canvas::GetSize().width); });
  Node& things = scene.AddChild("Things", {0, Counter::edge});
  counter.kettle = &AddDrawing(things, "Kettle", {0, 20}, Plates, DrawKettle).node;
  counter.kettle->AddChild("Steam", Vector3(-50, 46) * unit)
      .Add<engine::ParticleEffect>(DrawSteam, 0.f, true)
      .Play();
  counter.sauce = &AddDrawing(things, "Sauce", {0, 20}, Plates, DrawSauce).node;
}

/// How many the finger holds.
struct Count : engine::Label {
  Count() : Label("", 54, palette::white) { maxWidth = 64; }
  void Draw(Painter& paint) override {
    if (text.empty()) return;
    paint.Ellipse({0, 0}, {78, 74}, {0xFF9A8A_rgb, palette::coral, 0xC9483E_rgb, 5});
    Label::Draw(paint);
  }
};

void AddTray(engine::Scene& scene, FasterFoodMain& game) {
  game.foodPrefab = BuildFood;
  Node& canvas = AddCanvas(scene, "Sushi", Sushi);
  auto& tray = engine::AddWidget(canvas, "Tray", {.5f, 1}, {}, {});
  tray.pivot.y = 1;
  game.counter->tray = &tray.node.Add<TrayGrid>();
  tray.node.Add<engine::Drawing>([&grid = *game.counter->tray](Painter& paint) {
    const Size mat = grid.MatSize();
    for (int i = 0; i < grid.Mats(); i++) {
      const auto place =
          paint.Place({(i - (grid.Mats() - 1) / 2.f) * (mat.width + TrayGrid::gap), 0});
      DrawMat(paint, mat);
    }
  });

  auto& player = canvas.AddChild("Player").Add<FasterFoodPlayer>();
  game.player = &player;
  player.grabFoodSFX = GetFasterFoodSounds().grabFood;
  player.carriedFoodText = &canvas.AddChild("Count").Add<Count>();
  player.carriedFoodText->order = inHand;
  player.hintAnimator = &canvas.AddChild("Hint").Add<HintAnimator>();
  player.hintAnimator->fasterFoodMain = &game;
  auto& hand =
      canvas.AddChild("Hand").Add<engine::Drawing>([&grid = *game.counter->tray](Painter& paint) {
        {
          const auto size = paint.Place({0, 0}, 0, grid.PieceScale());
          DrawSushi(paint);
        }
        paint.Emoji("👇", {-22, -50}, 104, -14);  // its finger lies on the piece
      });
  hand.order = inHand;
  hand.SetEnabled(false);
  player.hintAnimator->image = &hand;
}

void AddTill(engine::Scene& scene, FasterFoodMain& game) {
  auto& rect = engine::AddWidget(AddCanvas(scene, "Till", Till), "Checkout", {.5f, 1}, {1400, -78},
                                 {276, 104});
  rect.pivot.x = .75f;  // where its number is
  rect.node.Add<engine::Drawing>(DrawTill);
  auto& checkout = rect.node.Add<FasterFoodCheckout>();
  game.checkoutMachine = &checkout;
  checkout.checkoutRect = &rect;
  checkout.checkoutSFX = GetFasterFoodSounds().checkout;
  checkout.checkoutText = &rect.node.AddChild("Number").Add<engine::Label>("", 84.f);
  checkout.checkoutText->maxWidth = 104;
}

void AddSlide(engine::Scene& scene, FasterFoodMain& game) {
  auto& place = engine::AddWidget(AddCanvas(scene, "Answer", Answer), "Place", {.5f, 1}, {}, {});
  game.counter->answer = &place;
  const float below = 360 - engine::Canvas::GetSize().height;
  auto& sign = engine::AddWidget(place.node, "Slide", {.5f, .5f}, {0, below}, {420, 124});
  auto& slide = sign.node.Add<FeedbackSlide>();
  slide.feedbackSlide = &sign;
  sign.node.Add<PanelPicture>();
  slide.feedbackText = &sign.node.AddChild("Text").Add<Calculation>("", 84.f);
  slide.feedbackText->maxWidth = 380;
  game.feedbackSlide = &slide;
}

}  // namespace

void BuildFasterFood(engine::Scene& scene) {
  RoundSet round(scene, DrawBar, {.hasFormula = false, .fact = {}});
  const auto& sounds = GetFasterFoodSounds();
  scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.bar).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<FasterFoodMain>();
  game.winSFX = sounds.win;
  game.loseSFX = sounds.lose;
  AddCats(scene, game);
  AddCounter(scene, game);
  AddTray(scene, game);
  AddTill(scene, game);
  AddSlide(scene, game);
  round.Play(game);
}

}  // namespace minigames::faster_food
