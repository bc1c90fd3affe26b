// The balloon ride on which a child goes from step to step: hearts are its lives, the row below
// shows how far it has come. Both kinds of run have it.
#pragma once

#include "menus/stages/look.h"

namespace menus::stages {

class StageStepScreen;

/// Lays it out, gives the controller all that it drives, and returns the basket: things may hang on
/// it.
engine::Node& BuildFlight(engine::Scene& scene, StageStepScreen& screen);

}  // namespace menus::stages
