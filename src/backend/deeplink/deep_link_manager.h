// Hands on the links through which the program was opened.
#pragma once

#include "engine/container.h"
#include "engine/event.h"

namespace backend::deeplink {

/// For a link that a listener rejects.
using DeepLinkException = engine::Kind<"DeepLinkException">;

struct IDeepLinkListener : engine::IDispose {
  virtual ~IDeepLinkListener() = default;
  /// The link that started the program.
  virtual engine::Task<void> OnLaunchWithDeepLink(std::string url) = 0;
  /// One that reaches the running program. Nobody waits for what this begins.
  virtual engine::Task<void> OnDeepLinkActivated(std::string url) = 0;
};

/// Any number may live at once. Each hears all links from when it is made until `Dispose`.
class DeepLinkManager : public engine::Object, public engine::IDispose {
 public:
  /// Raised by hand, it is heard like a link that reaches the running program.
  static inline engine::Event<const std::string&> manualDeepLinkActivation;

  DeepLinkManager();

  /// They are called in this order. Whoever is added twice is called twice, and to add one while
  /// they are called is an error.
  void AddListener(std::shared_ptr<IDeepLinkListener> listener) {
    deepLinkListeners.push_back(std::move(listener));
  }
  /// Tells all of the link that started the program, if one did, and waits for them. Fails with the
  /// first who fails.
  engine::Task<void> HandleLaunchUrl();
  /// Disposes the listeners, too.
  void Dispose() override;

 private:
  void OnDeepLinkActivated(const std::string& url);
  void ForEach(const std::function<void(IDeepLinkListener&)>& call);

  std::vector<std::shared_ptr<IDeepLinkListener>> deepLinkListeners;
  std::shared_ptr<engine::Living> ear = std::make_shared<engine::Living>();
};

}  // namespace backend::deeplink
