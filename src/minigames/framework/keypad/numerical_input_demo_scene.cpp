#include "engine/layout.h"
#include "minigames/framework/keypad/keypad.h"
#include "minigames/framework/keypad/numerical_input_demo.h"
#include "minigames/framework/round_set.h"

namespace minigames::framework::keypad {
using namespace app::look;
using engine::Node;

namespace {

/// Shows which number a pad is for, and where on the screen it comes.
void AddOpener(Node& row, std::string name, const char* number, Vector2 at, Size pad,
               NumericalInputDemo& demo, void (*open)(NumericalInputDemo& demo)) {
  const Card card = AddCard(row, "Open" + name, {128, 112});
  card.face.Add<engine::Drawing>([=](Painter& paint) {
    paint.RoundBox({0, -20}, {96, 54}, 10, palette::paleAqua);
    paint.RoundBox(at + Vector2{0, -20}, pad, 6, palette::deepAqua);
    paint.Text(number, {0, 31}, 40, palette::ink);
  });
  card.button.onClick.Add(&demo, [open, &demo] { open(demo); });
}

}  // namespace

void BuildNumericalInputDemo(engine::Scene& scene) {
  static const NumericalInputType middle{"Default"}, horizontal{"Horizontal"}, write{"Write"};
  scene.container.Install<NumericalInputInstaller>();
  AddCanvas(scene, "Background", RoundSet::behind).AddChild("Place").Add<Place>(Meadow);

  Node& area = AddKeypadArea(scene, RoundSet::inFront - 1);
  AddKeypad<NumericalTextInputUInt>(area, "UInt", KeypadPlace::Middle).inputType = &middle;
  AddKeypad<NumericalTextInputUInt>(area, "Wide", KeypadPlace::Bottom).inputType = &horizontal;
  AddKeypad<NumericalTextInputUInt>(area, "Side", KeypadPlace::Right).inputType = &write;
  AddKeypad<NumericalTextInputInt>(area, "Int", KeypadPlace::Middle);
  AddKeypad<NumericalTextInputDecimal>(area, "Decimal", KeypadPlace::Middle);

  auto& demo = scene.AddChild("Demo").Add<NumericalInputDemo>();
  demo.typeDefault = &middle, demo.typeHorizontal = &horizontal, demo.typeWrite = &write;
  engine::Widget& top =
      AddWidget(AddCanvas(scene, "Panels", RoundSet::inFront), "Top", {.5f, 1}, {0, -72}, {0, 112});
  auto& row = top.node.Add<engine::Row>();
  row.gap = 14;
  Node& result = AddWidget(top.node, "Result", {230, 112}).node;
  result.Add<PanelPicture>();
  demo.textResult = &result.AddChild("Number").Add<engine::Label>("?", 76.f);
  demo.textResult->maxWidth = 190;

  using Demo = NumericalInputDemo;
  AddOpener(top.node, "UInt", "12", {0, 3}, {30, 36}, demo,
            [](Demo& demo) { demo.OnClickOpenUIntInput(false); });
  AddOpener(top.node, "Wide", "12", {0, 15}, {92, 20}, demo,
            [](Demo& demo) { demo.OnClickOpenUIntInput(true); });
  AddOpener(top.node, "Side", "12", {33, 2}, {26, 46}, demo,
            [](Demo& demo) { demo.OnClickOpenUIntWriteInput(); });
  AddOpener(top.node, "Int", "-12", {0, 3}, {36, 36}, demo,
            [](Demo& demo) { demo.OnClickOpenIntInput(); });
  AddOpener(top.node, "Decimal", "1.2", {0, 3}, {36, 36}, demo,
            [](Demo& demo) { demo.OnClickOpenDecimalInput(); });
}

}  // namespace minigames::framework::keypad
