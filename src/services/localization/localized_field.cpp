#include "services/localization/localized_field.h"

namespace services::localization {
using engine::InvalidOperationException;

LocalizedFieldMemberType LocalizedMember::MemberType() const {
  if (!member) return LocalizedFieldMemberType::None;
  return member->isProperty ? LocalizedFieldMemberType::Property : LocalizedFieldMemberType::Field;
}

std::optional<std::type_index> LocalizedMember::FieldType() const {
  return member ? std::optional(member->type) : std::nullopt;
}

std::any LocalizedMember::GetValue() const {
  if (!member)
    throw InvalidOperationException(
        "Impossible to get a value: the field was not properly "
        "initialized");
  return member->get(*target);
}

void LocalizedMember::SetValue(const std::any& value) const {
  if (!member)
    throw InvalidOperationException(
        "Impossible to set a value: the field was not properly initialized");
  member->set(*target, value);
}

std::vector<ILocalizable*> LocalizedMember::Localizables() const {
  return member ? member->localizables(*target) : std::vector<ILocalizable*>();
}

void LocalizedMember::Resolve(Target to, bool alsoPrivateOfBase) {
  target = to;
  member = nullptr;
  for (const bool isProperty : {false, true}) {
    const auto* info = GetClasses().Find(to.Type());
    for (int generation = 0; info && !member; generation++) {
      for (auto& each : info->members)
        if (each.name == name && each.isProperty == isProperty &&
            (!each.isPrivate || generation == 0 || (generation == 1 && alsoPrivateOfBase)))
          member = &each;
      info = info->base ? GetClasses().Find(*info->base) : nullptr;
    }
    if (member) return;
  }
}

void LocalizedMember::PrepareLocalizables() const {
  for (auto* localizable : Localizables())
    for (auto* field : localizable->LocalizedFields()) field->InitializeHierarchy(*localizable);
}

void LocalizedComponentField::Initialize() {
  if (!IsInitialized()) Resolve(*container);
  PrepareLocalizables();
}

void LocalizedField::InitializeHierarchy(ILocalizable& container) {
  if (!IsInitialized()) InitializeSelf(container);
  if (!IsInitialized())
    throw InvalidOperationException("The field with name " + name +
                                    " cannot be found in Localizable object " +
                                    engine::FullName(typeid(container)));
  PrepareLocalizables();
}

}  // namespace services::localization
