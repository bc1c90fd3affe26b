// Makes the family's frame, in the scene of the program itself: all its services, each with those
// that it needs, in the only order in which that works.
#pragma once

#include "app/storage/secure_key_store.h"
#include "family/core/wumba_family_manager.h"
#include "family/login/google_browser.h"

namespace family::frame {

/// The manager, made at the first call.
core::WumbaFamilyManager& InstallFamily();

class WumbaFamilyInstaller : public engine::Component {
 public:
  core::WumbaFamilyManager* manager = nullptr;  // beside it
  bool clearSession = false;                    // begins as if nobody had ever logged in

  void Awake() override;

 private:
  using StorePtr = std::shared_ptr<app::storage::IDataStorage>;

  void InstallDialogs();
  void InstallSettings();
  void ConfigureEnvironment();
  void InstallFileLogger();
  void InstallDeepLinkManager();
  void InstallDiagnostics();
  void InstallSession();
  void InstallInternetReachability();
  void InstallLoginAccessProxy();
  void InstallService();
  void InstallProfiles();
  void InstallBrowser();
  void InstallLoginAccess();
  void InstallMessageSender();
  void InstallAnalytics();
  void InstallEvents();
  void InstallLoginServices();
  void InstallABTesting();

  bool IsStub() const {
    return manager->BackendSettings().Environment() == core::BackendEnvironment::stub;
  }

  engine::Inject<core::WumbaFamilyProductSettings> productSettings;
  engine::Inject<app::storage::ISecureKeyStore> keyStore;
  engine::InjectOptional<backend::browser::IAndroid> android;
  engine::InjectOptional<login::IGoogleSignIn> googleSignIn;
  StorePtr abTestStorage;
};

}  // namespace family::frame
