// How fast everything is, as a table.
#pragma once

void Bench();

// What it waits for when the program starts.
bool HasPicture();
bool IsHubTouchable();
