// A login that can't be done now.
#pragma once

#include "engine/errors.h"

namespace backend::oauth {

using LoginException = engine::Kind<"LoginException">;

}  // namespace backend::oauth
