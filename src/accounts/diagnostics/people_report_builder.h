// Reports with the log, and with the ids of those who use the program.
#pragma once

#include "accounts/diagnostics/who_is_there.h"
#include "menus/diagnostics/log_report_builder.h"

namespace accounts::diagnostics {

/// Tells of people before all else.
class PeopleReportBuilder : public menus::diagnostics::LogReportBuilder {
 public:
  Metadata GetMetadata() override;

 private:
  engine::Inject<WhoIsThere> people;
};

}  // namespace accounts::diagnostics
