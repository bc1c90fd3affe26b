// The build writes what this declares.
#pragma once

/// Every scene and every mini-game of the program.
void FillCatalogs();
/// Those that the pages show, for the tests.
void FillExampleCatalogs();
