// Pictures of scenes, drawn without a display.
#pragma once

#include <string>
#include <vector>

/// Draws one as the arguments of `./shot` say.
void Shoot(const std::vector<std::string>& arguments);
