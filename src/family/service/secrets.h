// Keeps logins out of logs and reports.
#pragma once

#include <string>

namespace family::service {

/// Addresses, forms and records keep their names; the values of those that are secret become "***".
std::string WithoutSecrets(std::string text);

}  // namespace family::service
