// Containers connect the objects of a scene with each other and with the scenes above: a member
// says what it needs, and gets the nearest thing that is bound for it.
//
//   container.Bind<IQuiz>(quiz);                          // an object of this scene or one above
//   container.Bind(settings).Named("easy");               // whatever else, by shared_ptr
//   container.BindNew<Inventory, IInventory, IInitialize>();  // made when it is first needed
//   container.BindFactory<Judge, std::shared_ptr<Round>>();  // Inject<Factory<Judge, ...>> judges;
#pragma once

#include <typeindex>

#include "engine/errors.h"
#include "engine/object.h"

namespace engine {

/// Makes a new object at each call, with its members injected.
template <class T, class... Args>
struct Factory {
  std::function<std::shared_ptr<T>(Args...)> Create;
};

/// One thing that is bound, under its own class and all interfaces that were named with it.
class Binding {
 public:
  /// Only members that ask for this name get it: `Inject<IDataStorage, "Profile"> storage;`
  Binding& Named(std::string to);
  /// Only objects of this class and its subclasses get it; it wins over what all get.
  template <class Receiver>
  Binding& OnlyFor() {
    only = [](const Living* asker) { return dynamic_cast<const Receiver*>(asker) != nullptr; };
    return *this;
  }
  /// Makes it as soon as its scene is put together.
  Binding& Eager();
  /// Makes a new one for everybody who asks.
  Binding& EachTime();
  /// Each container below gets and initialises one of its own.
  Binding& CopyBelow();

 private:
  friend class Container;
  using Maker = std::function<std::shared_ptr<void>(Container&)>;
  bool Fits(std::string_view by, const Living* asker) const;

  Maker make;
  std::shared_ptr<void> made;
  Object* object = nullptr;  // the same, if it is one
  std::string name;
  bool (*only)(const Living* asker) = nullptr;
  bool eager = false, eachTime = false, copyBelow = false, making = false, isFilled = false;
};

class Container {
 public:
  Container() = default;
  /// Hangs under others: as a part of a scene that code makes by itself.
  explicit Container(Container& parent);
  Container(const Container&) = delete;

  template <class... As, std::derived_from<Living> T>
  Binding& Bind(T& object) {
    return Bind<As...>(std::shared_ptr<T>(std::shared_ptr<void>(), &object));
  }
  /// An empty one is bound, too: whoever asks for it keeps what it has.
  template <class... As, class T>
  Binding& Bind(std::shared_ptr<T> shared) {
    Binding& binding = Add<T, As...>();
    if constexpr (std::derived_from<T, Object>) binding.object = shared.get();
    binding.made = shared;
    return binding;
  }
  /// Made with these arguments when it is first needed, then always the same.
  template <class T, class... As, class... Args>
  Binding& BindNew(Args... args) {
    return BindMade<T, As...>(
        [args...](Container& container) { return container.New<T>(args...); });
  }
  /// Made by a function; to bind one thing under the name of another, let it return that.
  template <class T, class... As>
  Binding& BindMade(std::function<std::shared_ptr<T>(Container&)> make) {
    Binding& binding = Add<T, As...>();
    binding.make = std::move(make);
    return binding;
  }
  template <class T, class... Args>
  Binding& BindFactory() {
    auto create = [this](Args... args) {
      auto made = Object::Make<T>(std::move(args)...);
      Inject(*made);
      return made;
    };
    return Bind(std::make_shared<Factory<T, Args...>>(create));
  }
  /// Runs an installer, `void InstallBindings(Container&)`, with its members injected.
  template <class Installer, class... Args>
  void Install(Args&&... args) {
    const auto installer = Object::Make<Installer>(std::forward<Args>(args)...);
    Inject(*installer);
    installer->InstallBindings(*this);
  }
  /// Takes off all that is bound here under this class: nothing above.
  template <class T>
  void Unbind() {
    std::erase_if(contracts, [](auto& contract) { return contract.type == typeid(T); });
  }

  /// The nearest container wins; within one, what is bound for the asker's class, then the latest.
  template <class T>
  T* Find(std::string_view name = "", const Living* asker = nullptr) const {
    const Contract* best = Nearest(typeid(T), name, asker);
    return best ? static_cast<T*>(best->as(best->container->Get(*best->binding))) : nullptr;
  }
  /// The same for what must be there.
  template <class T>
  T& Need(std::string_view name = "", const Living* asker = nullptr) const {
    if (T* found = Find<T>(name, asker)) return *found;
    Missing(typeid(T), name, asker);
  }
  /// All that are bound, in binding order, those of the containers above first.
  template <class T>
  std::vector<T*> All(const Living* asker = nullptr, bool above = true) const {
    std::vector<T*> all;
    for (auto& contract : Every(typeid(T), asker, above))
      if (auto* found = static_cast<T*>(contract.as(contract.container->Get(*contract.binding))))
        all.push_back(found);
    return all;
  }
  template <class T>
  bool Has(bool above = true) const {
    return !Every(typeid(T), nullptr, above).empty();
  }

  /// Makes an object that lives as long as this container's scene.
  template <class T, class... Args>
  std::shared_ptr<T> New(Args&&... args) {
    auto object = Object::Make<T>(std::forward<Args>(args)...);
    Adopt(object);
    Inject(*object);
    return object;
  }
  /// Fills the Inject members of an object, each time anew.
  void Inject(Object& object) const;

  /// In the order in which they were given.
  std::vector<const Container*> Parents() const;
  /// The parents, theirs and so on.
  std::vector<const Container*> Ancestors() const;

 private:
  friend class Scene;
  struct Contract {
    std::type_index type;
    void* (*as)(void* thing);
    std::shared_ptr<Binding> binding;
    Container* container;
  };

  template <class T, class... As>
  Binding& Add() {
    auto binding = std::make_shared<Binding>();
    contracts.push_back({typeid(T), [](void* thing) { return thing; }, binding, this});
    (contracts.push_back(
         {typeid(As), [](void* thing) -> void* { return static_cast<As*>(static_cast<T*>(thing)); },
          binding, this}),
     ...);
    return *binding;
  }
  void* Get(Binding& binding);
  const Contract* Nearest(std::type_index type, std::string_view name, const Living* asker) const;
  std::vector<Contract> Every(std::type_index type, const Living* asker, bool above) const;
  [[noreturn]] static void Missing(std::type_index type, std::string_view name,
                                   const Living* asker);
  /// Whether that very object is bound here.
  bool Binds(const Object& object) const;
  void Adopt(std::shared_ptr<Object> object);
  /// Takes over what the containers above copy into each one below them.
  void CopyFromAbove();
  void MakeEager();

  std::vector<std::shared_ptr<Container>> parents;  // each keeps its scene in memory
  std::vector<Contract> contracts;
  std::vector<std::shared_ptr<void>> kept;  // what was made for each who asked
  Scene* scene = nullptr;
};

/// What may be missing: `if (analytics) analytics->Send(event);`
template <class T, Name name = "">
class InjectOptional : Request {
 public:
  explicit operator bool() const { return target; }
  T* Get() const { return target; }
  T* operator->() const { return &There(target); }
  T& operator*() const { return There(target); }

 protected:
  void Ask(const Container& container, const Living& asker) override {
    target = container.Find<T>(name.text, &asker);
  }
  T* target = nullptr;
};

/// What must be there: `Inject<Timer> timer;` or `Inject<IFullDataStorage, "Profile"> store;`
template <class T, Name name = "">
class Inject : public InjectOptional<T, name> {
  void Ask(const Container& container, const Living& asker) override {
    this->target = &container.Need<T>(name.text, &asker);
  }
};

/// The scene's own value unless one is bound: `InjectOr<Settings> settings;`. The scene function
/// sets it, `*game.settings = {.speed = 2}` or, where it is a shared thing, `game.activity = tea`.
template <class T>
class InjectOr : public InjectOptional<T> {
 public:
  InjectOr() {
    if constexpr (!std::derived_from<T, Living>) *this = std::make_shared<T>();
  }
  InjectOr& operator=(std::shared_ptr<T> value) {
    own = std::move(value);
    this->target = own.get();
    return *this;
  }

 private:
  void Ask(const Container& container, const Living& asker) override {
    InjectOptional<T>::Ask(container, asker);
    if (!*this) this->target = own.get();
  }
  std::shared_ptr<T> own;
};

/// All that are bound: `for (auto* command : commands) command->Execute();`
template <class T>
class InjectAll : Request, public std::vector<T*> {
  void Ask(const Container& container, const Living& asker) override {
    std::vector<T*>::operator=(container.All<T>(&asker));
  }
};

/// Roles of services. Each runs only on what was bound under it, and only in a scene's container.
struct IInitialize {
  virtual void Initialize() = 0;
};
struct ITick {
  virtual void Tick() = 0;
};
struct IDispose {
  virtual void Dispose() = 0;
};
struct ILateDispose {
  virtual void LateDispose() = 0;
};

}  // namespace engine
