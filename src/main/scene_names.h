// What people type on the command line.
#pragma once

#include <string>

/// Throws an ArgumentException that tells all names, unless a scene has this one or none is given.
void CheckSceneName(const std::string& name);
