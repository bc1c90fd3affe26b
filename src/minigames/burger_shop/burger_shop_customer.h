// A guest: comes without a house, asks a question, and wants a burger for an answer.
#pragma once

#include "engine/widgets.h"
#include "minigames/burger_shop/burger_shop_burger.h"
#include "minigames/burger_shop/slug.h"

namespace minigames::burger_shop {

class BurgerShopCustomer : public engine::Component {
 public:
  engine::Event<BurgerShopCustomer&> onArrivedToPos;
  engine::Event<BurgerShopBurger&> onGetBurger;

  // ---- set by the scene
  engine::Node* speechBubble = nullptr;
  engine::Label* text = nullptr;
  float speed = 0;  // units a second
  SlugPicture* slug = nullptr;
  engine::Node* back = nullptr;  // where a burger becomes its house

  void MoveTo(float xPos, bool destroyAfterArrived);
  void ShowSpeech(const std::string& txt);
  void GetBurger(BurgerShopBurger& burger);
  void GetBurgerFeedback(bool correct);
  /// It can be given a burger: it has asked for one.
  void Active(bool active) { node.Need<engine::Collider>().SetEnabled(active); }
  bool IsWaiting() const { return node.Need<engine::Collider>().Enabled(); }

  void Awake() override { speechBubble->Switch(false); }

 private:
  engine::Inject<app::IAudioEventManager> audio;
  BurgerShopBurger* targetBurger = nullptr;
  engine::Tween walk;
};

}  // namespace minigames::burger_shop
