// Requests to the publisher, of which the log tells what fails.
#pragma once

#include "engine/web_request.h"

namespace family::service {

/// Fails with a WebRequestException. Neither that nor the log repeats what is secret.
engine::Task<engine::WebReply> SendRequest(std::string context, engine::WebRequest request,
                                           engine::Token cancellation = {});

}  // namespace family::service
