#include "services/localization/class_registry.h"

#include "services/localization/library_classes.h"

namespace services::localization {

ClassRegistry& GetClasses() {
  static ClassRegistry classes;
  static bool isFilled = false;
  if (!std::exchange(isFilled, true)) DeclareLibraryClasses();
  return classes;
}

const ClassInfo* ClassRegistry::Find(std::type_index type) const {
  const auto found = std::ranges::find(classes, type, &ClassInfo::type);
  return found == classes.end() ? nullptr : &*found;
}

std::vector<const ClassInfo*> ClassRegistry::All(
    const std::function<bool(const ClassInfo&)>& fits) const {
  std::vector<const ClassInfo*> all;
  for (auto& info : classes)
    if (fits(info)) all.push_back(&info);
  std::ranges::sort(all, {}, &ClassInfo::name);
  return all;
}

bool ClassRegistry::Derives(std::type_index type, std::type_index base) const {
  const auto* info = Find(type);
  return info && info->base && (*info->base == base || Derives(*info->base, base));
}

bool ClassRegistry::Implements(std::type_index type, std::type_index interface) const {
  const auto* info = Find(type);
  return info && (std::ranges::find(info->interfaces, interface) != info->interfaces.end() ||
                  (info->base && Implements(*info->base, interface)));
}

}  // namespace services::localization
