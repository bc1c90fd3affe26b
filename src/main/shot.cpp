#include "main/shot.h"

#include <SDL2/SDL_image.h>

#include <filesystem>
#include <iostream>

#include "engine/culture.h"
#include "engine/enum_name.h"
#include "engine/errors.h"
#include "engine/format.h"
#include "engine/input.h"
#include "engine/rehearsal.h"
#include "engine/scene_catalog.h"
#include "engine/screen.h"
#include "engine/window.h"
#include "main/learners.h"
#include "main/proofreader.h"
#include "main/scene_names.h"
#include "main/screen_rehearsal.h"
#include "minigames/framework/mini_game.h"

using engine::ArgumentException;
using engine::Rehearsal;
using engine::Size;
using engine::Vector2;

namespace {

constexpr char usage[] = R"(./shot SCENE OUT.png          draws a scene
./shot SCENE --sheet OUT.png  draws it at 4:3, 16:9 and 20:9, beside each other
./shot GAME --round OUT.png   draws what a child sees of a mini-game so: its start, right, wrong, what
                              explains it, time over, and the largest fact
./shot --games OUT.png        draws all mini-games small, beside each other
./shot --all FOLDER           draws a sheet of every scene: a mini-game's round, and what each learner
                              finds on a screen
./shot --proofread [SCENE]    tells which texts are cut off, too small or in each other, in any language
                              and shape, also in half a desktop's window

  --after SECONDS         what it looks like then (1)
  --size WIDTHxHEIGHT     in pixels, at most 4096x4096 (1280x720)
  --learner Week          how far the child is who finds a screen: New, Week, Collector or Master (New)
  --seed NUMBER           the same seed gives the same picture (1)
  --language de           what the device speaks (en-US)
  --fact 7x8              what a mini-game asks (3x4),
  --difficulty hard       easy, medium or hard (medium),
  --speed fast            infinite, slow, normal or fast (normal)
  --answer wrong          right, wrong or never: the mini-game is played until it has judged that;
                          the seconds of all other options count from there
  --tap X,Y@SECONDS       touches it for 0.1 s; pixels from the upper left corner
  --tap NODE@SECONDS      touches the middle of a node, wherever it is at that shape
  --drag X,Y-X,Y@SECONDS  drags a finger along for 0.3 s
  --next                  what follows is for another row of the sheet

On a sheet, touches keep their distance from the middle that they have at 16:9.)";

constexpr int longestSide = 4096;  // what every driver can draw

struct Gesture {
  Vector2 from, to;
  double start, seconds;
  std::string node = "";  // or what it touches
};

/// One row of a sheet, or the one picture.
struct Moment {
  double after = 1;
  Size pixels{1280, 720};
  int seed = 1;
  std::string learner = "New", language = "en-US";
  core::ActivityRoundSettings round{.fact = minigames::framework::exampleFact,
                                    .displayBonusXp = true};
  std::string answer;
  std::vector<Gesture> gestures;
};

struct Order {
  std::string scene, file;
  bool isSheet = false, isRound = false, isGames = false, isAll = false, isProofread = false;
  std::vector<Moment> moments{{}};
};

/// Reads numbers by a pattern that names them all, as `sscanf` does.
template <class... Number>
void Read(const std::string& text, const char* pattern, Number*... numbers) {
  int end = 0;
  const int read =
      std::sscanf(text.c_str(), (pattern + std::string("%n")).c_str(), numbers..., &end);
  if (read != sizeof...(numbers) || end != int(text.size()))
    throw ArgumentException("Can't read \"" + text + "\": see ./shot --help");
}

/// One of an enumeration, in small letters.
template <engine::Enum T>
T ReadName(const std::string& text) {
  for (int value = 0; !engine::EnumName(T(value)).empty(); value++)
    if (std::ranges::equal(engine::EnumName(T(value)), text, {}, ::tolower)) return T(value);
  throw ArgumentException("Can't read \"" + text + "\": see ./shot --help");
}

/// All that a child sees of a mini-game.
std::vector<Moment> RoundOf(const std::string& name, const Moment& asked) {
  const auto* game = minigames::framework::MiniGameCatalog::Find(name);
  if (!game) throw ArgumentException(name + " is no mini-game");
  const auto facts = game->Facts();
  core::ActivityRoundSettings largest = asked.round;
  largest.fact = std::ranges::max(facts, {}, &core::Multiplication::Product);
  largest.difficulty = core::ActivityDifficulty::Hard;
  struct Sight {
    double after;
    std::string answer;
    const core::ActivityRoundSettings& round;
  };
  std::vector<Moment> moments;
  for (auto& [after, answer, round] : {Sight{1, "", asked.round},
                                       {1, "right", asked.round},
                                       {.7, "wrong", asked.round},
                                       {3, "wrong", asked.round},
                                       {3, "never", asked.round},
                                       {1, "", largest},
                                       {1, "right", largest}}) {
    Moment& moment = moments.emplace_back(asked);
    moment.after = after;
    moment.answer = answer;
    moment.round = round;
  }
  return moments;
}

Order ReadOrder(const std::vector<std::string>& arguments) {
  Order order;
  std::vector<std::string> names;
  for (size_t i = 0; i < arguments.size(); i++) {
    const std::string& option = arguments[i];
    if (!option.starts_with("--")) {
      names.push_back(option);
      continue;
    }
    if (option == "--sheet") {
      order.isSheet = true;
      continue;
    }
    if (option == "--round") {
      order.isSheet = order.isRound = true;
      continue;
    }
    if (option == "--games") {
      order.isGames = true;
      continue;
    }
    if (option == "--all") {
      order.isAll = true;
      continue;
    }
    if (option == "--proofread") {
      order.isProofread = true;
      continue;
    }
    if (option == "--next") {
      order.moments.emplace_back();
      continue;
    }
    if (i + 1 == arguments.size()) throw ArgumentException(option + " needs a value");
    const std::string& value = arguments[++i];
    Moment& moment = order.moments.back();
    Gesture gesture{{}, {}, 0, .1};
    if (option == "--after") {
      Read(value, "%lf", &moment.after);
    } else if (option == "--size") {
      int width = 0, height = 0;
      Read(value, "%dx%d", &width, &height);
      if (std::min(width, height) < 1 || std::max(width, height) > longestSide)
        throw ArgumentException(engine::Format("Each side has 1 to {0} pixels", longestSide));
      moment.pixels = {float(width), float(height)};
    } else if (option == "--seed") {
      Read(value, "%d", &moment.seed);
    } else if (option == "--learner") {
      moment.learner = value;
    } else if (option == "--language") {
      moment.language = value;
    } else if (option == "--fact") {
      Read(value, "%dx%d", &moment.round.fact.multiplier, &moment.round.fact.multiplicand);
    } else if (option == "--difficulty") {
      moment.round.difficulty = ReadName<core::ActivityDifficulty>(value);
    } else if (option == "--speed") {
      moment.round.speed = ReadName<core::ActivitySpeed>(value);
    } else if (option == "--answer") {
      if (value != "right" && value != "wrong" && value != "never")
        throw ArgumentException("A child answers right, wrong or never, not " + value);
      moment.answer = value;
    } else if (option == "--tap") {
      if (const size_t at = value.find('@'); std::isalpha(value[0])) {
        gesture.node = value.substr(0, at);
        Read(value.substr(at), "@%lf", &gesture.start);
      } else {
        Read(value, "%f,%f@%lf", &gesture.from.x, &gesture.from.y, &gesture.start);
      }
      gesture.to = gesture.from;
      moment.gestures.push_back(gesture);
    } else if (option == "--drag") {
      Read(value, "%f,%f-%f,%f@%lf", &gesture.from.x, &gesture.from.y, &gesture.to.x, &gesture.to.y,
           &gesture.start);
      gesture.seconds = .3;
      moment.gestures.push_back(gesture);
    } else {
      throw ArgumentException("There is no option " + option + ": see ./shot --help");
    }
  }
  if (order.isAll || order.isGames) names.insert(names.begin(), "");
  if (order.isProofread) names.resize(2);
  if (names.size() != 2) throw ArgumentException("Which scene, and which file? See ./shot --help");
  order.scene = names[0];
  order.file = names[1];
  if (order.isRound) order.moments = RoundOf(order.scene, order.moments.front());
  return order;
}

int FramesOf(double seconds) { return std::lround(seconds / Rehearsal::frame); }

/// What a finger does in that frame.
void Touch(const Rehearsal& rehearsal, const Gesture& gesture, int frame, Size pixels) {
  const float scale = pixels.height / 720, middle = pixels.width / 2;
  auto place = [&](Vector2 at) {
    if (!gesture.node.empty()) return rehearsal.PixelOf(rehearsal.Find(gesture.node));
    return Vector2{middle + (at.x - 640) * scale, pixels.height - at.y * scale};
  };
  const int since = frame - FramesOf(gesture.start), arrival = FramesOf(gesture.seconds);
  if (since == 0)
    engine::input.Press(place(gesture.from));
  else if (since > 0 && since <= arrival)
    engine::input.Move(place(Mix(gesture.from, gesture.to, float(since) / arrival)));
  else if (since == arrival + 1)
    engine::input.Release(place(gesture.to));
}

engine::Pixels Draw(const std::string& scene, const Moment& moment, engine::Painter& painter) {
  engine::screen.pixels = moment.pixels;
  engine::Culture::Device() = engine::Culture::Ui() = {moment.language};
  const auto opened = OpenAny(scene, moment.learner, moment.round, moment.seed);
  auto& rehearsal = *opened;
  if (moment.answer == "never")
    rehearsal.Wait();
  else if (!moment.answer.empty())
    rehearsal.Answer(moment.answer == "right");
  for (int frame = 1; frame < FramesOf(moment.after); frame++) {
    for (auto& gesture : moment.gestures) Touch(rehearsal, gesture, frame, moment.pixels);
    rehearsal.Frames(1);
  }
  engine::screen.painter = &painter;  // only the last frame is looked at
  rehearsal.Frames(1);
  engine::screen.painter = nullptr;
  return painter.Read();
}

/// At 4:3, 16:9 and 20:9.
std::vector<engine::Pixels> DrawShapes(const std::string& scene, Moment moment, float height,
                                       engine::Painter& painter) {
  std::vector<engine::Pixels> row;
  for (const float width : {4 / 3.f, 16 / 9.f, 20 / 9.f}) {
    moment.pixels = {std::round(width * height), height};
    row.push_back(Draw(scene, moment, painter));
  }
  return row;
}

std::vector<std::vector<engine::Pixels>> DrawGames(Moment moment, engine::Painter& painter) {
  constexpr size_t across = 7;
  moment.pixels = {144, 81};
  std::vector<std::vector<engine::Pixels>> rows;
  for (const auto* game : minigames::framework::MiniGameCatalog::All()) {
    if (rows.empty() || rows.back().size() == across) rows.emplace_back();
    rows.back().push_back(Draw(game->Name(), moment, painter));
  }
  return rows;
}

/// All that is worth seeing of a scene.
std::vector<Moment> MomentsOf(const std::string& scene, const std::string& language) {
  if (minigames::framework::MiniGameCatalog::Find(scene))
    return RoundOf(scene, {.language = language});
  std::vector<Moment> visits{{.language = language}};  // some screens are over soon
  for (auto& learner : LearnerNames())
    visits.push_back({.after = 4, .learner = learner, .language = language});
  return visits;
}

/// Learners for whom a screen looks the same share a row.
void DrawAll(const std::filesystem::path& folder, const std::string& language,
             engine::Painter& painter) {
  std::filesystem::create_directories(folder);
  for (auto& scene : engine::SceneCatalog::Names()) {
    std::vector<std::vector<engine::Pixels>> rows;
    for (auto& moment : MomentsOf(scene, language)) {
      auto row = DrawShapes(scene, moment, 360, painter);
      const auto looksTheSame = [&](auto& other) { return other[1].bytes == row[1].bytes; };
      if (std::ranges::none_of(rows, looksTheSame)) rows.push_back(std::move(row));
    }
    engine::SavePng(rows, folder / (scene + ".png"));
  }
}

/// Those at which there is something else to read.
std::vector<Moment> DifferentMoments(const std::string& scene, engine::Painter& painter) {
  std::set<std::set<std::string>> read;
  std::vector<Moment> different;
  for (const Moment& moment : MomentsOf(scene, "en") | std::views::reverse) {
    const Proofreader proofreader(scene);
    Draw(scene, moment, painter);
    if (read.insert(proofreader.Texts()).second) different.push_back(moment);
  }
  return different;
}

/// Each fault once, with where it was first.
void Proofread(const std::string& scene, engine::Painter& painter) {
  std::set<std::string> told;
  for (Moment& moment : DifferentMoments(scene, painter))
    for (auto& language : engine::GetTexts().Locales())
      for (const Size pixels : {Size{960, 720}, {1280, 720}, {960, 1040}}) {
        const Proofreader proofreader(scene);
        moment.pixels = pixels;
        moment.language = language;
        Draw(scene, moment, painter);
        for (auto& fault : proofreader.Faults())
          if (told.insert(fault).second)
            std::printf("%s\t%s\t%gx%g\t%s%s\t%s\n", scene.c_str(), language.c_str(), pixels.width,
                        pixels.height, moment.learner.c_str(), moment.answer.c_str(),
                        fault.c_str());
      }
}

}  // namespace

void Shoot(const std::vector<std::string>& arguments) {
  if (std::ranges::find(arguments, "--help") != arguments.end()) return void(std::puts(usage));
  const Order order = ReadOrder(arguments);
  CheckSceneName(order.scene);
  std::cout.rdbuf(nullptr);  // what rounds log isn't asked for
  Size largest{1600, 1600};  // the surface must hold every picture
  for (const Moment& moment : order.moments) {
    largest.width = std::max(largest.width, moment.pixels.width);
    largest.height = std::max(largest.height, moment.pixels.height);
  }
  engine::Window window("shot", largest, false);
  engine::Painter painter;
  if (order.isProofread) {
    for (auto& scene : engine::SceneCatalog::Names())
      if (order.scene.empty() || scene == order.scene) Proofread(scene, painter);
    return;
  }
  if (order.isAll) return DrawAll(order.file, order.moments.front().language, painter);
  if (order.isGames) return engine::SavePng(DrawGames(order.moments.front(), painter), order.file);
  std::vector<std::vector<engine::Pixels>> rows;
  for (const Moment& moment : order.moments)
    if (order.isSheet)
      rows.push_back(DrawShapes(order.scene, moment, 720, painter));
    else
      rows.push_back({Draw(order.scene, moment, painter)});
  engine::SavePng(rows, order.file);
}
