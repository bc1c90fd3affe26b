// Who comes in? A door for children, and two smaller ones for grown-ups.
#include "accounts/login/slide.h"
#include "accounts/login/steps.h"
#include "accounts/login/terms_and_privacy_controller.h"
#include "accounts/login/ui_text_coordinated_scaler.h"
#include "accounts/shell/main_menu_settings.h"
#include "app/look/calculation.h"
#include "app/look/text_buttons.h"
#include "engine/layout.h"

namespace accounts::login {
using namespace app::look;
using namespace app::look::palette;
using engine::Node;

void UserTypeSelectionMenuView::ToggleLoading(bool shown) {
  node.Need<engine::Group>().isInteractable = !shown;
}

namespace {

struct Door {
  Size size;
  Color wall, deepWall;
  float letters;
  void (*draw)(Painter& paint, const engine::Button& button);  // around the middle of its picture
};

void DrawChildren(Painter& paint, const engine::Button& button) {
  const float hop = 16 * EaseOut(button.Pressed());
  for (auto [x, y, size, who] : {std::tuple{-142.f, 20.f, 1.5f, Flip},
                                 {132.f, 14.f, 1.45f, Wick},
                                 {-10.f, 14.f, 2.35f, Pip}}) {
    GroundShadow(paint, {x, y + 50 * size}, {110 * size, 20 * size});
    auto place = paint.Place({x, y - hop}, 0, size);
    CritterFigure(paint, who, hop > 6 || who == Pip ? Face::Joy : x < 0 ? Face::Right : Face::Left);
  }
  paint.Emoji("🎒", {104, 94 - hop * .5f}, 100, 8);
}

void DrawTeacher(Painter& paint, const engine::Button& button) {
  paint.RoundBox({6, -28}, {136, 96}, 12, {0x3F8F74_rgb, 0x2F7560_rgb, 0xC98A54_rgb, 7});
  paint.Text(Written("3x4"), {20, -54}, 32, white.Faded(.9f));
  GroundShadow(paint, {-22, 66}, {110, 20});
  auto place = paint.Place({-22, 16 - 8 * EaseOut(button.Pressed())}, 0, 1.02f);
  CritterFigure(paint, Nib, button.Pressed() > 0 ? Face::Joy : Face::Ahead);
}

void DrawParent(Painter& paint, const engine::Button& button) {
  GroundShadow(paint, {-20, 66}, {120, 20});
  GroundShadow(paint, {46, 68}, {70, 14});
  const float hop = 8 * EaseOut(button.Pressed());
  {
    auto place = paint.Place({-20, 10 - hop}, 0, 1.12f);
    CritterFigure(paint, Moss, hop > 3 ? Face::Joy : Face::Right);
  }
  auto place = paint.Place({46, 34 - hop}, 0, .74f);
  CritterFigure(paint, Pip, hop > 3 ? Face::Joy : Face::Left);
}

const Door doors[] = {{{470, 430}, 0xFFE79B_rgb, sun, 58, DrawChildren},
                      {{360, 205}, 0xD6DEFC_rgb, 0xA9B9F4_rgb, 40, DrawTeacher},
                      {{360, 205}, 0xD7F1C4_rgb, 0xA6DB86_rgb, 40, DrawParent}};

engine::Label* AddDoor(Node& place, UserTypeSelectionMenuView& step, UserType type) {
  const Door& door = doors[int(type)];
  const char* name = type == UserType::Student   ? "Student"
                     : type == UserType::Teacher ? "Teacher"
                                                 : "Parent";
  auto [button, face] = AddCard(place, name, door.size);
  button.onClick.Add(&step, [&step, type] { step.OnUserTypeSelection(type); });
  const bool isLarge = type == UserType::Student;
  face.Add<engine::Drawing>([&button, &door, isLarge](Painter& paint, Size size) {
    const Size wall =
        isLarge ? Size{size.width - 28, size.height - 114} : Size{170, size.height - 24};
    const Vector2 at = isLarge ? Vector2{0, -43} : Vector2{12 + wall.width / 2 - size.width / 2, 0};
    paint.RoundBox(at, wall, 26, {door.wall, door.deepWall});
    auto inside = paint.Inside([&] { paint.RoundBox(at, wall, 26, white); });
    paint.Ellipse({at.x, at.y + wall.height / 2 + 10}, {wall.width * 1.3f, isLarge ? 150.f : 70.f},
                  Mix(door.deepWall, white, .35f));
    auto place = paint.Place({at.x, at.y + (isLarge ? 6 : 8)});
    door.draw(paint, button);
  });
  Node& text =
      AddFilling(face, "Text",
                 isLarge ? engine::Margins{.left = 20, .right = 20, .top = 336, .bottom = 14}
                         : engine::Margins{.left = 194, .right = 12})
          .node;
  return &text.Add<engine::Label>("", door.letters).Say({"Accounts", name});
}

}  // namespace

UserTypeSelectionMenuView& AddUserTypeSelection(engine::Scene& scene) {
  auto& step = AddStepView<UserTypeSelectionMenuView>(scene, "UserTypes");
  Node& safe = *step.node.FindChild("Safe");
  const auto* product = scene.container.Find<shell::MainMenuSettings>();
  const engine::LocalizedText question{"Accounts", "WhoAreYou"};
  AddTitleBar(safe, product ? product->TitleOr(question) : question);
  const auto addDoor = [&](Vector2 at, UserType type) {
    return AddDoor(AddWidget(safe, "Place", {.5f, .5f}, at, {}).node, step, type);
  };
  addDoor({-194, -8}, UserType::Student);
  step.node.Add<UITextCoordinatedScaler>().textsToCoordinate = {
      addDoor({248, 104.5f}, UserType::Teacher), addDoor({248, -120.5f}, UserType::Parent)};
  Node& row = AddWidget(safe, "Legal", {.5f, 0}, {0, 52}, {0, 64}).node;
  row.Add<engine::Row>().gap = 16;
  row.Add<TermsAndPrivacyController>();
  for (const char* name : {"Privacy", "Terms"})
    AddTextButton(row, name, {"Accounts", name}, quietButton, nullptr, 56);
  return step;
}

}  // namespace accounts::login
