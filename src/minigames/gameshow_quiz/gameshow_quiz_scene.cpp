// A television stage: a peacock asks, four buttons on his desk answer, and an audience watches.
#include "app/look/calculation.h"
#include "engine/tween.h"
#include "minigames/framework/round_set.h"
#include "minigames/gameshow_quiz/gameshow_quiz_main.h"
#include "minigames/gameshow_quiz/gameshow_quiz_sounds.h"
#include "minigames/gameshow_quiz/lightbeam_controller.h"
#include "minigames/gameshow_quiz/peacock.h"
#include "minigames/gameshow_quiz/scale_sprite_relative_to_screen.h"
#include "minigames/gameshow_quiz/studio.h"

namespace minigames::gameshow_quiz {
namespace {
using namespace app::look;
using framework::RoundSet;
using namespace palette;
using engine::Ease;
using engine::Eased;
using engine::Node;
using engine::Vector3;

// ---------------------------------------------------------------- the lights

void AddLights(Node& background, EnviromentalFeedback& feedback) {
  Node& dust = background.AddChild("Glitter");
  dust.Add<engine::SpriteRenderer>(&glitter);
  dust.Add<ScaleSpriteRelativeToScreen>().sprite = &dust;  // as fine on any screen
  auto& lights = background.AddChild("Lights").Add<LightbeamController>();
  const struct {
    float place, from, to;  // in widths of the screen; in degrees
  } beams[] = {{.12f, 10, 32}, {.32f, -24, -2}, {.68f, 24, 2}, {.88f, -10, -32}};
  for (auto [place, from, to] : beams) {
    Node& beam = AddWidget(background, "Beam", {place, 1}, {0, -16}, {}).node;
    beam.rotation = engine::Quaternion::Euler(0, 0, from);
    lights.beamRenderers.push_back(&beam.Add<engine::Drawing>(DrawBeam));
    lights.rotationalModifier.push_back(to);
  }
  feedback.backgroundOverlay = &AddDrawing(background, "Overlay", {}, [](Painter& paint) {
    paint.Gradient({0, 0}, engine::Canvas::GetSize(), white);
  });
  feedback.backgroundOverlay->tint = white.Faded(0);
  feedback.overlayColors[0] = (0xFF5AA0_rgb).Faded(.35f);
  feedback.overlayColors[1] = (0x2A2B6E_rgb).Faded(.6f);
}

// ---------------------------------------------------------------- the host

constexpr engine::Vector2 hostsPlace = FromTop(0, 452);

/// His animations, which call on the other things that he can do.
void Animate(Peacock& host, CharacterAnimator& character, CharacterStand& stand,
             engine::ParticleEffect& feathers) {
  auto& animator = *character.characterAnimator;
  const auto jump = [&place = host.node.position, rest = host.node.position](float up) {
    place.y = rest.y + up;
  };
  animator.Add(
      {.name = "Presenting",
       .seconds = 6,
       .loops = true,
       .pose =
           [&host](float time) {
             const bool talks = time < 1.4f;
             host.beak = talks ? std::abs(std::sin(time * 11)) : 0;
             host.wing = talks ? 62 + 10 * std::sin(time * 6) : 0;
             host.tail = .32f + (talks ? .06f * Hop(time / 1.4f) : 0);
             host.look = time < 2 ? Vector2{0, 1} : time < 4 ? Vector2{-6, 6} : Vector2{6, 6};
             host.blinks = std::fmod(time, 2) > 1.86f;
           },
       .events = {{0, [&stand] { stand.SetStandEnabled(); }}}});
  animator.Add({.name = "HoldingHisBreath",
                .seconds = 1.7f,
                .truth = "AnswerGiven",
                .pose =
                    [&host](float time) {
                      host.mood = Peacock::Breathless;
                      host.breath = std::min(1.f, time * 1.2f);
                      host.tail = .32f - .2f * host.breath + .01f * std::sin(time * 70);
                      host.look = {1.5f * std::sin(time * 50), 7};
                      host.wing = 0;
                      host.beak = 0;
                    },
                .events = {{.2f, [&character] { character.SetSweatPlaying(true); }}}});
  constexpr float hop = .45f;
  animator.Add({.name = "Proud",
                .seconds = 9 * hop,
                .truth = "CorrectAnswer",
                .pose = [&host, jump](float time) {
                  host.mood = Peacock::Proud;
                  host.breath = 0;
                  host.tail = Eased(Ease::OutBack, std::min(1.f, time * 1.7f));
                  host.wing = 96 + 18 * std::sin(time * 13);
                  jump(34 * Hop(std::fmod(time / hop, 1.f)));
                }});
  // His stand is gone, and he notices a little later. He peeps for as long as it is explained.
  animator.Add({.name = "Falling",
                .seconds = 60,
                .truth = "WrongAnswer",
                .pose =
                    [&host, jump](float time) {
                      constexpr float notices = .45f, peeps = 1.1f;
                      host.mood = Peacock::Startled;
                      host.breath = 0;
                      host.tail = -1;
                      host.wing = 70 + 40 * std::max(0.f, 1 - time / 3) * std::sin(time * 26);
                      host.look = {0, time < peeps ? 7.f : -3.f};
                      host.blinks = time > peeps && std::fmod(time, 1.2f) > 1.08f;
                      const float falls = std::max(0.f, time - notices);
                      if (time < peeps) return jump(std::max(-260.f, -2400 * falls * falls));
                      jump(-260 + 88 * EaseOut(std::min(1.f, (time - peeps) * 2.5f)));
                    },
                .events = {{0, [&] {
                              character.SetSweatPlaying(false);
                              character.PlaySmokeFX();
                              stand.SetStandDisabled();
                              feathers.Play();
                            }}}});
}

CharacterAnimator& AddHost(Node& stage) {
  const auto addEffect = [&stage](std::string name, auto draw, float seconds) -> auto& {
    return stage.AddChild(std::move(name), hostsPlace).Add<engine::ParticleEffect>(draw, seconds);
  };
  auto& feathers = addEffect("Feathers", DrawLostFeathers, 3);
  auto& stand = stage.AddChild("HostsStand").Add<CharacterStand>();
  stand.characterStand = &AddDrawing(stage, "Stand", hostsPlace, DrawStand).node;
  auto& host = stage.AddChild("Host", hostsPlace).Add<Peacock>();
  auto& character = host.node.Add<CharacterAnimator>();
  character.characterAnimator = &host.node.Add<engine::Animator>();
  character.sweatFX =
      &host.node.AddChild("Sweat").Add<engine::ParticleEffect>(DrawSweat, 0.f, true);
  character.smokeFX = &addEffect("Smoke", DrawSmoke, .9f);
  character.winButtonFX = GetGameshowQuizSounds().winButton;
  character.loseButtonFX = GetGameshowQuizSounds().loseButton;
  Animate(host, character, stand, feathers);
  return character;
}

// ---------------------------------------------------------------- the desk

/// What stands on a button sinks with it.
struct SinksUnderFinger : engine::Component {
  const engine::Button* button = nullptr;
  void LateUpdate() override { node.position.y = -8 * EaseOut(button->Pressed()); }
};

GameshowButton& AddButton(Node& desk, float x) {
  Node& node = AddWidget(desk, "Answer", {.5f, .5f}, {x, 0}, {buttonDistance, 150}).node;
  node.Add<engine::TouchArea>();
  auto& button = node.Add<GameshowButton>();
  Node& cap = node.AddChild("Cap");
  cap.Add<SinksUnderFinger>().button = &node.Add<engine::Button>();
  button.image = &cap.Add<engine::SpriteRenderer>(&openButton);
  button.buttonSprites[0] = &rightButton;
  button.buttonSprites[1] = &wrongButton;
  button.idleSprite = &idleButton;
  button.buttonText = &cap.Add<engine::Label>("", 80.f, 0x5B2E08_rgb);
  button.buttonText->size = {buttonSize.width - 12, buttonSize.height - 24};
  return button;
}

void AddDesk(Node& stage, GameshowQuizMain& game) {
  Node& desk = stage.AddChild("Desk", FromTop(0, 588));
  desk.Add<Desk>();
  for (int i = 0; i < 4; i++)
    game.answerButtons.push_back(&AddButton(desk, (i - 1.5f) * buttonDistance));
}

/// Keeps the host and his desk clear of the timer.
struct StageSetting : engine::Component {
  Node* desk = nullptr;
  void Start() override { LateUpdate(); }
  void LateUpdate() override {
    const StagePlace place(engine::Canvas::GetSize().width);
    node.position.x = place.middle;
    desk->scale = {place.deskSize, place.deskSize, 1};
  }
};

// ---------------------------------------------------------------- the question

void AddQuestion(Node& stage, GameshowQuizMain& game) {
  constexpr Size size{430, 112};
  Node& bubble = AddDrawing(stage, "SpeechBubble", FromTop(0, 76), [=](Painter& paint) {
                   Panel(paint, size, 44);
                   paint.Svg(
                       "<svg viewBox='0 0 60 40'><path fill='#fffbf2' d='M4 0 H56 C48 14 40 28 "
                       "22 38 C26 24 20 10 4 0 Z'/></svg>",
                       {16, 68}, {51, 34});
                 }).node;
  game.questionText = &bubble.Add<Calculation>("", 84.f);
  game.questionText->maxWidth = size.width - 50;
  game.enviromentalFeedback->speechBubble = &bubble;
}

CharacterAnimator& AddAudience(Node& canvas) {
  auto& audience = canvas.AddChild("Audience", FromTop(0, 716)).Add<Audience>();
  auto& character = audience.node.Add<CharacterAnimator>();
  character.characterAnimator = &audience.node.Add<engine::Animator>();
  const auto add = [&](std::string name, std::string truth, float& changes) {
    character.characterAnimator->Add({.name = std::move(name),
                                      .seconds = .25f,
                                      .truth = std::move(truth),
                                      .moves = {{changes, {{0, 0}, {.25f, 1}}}}});
  };
  character.characterAnimator->Add({.name = "Watching"});
  add("Cheering", "CorrectAnswer", audience.cheer);
  add("Ducking", "WrongAnswer", audience.duck);
  return character;
}

}  // namespace

void BuildGameshowQuiz(engine::Scene& scene) {
  RoundSet round(scene, DrawStudio, {.hasFormula = false, .fact = {}});  // the host asks
  const auto& sounds = GetGameshowQuizSounds();
  auto& game = scene.AddChild("Game").Add<GameshowQuizMain>();
  game.fakeLocalizedString = {"GameshowQuiz", "Joke"};
  game.backgroundPlayer = &scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.theme);
  game.backgroundPlayer->playOnAwake = true;

  auto& feedback = scene.AddChild("Feedback").Add<EnviromentalFeedback>();
  game.enviromentalFeedback = &feedback;
  feedback.winFX = sounds.win;
  feedback.audioWinBgm = sounds.winMusic;
  feedback.loseFX = sounds.lose;
  feedback.ambianceFX = sounds.audience;
  feedback.applause = &round.applause;
  round.applause.comesAtOnce = false;

  AddLights(round.background, feedback);
  Node& canvas = AddCanvas(scene, "Stage", 0);
  Node& stage = canvas.AddChild("Show");
  feedback.characterAnimators = {&AddHost(stage)};
  AddDesk(stage, game);
  stage.Add<StageSetting>().desk = stage.FindChild("Desk");
  AddQuestion(stage, game);
  feedback.characterAnimators.push_back(&AddAudience(canvas));
  feedback.moneyFX = &canvas.AddChild("Money").Add<engine::ParticleEffect>(DrawMoney, 3.5f);
  round.Play(game);
}

}  // namespace minigames::gameshow_quiz
