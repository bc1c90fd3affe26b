#include "main/rounds.h"

#include "engine/random.h"

engine::Task<void> Rounds::Play(Games games) {
  using enum core::ActivitySpeed;
  for (size_t round = 0;; round++) {
    const size_t turn = round / games.size();
    const auto state = co_await PlayOne(*games[round % games.size()], turn < 3   ? Slow
                                                                      : turn < 6 ? Normal
                                                                                 : Fast);
    onRound(*state);
  }
}

engine::Task<std::shared_ptr<core::ActivityState>> Rounds::PlayOne(
    minigames::framework::MiniGame game, core::ActivitySpeed speed) {
  const auto facts = game.Facts();
  const auto round =
      game.Round({.fact = engine::random.Element(facts), .speed = speed, .displayBonusXp = true});
  const auto scene =
      co_await engine::Scene::Load(game.Name(), engine::LoadMode::Single, round)->opened;
  co_return co_await scene->container.Need<core::IActivityController>().PlaySession();
}
