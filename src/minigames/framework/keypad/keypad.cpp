#include "minigames/framework/keypad/keypad.h"

#include "app/audio/audio_event_manager.h"
#include "app/audio/sounds.h"
#include "app/look/widgets.h"

namespace minigames::framework {
using namespace app::look;
using engine::Node;
using engine::Widget;

namespace {

constexpr float gap = 10, border = 16;
constexpr float beyond = 60;     // the edge: what swings past its place leaves no hole
constexpr float question = 140;  // high

// ---------------------------------------------------------------- how it looks

struct KeyStyle {
  Color top, face, lip, ink;
};

/// A key of the pad: its face sinks into its lip, and lights up around the finger.
class KeyFace : public engine::Picture {
 public:
  explicit KeyFace(char letter) : letter(letter) { isTouchable = true; }

  /// What lies between two keys belongs to the nearer one.
  bool Covers(Vector2 point) const override {
    const auto [width, height] = GetSize();
    return std::abs(point.x) <= (width + gap) / 2 && std::abs(point.y) <= (height + gap) / 2;
  }

  void Draw(Painter& paint) override {
    constexpr float lip = 9, radius = 28;
    const auto [width, height] = GetSize();
    const Size cap{width, height - lip};
    const auto* button = node.Find<engine::Button>();
    const float pressed = EaseOut(button->Pressed());
    const KeyStyle style = Style();
    // The finger hides the rest.
    paint.RoundBox({0, 0}, {width + 16, height + 16}, radius + 8,
                   palette::white.Faded(.75f * pressed));
    paint.RoundBox({0, lip / 2 + 3}, {width, cap.height + 2}, radius, palette::ink.Faded(.22f));
    paint.RoundBox({0, lip / 2}, cap, radius, style.lip);
    auto face = paint.Place({0, -lip / 2 + pressed * (lip - 2)});
    const Color light = letter == '=' ? style.top : Mix(style.top, 0xFFDF86_rgb, pressed);
    paint.RoundBox({0, 0}, cap, radius, {light, Mix(style.face, light, pressed)});
    DrawSign(paint, std::min(width, height), style.ink.Faded(button->isInteractable ? 1 : .3f),
             style.top);
  }

 private:
  KeyStyle Style() const {
    if (letter == '=') return {palette::leaf, palette::deepLeaf, 0x14764A_rgb, palette::white};
    if (letter == '<' || letter == 'C')
      return {0xFFDB73_rgb, palette::sun, 0xE58A12_rgb, 0x7A4208_rgb};
    if (letter == '-' || letter == '.')
      return {0xDDE5FF_rgb, 0xC6D1F8_rgb, 0x7C89CB_rgb, palette::ink};
    return {palette::white, 0xF1F6FF_rgb, 0x8C9AD6_rgb, palette::ink};
  }

  void DrawSign(Painter& paint, float height, Color ink, Color ground) const {
    const Size icon = Size{1, 1} * (height * .8f);
    if (letter == '=') return paint.Svg(check, {0, 0}, icon, ink);
    if (letter == '<') {
      paint.Svg(back, {-2, 0}, icon, ink);
      return paint.Svg(cross, {-2, 0}, icon, ground);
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

  const char letter;
};

/// The body of the toy, in which the keys lie.
struct Tray : engine::Picture {
  Tray() { isTouchable = true; }
  /// A finger beside a key closes nothing.
  bool Covers(Vector2 point) const override {
    const auto [width, height] = GetSize();
    return std::abs(point.x) <= width / 2 + 24 && std::abs(point.y) <= height / 2 + 24;
  }
  void Draw(Painter& paint) override {
    constexpr float radius = 48;
    const auto [width, height] = GetSize();
    paint.SoftBox({0, 12}, {width - 6, height - 6}, radius, 22, palette::ink.Faded(.28f));
    paint.RoundBox({0, 0}, {width, height}, radius, {0x8FA2F0_rgb, 0x6C7FD0_rgb, 0x4A5AA8_rgb, 8});
    paint.RoundBox({0, 7 - height / 2}, {width - 2 * radius, 5}, 2.5f, palette::white.Faded(.45f));
  }
};

/// What the child has typed so far shows in a window of the tray.
void DrawScreen(Painter& paint, Size size) {
  paint.RoundBox({0, 0}, size, 28, {0x3F4C94_rgb, 0x4A5AA8_rgb});
  paint.RoundBox({0, 4}, {size.width - 10, size.height - 12}, 24, {palette::white, palette::cream});
}

// ---------------------------------------------------------------- what a key does

/// The digits are tones that fit each other in any order.
app::AudioEvent& SoundOf(char letter) {
  static const auto digits = [] {
    std::vector<std::shared_ptr<app::AudioEvent>> made;
    for (const char* tone : {"G4", "C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6", "G6"})
      made.push_back(app::MakeSound(
          {.name = std::string("key ") + tone, .parts = {{"marimba", tone, 1, .1}}}, .5f));
    return made;
  }();
  if (letter == '<' || letter == 'C') return *app::GetSounds().back;
  return std::isdigit(letter) ? *digits[letter - '0'] : *app::GetSounds().tap;
}

/// Works as soon as a finger comes down: so quick fingers that overlap type in their order, and one
/// that slides on still has typed what it touched. It keeps slides from moving the pad.
class KeypadKey : public engine::Component, public engine::IPointerDrag {
 public:
  KeypadKey(char letter, NumericalInputKeyController& controller)
      : letter(letter), controller(controller) {}
  void Awake() override { node.Find<engine::Button>()->onPress.Add(this, &KeypadKey::Press); }
  void OnDragBegin(const engine::PointerEvent&) override {}
  void OnDrag(const engine::PointerEvent&) override {}
  void OnDragEnd(const engine::PointerEvent&) override {}

 private:
  void Press() {
    audioManager->Play(SoundOf(letter));
    if (letter == '=') return controller.OnClickValidateButton();
    if (letter == '<') return controller.OnClickDeleteLastButton();
    if (letter == 'C') return controller.OnClickClearButton();
    if (letter == '-') return controller.OnClickInvertSignButton();
    if (letter == '.') return controller.OnClickDotButton();
    controller.OnClickNumberButton(letter - '0');
  }

  const char letter;
  NumericalInputKeyController& controller;
  engine::Inject<app::IAudioEventManager> audioManager;
};

// ---------------------------------------------------------------- put together

/// One kind of number needs fewer keys than another.
template <class Keypad>
std::vector<std::string> PlanOf(bool isWide) {
  if constexpr (std::is_same_v<Keypad, NumericalTextInputDecimal>) {
    if (isWide) return {"-123#456<", ".789#00=="};
    return {"####", "123<", "456C", "789=", "-0.="};
  } else if constexpr (std::is_same_v<Keypad, NumericalTextInputInt>) {
    if (isWide) return {"123#456<", "-78#90=="};
    return {"####", "123<", "456C", "789=", "-00="};
  } else {
    if (isWide) return {"123#456", "789#0<="};
    return {"###", "123", "456", "789", "<0="};
  }
}

/// Pops up over a darkness that closes it.
void PopUp(NumericalInputBase& input, Widget& root) {
  Widget& dark = AddFilling(input.node, "Dark", {.top = -question});
  dark.node.SetSiblingIndex(0);
  dark.node.Add<engine::Drawing>([](Painter& paint, Size size) {
    paint.Gradient({0, 0}, size, palette::white);
  });
  auto& settings = input.node.Add<NumericalInputBasicSettings>();
  settings.backgroundCloseButton = &dark.node.Add<NumericalInputBackgroundCloseButton>();
  settings.backgroundCloseButton->targetView = &input;
  settings.dragControl = &root.node.Add<DragControl>();
  input.node.Add<NumericalInputOpenAnimator>().root = &root;
}

template <class Animator, class Settings>
void SlideIn(NumericalInputBase& input, Widget& root, typename Settings::DisplaySide side) {
  auto& animator = input.node.Add<Animator>();
  animator.root = &root;
  animator.settings = &input.node.Add<Settings>(side);
}

}  // namespace

void KeypadLayout::Arrange() {
  const float width = engine::Canvas::GetSize().width;
  const std::pair now(width, freeAtRight);
  if (std::exchange(arranged, now) == now) return;  // a locked key may be shaking

  const bool isWide = place == KeypadPlace::Bottom;
  const int columns = int(plan[0].size()), rows = int(plan.size());
  const float edge = width > 1500 ? 44 : 0;  // round corners and cameras
  const float left = border + (place == KeypadPlace::Left || isWide ? edge : 0);
  const float right = border + (place == KeypadPlace::Right || isWide ? edge + freeAtRight : 0);
  Size key{128, 92};
  float extra = 0;  // what the screen is wider than a key
  if (isWide) {
    const float room = width - left - right - gap * (columns - 1);
    key = {std::min(148.f, (room - .145f * width) / (columns - 1)), 112};
    extra = room - columns * key.width;
  }
  const auto begin = [&](int column) {
    return left + column * (key.width + gap) + (column > int(plan[0].find('#')) ? extra : 0);
  };
  const auto top = [&](int row) { return border + row * (key.height + gap); };
  node.Find<Widget>()->sizeDelta = {begin(columns) - gap + right, top(rows) - gap + border + 6};

  for (auto& [letter, part] : parts) {
    int first = columns, last = 0, highest = rows, lowest = 0;
    for (int row = 0; row < rows; row++)
      for (int column = 0; column < columns; column++)
        if (plan[row][column] == letter) {
          first = std::min(first, column), last = std::max(last, column);
          highest = std::min(highest, row), lowest = std::max(lowest, row);
        }
    const Vector2 from{begin(first), top(highest)},
        to{begin(last + 1) - gap, top(lowest + 1) - gap};
    part->sizeDelta = {to.x - from.x, to.y - from.y};
    part->SetAnchoredPosition({(from.x + to.x) / 2, (from.y + to.y) / -2});
  }
  const Size screen = parts.at('#')->GetSize();
  number->height = std::min(screen.height * .92f, 150.f);
  number->maxWidth = screen.width - 36;
}

Node& AddKeypadArea(engine::Scene& scene, int order) {
  return AddFilling(AddCanvas(scene, "Keypads", order), "KeypadArea", {.top = question}).node;
}

template <class Keypad>
Keypad& AddKeypad(Node& area, std::string name, KeypadPlace place) {
  auto& input = AddFilling(area, name).node.template Add<Keypad>();
  Widget& root = AddWidget(input.node, name + "Root", {});
  root.node.template Add<engine::Group>();
  input.root = &root.node;
  input.invisibleOnStart = true;
  input.keyController = &root.node.template Add<NumericalInputKeyController>();

  const bool isWide = place == KeypadPlace::Bottom;
  AddFilling(root.node, name + "Tray",
             {.left = place == KeypadPlace::Left || isWide ? -beyond : 0,
              .right = place == KeypadPlace::Right || isWide ? -beyond : 0,
              .bottom = isWide ? -beyond : 0})
      .node.template Add<Tray>();
  auto& layout = root.node.template Add<KeypadLayout>();
  layout.place = place;
  layout.plan = PlanOf<Keypad>(isWide);
  for (auto& row : layout.plan)
    for (char letter : row) {
      Widget*& part = layout.parts[letter];
      if (part) continue;
      part = &AddWidget(root.node, name + letter, {0, 1}, {}, {});
      if (letter == '#') continue;
      part->node.template Add<KeyFace>(letter);
      part->node.template Add<engine::Button>();
      part->node.template Add<NumericalInputButtonAnimator>();
      part->node.template Add<KeypadKey>(letter, *input.keyController);
    }
  Node& screen = layout.parts.at('#')->node;
  screen.Add<engine::Drawing>(DrawScreen);
  input.valueScreen = &screen.AddChild(name + "Value");
  input.screenText = layout.number = &input.valueScreen->template Add<engine::Label>("0");

  if constexpr (requires { input.buttonInvertSign; }) {
    input.activeInvertSign = true;
    input.buttonInvertSign = layout.parts.at('-')->node.template Find<engine::Button>();
  }
  if constexpr (requires { input.buttonDot; }) {
    input.activeDot = true;
    input.buttonDot = layout.parts.at('.')->node.template Find<engine::Button>();
  }

  using Horizontal = NumericalInputHorizontalSettings;
  using Vertical = NumericalInputVerticalSettings;
  if (place == KeypadPlace::Middle)
    PopUp(input, root);
  else if (isWide)
    SlideIn<NumericalInputHorizontalOpenAnimator, Horizontal>(input, root,
                                                              Horizontal::DisplaySide::Bottom);
  else if (place != KeypadPlace::Free)
    SlideIn<NumericalInputVerticalOpenAnimator, Vertical>(
        input, root,
        place == KeypadPlace::Left ? Vertical::DisplaySide::Left : Vertical::DisplaySide::Right);
  return input;
}

template NumericalTextInputUInt& AddKeypad(Node&, std::string, KeypadPlace);
template NumericalTextInputInt& AddKeypad(Node&, std::string, KeypadPlace);
template NumericalTextInputDecimal& AddKeypad(Node&, std::string, KeypadPlace);

}  // namespace minigames::framework
