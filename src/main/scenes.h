// The build writes what this declares.
#pragma once

/// Fills the catalog with every scene of the program.
void RegisterScenes();
