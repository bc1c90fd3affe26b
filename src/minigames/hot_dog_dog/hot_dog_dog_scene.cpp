#include "app/audio/audio_event_player.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/hot_dog_dog/fair.h"
#include "minigames/hot_dog_dog/hot_dog_dog_game.h"
#include "minigames/hot_dog_dog/hot_dog_dog_sounds.h"

namespace minigames::hot_dog_dog {
namespace {
using namespace app::look;
using namespace framework;
using engine::Ease;
using engine::Eased;
using engine::Node;
using engine::Vector3;

enum Order { Light = -9, Belt, Queue, Dog = 0, Sign, Table, Bubbles, Rain };

constexpr float tableEdge = -232;  // above the screen's middle, as all places
constexpr Vector2 dogsNeck{-292, 0};

/// What the camera's background makes of the evening.
struct SkyLight : engine::Picture {
  const engine::Camera* camera = nullptr;
  void Draw(Painter& paint) override {
    if (const auto& color = camera->background)
      paint.Gradient({0, 0}, engine::Canvas::GetSize(),
                     {*color, Mix(*color, palette::cream, .55f)});
  }
};

/// The more it has eaten, the rounder it gets.
struct DogsBelly : engine::Component {
  const HotDogGame* game = nullptr;
  DogPicture* dog = nullptr;
  void LateUpdate() override {
    const float eaten = float(game->BiteCount() * game->Target().multiplier);
    const float way = eaten / game->Target().Product() - dog->belly;
    dog->belly += way * std::min(1.f, float(engine::loop.delta) * 12);
  }
};

void Animate(engine::Animator& animator, DogPicture& dog) {
  const Vector3 rest = dog.node.position;
  const auto pose = [&dog, rest](DogPicture::Mood mood, float open, Vector2 head, float ears,
                                 float jump = 0) {
    dog.mood = mood;
    dog.open = open;
    dog.head = head;
    dog.ears = ears;
    dog.node.position = rest + Vector3(0, jump);
  };
  animator.Add({.name = "Hungry", .seconds = 1.2f, .loops = true, .pose = [=](float time) {
                  const float breath = std::sin(time / 1.2f * 360 * engine::radian);
                  pose(DogPicture::Hungry, .85f + .15f * breath, {0, 4 * breath}, 3 * breath);
                }});
  animator.Add({.name = "Biting",
                .seconds = .55f,
                .trigger = "bite",
                .next = "Hungry",
                .pose = [=](float time) {
                  const float snap = std::min(1.f, time / .08f);
                  const float back = EaseOut(std::clamp((time - .08f) / .2f, 0.f, 1.f));
                  const float chew = time < .1f ? 1 - snap : .22f * std::abs(std::sin(time * 22));
                  pose(DogPicture::Hungry, std::max(chew, (time - .45f) * 8.5f),
                       {34 * snap * (1 - back), 6 * snap * (1 - back)}, 26 * snap * (1 - back));
                }});
  animator.Add(
      {.name = "Glad", .seconds = .5f, .trigger = "win", .loops = true, .pose = [=](float time) {
         const float hop = Hop(time / .5f);
         pose(DogPicture::Glad, .5f, {0, -6 * hop}, 10 + 60 * hop, 0.5f * hop);
       }});
  // Its head comes to rest on the table, below the notice.
  constexpr float sunk = (tableEdge + 8) * unit;
  const auto suffer = [=, &dog](float down, float hiccup) {
    pose(dog.belly > 1.02f ? DogPicture::Stuffed : DogPicture::Sad, 0, {0, -12 * hiccup},
         -6 + 20 * hiccup, sunk * down);
  };
  animator.Add({.name = "Sinking",
                .seconds = .6f,
                .trigger = "lose",
                .next = "Ill",
                .pose = [=](float time) { suffer(Eased(Ease::OutBounce, time / .6f), 0); }});
  animator.Add({.name = "Ill", .seconds = 1.6f, .loops = true, .pose = [=](float time) {
                  suffer(1, time > .6f && time < .85f ? Hop((time - .6f) / .25f) : 0);
                }});
}

void AddDog(engine::Scene& scene, HotDogGame& game) {
  Node& node = scene.AddChild("Dog", Vector3(dogsNeck) * unit);
  auto& dog = node.Add<DogPicture>();
  dog.order = Dog;
  game.doggy = &node.Add<HotDogDoggy>();
  game.doggy->animator = &node.Add<engine::Animator>();
  Animate(*game.doggy->animator, dog);
  auto& belly = node.Add<DogsBelly>();
  belly.game = &game;
  belly.dog = &dog;
  game.doggy->audioIdle = GetHotDogDogSounds().idle;
  game.doggy->audioBite = GetHotDogDogSounds().bite;

  static constexpr Size size{230, 130};
  Node& held = scene.AddChild("Held", Vector3(dogsNeck.x, tableEdge + 70) * unit);
  Node& paw = held.AddChild("Paw", {0, -190 * unit});
  game.doggy->pawTransform = &paw;
  auto& sign = paw.Add<engine::Drawing>([](Painter& paint) { DrawSign(paint, size); });
  auto& number = paw.AddChild("Number").Add<engine::Label>("", 96.f);
  number.maxWidth = size.width - 50;
  sign.order = number.order = Sign;
  game.doggy->textCorrectValue = &number;
}

HotDog& BuildHotDog(Node& parent) {
  Node& node = parent.AddChild("HotDog");
  node.Add<engine::Body>(engine::BodyKind::Kinematic);
  node.Add<engine::Group>().order = Queue;
  auto& hotDog = node.Add<HotDog>();
  auto& bun = node.Add<engine::Drawing>(DrawHotDog);
  bun.size = hotDogSize;
  hotDog.renderer = &bun;
  hotDog.textValue = &node.AddChild("Table", {0, -14 * unit}).Add<engine::Label>("", 62.f);
  return hotDog;
}

void AddQueue(engine::Scene& scene, HotDogGame& game) {
  Node& mouth = scene.AddChild("Mouth", Vector3(-42, 34) * unit);
  Node& queue = scene.AddChild("Queue");
  std::vector<Vector3> way{{0, 0},    {150, -70}, {330, -40}, {500, 30},
                           {640, 88}, {780, 130}, {980, 130}};
  for (auto& point : way) point = point * unit;
  game.pathLine = &queue.Add<HotDogPathLine>();
  game.pathLine->doggy = game.doggy;
  game.pathLine->hotDogStartPoint = &mouth;
  game.pathLine->queuePath = &queue.Add<engine::PathCreator>(way);
  game.pathLine->hotDogPrefab = BuildHotDog;
  game.pathLine->holder = &scene.AddChild("HotDogs");
  AddDrawing(scene.root, "Belt", {}, Belt,
             [path = game.pathLine->queuePath,
              way = std::optional<engine::VertexPath>()](Painter& paint) mutable {
               if (!way) way = path->GetPath();
               DrawBelt(paint, *way, -tableEdge);
             });
}

HotDogSpeechBubble& BuildSpeechBubble(Node& parent) {
  Node& node = parent.AddChild("Bubble");
  node.Add<engine::Group>().order = Bubbles;
  node.Add<engine::Drawing>(DrawCountBubble);
  auto& bubble = node.Add<HotDogSpeechBubble>();
  bubble.textValue = &node.AddChild("Count").Add<engine::Label>("", 72.f, palette::deepAqua);
  bubble.minPos = {-.5f, 1.7f};
  bubble.maxPos = {2.6f, 2.1f};
  return bubble;
}

void AddFeedback(engine::Scene& scene, RoundSet& round, HotDogGame& game) {
  auto& feedback = scene.AddChild("Feedback").Add<HotDogResultFeedback>();
  game.resultFeedback = &feedback;
  feedback.camera = &scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  feedback.successBgColor = 0xFFD45E_rgb;
  feedback.failedBgColor = 0x9C93D6_rgb;
  feedback.pathLine = game.pathLine;
  feedback.audioWin = GetHotDogDogSounds().win;
  feedback.audioLose = GetHotDogDogSounds().lose;
  round.background.AddChild("Light").Add<SkyLight>().camera = feedback.camera;
  feedback.successLight =
      &AddDrawing(scene.root, "Rays", Vector3(dogsNeck) + Vector3(0, 60), Light, DrawRays).node;
  feedback.successLight->Switch(false);
  auto& rain = scene.AddChild("HotDogRain").Add<engine::ParticleEffect>(DrawHotDogRain, 4.f);
  rain.order = Rain;
  feedback.fxHotDog = &rain.node;
  feedback.fxHotDog->Switch(false);
}

}  // namespace

void BuildHotDogDog(engine::Scene& scene) {
  RoundSet round(scene, DrawSky);
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetHotDogDogSounds().fair).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<HotDogGame>();
  game.formula = &round.formula;
  game.speechBubblePrefab = BuildSpeechBubble;
  game.speechBubbleParent = &scene.AddChild("Bubbles");
  AddDog(scene, game);
  AddQueue(scene, game);
  AddFeedback(scene, round, game);
  round.background.AddChild("Fair").Add<engine::Drawing>([](Painter& paint) {
    const Size screen = engine::Canvas::GetSize();
    const auto corner = paint.Place({screen.width / -2, screen.height / -2});
    paint.Cached("fair", screen, [&] { DrawFair(paint, screen.width); });
  });
  AddDrawing(scene.root, "Table", {0, tableEdge}, Table,
             [](Painter& paint) { DrawTable(paint, engine::Canvas::GetSize().width); });
  scene.AddChild("Hint", Vector3(-50, 2) * unit).Add<FingerHint>().Until(game.doggy->onBite);
  round.Play(game);
}

}  // namespace minigames::hot_dog_dog
