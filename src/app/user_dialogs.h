// Asks people something, from anywhere in the program. Whoever can show such a question answers it:
//
//   if (co_await dialogs->Request<bool>(question)) ...
//
// Who lets go of the task, or ends, takes the question away again.
#pragma once

#include "engine/container.h"
#include "engine/type_name.h"

namespace app {

template <class Question>
struct IUserDialogProvider {
  virtual ~IUserDialogProvider() = default;
  /// Of the answers.
  virtual std::type_index RequestType() const = 0;
};

template <class Question, class T>
struct UserDialogProvider : engine::Object, IUserDialogProvider<Question> {
  std::type_index RequestType() const final { return typeid(T); }
  /// Shows the question until it is answered, or cancelled from outside.
  virtual engine::Task<void> Request(Question question, engine::CompletionSource<T> answer) = 0;
};

/// Several questions may be open at once.
template <class Question>
class UserDialogManager : public engine::Object {
 public:
  using Provider = IUserDialogProvider<Question>;

  template <class T>
  engine::Task<T> Request(Question question) {
    const auto found = providerMap.find(typeid(T));
    if (found == providerMap.end())
      throw engine::ArgumentException("Impossible to create a user dialog request for type " +
                                      engine::ShortName(typeid(T)));
    const auto held = std::make_shared<Held<T>>();
    std::erase_if(open, [](auto& request) { return request->ended; });
    open.push_back(held->answer.result);
    dynamic_cast<UserDialogProvider<Question, T>&>(*found->second)
        .Request(std::move(question), held->answer);
    return engine::Task<T>({held, held->answer.result.get()});
  }
  /// Those who asked are cancelled.
  void DestroyAllRequests() {
    for (auto& request : std::exchange(open, {})) request->End(engine::cancelled);
  }
  size_t RequestCount() const {
    return std::ranges::count(open, false, [](auto& request) { return request->ended; });
  }

  /// One for each type of answers.
  void AddProvider(Provider& provider) {
    if (!providerMap.emplace(provider.RequestType(), &provider).second)
      throw engine::ArgumentException(NameOf(provider) + " has already a provider");
  }
  /// Whichever there is for that type.
  void RemoveProvider(const Provider& provider) {
    if (!providerMap.erase(provider.RequestType()))
      throw engine::ArgumentException(NameOf(provider) + " does not have a provider to remove");
  }
  bool HasProvider(const Provider& provider) const {
    return providerMap.contains(provider.RequestType());
  }

 private:
  /// Lives as long as anybody outside waits for the answer.
  template <class T>
  struct Held {
    const engine::CompletionSource<T> answer;
    ~Held() { answer.Cancel(); }
  };
  static std::string NameOf(const Provider& provider) {
    return "The user dialog request type " + engine::ShortName(provider.RequestType());
  }

  std::map<std::type_index, Provider*> providerMap;
  std::vector<std::shared_ptr<engine::Flow>> open;
};

}  // namespace app
