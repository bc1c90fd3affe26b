#include "backend/oauth/oauth_manager_stub.h"

namespace backend::oauth {

engine::Task<TokenPtr> OAuthManagerStub::Authenticate() {
  if (simulateError) throw engine::Exception("Emulated error");
  AuthorizationTokenReady(authorizationToken);
  const engine::CompletionSource<TokenPtr> ended;
  ended.Complete(authorizationToken);
  return ended;
}

}  // namespace backend::oauth
