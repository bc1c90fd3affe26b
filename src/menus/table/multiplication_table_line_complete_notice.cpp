#include "menus/table/multiplication_table_line_complete_notice.h"

#include "app/look/widgets.h"
#include "engine/container.h"

namespace menus::table {
using engine::Ease;
using engine::Node;
using namespace app::look;

void LevelBadge::Draw(Painter& paint) {
  const Size gem{105, 84};
  paint.SoftSpot({0, 92}, {230, 30}, palette::ink.Faded(.22f), .2f);
  auto large = paint.Place({0, 0}, 0, 2);  // thicker than on the table
  paint.Figure("badge " + std::to_string(level), {gem.width + 12, gem.height + 20},
               [&] { Gem(paint, level, gem); });
}

engine::Task<void> MultiplicationTableLineCompleteNotice::Show(int level, std::string text) {
  textTable->text = text;
  levelView->level = level;
  isDisplaying = true;
  animator->SetTrigger("show");
  co_await engine::Delay(.1);
  fxShow->Play();
  co_await engine::Until([this] { return !isDisplaying; });
  animator->SetTrigger("hide");
  co_await engine::Delay(.1);
}

namespace {

/// They turn slowly, in the light of the level.
class LevelRays : public engine::Picture {
 public:
  const LevelBadge* badge = nullptr;

  void Draw(Painter& paint) override {
    const Color spark = levelItemSettings.GetItem(badge->level).fxColor;
    paint.SoftSpot({0, 0}, {760, 680}, Mix(spark, palette::white, .3f).Faded(.75f));
    for (int i = 0; i < 14; i++) {
      const float angle = (clock->Seconds() * 12 + i * 360 / 14.f) * engine::radian;
      const Vector2 way{std::cos(angle), std::sin(angle)};
      const Painter::Knot ray[] = {{way * 50, 16, Mix(spark, palette::white, .6f).Faded(.85f)},
                                   {way * (i % 2 ? 330.f : 400.f), 92, spark.Faded(0)}};
      paint.Polyline(ray);
    }
  }

 private:
  engine::Inject<common::IdleClock> clock;
};

void Animate(engine::Animator& animator, engine::Group& group, Node& card, Node& badge, Node& rays,
             Node& close) {
  auto touch = [&group](bool to) {
    return std::pair<float, std::function<void()>>{0, [&group, to] { group.isTouchable = to; }};
  };
  animator.Add({.name = "Hidden", .moves = {{group.alpha, {{0, 0}}}}, .events = {touch(false)}});
  animator.Add({.name = "Shown",
                .seconds = .7f,
                .trigger = "show",
                .moves = {{group.alpha, {{0, 0}, {.1f, 1}}},
                          {card.scale, {{0, {.5f, .5f, 1}}, {.35f, {1, 1, 1}, Ease::OutBack}}},
                          {badge.scale, {{.1f, {0, 0, 1}}, {.5f, {1, 1, 1}, Ease::OutBack}}},
                          {rays.scale, {{.2f, {0, 0, 1}}, {.6f, {1, 1, 1}}}},
                          {close.scale, {{.3f, {0, 0, 1}}, {.6f, {1, 1, 1}, Ease::OutBack}}}},
                .events = {touch(true)}});
  animator.Add({.name = "Hiding",
                .seconds = .1f,
                .trigger = "hide",
                .moves = {{group.alpha, {{0, 1}, {.1f, 0}}},
                          {card.scale, {{0, {1, 1, 1}}, {.1f, {.8f, .8f, 1}}}}},
                .events = {touch(false)}});
}

}  // namespace

MultiplicationTableLineCompleteNotice& AddLineCompleteNotice(Node& canvas) {
  Node& node = engine::AddFilling(canvas, "Notice").node;
  auto& notice = node.Add<MultiplicationTableLineCompleteNotice>();
  AddDim(node);
  notice.fxShow = &node.AddChild("Confetti")
                       .Add<engine::ParticleEffect>(
                           [](Painter& paint, float seconds) {
                             Confetti(paint, {0, -60}, seconds);
                           },
                           2.5f);
  Node& card = node.AddChild("Card", {0, -50});
  auto& rays = card.AddChild("Rays", {0, 172}).Add<LevelRays>();
  AddDrawing(card, "Panel", {}, [](Painter& paint) { Panel(paint, {710, 270}, 60); });
  rays.badge = notice.levelView = &card.AddChild("Level", {0, 172}).Add<LevelBadge>();
  notice.textTable = &card.AddChild("Text", {0, 4}).Add<engine::Label>("", 64.f);
  notice.textTable->size = {640, 136};
  Node& close = card.AddChild("Close", {0, -136});
  close.Add<engine::Button>().onClick.Add(&notice,
                                          &MultiplicationTableLineCompleteNotice::OnClickClose);
  close.Add<ButtonFace>(confirmButton, 124.f);

  notice.animator = &node.Add<engine::Animator>();
  Animate(*notice.animator, node.Add<engine::Group>(), card, notice.levelView->node, rays.node,
          close);
  return notice;
}

}  // namespace menus::table
