#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/burger_shop/burger_shop_game.h"
#include "minigames/framework/finger_hint_test.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::burger_shop {
using engine::Vector2;

struct BurgerShopTest : testing::Test {
  void SetUp() override {
    round.emplace("BurgerShop", core::ActivityRoundSettings{.fact = {7, 4}});
    game = &round->Get<BurgerShopGame>();
    round->Begin();
  }
  /// Who waits for a burger, once one stands on the counter.
  const BurgerShopCustomer& Guest() {
    round->Until([&] { return game->queue->Guest(); });
    round->Seconds(.5);
    return *game->queue->Guest();
  }
  const BurgerShopBurger& Burger() const { return *game->queue->burgerSpawner->currentBurger; }
  float Money() const { return game->moneyManager->MyMoney(); }
  void Carry(const engine::Node& what, Vector2 to) {
    round->Drag(round->PixelOf(what), to);
    round->Seconds(.4);
  }
  void Build(const std::vector<std::string>& ingredients) {
    for (const auto& name : ingredients) Carry(round->Find(name), round->PixelOf(Burger().node));
    EXPECT_EQ(Burger().Ingredients(), ingredients);
  }
  std::optional<framework::RoundRehearsal> round;
  BurgerShopGame* game = nullptr;
};

TEST_F(BurgerShopTest, ARightBurgerBringsFourAndAWrongOneCosts) {
  std::vector<bool> served;
  for (int i = 0; i < 6; i++) {
    const auto& guest = Guest();
    const float before = Money();
    Build(game->signManager->ShopSigns()[i % 3]->CurrentBurger().Ingredients());
    Carry(Burger().node, round->PixelOf(guest.node));
    served.push_back(guest.text->text == "YES");
    EXPECT_EQ(Money() - before, served.back() ? 4 : -1.5f) << guest.text->text;
  }
  EXPECT_GT(std::ranges::count(served, true), 0);
  Guest();
  EXPECT_FALSE(round->PressTimer());
  served.push_back(false);  // who still waits
  const auto& questions = round->End().questions;
  ASSERT_EQ(questions.size(), served.size());
  for (size_t i = 0; i < served.size(); i++) EXPECT_EQ(questions[i].success, served[i]);
}

TEST_F(BurgerShopTest, WhoFollowsTheFingerLosesNothing) {
  Guest();
  Carry(round->Find("Patty"), round->PixelOf(Burger().node));
  Carry(round->Find("Patty"), round->PixelOf(Burger().node));  // that is on no sign
  auto& hint = *round->Find("Hint").Find<framework::FingerHint>();
  EXPECT_FALSE(hint.Enabled());
  const size_t made = Burger().Ingredients().size();
  const auto boxes = round->GetScene().root.FindAllBelow<BurgerShopIngredientBox>().size();
  // An ingredient, and what is on the bun already.
  for (const double wait : {3.2, boxes * framework::FingerHint::round + .2}) {
    round->Seconds(wait);
    ASSERT_TRUE(hint.Enabled());
    Copy(*round, hint);
    round->Seconds(.6);
    EXPECT_EQ(Burger().Ingredients().size(), made);
    EXPECT_EQ(Money(), 0);
  }
}

TEST_F(BurgerShopTest, WhatNobodyTakesFallsOrFliesBack) {
  const auto& guest = Guest();
  const Vector2 nowhere{1000, 300}, home = round->PixelOf(Burger().node);
  Carry(round->Find("Cheese"), nowhere);
  EXPECT_TRUE(Burger().Ingredients().empty());
  round->Tap("Cheese");
  round->Seconds(1.5);
  EXPECT_TRUE(round->Find("Ingredients").Children().empty());

  Build({"Cheese"});
  const auto& second = *game->queue->node.Children()[1];
  for (const Vector2 to : {nowhere, round->PixelOf(second)}) {
    Carry(Burger().node, to);
    EXPECT_LT((round->PixelOf(Burger().node) - home).Length(), 1);
  }
  EXPECT_EQ(Money(), 0);

  Carry(Burger().node, round->PixelOf(game->trashCan->node));
  EXPECT_EQ(Money(), -1.5f);
  EXPECT_EQ(game->moneyManager->MyCoins(), 0) << "children know no debts";
  EXPECT_TRUE(Burger().Ingredients().empty());

  // In the hand, it isn't served when the time is over.
  engine::input.Press(round->PixelOf(Burger().node));
  round->Frames(3);
  engine::input.Move(round->PixelOf(guest.node));
  round->Frames(3);
  EXPECT_FALSE(round->Wait());
  round->Seconds(.5);
  EXPECT_EQ(Money(), -1.5f);
}

TEST_F(BurgerShopTest, EachSignHasARecipeOfItsOwn) {
  auto& signs = *game->signManager;
  for (int i = 0; i < 50; i++) {
    signs.SetAnswers({1, 2, 3});
    for (auto* sign : signs.ShopSigns()) {
      const auto& recipe = sign->CurrentBurger().Ingredients();
      EXPECT_TRUE(recipe.size() >= 2 && recipe.size() <= 3);
      EXPECT_EQ(std::ranges::adjacent_find(recipe), recipe.end());
      EXPECT_EQ(signs.GetBurgerValue(sign->CurrentBurger()), sign->Value());
    }
  }
  for (auto* sign : signs.ShopSigns()) {
    sign->ingredientInfos = sign->ingredientInfos.first(1);
    sign->maxIngredient = 2;
  }
  signs.SetAnswers({1, 2, 3});
  EXPECT_EQ(signs.GetBurgerValue(signs.ShopSigns()[2]->CurrentBurger()), 1);
}

}  // namespace minigames::burger_shop
