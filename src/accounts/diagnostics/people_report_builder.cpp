#include "accounts/diagnostics/people_report_builder.h"

namespace accounts::diagnostics {

PeopleReportBuilder::Metadata PeopleReportBuilder::GetMetadata() {
  Metadata metadata = {{"userId", people->UserId()},
                       {"userType", people->UserType()},
                       {"currentProfile", people->CurrentProfile()}};
  std::ranges::move(LogReportBuilder::GetMetadata(), std::back_inserter(metadata));
  return metadata;
}

}  // namespace accounts::diagnostics
