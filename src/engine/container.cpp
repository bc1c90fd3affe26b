#include "engine/container.h"

#include "engine/scene.h"
#include "engine/type_name.h"

namespace engine {

Binding& Binding::Named(std::string to) {
  name = std::move(to);
  return *this;
}

Binding& Binding::Eager() {
  eager = true;
  return *this;
}

Binding& Binding::EachTime() {
  eachTime = true;
  return *this;
}

Binding& Binding::CopyBelow() {
  copyBelow = true;
  return *this;
}

bool Binding::Fits(std::string_view by, const Living* asker) const {
  return name == by && (!only || only(asker));
}

Container::Container(Container& parent) : scene(parent.scene) {
  parents.emplace_back(std::shared_ptr<void>(), &parent);
}

void* Container::Get(Binding& binding) {
  if (!binding.made && binding.make) {
    if (std::exchange(binding.making, true))
      throw InvalidOperationException("What is bound needs itself to be made");
    Finally made([&] { binding.making = false; });
    auto thing = binding.make(*this);
    if (binding.eachTime) return kept.emplace_back(std::move(thing)).get();
    binding.made = std::move(thing);
  }
  // Whoever is needed before its turn is filled now, and an asset by each container that binds it.
  if (auto* object = binding.object; object && !std::exchange(binding.isFilled, true))
    if (!object->injected || object->scene.expired()) Inject(*object);
  return binding.made.get();
}

const Container::Contract* Container::Nearest(std::type_index type, std::string_view name,
                                              const Living* asker) const {
  const Contract* best = nullptr;
  for (auto& contract : contracts)
    if (contract.type == type && contract.binding->Fits(name, asker) &&
        (!best || !best->binding->only || contract.binding->only))
      best = &contract;
  for (auto& parent : parents)
    if (!best) best = parent->Nearest(type, name, asker);
  return best;
}

std::vector<Container::Contract> Container::Every(std::type_index type, const Living* asker,
                                                  bool above) const {
  std::vector<Contract> all;
  for (auto& parent : parents)
    if (above) std::ranges::copy(parent->Every(type, asker, true), std::back_inserter(all));
  for (auto& contract : contracts)
    if (contract.type == type && contract.binding->Fits("", asker)) all.push_back(contract);
  return all;
}

void Container::Missing(std::type_index type, std::string_view name, const Living* asker) {
  std::string message = "Nothing is bound for " + FullName(type);
  if (!name.empty()) message += " named \"" + std::string(name) + "\"";
  if (asker) message += ", which " + FullName(typeid(*asker)) + " needs";
  throw InvalidOperationException(message);
}

void Container::Adopt(std::shared_ptr<Object> object) {
  if (scene) scene->Adopt(std::move(object));
}

void Container::Inject(Object& object) const {
  object.injected = true;
  for (auto* request : object.requests) request->Ask(*this, object);
}

bool Container::Binds(const Object& object) const {
  return std::ranges::any_of(contracts,
                             [&](auto& contract) { return contract.binding->object == &object; });
}

std::vector<const Container*> Container::Parents() const {
  std::vector<const Container*> all;
  for (auto& parent : parents) all.push_back(parent.get());
  return all;
}

std::vector<const Container*> Container::Ancestors() const {
  std::vector<const Container*> all = Parents();
  for (size_t i = 0; i < all.size(); i++)
    for (auto* parent : all[i]->Parents())
      if (std::ranges::find(all, parent) == all.end()) all.push_back(parent);
  return all;
}

void Container::CopyFromAbove() {
  std::map<const Binding*, std::shared_ptr<Binding>> copies;
  for (auto& parent : parents)
    for (auto& contract : parent->contracts) {
      if (!contract.binding->copyBelow) continue;
      auto& copy = copies[contract.binding.get()];
      if (!copy) {
        copy = std::make_shared<Binding>(*contract.binding);
        if (copy->make) copy->made = nullptr;
      }
      contracts.push_back({contract.type, contract.as, copy, this});
    }
}

void Container::MakeEager() {
  for (auto& contract : std::vector(contracts))
    if (contract.binding->eager) Get(*contract.binding);
}

}  // namespace engine
