// Errors of flows that nobody awaits.
#pragma once

#include <exception>

namespace engine {

template <class... Args>
class Event;

/// Raised with each of them. While nobody listens, they are logged.
Event<const std::exception_ptr&>& OnUnheardError();

}  // namespace engine
