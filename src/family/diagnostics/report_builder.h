// Reports of the family's frame: before all else they tell who is there.
#pragma once

#include "app/diagnostics/report_builder.h"

namespace family::diagnostics {

class DiagnosticsFolderReportBuilder : public app::DiagnosticsFolderReportBuilder {
 public:
  using app::DiagnosticsFolderReportBuilder::DiagnosticsFolderReportBuilder;
  Metadata GetMetadata() override;
};

}  // namespace family::diagnostics
