// Errors of logins come wrapped in others.
#pragma once

#include "engine/cause.h"

namespace family::login {

using engine::FindCause;

}  // namespace family::login
