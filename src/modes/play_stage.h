// Plays a stage in the scene that is made for it. Whoever lets a child play goes through here:
// leaving, an error and the end mean the same everywhere.
#pragma once

#include "app/scene_context_loader_extensions.h"
#include "core/stages/stage_player.h"

namespace modes {

using StageBindings = app::ISceneContextLoader::Bindings;

/// In place of all other screens of the profile. Its result comes with the end of the stage, and
/// counts whatever the child does next. A child that leaves before cancels it. The way out is that
/// of the leave button and the back key: see `app::WayBack`. Three lives, unless `player` binds
/// something else.
engine::Task<std::shared_ptr<core::IStageResult>> PlayStage(
    app::ISceneContextLoader& loader, std::shared_ptr<core::Stage> stage,
    std::shared_ptr<app::SceneContextMonoLoader::Settings> wayOut, StageBindings player = nullptr,
    engine::Token cancellation = {});

/// A moment after that, before something else opens. False if the child has left in it: then it is
/// elsewhere already.
engine::Task<bool> StaysAfterStage();

/// For menus that count nothing. At the end, after an error, and for a child that leaves, that
/// screen of the profile opens again, with the same bindings.
engine::Task<void> PlayStageFrom(app::ISceneContextLoader& loader, std::string menu,
                                 std::shared_ptr<core::Stage> stage, StageBindings player = nullptr,
                                 StageBindings menuBindings = nullptr);

}  // namespace modes
