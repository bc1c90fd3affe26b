#include "main/bench.h"

#include <GLES2/gl2.h>

#include <chrono>
#include <iomanip>
#include <iostream>

#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "engine/window.h"

namespace {

using Clock = std::chrono::steady_clock;

double Milliseconds(const std::function<void()>& work) {
  const auto begin = Clock::now();
  work();
  return std::chrono::duration<double, std::milli>(Clock::now() - begin).count();
}

void Row(const std::string& what, double measured, const std::string& unit, double goal) {
  std::cout << std::left << std::setw(58) << what << std::right << std::setw(9) << std::fixed
            << std::setprecision(measured < 10 ? 2 : 0) << measured << " " << std::left
            << std::setw(4) << unit << " goal " << std::setprecision(0) << goal << "\n";
}

}  // namespace

void Bench() {
  engine::Window window("bench", {1280, 720}, false);
  engine::Painter painter;
  engine::Rehearsal rehearsal("WearMask");
  rehearsal.Frames(30);
  constexpr int frames = 300;
  const double logic = Milliseconds([&] { rehearsal.Frames(frames); }) / frames;
  engine::screen.painter = &painter;
  rehearsal.Frames(10);
  const double all = Milliseconds([&] { for (int i=0;i<frames;i++){ rehearsal.Frames(1); glFinish();} }) / frames;
  engine::screen.painter = nullptr;
  Row("one frame of a mini-game, drawn on the processor", all, "ms", 8);
  Row("of it game logic", logic, "ms", 1);
}
