// A nest high up in a tree: three nestlings, and their lunch under leaves.
#pragma once

#include "app/look/widgets.h"
#include "engine/loop.h"

namespace minigames::feed_kids {
using engine::operator""_rgb;

void DrawTreetop(engine::Painter& paint, float width);
/// In front of the nestlings, around the middle of its upper edge.
void DrawBranch(engine::Painter& paint, float width);
void DrawNest(engine::Painter& paint);

/// Around the middle of its head; its body is in the nest.
class Nestling : public engine::Picture {
 public:
  enum Mood { Hungry, Fed, Hot };
  int kind = 0;  // from 0 to 2
  void Show(Mood to) { mood = to, since = engine::loop.time; }
  void Draw(engine::Painter& paint) override;

 private:
  Mood mood = Hungry;
  double since = 0;
};

/// A dish under a lid of leaves. Without the lid one sees what it was.
struct Dish : engine::Picture {
  enum Content { Covered, Worms, Chilli };
  Content content = Covered;
  Dish() { size = {196, 140}; }
  void Draw(engine::Painter& paint) override;
};
void DrawBubble(engine::Painter& paint);

}  // namespace minigames::feed_kids
