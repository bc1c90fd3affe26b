// What a child earns.
#pragma once

#include "app/look/kit.h"

namespace app::look {

/// Both are 110 units wide. With an edge they stay apart where many of them overlap.
void Brain(Painter& paint, bool isCheering = false, bool hasEdge = false);
void SleepingBrain(Painter& paint);
void Star(Painter& paint, bool hasEdge = false);

}  // namespace app::look
