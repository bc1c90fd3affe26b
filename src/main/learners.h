// Children who have played for a while, to look at screens with: `./shot ScHub OUT.png --learner
// Week`. Each is a function that changes the models of a fresh profile.
#pragma once

#include "engine/container.h"

using Learner = void (*)(engine::Container& profile);

/// "New" has done nothing yet. An ArgumentException names all others.
Learner FindLearner(const std::string& name);
/// Of all of them.
std::vector<std::string> LearnerNames();
