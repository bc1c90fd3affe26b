#include "minigames/framework/keypad/keypad.h"
#include "minigames/framework/keypad/numerical_input_demo.h"
#include "minigames/framework/round_set.h"

namespace minigames::framework::keypad {
using namespace app::look;
using engine::Node;

namespace {

/// Shows which number a pad is for, and where on the screen it comes.
struct PadButton : engine::Picture {
  std::string number;
  Vector2 at;
  Size pad;
  PadButton(std::string number, Vector2 at, Size pad) : number(number), at(at), pad(pad) {
    size = {168, 150};
    isTouchable = true;
  }
  void Draw(Painter& paint) override {
    const float pressed = EaseOut(node.Find<engine::Button>()->Pressed());
    auto face = paint.Place({0, 6 * pressed});
    Panel(paint, size, 32);
    paint.RoundBox({0, -26}, {112, 63}, 12, palette::paleAqua);
    paint.RoundBox(at + Vector2{0, -26}, pad, 8, palette::deepAqua);
    paint.Text(number, {0, 40}, 48, palette::ink);
  }
};

}  // namespace

void BuildNumericalInputDemo(engine::Scene& scene) {
  static const NumericalInputType middle{"Default"}, horizontal{"Horizontal"}, write{"Write"};
  scene.container.Install<NumericalInputInstaller>();
  AddCanvas(scene, "Background", RoundSet::behind).AddChild("Place").Add<Place>(Meadow);
  Node& panels = AddCanvas(scene, "Panels", RoundSet::inFront);
  AddWidget(panels, "Formula", {.5f, 1}, {0, -76}, {400, 104}).node.Add<FormulaView>().text =
      "7×8=";

  Node& area = AddKeypadArea(scene, RoundSet::inFront - 1);
  AddKeypad<NumericalTextInputUInt>(area, "UInt", KeypadPlace::Middle).inputType = &middle;
  AddKeypad<NumericalTextInputUInt>(area, "Wide", KeypadPlace::Bottom).inputType = &horizontal;
  AddKeypad<NumericalTextInputUInt>(area, "Side", KeypadPlace::Right).inputType = &write;
  AddKeypad<NumericalTextInputInt>(area, "Int", KeypadPlace::Middle);
  AddKeypad<NumericalTextInputDecimal>(area, "Decimal", KeypadPlace::Middle);

  auto& demo = scene.AddChild("Demo").Add<NumericalInputDemo>();
  demo.typeDefault = &middle, demo.typeHorizontal = &horizontal, demo.typeWrite = &write;
  Node& buttons = AddCanvas(scene, "Buttons", 0);
  Node& result = AddWidget(panels, "Result", {0, 1}, {140, -76}, {}).node;
  result.Add<engine::Drawing>([](Painter& paint) { Panel(paint, {220, 104}, 34); });
  demo.textResult = &result.Add<engine::Label>("", 84.f);
  demo.textResult->maxWidth = 180;

  float x = -360;
  auto add = [&](std::string name, std::string number, Vector2 at, Size pad, auto open) {
    Node& node = buttons.AddChild("Open" + name, {std::exchange(x, x + 180), 90});
    node.Add<PadButton>(number, at, pad);
    node.Add<engine::Button>().onClick.Add(&demo, open);
  };
  add("UInt", "12", {0, 4}, {34, 42}, [&demo] { demo.OnClickOpenUIntInput(false); });
  add("Wide", "12", {0, 18}, {108, 24}, [&demo] { demo.OnClickOpenUIntInput(true); });
  add("Side", "12", {40, 0}, {28, 56}, [&demo] { demo.OnClickOpenUIntWriteInput(); });
  add("Int", "-12", {0, 4}, {40, 42}, [&demo] { demo.OnClickOpenIntInput(); });
  add("Decimal", "1.2", {0, 4}, {40, 42}, [&demo] { demo.OnClickOpenDecimalInput(); });
}

}  // namespace minigames::framework::keypad
