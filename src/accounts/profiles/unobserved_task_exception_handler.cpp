#include "accounts/profiles/unobserved_task_exception_handler.h"

#include "cloudsync/network_error.h"
#include "engine/event.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/type_name.h"
#include "engine/unheard_errors.h"

namespace accounts::profiles {
namespace {

/// With its message and its type.
std::string Tell(const char* pattern, const std::exception_ptr& error) {
  try {
    std::rethrow_exception(error);
  } catch (const engine::Exception& known) {
    return engine::Format(pattern, known.what(), known.TypeName());
  } catch (const std::exception& other) {
    return engine::Format(pattern, other.what(), engine::ShortName(typeid(other)));
  } catch (...) {
    return engine::Format(pattern, "", "unknown");
  }
}

}  // namespace

void UnobservedTaskExceptionHandler::Initialize() {
  engine::OnUnheardError().Add(this, &UnobservedTaskExceptionHandler::OnUnobservedTaskException);
}

bool UnobservedTaskExceptionHandler::NeedsToBeIgnored(const std::exception_ptr& error) {
  return cloudsync::IsNetworkError(error) || engine::FindCause<engine::Cancelled>(error);
}

void UnobservedTaskExceptionHandler::OnUnobservedTaskException(const std::exception_ptr& error) {
  if (NeedsToBeIgnored(error))
    engine::Log(Tell("Ignoring exception: {0}. Type: {1}", error));
  else
    engine::LogError(Tell("Unobserved exception: {0}, type: {1}", error) + engine::CausesOf(error));
}

}  // namespace accounts::profiles
