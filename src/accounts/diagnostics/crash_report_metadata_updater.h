// Notes in the log who uses the program: it is all that a crash leaves.
#pragma once

#include "accounts/diagnostics/who_is_there.h"

namespace accounts::diagnostics {

class CrashReportMetadataUpdater : public engine::Object,
                                   public engine::IInitialize,
                                   public engine::IDispose,
                                   public app::IObserver<app::ProfileManagerStatePtr> {
 public:
  void Initialize() override;
  void Dispose() override { subscription = {}; }
  void OnNext(const app::ProfileManagerStatePtr& state) override;

 private:
  void SetUser(backend::loginaccess::UserPtr user);
  /// Each value once, until it changes.
  void SetMetadata(const std::string& key, const std::string& value);

  engine::Inject<session::IUserTypeManager> userTypeManager;
  engine::InjectOptional<backend::loginaccess::ILoginAccessController> loginAccessController;
  engine::InjectOptional<app::IProfileManager> profileManager;
  app::Subscription subscription;
  std::map<std::string, std::string> metadata;
};

}  // namespace accounts::diagnostics
