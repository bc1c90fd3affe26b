// The program: plays, or draws pictures and measures for those who build it.
#include <iostream>

#include "app/analytics/app_info_utility.h"
#include "context/application_context.h"
#include "engine/errors.h"
#include "engine/rehearsal.h"
#include "main/bench.h"
#include "main/catalogs.h"
#include "main/play.h"
#include "main/scene_names.h"
#include "main/shot.h"

namespace {

constexpr char usage[] = R"(./play          plays
./play NAME     plays a mini-game, round after round, or opens any other scene
./play ADDRESS  opens it as that link would: "game://open?name=value")";

/// Takes out the link that opened the program.
void TakeLaunchAddress(std::vector<std::string>& arguments) {
  const auto isAddress = [](auto& argument) { return argument.find("://") != argument.npos; };
  const auto address = std::ranges::find_if(arguments, isAddress);
  if (address == arguments.end()) return;
  app::AppInfoUtility::launchAddress = *address;
  arguments.erase(address);
}

void Run(std::vector<std::string> arguments) {
  TakeLaunchAddress(arguments);
  const std::string first = arguments.empty() ? "" : arguments.front();
  if (first == "--help") return void(std::cout << usage << "\n");
  if (first == "--bench") return Bench();
  if (first == "--first-picture") return Play("", HasPicture);
  if (first == "--first-hub") return Play("", IsHubTouchable);
  if (first == "--shot") return Shoot({arguments.begin() + 1, arguments.end()});
  if (first.starts_with("-") || arguments.size() > 1)
    throw engine::ArgumentException("Can't read this: see ./play --help");
  CheckSceneName(first);
  Play(first);
}

}  // namespace

int main(int count, char** arguments) {
  engine::Rehearsal::applicationSetup = context::ApplicationSetup;
  try {
    FillCatalogs();
    Run({arguments + 1, arguments + count});
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
