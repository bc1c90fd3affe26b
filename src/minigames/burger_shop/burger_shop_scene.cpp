#include "app/audio/audio_event_player.h"
#include "app/look/calculation.h"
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

enum Order { Signs = -9, Guests, Boxes, Burgers, Slices, Amounts, Feedback };

// From the screen's middle, upwards.
constexpr Vector2 boxPlace{-396, -226}, burgerPlace{64, -316}, trashPlace{206, -232};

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
  node.Add<engine::Body>(engine::BodyKind::Kinematic);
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
  customer.speechBubble = &node.AddChild("SpeechBubble", Vector3(202, 212) * unit);
  customer.speechBubble->Add<engine::Drawing>(DrawBubble);
  customer.text = &customer.speechBubble->AddChild("Text").Add<Calculation>("", 80.f);
  customer.text->maxWidth = 172;
  return customer;
}

BurgerShopSign& BuildSign(Node& parent) {
  Node& node = parent.AddChild("Sign");
  node.Add<engine::Group>().order = Signs;
  auto& sign = node.Add<BurgerShopSign>();
  auto* spawner = node.Home().root.FindBelow<BurgerShopBurgerSpawner>();
  node.Add<engine::Drawing>([&sign, spawner](Painter& paint) {
        DrawSign(paint, spawner->currentBurger && sign.IsSameBurger(*spawner->currentBurger));
      })
      .order = Signs;
  sign.ingredientInfos = Ingredients();
  sign.ingredientPrefab = BuildIngredient;
  sign.burgerPrefab = BuildBurger;
  sign.maxIngredient = 3;  // a child cooks three burgers in half a minute
  sign.burgerParent = &node.AddChild("Recipe", Vector3(48, -54) * unit);
  sign.burgerParent->scale = {.66f, .66f, 1};
  sign.textValue = &node.AddChild("Value", Vector3(-54, 0) * unit).Add<engine::Label>("", 72.f);
  sign.textValue->maxWidth = 84;
  return sign;
}

template <bool isAdded>
BurgerShopChangeMoneySign& BuildMoneySign(Node& parent) {
  Node& node = parent.AddChild("Amount");
  auto& sign = node.Add<BurgerShopChangeMoneySign>();
  sign.speed = .6f;
  sign.floatDuration = 1;
  AddDrawing(node, "Coin", {0, 60}, Amounts, [](Painter& paint) {
    paint.RoundBox({0, 0}, {134, 66}, 33, isAdded ? palette::deepLeaf : 0xC4473E_rgb);
    paint.Line({-48, 0}, {-18, 0}, 9, palette::white);
    if (isAdded) paint.Line({-33, -15}, {-33, 15}, 9, palette::white);
    DrawCoin(paint, {28, 0});
  });
  return sign;
}

void AddCounter(engine::Scene& scene, BurgerShopGame& game) {
  auto& ingredients = scene.AddChild("Ingredients").Add<BurgerShopIngredientController>();
  ingredients.node.Add<engine::Group>().order = Slices;
  ingredients.draggingIngredientParent = &ingredients.node;
  for (const auto& infos : Ingredients()) {
    const Vector2 place = boxPlace + Vector2{107.f * ingredients.boxes.size(), 0};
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
  Node& jar = AddWidget(round.panels, "Jar", {1, 1}, {-98, -284}, {170, 200}).node;
  jar.Add<engine::Drawing>(
      [&money](Painter& paint) { DrawJar(paint, money.MyCoins(), int(money.TargetCoins())); });
}

/// The last guest of the day comes in from the left.
struct LastGuest : engine::Component {
  void OnEnable() override {
    const Vector3 to = node.position;
    node.position.x -= 9;
    engine::Tween::Position(node, to, .8f).Eases(engine::Ease::OutBack);
  }
};

Node& AddLastGuest(engine::Scene& scene, std::string name, SlugPicture::Mood mood,
                   void (*house)(Painter&)) {
  Node& node = scene.AddChild(std::move(name), Vector3(-90, -205) * unit);
  node.scale = {1.3f, 1.3f, 1};
  node.Add<LastGuest>();
  node.Add<engine::Group>().order = Feedback;
  node.Add<SlugPicture>().mood = mood;
  node.AddChild("House", Vector3(-40, 50) * unit).Add<engine::Drawing>(house);
  return node;
}

/// Who doesn't know how to begin is shown what moves, but no recipe; later the clock, once the jar
/// is full.
struct ShopHints : engine::Component {
  const BurgerShopGame* game = nullptr;
  std::span<BurgerShopIngredientBox* const> boxes;
  FingerHint *cook = nullptr, *ring = nullptr;

  void LateUpdate() override {
    const float money = game->moneyManager->MyMoney();
    ring->SetEnabled(money >= game->goalMoney);
    const auto* burger = game->queue->burgerSpawner->currentBurger.Get();
    const bool isStill = burger && game->queue->Guest() && !controller->IsInputDown();
    stillFor = isStill ? stillFor + float(engine::loop.delta) : 0;
    leads = money <= 0 && (leads || stillFor > 3);
    cook->SetEnabled(leads && isStill);
    if (cook->Enabled()) ShowWhatMoves(*burger);
  }

 private:
  /// One ingredient after the other towards the bun, and what is on that towards the guest.
  void ShowWhatMoves(const BurgerShopBurger& burger) {
    const size_t turn = size_t(stillFor / FingerHint::round) % (boxes.size() + 1);
    if (turn < boxes.size()) return Show(boxes[turn]->node, burger.node);
    if (!burger.Ingredients().empty()) Show(burger.node, game->queue->node);
  }
  void Show(const Node& from, const Node& to) {
    const Vector3 start = from.WorldPosition(), way = (to.WorldPosition() - start) * (1 / unit);
    cook->node.SetWorldPosition(start);
    cook->way = {way.x, -way.y};
  }

  engine::Inject<InputController2D> controller;
  float stillFor = 0;  // seconds without a touch
  bool leads = false;
};

}  // namespace

void BuildBurgerShop(engine::Scene& scene) {
  RoundSet round(scene, DrawDiner,
                 {.hasFormula = false, .fact = {{0, -238}}, .task = {{.5f, 1}, {-200, -226}, 400}});
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetBurgerShopSounds().rock).playOnAwake = true;
  scene.Physics().IgnoreLayers(0, fallingLayer);
  auto& game = scene.AddChild("Game").Add<BurgerShopGame>();
  game.goalMoney = 12;
  game.signManager = &scene.AddChild("Signs", Vector3(0, 258) * unit).Add<BurgerShopSignManager>();
  game.signManager->shopSignPrefab = BuildSign;
  game.signManager->eachSignDistance = 242 * unit;
  game.queue =
      &scene.AddChild("Queue", Vector3(0, counterEdge - 20) * unit).Add<BurgerShopCustomerQueue>();
  game.queue->signManager = game.signManager;
  game.queue->customerPrefab = BuildCustomer;
  game.queue->eachCustomerDistance = 2.5f;
  AddCounter(scene, game);
  AddMoney(scene, round, game);
  auto& hints = scene.AddChild("Hints").Add<ShopHints>();
  hints.game = &game;
  hints.boxes = scene.root.FindBelow<BurgerShopIngredientController>()->boxes;
  hints.cook = &scene.AddChild("Hint").Add<FingerHint>(Vector2(), true);
  hints.ring = &AddWidget(round.panels, "Hint", {1, 0}, {-112, 110}, {}).node.Add<FingerHint>();
  game.successFeedback = &AddLastGuest(scene, "Success", SlugPicture::Glad, DrawNewHouse);
  game.failedFeedback = &AddLastGuest(scene, "Failed", SlugPicture::Sad, DrawCarton);
  round.Play(game);
}

}  // namespace minigames::burger_shop
