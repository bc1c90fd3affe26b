// Requests to the publisher, of which the log tells what fails.
#pragma once

#include "engine/web_request.h"
#include "family/login/login_access_controller.h"

namespace family::service {

/// For `app::AwaitServer`: whether the publisher's server has given anything since this call.
std::function<bool()> HasAnswered();
/// Of the server, or of what stands in for it.
void NoteAnswer();

/// Fails with a WebRequestException. Neither that nor the log repeats what is secret.
engine::Task<engine::WebReply> SendRequest(std::string context, engine::WebRequest request,
                                           engine::Token cancellation = {});

/// Comes before each request as whoever is logged in. It fails as that would: with a 401 if the
/// server refuses to renew the session, and without a reply if it can't be asked.
engine::Task<void> RenewExpiredSession(std::shared_ptr<login::ILoginAccessController> access,
                                       engine::Token cancellation);

}  // namespace family::service
