#include "main/screen_rehearsal.h"

#include <filesystem>

#include "accounts/session/login_access_mode.h"
#include "context/profile_context.h"
#include "engine/files.h"
#include "family/frame/scenes.h"
#include "family/frame/wumba_family_installer.h"
#include "main/learners.h"
#include "minigames/framework/mini_game.h"

namespace {

/// What one rehearsal stores is not another's, nor the developer's own.
void StoreInEmptyFolder() {
  static const struct Folder {
    std::string path = std::filesystem::temp_directory_path() / "multiplication-XXXXXX";
    Folder() { mkdtemp(path.data()); }
    ~Folder() { std::filesystem::remove_all(path); }
  } folder;
  static int count = 0;
  engine::SetPersistentDataPath(std::filesystem::path(folder.path) / std::to_string(++count));
}

engine::SceneSetup Opens(const std::string& screen,
                         const std::function<void(engine::Container&)>& bindings) {
  StoreInEmptyFolder();
  return {.bindings = [=](engine::Container& container) {
    container.Bind(std::make_shared<context::FirstScreen>(screen));
    if (bindings) bindings(container);
  }};
}

}  // namespace

ScreenRehearsal::ScreenRehearsal(const std::string& screen, const std::string& learner, int seed,
                                 std::function<void(engine::Container&)> bindings)
    : RoundRehearsal("ScProfile", Opens(screen, bindings), seed) {
  FindLearner(learner)(Profile());
  const auto isOpen = [&] { return engine::Scene::Find(screen) != nullptr; };
  if (!Until(isOpen, 5)) throw engine::InvalidOperationException(screen + " does not open");
  FollowNewest();
}

std::unique_ptr<minigames::framework::RoundRehearsal> OpenAny(
    const std::string& scene, const std::string& learner, const core::ActivityRoundSettings& round,
    int seed) {
  using minigames::framework::RoundRehearsal;
  using namespace family::frame;
  const bool isGame = minigames::framework::MiniGameCatalog::Find(scene);
  const bool isFrame = accounts::session::IsFrameScene(scene) || IsFrameScene(scene);
  if (!isGame && scene != "ScProfile" && !isFrame)
    return std::make_unique<ScreenRehearsal>(scene, learner, seed);
  StoreInEmptyFolder();
  if (isGame) return std::make_unique<RoundRehearsal>(scene, round, seed);
  engine::SceneSetup setup;
  if (IsFrameScene(scene) && !BeginsFrame(scene))
    setup.bindings = [](auto&) { family::frame::InstallFamily(); };
  return std::make_unique<RoundRehearsal>(scene, setup, seed);
}
