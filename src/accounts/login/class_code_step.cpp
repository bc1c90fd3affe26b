// The code of a class: five letters to type.
#include "accounts/login/slide.h"
#include "accounts/login/steps.h"
#include "app/look/notes.h"
#include "app/look/text_buttons.h"
#include "engine/canvas.h"
#include "engine/text_field.h"

namespace accounts::login {
using namespace app::look;
using engine::Node;

void JoinClassMenuView::Start() {
  View::Start();
  OnVisibleChange().Add(this, [this](app::IView&) { ReInitializeView(); });
}

void JoinClassMenuView::Update() { enter->isInteractable = row->IsComplete() && !isDone; }

void JoinClassMenuView::Enter() {
  if (!row->IsComplete() || std::exchange(isDone, true)) return;
  engine::TextField::LeaveAll();  // the keys of a tablet would cover the answer
  OnJoin(row->code);
}

void JoinClassMenuView::Leave() {
  if (!std::exchange(isDone, true)) onBack();
}

void JoinClassMenuView::ReInitializeView() {
  isDone = false;
  if (!Visible()) return engine::TextField::LeaveAll();
  row->Clear();
  row->field->Focus();  // whoever types need not touch it
}

namespace {

/// As large as the screen has room for it. The keys of a tablet cover its lower half while somebody
/// types: then all that matters stands between them and the title.
struct FitsRoom : engine::Component {
  const CodeRow* row = nullptr;
  float part = 0;  // of its way up
  void Update() override {
    constexpr float widest = 960, title = 118;
    const auto [width, height] = engine::Canvas::GetSize();
    const float free = height / 2 - title, full = std::min(1.3f, (width - 60) / widest),
                small = std::min(full, free / (CodeRow::above + CodeRow::below));
    const bool isTyping = engine::input.isMobile && row->field->HasFocus();
    part += (isTyping - part) * std::min(1.f, float(engine::loop.unscaledDelta) * 14);
    const float size = engine::Mix(full, small, part);
    node.scale = {size, size, 1};
    node.Need<engine::Widget>().SetAnchoredPosition(
        {0, engine::Mix(10, free - small * CodeRow::above, part)});
  }
};

}  // namespace

JoinClassMenuView& AddJoinClass(engine::Scene& scene) {
  auto& step = AddStepView<JoinClassMenuView>(scene, "ClassCode");
  Node& safe = *step.node.FindChild("Safe");
  AddTitleBar(safe, {"Accounts", "ClassCode"});
  Node& middle = AddWidget(safe, "Row", {.5f, .5f}, {0, 10}, {}).node;
  step.row = &AddCodeRow(AddWidget(middle, "Letters", {.5f, .5f}, {-84, 0}, {}).node, true);
  middle.Add<FitsRoom>().row = step.row;
  Node& enter = AddWidget(middle, "Enter", {.5f, .5f}, {362, 60}, {132, 132}).node;
  step.enter = &enter.Add<engine::Button>();
  step.enter->onClick.Add(&step, &JoinClassMenuView::Enter);
  step.row->field->onEntered.Add(&step, &JoinClassMenuView::Enter);
  struct Face : ButtonFace {
    using ButtonFace::ButtonFace;
    void LateUpdate() override {
      tint.alpha = node.Need<engine::Button>().isInteractable ? 1 : .4f;
    }
  };
  enter.Add<Face>(confirmButton, 128.f);
  auto& help = AddWidget(safe, "Help", {.5f, 0}, {0, 92}, {760, 60}).node.Add<Pillow>();
  help.text = {"Accounts", "ClassCodeHelp"};
  Node& back = AddWidget(safe, "Leave", {0, 1}, {66, -66}, {88, 88}).node;
  back.Add<engine::Button>().onClick.Add(&step, &JoinClassMenuView::Leave);
  back.Add<ButtonFace>(previousButton, 88.f);
  return step;
}

}  // namespace accounts::login
