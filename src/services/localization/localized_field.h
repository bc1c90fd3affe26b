// Members that get a resource by their name: whatever a scene shows follows the language without
// code of its own.
#pragma once

#include "engine/type_name.h"
#include "services/localization/class_registry.h"

namespace services::localization {

enum class LocalizedFieldMemberType { None = 0, Field = 1, Property = 2 };
/// Holds a resource or a list of things that localise themselves, or one such thing.
enum class LocalizableType { BuiltIn = 0, Custom = 1 };

class LocalizedMember {
 public:
  std::string name, key;  // of the member, and of the resource that belongs there

  LocalizedFieldMemberType MemberType() const;
  bool IsInitialized() const { return member != nullptr; }
  LocalizableType LocalizableMode() const {
    return member && member->isLocalizable ? LocalizableType::Custom : LocalizableType::BuiltIn;
  }
  bool IsEnumerable() const { return member && member->isLocalizableList; }
  /// None while it isn't found.
  std::optional<std::type_index> FieldType() const;
  /// An InvalidOperationException tells of one that wasn't found.
  std::any GetValue() const;
  void SetValue(const std::any& value) const;
  /// What stands there and localises itself.
  std::vector<ILocalizable*> Localizables() const;

 protected:
  explicit LocalizedMember(std::string name, std::string key = "")
      : name(std::move(name)), key(std::move(key)) {}
  /// Its class's own, or one of a base that isn't private there. Data come before properties.
  void Resolve(Target to, bool alsoPrivateOfBase = false);
  void Forget() { member = nullptr; }
  /// Finds the members of all that stands there.
  void PrepareLocalizables() const;

 private:
  std::optional<Target> target;
  const Member* member = nullptr;
};

/// A member of a component.
class LocalizedComponentField : public LocalizedMember {
 public:
  LocalizedComponentField(engine::Component& container, std::string name, std::string key = "")
      : LocalizedMember(std::move(name), std::move(key)), container(&container) {}
  engine::Component& Container() const { return *container; }
  void Initialize();

 private:
  engine::Component* container;
};

/// A member of what localises itself.
struct LocalizedField : LocalizedMember {
  explicit LocalizedField(std::string name, std::string key = "")
      : LocalizedMember(std::move(name), std::move(key)) {}
  LocalizedField(ILocalizable& container, std::string name, std::string key)
      : LocalizedField(std::move(name), std::move(key)) {
    InitializeSelf(container);
  }
  /// Copies belong to the copied container, and find their member there.
  LocalizedField(const LocalizedField& other) : LocalizedField(other.name, other.key) {}
  LocalizedField& operator=(const LocalizedField& other) {
    name = other.name;
    key = other.key;
    return *this;
  }
  void InitializeSelf(ILocalizable& container) { Resolve(container, true); }
  /// An InvalidOperationException names one that isn't there.
  void InitializeHierarchy(ILocalizable& container);
  std::string ToString() const { return name + " " + engine::FullName(typeid(*this)); }
};

/// A member of anything that has some.
template <class T>
class LocalizedFieldBase : public LocalizedMember {
 public:
  explicit LocalizedFieldBase(std::string name, std::string key = "")
      : LocalizedMember(std::move(name), std::move(key)) {}
  T* Container() const { return container; }
  void SetContainer(T* to) {
    if (std::exchange(container, to) == to) return;
    Forget();
    if (to) Resolve(*to), PrepareLocalizables();
  }

 private:
  T* container = nullptr;
};

}  // namespace services::localization
