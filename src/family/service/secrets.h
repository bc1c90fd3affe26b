// Keeps logins and names out of logs and reports.
#pragma once

#include <string>

namespace family::service {

/// Addresses, forms and records keep their names; the values of those that are secret, or tell who
/// it is, become "***".
std::string WithoutSecrets(std::string text);

}  // namespace family::service
