// How fast everything is, as a table.
#pragma once

void Bench();
