#include "engine/input.h"
#include "engine/rehearsal.h"
#include "minigames/burger_shop/burger_shop_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::burger_shop {
namespace {

/// What a guest asks for: "3x4" or "12÷3".
int Solve(const std::string& order) {
  int first = 0, second = 1;
  if (std::sscanf(order.c_str(), "%dx%d", &first, &second) == 2) return first * second;
  std::sscanf(order.c_str(), "%d÷%d", &first, &second);
  return first / second;
}

void Carry(engine::Rehearsal& child, const engine::Node& what, engine::Vector2 to) {
  child.Drag(child.PixelOf(what), to);
  child.Seconds(.2);
}

/// Serves guests until the jar is full. Who shall be wrong serves none.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<BurgerShopGame>();
  const auto& boxes = child.Get<BurgerShopIngredientController>().boxes;
  while (isRight && game.moneyManager->MyMoney() < game.moneyManager->TargetMoney()) {
    child.Until([&] { return game.queue->Guest(); });
    child.Seconds(.5);  // the next burger lands on the counter
    child.Think();
    const auto& guest = *game.queue->Guest();
    const auto& signs = game.signManager->ShopSigns();
    const auto* sign = *std::ranges::find(signs, Solve(guest.text->text), &BurgerShopSign::Value);
    const engine::Node& burger = game.queue->burgerSpawner->currentBurger->node;
    for (const auto& name : sign->CurrentBurger().Ingredients())
      for (auto* box : boxes)
        if (box->ingredientInfos->ingredientName == name)
          Carry(child, box->node, child.PixelOf(burger));
    Carry(child, burger, child.PixelOf(guest.node));
  }
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeBurgerShop() {
  return {.icon = "🍔",
          .color = app::look::palette::coral,
          .duration = 32,
          .brainLevel = 49,
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::burger_shop
