#include "main/rounds.h"

#include "core/activities/multiplication_activity_installer.h"
#include "core/facts/multiplication_table_range.h"
#include "engine/scene.h"

engine::Task<void> Rounds::Play(std::shared_ptr<core::Activity> activity) {
  using core::ActivitySpeed;
  for (int round = 0;; round++) {
    const ActivitySpeed speed = round < 3   ? ActivitySpeed::Slow
                                : round < 6 ? ActivitySpeed::Normal
                                            : ActivitySpeed::Fast;
    const auto state = co_await PlayOne(activity, speed);
    onRound(*state);
  }
}

engine::Task<std::shared_ptr<core::ActivityState>> Rounds::PlayOne(
    std::shared_ptr<core::Activity> activity, core::ActivitySpeed speed) {
  const auto settings = std::make_shared<core::ActivityRoundSettings>();
  settings->fact = core::MultiplicationTableRange(2, 5, 1, 10).GetRandomMultiplication();
  settings->speed = speed;
  settings->displayBonusXp = true;
  const auto scene =
      co_await engine::Scene::Load(activity->GetScene(), engine::LoadMode::Single,
                                   {.bindings =
                                        [=](engine::Container& container) {
                                          container.Install<core::MultiplicationActivityInstaller>(
                                              settings, activity);
                                        }})
          ->opened;
  co_return co_await scene->container.Need<core::IActivityController>().PlaySession();
}
