// What holds for flows, scenes, nodes and containers, case by case.
#include <gtest/gtest.h>

#include "engine/scene.h"
#include "engine/unheard_errors.h"

namespace engine {
namespace {

std::string said;  // by everything below

// ---------------------------------------------------------------- a game, as its author writes it

struct Settings {
  int multiplier = 3, multiplicand = 4;
};

struct IQuiz {
  virtual void Answer(int number) = 0;
};

class AnswerButton : public Component {
 public:
  explicit AnswerButton(int number) : number(number) {}
  void Click() { quiz->Answer(number); }

 private:
  Inject<IQuiz> quiz;
  int number;
};

class Quiz : public Component, public IQuiz {
 public:
  std::vector<AnswerButton*> buttons;

  void Answer(int number) override { answer.Complete(number); }
  Task<bool> Play() {
    int number = co_await answer;
    co_return number == settings->multiplier * settings->multiplicand;
  }

 private:
  InjectOr<Settings> settings;
  CompletionSource<int> answer;
};

/// What an editor would lay out is a function: it adds the nodes and wires them.
void BuildQuiz(Scene& scene) {
  auto& quiz = scene.AddChild("Quiz").Add<Quiz>();
  scene.container.Bind<IQuiz>(quiz);
  for (int number : {10, 12, 56})
    quiz.buttons.push_back(&scene.AddChild().Add<AnswerButton>(number));
}

// ---------------------------------------------------------------- screens that replace themselves

class Menu : public Component {
 public:
  /// The menu closes on the way. Without its first line, this would end there.
  Task<Ref<Scene>> Launch(SceneSetup game) {
    co_await OutliveScene();
    co_await Home().Close();
    co_await Darken();  // a flow of the menu, too: it goes on because this one awaits it
    co_return co_await Scene::Open(game);
  }

 private:
  Task<void> Darken() {
    co_await Delay(0.1);
    said += "dark ";
  }
};

class Sessions : public Component {
 public:
  /// Replaces the scene that asks for it.
  Task<void> Begin(Ref<Scene> login) {
    co_await login->Close();
    co_await NextFrame();
    said += "session ";
  }
};

class Login : public Component {
 public:
  /// Ends quietly when the session begins: its scene has gone by then.
  Task<void> WelcomeBack() {
    Finally hide([] { said += "spinner-off "; });
    try {
      co_await sessions->Begin(Home());
    } catch (...) {
      said += "ALL PROFILES REMOVED ";  // right after an error, never after a login that worked
    }
  }

 private:
  Inject<Sessions> sessions;
};

// ---------------------------------------------------------------- a view and its handlers

class Handler : public Component {
 public:
  explicit Handler(std::string name) : name(std::move(name)) {}
  Routine Show() {
    said += name + "1 ";
    co_yield Delay(5);
    said += name + "2 ";
  }

 private:
  std::string name;
};

class SteppingView : public Component {
 public:
  std::vector<Routine> showing;

  /// Steps the routines of its handlers side by side, once a frame, whatever they yield.
  void Update() override {
    for (auto& routine : showing) routine.Step();
  }
  void OnDestroy() override { showing.clear(); }  // their guards may still need the handlers
};

// ---------------------------------------------------------------- what the cases need

/// What a flow may be given. Anything else does not compile, nor does a lambda as a flow.
static_assert(MayPass<std::string>() && MayPass<Quiz&>() && MayPass<IQuiz&>());
static_assert(!MayPass<const std::string&>() && !MayPass<std::string_view>() && !MayPass<int*>());

/// Does a bit of everything.
struct Worker : Component {
  InjectAll<std::string> texts;
  InjectOptional<std::string> text;
  std::optional<Task<void>> kept;
  std::function<void()> update = [] {};
  Event<> onUpdate;

  void Update() override {
    std::exchange(update, [] {})();
    onUpdate();
  }
  Task<void> Say(std::string text, Task<void> wait) {
    co_await wait;
    said += text;
  }
  Task<void> Race(Task<void> first, Task<void> second) {
    said += std::to_string(co_await FirstOf(first, second));
    co_await AllOf(first, second);
    said += " all ";
  }
  Task<void> Inner() {
    Finally undo([this] { said += text ? *text : "inner "; });
    co_await Delay(100);
  }
  Task<void> Outer() {
    Finally undo([] { said += "outer "; });
    try {
      co_await Inner();
    } catch (...) {
      said += "CAUGHT ";
    }
  }
  Task<void> Restart() {
    auto outcome = co_await Outcome(Delay(100, Gone()));
    if (!outcome.WasCancelled()) co_return;
    said += text ? *text : "cancelled ";
    Restart();
  }
  Task<int> Number(int number) {
    co_await Delay(0.1 * number);
    if (number == 3) throw ArgumentException("three");
    co_return number;
  }
  Task<void> Sum() {
    for (int number : co_await AllOf(std::vector{Number(2), Number(1)}))
      said += std::to_string(number) + " ";
    for (auto& task : co_await OutcomesOf(std::vector{Number(3), Number(4)}))
      said += task.Succeeded() ? "4 " : "failed ";
  }
  void Count() {
    said += "count ";
    onUpdate.Remove(this, &Worker::Count);
  }
  Routine Inside() {
    said += "b ";
    co_yield NextFrame();
    said += "c ";
  }
  Routine Steps() {
    said += "a ";
    co_yield Inside();
    said += "d ";
    co_yield NextFrame();
    said += "NEVER ";
  }
};

struct Hooks : Component, IInitialize, ITick, IDispose, ILateDispose {
  int updates = 0;
  void Awake() override { said += "awake "; }
  void OnEnable() override { said += "on "; }
  void Initialize() override { said += "initialize "; }
  void Start() override { said += "start "; }
  void Update() override { said += updates++ ? "" : "update "; }
  void Tick() override { said += updates > 1 ? "" : "tick "; }
  void LateUpdate() override { said += updates > 1 ? "" : "late-update "; }
  void Dispose() override { said += "dispose "; }
  void LateDispose() override { said += "late "; }
  void OnDisable() override { said += "off "; }
  void OnDestroy() override { said += "destroy "; }
};

std::vector<Ref<Scene>> opened;  // by the running case

Scene& Open(SceneSetup setup) {
  auto scene = Scene::Open(std::move(setup));
  loop.Frame();
  opened.push_back(scene.Get());
  return *scene.Get();
}
/// Opens a scene with one component in it.
template <class T>
T& Open(SceneSetup setup = {}) {
  setup.build = [](Scene& scene) { scene.container.Bind(scene.AddChild("node").Add<T>()); };
  return *Open(std::move(setup)).container.template Find<T>();
}
void Frames(int count) {
  while (count-- > 0) loop.Frame(0.1);
}
/// Binds a text, for one class of receivers or for all.
template <class Receiver = void>
std::function<void(Container&)> Text(std::string text) {
  return [=](Container& container) {
    auto& binding = container.Bind(std::make_shared<std::string>(text));
    if constexpr (!std::is_void_v<Receiver>) binding.template OnlyFor<Receiver>();
  };
}
auto& AddHooks(Node& parent) { return parent.AddChild("hooks").Add<Hooks>(); }

struct Case {
  const char* holds;
  std::string expected;              // to be said, within three frames after
  std::function<void(Worker&)> run;  // with a worker in a scene of its own
};

const Case cases[] = {
    {"a quiz takes the settings of whoever opens it", "right",
     [](Worker&) {
       auto bindings = [](auto& container) {
         container.Bind(std::make_shared<Settings>(Settings{7, 8}));
       };
       auto& quiz = *Open({.bindings = bindings, .build = BuildQuiz}).container.Find<Quiz>();
       auto play = quiz.Play();
       loop.Call([&] { quiz.buttons[2]->Click(); });
       said += play.Get() ? "right" : "wrong";
     }},
    {"a change of screens outlives its screen, with all that it awaits", "dark open",
     [](Worker&) {
       auto launch = Open<Menu>().Launch({.build = BuildQuiz});
       Frames(5);
       opened.push_back(launch.Get());
       said += opened.back() ? "open" : "";
     }},
    {"a login that replaces its own scene has not failed", "spinner-off session ",
     [](Worker&) {
       auto& sessions = Open<Sessions>();
       Open<Login>({.under = {sessions.Home()}}).WelcomeBack();
     }},
    {"a view steps the routines of its handlers side by side", "a1 b1 a2 b2 ",
     [](Worker&) {
       Open({.build = [](Scene& scene) {
         auto& view = scene.AddChild().Add<SteppingView>();
         for (auto* name : {"a", "b"}) view.showing.push_back(view.node.Add<Handler>(name).Show());
       }});
     }},
    {"flows end with their object, inner ones first, past all catch blocks", "inner outer ",
     [](Worker& worker) {
       worker.Outer();
       worker.Home().Close();
     }},
    {"a wait with the token of its object's end hears of it, once", "cancelled ",
     [](Worker& worker) {
       worker.Restart();
       Destroy(worker.node);
     }},
    {"tokens are linked over two levels, and come before the condition", "first second ",
     [](Worker& worker) {
       CancellationSource outer;
       CancellationSource inner({worker.Gone(), CancellationSource({outer})});
       CancellationSource linked({outer});
       auto released = linked.OnCancel([] { said += "RELEASED "; });
       auto first = linked.OnCancel([&] {
         said += "first ";
         released = {};
       });
       released = {};
       inner = {};  // ready for another use
       said += inner.Requested() ? "STILL " : "";
       auto second = linked.OnCancel([] { said += "second "; });
       worker.Say("NOT CANCELLED", NextFrame(linked));
       outer.Cancel();
     }},
    {"many may await a source; they go on after the callback that completes it", "callback a b ",
     [](Worker& worker) {
       CompletionSource<void> source;
       worker.Say("a ", source);
       worker.Say("b ", source);
       loop.Call([&] {
         source.Complete();
         said += source.Complete() ? "TWICE " : "callback ";
       });
     }},
    {"an error that nobody awaits is logged", "ArgumentException: three",
     [](Worker& worker) {
       worker.Number(3);
       Frames(1);
     }},
    {"all of gives values in order, outcomes keep the errors", "2 1 failed 4 ",
     [](Worker& worker) {
       worker.Sum();
       Frames(6);
     }},
    {"a wait lasts until the next frame, only EndOfFrame ends in this one", "end | true zero ",
     [](Worker& worker) {
       worker.update = [&] {
         worker.Say("true ", Until([] { return true; }));
         worker.Say("zero ", Delay(0));
         worker.Say("end ", EndOfFrame());
       };
       Frames(1);
       said += "| ";
     }},
    {"the first of several wins, the earliest in the list if several ended", "1 all 0 all ",
     [](Worker& worker) {
       worker.Race(Delay(0.2), NextFrame());
       Frames(2);
       auto later = NextFrame();
       worker.Race(NextFrame(), later);
     }},
    {"game time follows its scale, unscaled time does not", "unscaled game ",
     [](Worker& worker) {
       loop.timeScale = .5;
       worker.Say("game ", Delay(.2));
       worker.Say("unscaled ", DelayUnscaled(.3));
       Frames(4);
       loop.timeScale = 1;
     }},
    {"a routine honours what it yields until it is switched off; flows go on",
     "a b | c d | b flow c ",
     [](Worker& worker) {
       worker.Run(worker.Steps());
       worker.Say("flow ", Delay(0.2));
       said += "| ";
       Frames(1);
       said += "| ";
       worker.node.Switch(false);
       worker.node.Switch(true);
       worker.Run(worker.Inside());
     }},
    {"a routine ends with its object, whoever runs it", "a b c d ended ",
     [](Worker& worker) {
       const auto run = worker.Run(Open<Worker>().Steps());
       opened.back()->Close();
       Frames(2);
       said += run.Succeeded() ? "ended " : "";
     }},
    {"a scene keeps the memory of the scene above it", "text ",
     [](Worker&) {
       auto& above = Open({.bindings = Text("text ")});
       auto& worker = Open<Worker>({.under = {above}});
       worker.Restart();
       above.Close();
       worker.Home().Close();
     }},
    {"a click may close its own scene, and a callback that keeps its object may come later",
     "alive gone",
     [](Worker& worker) {
       auto callback = [self = Keep(&worker)] { said += self->Alive() ? "ALIVE" : "gone"; };
       loop.Call([&] {
         worker.Home().Close();
         said += worker.Alive() ? "alive " : "GONE ";
       });
       Frames(1);
       callback();
     }},
    {"a scene that closes while another opens under it leaves that one closed",
     "InvalidOperationException: The scene above has closed",
     [](Worker& worker) {
       Scene::Open({.under = {worker.Home()}, .build = BuildQuiz});
       worker.Home().Close();
     }},
    {"what a template adds is awake at once, or when its parent is first on",
     "awake on | start update late-update | awake on start update late-update ",
     [](Worker& parent) {
       Instantiate(AddHooks, parent.node);
       said += "| ";
       Frames(1);
       parent.node.Switch(false);
       said.resize(said.size() - 4);  // the first one goes off
       Instantiate(AddHooks, parent.node).node.Find<Hooks>()->updates = 0;
       Frames(1);
       said += "| ";
       auto& first = *parent.node.Children()[0];
       first.Switch(false);
       parent.node.Switch(true);
     }},
    {"scenes open and close in order; roles run only on what was bound under them",
     "awake awake on on initialize start start update update tick late-update late-update "
     "dispose late off destroy off destroy ",
     [](Worker&) {
       auto& scene = Open({.build = [](Scene& scene) {
         auto& service = AddHooks(scene.root);
         scene.container.Bind<IInitialize, ITick, IDispose, ILateDispose>(service);
         AddHooks(scene.root);
       }});
       Frames(1);
       scene.Close();
     }},
    {"what was bound last is disposed first, and late disposals wait for all others",
     "close 2 close 1 lock 2 lock 1 ",
     [](Worker&) {
       struct Shutter : Object, IDispose, ILateDispose {
         explicit Shutter(const char* number) : number(number) {}
         void Dispose() override { said += std::string("close ") + number; }
         void LateDispose() override { said += std::string("lock ") + number; }
         const char* number;
       };
       auto& scene = Open({.bindings = [](Container& container) {
         for (auto* number : {"1 ", "2 "})
           container.BindNew<Shutter, IDispose, ILateDispose>(number);
       }});
       scene.Close();
     }},
    {"the nearest container wins, and in it what is bound for the asker's class",
     "mine of above mine all ",
     [](Worker&) {
       auto& above = Open({.bindings = Text("above ")});
       auto& worker = Open<Worker>({.under = {above}, .bindings = [](auto& container) {
                                      Text<Worker>("mine ")(container);
                                      Text("all ")(container);
                                      Text<Quiz>("OTHER ")(container);
                                    }});
       said += *worker.text + "of ";
       for (auto* text : worker.texts) said += *text;
     }},
    {"an asset is filled anew by each container", "one two ",
     [](Worker&) {
       struct Asset : Object {
         InjectOptional<std::string> text;
       };
       auto asset = Object::Make<Asset>();
       for (auto* text : {"one ", "two "}) {
         Open({.bindings = Text(text)}).container.Inject(*asset);
         said += *asset->text;
       }
     }},
    {"a handler may take itself off while it is called, and goes with its object",
     "count count again ",
     [](Worker& worker) {
       worker.onUpdate.Add(&worker, &Worker::Count);
       worker.onUpdate.Add(&worker, &Worker::Count);
       auto& other = Open<Worker>();
       worker.onUpdate.Add(&other, [&] {
         said += "again ";
         other.Home().Close();
       });
       worker.onUpdate.Remove(&other, &Worker::Count);
       Frames(1);
     }},
    {"a handler keeps what it counts from one raise to the next", "1 2 3 ",
     [](Worker& worker) {
       worker.onUpdate.Add(&worker, [count = 0]() mutable {
         if (count < 3) said += std::to_string(++count) + " ";
       });
     }},
    {"a flow whose object is destroyed in the frame in which its wait ends goes on once", "once ",
     [](Worker& worker) {
       worker.Say("once ", Delay(.1));
       worker.update = [&] { Destroy(worker.node); };
       Frames(1);
     }},
    {"an error in a hook is logged and the loop goes on",
     "FormatException: hook FormatException: hook more ",
     [](Worker& worker) {
       worker.update = [] { throw FormatException("hook "); };
       Frames(1);
       worker.update = [] { throw FormatException("hook "); };
       Frames(1);
       worker.update = [] { said += "more "; };
     }},
    {"an error that nobody hears is told to whoever listens, or else logged",
     "FormatException: log FormatException: told ",
     [](Worker& worker) {
       const auto fail = [](const char* with) {
         CompletionSource<void>().Fail(std::make_exception_ptr(FormatException(with)));
       };
       fail("log ");
       OnUnheardError().Add(&worker,
                            [](const std::exception_ptr& error) { said += ErrorText(error); });
       fail("told ");
     }},
    {"100,000 flows take well under a second", "",
     [](Worker& worker) {
       const double limit = 5;  // most of it for the sanitizers
       auto begin = std::chrono::steady_clock::now();
       for (int i = 0; i < 100'000; ++i) worker.Say("", NextFrame());
       Frames(1);
       std::chrono::duration<double> took = std::chrono::steady_clock::now() - begin;
       if (took.count() > limit) said += std::to_string(took.count());
     }},
    {"a thousand scenes leave no memory", "",
     [](Worker&) {
       for (int i = 0; i < 1000; ++i) {
         auto& worker = Open<Worker>();
         auto memory = worker.weak_from_this();
         worker.kept = worker.Say("NEVER", Until([&] { return !worker.IsOn(); }));
         worker.Home().Close();
         Frames(1);
         if (!memory.expired()) said = "LEFT";
       }
     }},
};

class Life : public testing::TestWithParam<Case> {};

TEST_P(Life, Holds) {
  auto& worker = Open<Worker>();
  auto& listener = Open<Worker>();
  OnLog().Add(&listener, [](const LogEntry& entry) { said += entry.text; });
  said.clear();
  Guarded([&] { GetParam().run(worker); });
  Frames(3);
  EXPECT_EQ(said, GetParam().expected);
  for (auto& scene : std::exchange(opened, {}))
    if (scene) scene->Close();
  Frames(1);
  for (auto& [number, flow] : Flow::Running()) ADD_FAILURE() << "left behind: " << flow->name;
}

INSTANTIATE_TEST_SUITE_P(, Life, testing::ValuesIn(cases), [](auto& info) {
  std::string name = info.param.holds;
  std::ranges::replace_if(
      name, [](char letter) { return !std::isalnum(letter); }, '_');
  return name;
});

}  // namespace
}  // namespace engine
