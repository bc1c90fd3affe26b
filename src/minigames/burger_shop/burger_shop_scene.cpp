#include "app/audio/audio_event_player.h"
#include "engine/random.h"
#include "minigames/burger_shop/burger_shop_game.h"
#include "minigames/burger_shop/burger_shop_sounds.h"
#include "minigames/burger_shop/diner.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"

namespace minigames::burger_shop {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Signs = -9, Counter, Guests, Feedback, Boxes, Burgers, Slices, Amounts };

// From the screen's middle, upwards.
constexpr float counterEdge = -76;
constexpr Vector2 boxPlace{-420, -226}, burgerPlace{64, -316}, trashPlace{206, -232};

BurgerShopIngredient& BuildIngredient(Node& parent) {
  Node& node = parent.AddChild("Ingredient");
  node.Add<engine::Body>(engine::BodyKind::Kinematic);
  node.Add<engine::Collider>(Size{100, 50} * unit).isTrigger = true;
  node.Add<DraggableCollider2D>();
  auto& ingredient = node.Add<BurgerShopIngredient>();
  ingredient.spriteRenderer = &node.Add<engine::SpriteRenderer>();
  return ingredient;
}

BurgerShopBurger& BuildBurger(Node& parent) {
  Node& node = parent.AddChild("Burger");
  node.Add<engine::Group>().order = Burgers;
  auto& body = node.Add<engine::Body>(engine::BodyKind::Kinematic);
  body.freezesX = body.freezesRotation = true;
  node.Add<DraggableCollider2D>();
  auto& burger = node.Add<BurgerShopBurger>();
  burger.burgerBunThickness = .33f;
  burger.colliderBox = &node.AddChild("Box");
  burger.colliderBox->Add<engine::Collider>(Size{2, 1}).isTrigger = true;
  node.AddChild("LowerBun").Add<engine::Drawing>(DrawLowerBun);
  burger.burgerTop = &node.AddChild("UpperBun", {0, burger.burgerBunThickness});
  burger.burgerTop->Add<engine::Drawing>(DrawUpperBun);
  return burger;
}

BurgerShopCustomer& BuildCustomer(Node& parent) {
  Node& node = parent.AddChild("Customer");
  node.Add<engine::Group>().order = Guests;
  node.Add<engine::Collider>(Size{200, 250} * unit, Vector2{10, 125} * unit).isTrigger = true;
  auto& customer = node.Add<BurgerShopCustomer>();
  customer.Active(false);
  customer.speed = 8;
  customer.slug = &node.Add<SlugPicture>();
  customer.slug->order = Guests;
  customer.slug->coat = engine::randomScenery.Integer(0, 100);
  customer.back = &node.AddChild("Back", Vector3(-34, 54) * unit);
  customer.back->scale = {.8f, .8f, 1};
  customer.speechBubble = &node.AddChild("SpeechBubble", Vector3(76, 216) * unit);
  customer.speechBubble->Add<engine::Drawing>(DrawBubble);
  customer.text = &customer.speechBubble->AddChild("Text").Add<engine::Label>("", 76.f);
  customer.text->maxWidth = 180;
  return customer;
}

BurgerShopSign& BuildSign(Node& parent) {
  Node& node = parent.AddChild("Sign");
  node.Add<engine::Group>().order = Signs;
  auto& sign = node.Add<BurgerShopSign>();
  auto* spawner = node.Home().root.FindBelow<BurgerShopBurgerSpawner>();
  node.Add<engine::Drawing>([&sign, spawner](Painter& paint) {
    DrawSign(paint, spawner->currentBurger && sign.IsSameBurger(*spawner->currentBurger));
  }).order = Signs;
  sign.ingredientInfos = Ingredients();
  sign.ingredientPrefab = BuildIngredient;
  sign.burgerPrefab = BuildBurger;
  sign.burgerParent = &node.AddChild("Recipe", Vector3(52, -52) * unit);
  sign.burgerParent->scale = {.64f, .64f, 1};
  sign.textValue = &node.AddChild("Value", Vector3(-58, 0) * unit).Add<engine::Label>("", 76.f);
  sign.textValue->maxWidth = 100;
  return sign;
}

template <bool isAdded>
BurgerShopChangeMoneySign& BuildMoneySign(Node& parent) {
  Node& node = parent.AddChild("Amount");
  auto& sign = node.Add<BurgerShopChangeMoneySign>();
  sign.sign = isAdded ? "+" : "-";
  sign.speed = .6f;
  sign.floatDuration = 1;
  // Side by side, as both may come at once.
  sign.text = &node.AddChild("Text", Vector3(isAdded ? 80 : -80, 0) * unit)
                   .Add<engine::Label>("", 52.f, isAdded ? 0xFFE27A_rgb : 0xFFB3A9_rgb);
  sign.text->order = Amounts;
  return sign;
}

void AddCounter(engine::Scene& scene, BurgerShopGame& game) {
  AddDrawing(scene.root, "Counter", {0, counterEdge}, Counter,
             [](Painter& paint) { DrawCounter(paint, engine::Canvas::GetSize().width); });
  auto& ingredients = scene.AddChild("Ingredients").Add<BurgerShopIngredientController>();
  ingredients.node.Add<engine::Group>().order = Slices;
  ingredients.draggingIngredientParent = &ingredients.node;
  for (const auto& infos : Ingredients()) {
    const Vector2 place = boxPlace + Vector2{112.f * ingredients.boxes.size(), 0};
    Node& node = AddDrawing(scene.root, infos.ingredientName, place, Boxes, DrawBox).node;
    node.Add<engine::Collider>(Size{110, 130} * unit).isTrigger = true;
    auto& box = node.Add<BurgerShopIngredientBox>();
    box.ingredientInfos = &infos;
    box.ingredientPrefab = BuildIngredient;
    box.boxSpriteRenderer = &node.AddChild("Content").Add<engine::SpriteRenderer>();
    box.boxSpriteRenderer->order = Boxes;
    ingredients.boxes.push_back(&box);
  }

  Node& burgers = scene.AddChild("Burgers", Vector3(burgerPlace.x, burgerPlace.y + 70) * unit);
  auto& spawner = burgers.Add<BurgerShopBurgerSpawner>();
  spawner.burgerPrefab = BuildBurger;
  spawner.burgerParent = &burgers;
  game.queue->burgerSpawner = &spawner;
  scene.AddChild("Worktop", Vector3(burgerPlace.x, burgerPlace.y - 36 - 20) * unit)
      .Add<engine::Collider>(Size{200, 40} * unit);

  Node& trash = AddDrawing(scene.root, "TrashCan", trashPlace, Boxes, DrawTrashCan).node;
  trash.Add<engine::Collider>(Size{110, 130} * unit).isTrigger = true;
  game.trashCan = &trash.Add<BurgerShopTrashCan>();
}

void AddMoney(engine::Scene& scene, RoundSet& round, BurgerShopGame& game) {
  auto& money = scene.AddChild("Money").Add<BurgerShopMoneyManager>();
  game.moneyManager = &money;
  money.addMoneySignPrefab = BuildMoneySign<true>;
  money.reduceMoneySignPrefab = BuildMoneySign<false>;
  Node& jar = AddWidget(round.panels, "Jar", {1, 1}, {-92, -298}, {140, 160}).node;
  jar.Add<engine::Drawing>([&money](Painter& paint) {
    DrawJar(paint, std::clamp(money.MyMoney() / money.TargetMoney(), 0.f, 1.f));
  });
  money.textMyMoney = &jar.AddChild("MyMoney", {-24, -8}).Add<engine::Label>("", 50.f);
  money.textMyMoney->maxWidth = 66;
  money.textGoalMoney =
      &jar.AddChild("GoalMoney", {34, -10}).Add<engine::Label>("", 36.f, palette::softInk);
}

}  // namespace

void BuildBurgerShop(engine::Scene& scene) {
  RoundSet round(scene, DrawDiner, {.hasFormula = false});
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetBurgerShopSounds().rock).playOnAwake = true;
  scene.Physics().IgnoreLayers(0, fallingLayer);
  auto& game = scene.AddChild("Game").Add<BurgerShopGame>();
  game.goalMoney = 12;
  game.signManager = &scene.AddChild("Signs", Vector3(0, 258) * unit).Add<BurgerShopSignManager>();
  game.signManager->shopSignPrefab = BuildSign;
  game.signManager->eachSignDistance = 252 * unit;
  game.queue = &scene.AddChild("Queue", Vector3(0, counterEdge - 20) * unit).Add<BurgerShopCustomerQueue>();
  game.queue->signManager = game.signManager;
  game.queue->customerPrefab = BuildCustomer;
  game.queue->eachCustomerDistance = 2.5f;
  AddCounter(scene, game);
  AddMoney(scene, round, game);
  game.successFeedback = &scene.AddChild("Success");
  game.failedFeedback = &scene.AddChild("Failed");
  round.Play(game);
}

}  // namespace minigames::burger_shop
