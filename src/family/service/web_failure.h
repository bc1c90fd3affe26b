// What is written down of requests that fail.
#pragma once

#include "engine/web_request.h"

namespace family::service {

/// A device's log cuts what is long, so this comes in pieces.
void LogInPieces(const std::string& text);
/// Without what is secret.
void LogFailure(const std::string& context, const engine::WebRequest& request,
                const engine::WebRequestException& failure);

}  // namespace family::service
