// A burger bar on a rainy evening, and all that stands in it.
#pragma once

#include <span>

#include "app/look/kit.h"
#include "minigames/burger_shop/burger_shop_ingredient.h"

namespace minigames::burger_shop {

/// What burgers are made of here.
std::span<const IngredientInfos> Ingredients();

inline constexpr float counterEdge = -76;  // the guests crawl along it; above the screen's middle
void DrawDiner(engine::Painter& paint, float width);
void DrawBox(engine::Painter& paint);
void DrawLowerBun(engine::Painter& paint);
void DrawUpperBun(engine::Painter& paint);
void DrawTrashCan(engine::Painter& paint);
inline constexpr engine::Size signSize{226, 164};
/// It lights up while such a burger stands on the counter.
void DrawSign(engine::Painter& paint, bool isLit);
void DrawBubble(engine::Painter& paint);
void DrawCoin(engine::Painter& paint, engine::Vector2 at);
/// With a place for each coin that is wanted. A rim around the next one tells how much of it is
/// there.
void DrawJar(engine::Painter& paint, float coins, int wanted);

/// What a slug may carry on its back in the end: a burger to live in, or only its box.
void DrawNewHouse(engine::Painter& paint);
void DrawCarton(engine::Painter& paint);

}  // namespace minigames::burger_shop
