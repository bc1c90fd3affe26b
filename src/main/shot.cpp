#include "main/shot.h"

#include <SDL2/SDL_image.h>

#include "engine/errors.h"
#include "engine/input.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "engine/window.h"

using engine::ArgumentException;
using engine::Rehearsal;
using engine::Size;
using engine::Vector2;

namespace {

constexpr char usage[] = R"(./shot SCENE OUT.png      draws a scene
./shot SCENE --sheet OUT.png  draws it at 4:3, 16:9 and 20:9, beside each other

  --after SECONDS         what it looks like then (1)
  --size WIDTHxHEIGHT     in pixels (1280x720)
  --seed NUMBER           the same seed gives the same picture (1)
  --tap X,Y@SECONDS       touches it for 0.1 s; pixels from the upper left corner
  --drag X,Y-X,Y@SECONDS  drags a finger along for 0.3 s)";

struct Gesture {
  Vector2 from, to;
  double start, seconds;
};

struct Order {
  std::string scene, file;
  double after = 1;
  Size pixels{1280, 720};
  int seed = 1;
  bool isSheet = false;
  std::vector<Gesture> gestures;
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
    if (i + 1 == arguments.size()) throw ArgumentException(option + " needs a value");
    const std::string& value = arguments[++i];
    Gesture gesture{{}, {}, 0, .1};
    if (option == "--after") {
      Read(value, "%lf", &order.after);
    } else if (option == "--size") {
      Read(value, "%fx%f", &order.pixels.width, &order.pixels.height);
    } else if (option == "--seed") {
      Read(value, "%d", &order.seed);
    } else if (option == "--tap") {
      Read(value, "%f,%f@%lf", &gesture.from.x, &gesture.from.y, &gesture.start);
      gesture.to = gesture.from;
      order.gestures.push_back(gesture);
    } else if (option == "--drag") {
      Read(value, "%f,%f-%f,%f@%lf", &gesture.from.x, &gesture.from.y, &gesture.to.x, &gesture.to.y,
           &gesture.start);
      gesture.seconds = .3;
      order.gestures.push_back(gesture);
    } else {
      throw ArgumentException("There is no option " + option + ": see ./shot --help");
    }
  }
  if (names.size() != 2) throw ArgumentException("Which scene, and which file? See ./shot --help");
  order.scene = names[0];
  order.file = names[1];
  return order;
}

/// What a finger does in the frame that ends at this time.
void Touch(const Gesture& gesture, double time, float height) {
  auto flip = [&](Vector2 pixel) { return Vector2{pixel.x, height - pixel.y}; };
  const double since = time - gesture.start, before = since - Rehearsal::frame;
  if (since < 0 || before > gesture.seconds) return;
  const Vector2 at = flip(Mix(gesture.from, gesture.to, std::min(1., since / gesture.seconds)));
  if (before < 0)
    engine::input.Press(flip(gesture.from));
  else if (since < gesture.seconds)
    engine::input.Move(at);
  else
    engine::input.Release(at);
}

void Play(const Order& order, engine::Painter& painter) {
  Rehearsal rehearsal(order.scene, {}, order.seed);
  for (double time = Rehearsal::frame; time < order.after; time += Rehearsal::frame) {
    for (auto& gesture : order.gestures) Touch(gesture, time, order.pixels.height);
    rehearsal.Frames(1);
  }
  engine::screen.painter = &painter;  // only the last frame is looked at
  rehearsal.Frames(1);
  engine::screen.painter = nullptr;
}

}  // namespace

void Shoot(const std::vector<std::string>& arguments) {
  if (std::ranges::find(arguments, "--help") != arguments.end()) return void(std::puts(usage));
  Order order = ReadOrder(arguments);
  std::vector<Size> sizes{order.pixels};
  if (order.isSheet) sizes = {{960, 720}, {1280, 720}, {1600, 720}};
  float width = 0;
  for (Size size : sizes) width += size.width;

  engine::Window window("shot", {width, order.pixels.height}, false);
  engine::Painter painter;
  std::vector<engine::Pixels> pictures;
  for (Size size : sizes) {
    engine::screen.pixels = order.pixels = size;
    Play(order, painter);
    pictures.push_back(painter.Read());
  }
  engine::SavePng(pictures, order.file);
}
