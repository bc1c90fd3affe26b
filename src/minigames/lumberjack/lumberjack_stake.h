// A piece of the log. It is worth the table, and as long as that makes it.
#pragma once

#include "engine/space.h"
#include "minigames/framework/mult_answer_base.h"

namespace minigames::lumberjack {

/// Beside a body and its box.
class LumberjackStake : public framework::MultAnswer3DBase {
 public:
  /// Of the template, whose node it is: what pieces look like, by their place on the log.
  std::vector<engine::Node& (*)(engine::Node& parent)> stakes;

  /// Along the log.
  float Lenght() const { return node.scale.z * .7f; }
  void SetupVisual(int index, int table);
  /// It falls off.
  void Cut();

  void Awake() override { rb = node.Find<engine::ThrownBody>(); }

 private:
  engine::ThrownBody* rb = nullptr;
};

}  // namespace minigames::lumberjack
