// Classes and their members by name. Each is declared where its code stands:
//
//   Declare<Caption>("Caption").Extends<engine::Component>().Field("text", &Caption::text);
#pragma once

#include <any>
#include <deque>

#include "engine/component.h"
#include "engine/errors.h"

namespace services::localization {

struct LocalizedField;

/// Says itself which of its members are localised.
struct ILocalizable {
  virtual ~ILocalizable() = default;
  virtual std::vector<LocalizedField*> LocalizedFields() = 0;
};

/// What has members.
class Target {
 public:
  Target(engine::Component& component) : component(&component) {}
  Target(ILocalizable& localizable) : localizable(&localizable) {}
  std::type_index Type() const { return component ? typeid(*component) : typeid(*localizable); }
  template <class T>
  T& As() const {
    return component ? dynamic_cast<T&>(*component) : dynamic_cast<T&>(*localizable);
  }

 private:
  engine::Component* component = nullptr;
  ILocalizable* localizable = nullptr;
};

struct Member {
  std::string name;
  std::type_index type;
  bool isProperty = false, isPrivate = false;
  /// It is something that localises itself, or a list of such things.
  bool isLocalizable = false, isLocalizableList = false;
  std::function<std::any(Target)> get = {};
  std::function<void(Target, const std::any&)> set = {};  // an empty one sets the empty value
  std::function<std::vector<ILocalizable*>(Target)> localizables = {};
};

/// Tells class templates apart: `&templateId<LocalizationBundle>`.
template <template <class> class>
inline constexpr char templateId = 0;

struct ClassInfo {
  std::string name;
  std::type_index type;
  std::optional<std::type_index> base = {};
  const void* baseTemplate = nullptr;                // of the base, if that is made of one,
  std::optional<std::type_index> baseArgument = {};  // and what it is made for
  std::vector<std::type_index> interfaces = {};
  std::function<std::shared_ptr<engine::Object>()> make = {};  // none for abstract ones
  std::vector<Member> members = {};                            // that it declares itself
};

class ClassRegistry {
 public:
  ClassInfo& Add(ClassInfo info) { return classes.emplace_back(std::move(info)); }
  /// None for a class that nobody has declared.
  const ClassInfo* Find(std::type_index type) const;
  /// Those that fit, by name.
  std::vector<const ClassInfo*> All(const std::function<bool(const ClassInfo&)>& fits) const;
  bool Derives(std::type_index type, std::type_index base) const;
  /// Not itself.
  bool Implements(std::type_index type, std::type_index interface) const;

 private:
  std::deque<ClassInfo> classes;
};
/// Those of the program, the library's own among them.
ClassRegistry& GetClasses();

template <class T>
class Declare {
 public:
  enum Access { Public, Private };

  explicit Declare(std::string name) : info(GetClasses().Add({std::move(name), typeid(T)})) {
    if constexpr (std::derived_from<T, ILocalizable>) Implements<ILocalizable>();
    if constexpr (std::derived_from<T, engine::Object> && std::default_initializable<T> &&
                  !std::derived_from<T, engine::Component>)
      info.make = [] { return engine::Object::Make<T>(); };
  }
  template <class Base>
  Declare& Extends() {
    info.base = typeid(Base);
    return *this;
  }
  template <template <class> class Base, class Argument>
  Declare& Extends() {
    info.baseTemplate = &templateId<Base>;
    info.baseArgument = typeid(Argument);
    return Extends<Base<Argument>>();
  }
  template <class Interface>
  Declare& Implements() {
    info.interfaces.push_back(typeid(Interface));
    return *this;
  }
  template <class M>
  Declare& Field(std::string name, M T::*field, Access access = Public) {
    Member& member = AddMember<M>(std::move(name), access);
    member.get = [field](Target target) -> std::any {
      if constexpr (std::copy_constructible<M>) return target.As<T>().*field;
      return {};
    };
    member.set = [field](Target target, const std::any& value) {
      if constexpr (std::default_initializable<M> && std::copyable<M>)
        target.As<T>().*field = value.has_value() ? std::any_cast<const M&>(value) : M();
    };
    member.localizables = [field](Target target) { return Localizables(target.As<T>().*field); };
    return *this;
  }
  template <class M>
  Declare& Property(std::string name, M (T::*get)() const, void (T::*set)(M)) {
    static_assert(!holdsCopies<M>, "a copy would be localised");
    Member& member = AddMember<M>(std::move(name), Public);
    member.isProperty = true;
    member.get = [get](Target target) -> std::any { return (target.As<T>().*get)(); };
    member.set = [set](Target target, const std::any& value) {
      (target.As<T>().*set)(value.has_value() ? std::any_cast<const M&>(value) : M());
    };
    member.localizables = [get](Target target) { return Localizables((target.As<T>().*get)()); };
    return *this;
  }

 private:
  /// The class of a member, also where it is held by a pointer.
  template <class M>
  struct HeldBy {
    using Type = M;
  };
  template <class M>
  requires requires(M& held) {
    *held;
    held.operator->();
  }
  struct HeldBy<M> {
    using Type = std::remove_cvref_t<decltype(*std::declval<M&>())>;
  };
  template <class M>
  struct HeldBy<M*> {
    using Type = M;
  };
  template <class M>
  static constexpr bool isLocalizable = std::derived_from<typename HeldBy<M>::Type, ILocalizable> &&
                                        !std::same_as<typename HeldBy<M>::Type, ILocalizable>;
  template <class M>
  static constexpr bool isList = false;
  template <class M>
  static constexpr bool isList<std::vector<M>> = isLocalizable<M>;

  template <class M>
  static constexpr bool holdsCopies = std::derived_from<M, ILocalizable>;
  template <class M>
  static constexpr bool holdsCopies<std::vector<M>> = holdsCopies<M>;

  template <class M>
  static void Collect(M& value, std::vector<ILocalizable*>& all) {
    if constexpr (std::derived_from<std::remove_cvref_t<M>, ILocalizable>)
      all.push_back(const_cast<std::remove_cvref_t<M>*>(&value));
    else if (value)
      all.push_back(&*value);
  }
  template <class M>
  static std::vector<ILocalizable*> Localizables(M&& value) {
    std::vector<ILocalizable*> all;
    if constexpr (isList<std::remove_cvref_t<M>>)
      for (auto& each : value) Collect(each, all);
    else if constexpr (isLocalizable<std::remove_cvref_t<M>>)
      Collect(value, all);
    return all;
  }
  template <class M>
  Member& AddMember(std::string name, Access access) {
    return info.members.emplace_back(Member{.name = std::move(name),
                                            .type = typeid(M),
                                            .isPrivate = access == Private,
                                            .isLocalizable = isLocalizable<M>,
                                            .isLocalizableList = isList<M>});
  }

  ClassInfo& info;
};

}  // namespace services::localization
