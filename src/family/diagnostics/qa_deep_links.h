// Links that testers open to switch something in the running program. Released programs don't know
// them.
#pragma once

#include "backend/deeplink/deep_link_manager.h"
#include "family/core/wumba_family_manager.h"

namespace family::diagnostics {

class QALink : public engine::Object, public backend::deeplink::IDeepLinkListener {
 public:
  explicit QALink(core::WumbaFamilyManager& manager) : manager(manager) {}
  engine::Task<void> OnLaunchWithDeepLink(std::string url) override;
  engine::Task<void> OnDeepLinkActivated(std::string url) override {
    return OnLaunchWithDeepLink(url);
  }
  void Dispose() override {}

 protected:
  core::WumbaFamilyManager& manager;

 private:
  /// In small letters, whatever the link has.
  virtual std::string Sign() const = 0;
  virtual engine::Task<void> Follow() = 0;
};

/// Shows the QAGUI.
class QADeepLinkListener : public QALink {
  using QALink::QALink;
  std::string Sign() const override { return "qa="; }
  engine::Task<void> Follow() override;
};

class SendDiagnosticsListener : public QALink {
  using QALink::QALink;
  std::string Sign() const override { return "send-diagnostics"; }
  engine::Task<void> Follow() override;
};

/// Whoever is logged in will have to show who it is, also to the other apps. The program ends.
class DeleteDeviceSecretListener : public QALink {
  using QALink::QALink;
  std::string Sign() const override { return "deletedevicesecret="; }
  /// The program starts meanwhile.
  engine::Task<void> Follow() override;
  engine::Task<void> DeleteDeviceSecret();
};

}  // namespace family::diagnostics
