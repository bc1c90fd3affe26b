// Screens that a way to play opens and waits for.
#pragma once

#include "app/scene_context_loader.h"

namespace modes {

/// Ends when the screen completes the `task` of its settings. A child that leaves cancels it.
template <class Settings>
engine::Task<void> ShowUntilDone(app::ISceneContextLoader& loader, std::string screen,
                                 engine::LoadMode mode, std::shared_ptr<Settings> settings) {
  const auto scene = co_await loader.LoadSceneAsync(
      screen, mode, app::LoadSceneRelationship::Child,
      [settings](engine::Container& container) { container.Bind(settings); });
  const auto left = scene->Context()->Gone().OnCancel([settings] { settings->task.Cancel(); });
  co_await settings->task;
}

}  // namespace modes
