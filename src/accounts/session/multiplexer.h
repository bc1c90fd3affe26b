// Several services behind one: each call goes to the one that is right at that moment.
#pragma once

namespace accounts::session {

template <class Service>
class Multiplexer {
 public:
  virtual ~Multiplexer() = default;
  Service& Delegate() const { return Select(); }

 private:
  virtual Service& Select() const = 0;
};

}  // namespace accounts::session
