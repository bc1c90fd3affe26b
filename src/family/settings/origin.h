// From where grown-ups come to the settings, and go back to.
#pragma once

namespace family::settings {

enum class Origin { IslandsOverview = 0, Launchpad = 1 };
inline Origin settingsOrigin = Origin::IslandsOverview;

}  // namespace family::settings
