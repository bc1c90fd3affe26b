// The build writes what this declares.
#pragma once

/// All scenes, mini-games and installers of the program.
void FillCatalogs();
/// Those that the pages show, for the tests.
void FillExampleCatalogs();
