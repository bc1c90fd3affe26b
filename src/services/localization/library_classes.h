// What the library can localise without anybody's doing.
#pragma once

namespace services::localization {

/// For the registry, when it is first asked.
void DeclareLibraryClasses();

}  // namespace services::localization
