#include "engine/object.h"

#include "engine/errors.h"
#include "engine/type_name.h"

namespace engine {

void NotThere(std::type_index type) {
  throw InvalidOperationException("There is no " + FullName(type) +
                                  ": it has gone, or was never set or injected");
}

Request::Request() {
  if (!signedUp)
    throw InvalidOperationException("Inject members belong to objects that Object::Make makes");
  signedUp->push_back(this);
}

Scene& Object::Home() const {
  if (auto* home = scene.lock().get()) return *home;
  throw InvalidOperationException(FullName(typeid(*this)) + " lives in no scene");
}

}  // namespace engine
