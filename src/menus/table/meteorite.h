// A star that the child has earned falls onto its fact.
#pragma once

#include "minigames/framework/flying_item.h"

namespace menus::table {

/// It tumbles while it falls.
class MeteoriteAnimation : public minigames::framework::FlyingItemAnimation {
 public:
  engine::Task<void> SetVisible(bool visible, engine::Token cancellationToken) override;
};

/// Its tail, as thick as the star is large.
class MeteoriteTrailScale : public engine::Picture {
 public:
  const minigames::framework::FlyingItem* flyItem = nullptr;
  float defaultSize = 62;

  void LateUpdate() override;
  void Draw(engine::Painter& paint) override;

 private:
  std::deque<std::pair<double, engine::Vector3>> places;  // where it was, and when
};

minigames::framework::FlyingItem& BuildMeteorite(engine::Node& parent);

}  // namespace menus::table
