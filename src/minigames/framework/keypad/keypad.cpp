#include "minigames/framework/keypad/keypad.h"

#include "app/audio/audio_event_manager.h"
#include "app/look/widgets.h"
#include "minigames/framework/sounds.h"

namespace minigames::framework {
using namespace app::look;
using engine::Node;
using engine::Picture;
using engine::Widget;

namespace {

constexpr float gap = 10, border = 16;
constexpr float beyond = 60;     // the edge: what swings past its place leaves no hole
constexpr float question = 140;  // high

// ---------------------------------------------------------------- how it looks

struct KeyStyle {
  Color top, face, lip, ink;
};
constexpr KeyStyle digitKey{palette::white, 0xF1F6FF_rgb, 0x8C9AD6_rgb, palette::ink};
constexpr KeyStyle deleteKey{0xFFDB73_rgb, palette::sun, 0xE58A12_rgb, 0x7A4208_rgb};
constexpr KeyStyle signKey{0xDDE5FF_rgb, 0xC6D1F8_rgb, 0x7C89CB_rgb, palette::ink};
constexpr KeyStyle validateKey{palette::leaf, palette::deepLeaf, 0x14764A_rgb, palette::white};

/// A key of the pad: its face sinks into its lip, and lights up around the finger.
struct KeyFace : Picture {
  char letter;
  explicit KeyFace(char letter) : letter(letter) { isTouchable = true; }

  /// What lies between two keys belongs to the nearer one.
  bool Covers(Vector2 point) const override {
    return std::abs(point.x) <= (size.width + gap) / 2 &&
           std::abs(point.y) <= (size.height + gap) / 2;
  }
  const KeyStyle& Style() const {
    if (letter == '=') return validateKey;
    if (letter == '<' || letter == 'C') return deleteKey;
    return letter == '-' || letter == '.' ? signKey : digitKey;
  }
  void Draw(Painter& paint) override {
    constexpr float lip = 9, radius = 28;
    const auto* button = node.Find<engine::Button>();
    const float pressed = EaseOut(button->Pressed());
    const KeyStyle& style = Style();
    const Size cap{size.width, size.height - lip};
    // The finger hides the rest.
    paint.RoundBox({0, 0}, {size.width + 16, size.height + 16}, radius + 8,
                   palette::white.Faded(.75f * pressed));
    paint.RoundBox({0, lip / 2 + 3}, {size.width, cap.height + 2}, radius,
                   palette::ink.Faded(.22f));
    paint.RoundBox({0, lip / 2}, cap, radius, style.lip);
    auto face = paint.Place({0, -lip / 2 + pressed * (lip - 2)});
    const Color light = Mix(style.top, 0xFFDF86_rgb, letter == '=' ? 0 : pressed);
    paint.RoundBox({0, 0}, cap, radius, {light, Mix(style.face, light, pressed)});
    DrawSign(paint, style, style.ink.Faded(button->isInteractable ? 1 : .3f));
  }
  void DrawSign(Painter& paint, const KeyStyle& style, Color ink) const {
    const float height = std::min(size.height, size.width);
    if (letter == '=') return paint.Svg(check, {0, 0}, Size{1, 1} * (height * .8f), ink);
    if (letter == '<') {
      paint.Svg(back, {-2, 0}, Size{1, 1} * (height * .8f), ink);
      return paint.Svg(cross, {-2, 0}, Size{1, 1} * (height * .8f), style.top);
    }
    if (letter == '.') return paint.Ellipse({0, 14}, {20, 20}, ink);
    const std::string sign = letter == '-' ? "+/−" : std::string(1, letter);
    paint.Text(sign, {0, -2}, std::min(88.f, height * (letter == '-' ? .62f : .86f)), ink);
  }
  static constexpr char check[] =
      "<svg viewBox='0 0 100 100'><path d='M22 54 L42 73 L79 31' fill='none' stroke='#fff' "
      "stroke-width='15' stroke-linecap='round' stroke-linejoin='round'/></svg>";
  static constexpr char back[] =
      "<svg viewBox='0 0 100 100'><path d='M36 24 H82 Q88 24 88 30 V70 Q88 76 82 76 H36 L12 50 Z' "
      "fill='#fff' stroke='#fff' stroke-width='8' stroke-linejoin='round'/></svg>";
  static constexpr char cross[] =
      "<svg viewBox='0 0 100 100'><path d='M48 40 L68 60 M68 40 L48 60' fill='none' stroke='#fff' "
      "stroke-width='10' stroke-linecap='round'/></svg>";
};

/// The body of the toy, in which the keys lie.
struct Tray : Picture {
  Tray() { isTouchable = true; }  // a finger beside a key closes nothing
  bool Covers(Vector2 point) const override {
    return std::abs(point.x) <= size.width / 2 + 24 && std::abs(point.y) <= size.height / 2 + 24;
  }
  void Draw(Painter& paint) override {
    const float radius = 48;
    paint.SoftBox({0, 12}, {size.width - 6, size.height - 6}, radius, 22, palette::ink.Faded(.28f));
    paint.RoundBox({0, 0}, size, radius, {0x8FA2F0_rgb, 0x6C7FD0_rgb, 0x4A5AA8_rgb, 8});
    paint.RoundBox({0, -size.height / 2 + 7}, {size.width - 2 * radius, 5}, 2.5f,
                   palette::white.Faded(.45f));
  }
};

/// What the child has typed so far, in a window of the tray.
struct ScreenFrame : Picture {
  void Draw(Painter& paint) override {
    paint.RoundBox({0, 0}, size, 28, {0x3F4C94_rgb, 0x4A5AA8_rgb});
    paint.RoundBox({0, 4}, {size.width - 10, size.height - 12}, 24,
                   {palette::white, palette::cream});
  }
};

// ---------------------------------------------------------------- how it sounds

/// The digits are a marimba whose tones fit each other in any order.
std::shared_ptr<app::AudioEvent> SoundOf(char letter) {
  static const std::map<char, std::shared_ptr<app::AudioEvent>> sounds = [] {
    using namespace timbres;
    std::map<char, std::shared_ptr<app::AudioEvent>> made;
    constexpr const char* tones[] = {"G4", "C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6", "G6"};
    for (int digit = 0; digit < 10; digit++)
      made[char('0' + digit)] = MakeSound({std::string("key ") + tones[digit],
                                           .45,
                                           1,
                                           false,
                                           {{marimba, 1, 1, tones[digit], .002, .07}}});
    made['<'] = made['C'] =
        MakeSound({"key back", .4, 1, false, {{drop, 1, 1, "660>330", .002, .03, 0, .03}}});
    made['-'] = made['.'] =
        MakeSound({"key sign", .4, 1, false, {{drop, 1, 1, "420>880", .002, .016, 0, .016}}});
    made['='] = MakeSound({"key done", .45, 1, false, {{marimba, 1, .06, "C5 G5", .002, .09}}});
    return made;
  }();
  return sounds.at(letter);
}

// ---------------------------------------------------------------- what a key does

/// Works as soon as a finger comes down: so quick fingers that overlap type in their order, and one
/// that slides on still has typed what it touched. It keeps slides from moving the pad.
class KeypadKey : public engine::Component, public engine::IPointerDrag {
 public:
  char letter;
  NumericalInputKeyController* controller = nullptr;

  explicit KeypadKey(char letter) : letter(letter) {}
  void Awake() override { node.Find<engine::Button>()->onPress.Add(this, &KeypadKey::Press); }
  void OnDragBegin(const engine::PointerEvent&) override {}
  void OnDrag(const engine::PointerEvent&) override {}
  void OnDragEnd(const engine::PointerEvent&) override {}

 private:
  void Press() {
    audioManager->Play(*SoundOf(letter));
    if (letter == '=') return controller->OnClickValidateButton();
    if (letter == '<') return controller->OnClickDeleteLastButton();
    if (letter == 'C') return controller->OnClickClearButton();
    if (letter == '-') return controller->OnClickInvertSignButton();
    if (letter == '.') return controller->OnClickDotButton();
    controller->OnClickNumberButton(letter - '0');
  }
  engine::Inject<app::IAudioEventManager> audioManager;
};

// ---------------------------------------------------------------- put together

Node& AddKey(Node& root, const std::string& pad, char letter,
             NumericalInputKeyController& controller) {
  Node& node = root.AddChild(pad + letter);
  node.Add<KeyFace>(letter);
  node.Add<engine::Button>();
  node.Add<NumericalInputButtonAnimator>();
  node.Add<KeypadKey>(letter).controller = &controller;
  return node;
}

/// One number needs fewer keys than another.
std::vector<std::string> PlanOf(const NumericalInputBase& input, bool isWide) {
  if (dynamic_cast<const NumericalTextInputDecimal*>(&input))
    return isWide ? std::vector<std::string>{"-123#456<", ".789#00=="}
                  : std::vector<std::string>{"####", "123<", "456C", "789=", "-0.="};
  if (dynamic_cast<const NumericalTextInputInt*>(&input))
    return isWide ? std::vector<std::string>{"123#456<", "-78#90=="}
                  : std::vector<std::string>{"####", "123<", "456C", "789=", "-00="};
  return isWide ? std::vector<std::string>{"123#456", "789#0<="}
                : std::vector<std::string>{"###", "123", "456", "789", "<0="};
}

void AddOpening(NumericalInputBase& input, Widget& root, KeypadPlace place,
                NumericalInputBackgroundCloseButton* background) {
  auto settle = [&](auto& settings) {
    settings.backgroundCloseButton = background;
    settings.dragControl = root.node.Find<DragControl>();
  };
  if (place == KeypadPlace::Middle) {
    settle(input.node.Add<NumericalInputBasicSettings>());
    input.node.Add<NumericalInputOpenAnimator>().root = &root;
  } else if (place == KeypadPlace::Bottom) {
    auto& animator = input.node.Add<NumericalInputHorizontalOpenAnimator>();
    animator.root = &root;
    animator.settings = &input.node.Add<NumericalInputHorizontalSettings>(
        NumericalInputHorizontalSettings::DisplaySide::Bottom);
  } else {
    using enum NumericalInputVerticalSettings::DisplaySide;
    auto& animator = input.node.Add<NumericalInputVerticalOpenAnimator>();
    animator.root = &root;
    animator.settings =
        &input.node.Add<NumericalInputVerticalSettings>(place == KeypadPlace::Left ? Left : Right);
  }
}

/// The darkness behind a pad.
struct Dark : Picture {
  void Draw(Painter& paint) override {
    paint.Gradient({0, 0}, engine::Canvas::GetSize() * 1.5f, palette::white);
  }
  bool Covers(Vector2) const override { return true; }
};

}  // namespace

void KeypadLayout::Arrange() {
  const bool isWide = place == KeypadPlace::Bottom;
  auto& root = *node.Find<Widget>();
  const int columns = int(plan[0].size()), rows = int(plan.size());
  const auto isScreen = [&](int column) {
    return std::ranges::all_of(plan, [=](auto& row) { return row[column] == '#'; });
  };
  Size cell = key;
  float screen = 0, left = border, right = border;
  const float width = engine::Canvas::GetSize().width;
  const float edge = width > 1500 ? 44 : 0;  // round corners and cameras
  if (place == KeypadPlace::Left || isWide) left += edge;
  if (place == KeypadPlace::Right || isWide) right += edge + freeAtRight;
  if (isWide) {
    const float room = width - left - right - gap * (columns - 1);
    cell.width = std::min(key.width, (room - .145f * width) / (columns - 1));
    screen = room - cell.width * (columns - 1);
  }
  root.sizeDelta = {isWide ? width : left + right + columns * (cell.width + gap) - gap,
                    2 * border + rows * (cell.height + gap) - gap + 6};
  const Size whole = root.GetSize();
  const Vector2 corner = root.Middle() + Vector2{-whole.width / 2, whole.height / 2};

  std::vector<float> from, to;
  for (int column = 0; column < columns; column++) {
    from.push_back(column ? to.back() + gap : left);
    to.push_back(from.back() + (isScreen(column) ? screen : cell.width));
  }
  for (auto& [letter, part] : parts) {
    int first = columns, last = 0, top = rows, bottom = 0;
    for (int row = 0; row < rows; row++)
      for (int column = 0; column < columns; column++)
        if (plan[row][column] == letter) {
          first = std::min(first, column), last = std::max(last, column);
          top = std::min(top, row), bottom = std::max(bottom, row);
        }
    const float high = border + top * (cell.height + gap);
    const float low = border + bottom * (cell.height + gap) + cell.height;
    part->position = corner + Vector2{(from[first] + to[last]) / 2, -(high + low) / 2};
    part->Find<Picture>()->size = {to[last] - from[first], low - high};
  }
  const Vector2 out = place == KeypadPlace::Left     ? Vector2{-beyond, 0}
                      : place == KeypadPlace::Right  ? Vector2{beyond, 0}
                      : place == KeypadPlace::Bottom ? Vector2{0, -beyond}
                                                     : Vector2();
  tray->size = {whole.width + std::abs(out.x) + (isWide ? 2 * beyond : 0),
                whole.height + std::abs(out.y)};
  tray->node.position = root.Middle() + out * .5f;
  auto& label = *parts.at('#')->FindBelow<engine::Label>(true);
  const Size window = parts.at('#')->Find<Picture>()->size;
  label.height = std::min(window.height * .92f, 150.f);
  label.maxWidth = window.width - 36;
}

Node& AddKeypadArea(engine::Scene& scene, int order) {
  Widget& area =
      AddWidget(AddCanvas(scene, "Keypads", order), "KeypadArea", {}, {}, {0, -question});
  area.anchorMin = {0, 0};
  area.anchorMax = {1, 1};
  area.pivot = {.5f, 0};
  return area.node;
}

template <class Keypad>
Keypad& AddKeypad(Node& area, std::string name, KeypadPlace place) {
  Widget& frame = AddWidget(area, name, {}, {}, {});
  frame.anchorMax = {1, 1};
  auto& input = frame.node.template Add<Keypad>();
  input.invisibleOnStart = true;

  NumericalInputBackgroundCloseButton* background = nullptr;
  if (place == KeypadPlace::Middle) {
    Node& dark = frame.node.AddChild(name + "Dark");
    dark.Add<Dark>();
    background = &dark.Add<NumericalInputBackgroundCloseButton>();
    background->targetView = &input;
  }

  Widget& root = AddWidget(frame.node, name + "Root", {.5f, .5f}, {}, {});
  input.root = &root.node;
  input.keyController = &root.node.Add<NumericalInputKeyController>();
  auto& tray = root.node.AddChild(name + "Tray").template Add<Tray>();
  if (place == KeypadPlace::Middle) root.node.Add<DragControl>();

  auto& layout = root.node.Add<KeypadLayout>();
  layout.place = place;
  layout.tray = &tray;
  const bool isWide = place == KeypadPlace::Bottom;
  layout.plan = PlanOf(input, isWide);
  layout.key = isWide ? Size{148, 112} : Size{128, 92};
  Node& screen = root.node.AddChild(name + "#");
  screen.Add<ScreenFrame>();
  input.valueScreen = &screen.AddChild(name + "Value");
  input.screenText = &input.valueScreen->template Add<engine::Label>("0", 88.f);
  layout.parts['#'] = &screen;
  for (auto& row : layout.plan)
    for (char letter : row)
      if (!layout.parts.contains(letter))
        layout.parts[letter] = &AddKey(root.node, name, letter, *input.keyController);

  if constexpr (!std::is_same_v<Keypad, NumericalTextInputUInt>) {
    input.activeInvertSign = true;
    input.buttonInvertSign = layout.parts['-']->template Find<engine::Button>();
  }
  if constexpr (std::is_same_v<Keypad, NumericalTextInputDecimal>) {
    input.activeDot = true;
    input.buttonDot = layout.parts['.']->template Find<engine::Button>();
  }
  AddOpening(input, root, place, background);
  return input;
}

template NumericalTextInputUInt& AddKeypad(Node&, std::string, KeypadPlace);
template NumericalTextInputInt& AddKeypad(Node&, std::string, KeypadPlace);
template NumericalTextInputDecimal& AddKeypad(Node&, std::string, KeypadPlace);

}  // namespace minigames::framework
