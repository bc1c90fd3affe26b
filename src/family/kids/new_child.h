// What is seen of a child while it is made. All stand on a cloud.
#pragma once

#include "family/kids/profile_create_scene_view.h"

namespace family::kids {

/// Is glad about each letter.
void DrawSomebody(app::look::Painter& paint, const ProfileCreateSceneView& child);
/// A candle for each year; of many there is only the number.
void DrawCake(app::look::Painter& paint, const ProfileCreateSceneView& child);
/// Jumps in, and everybody reads its name.
void DrawWelcome(app::look::Painter& paint, const ProfileCreateSceneView& child);

}  // namespace family::kids
