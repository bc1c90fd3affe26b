#include "backend/oauth/i_oauth_manager.h"

namespace backend::oauth {

engine::Task<TokenPtr> AuthenticateAsync(IOAuthManager& oAuth, engine::Token cancellationToken) {
  const engine::CompletionSource<void> left;
  const auto leaving = cancellationToken.OnCancel([&oAuth, left] {
    oAuth.CancelAuthentication();
    left.Cancel();
  });
  const auto authentication = oAuth.Authenticate();
  // Nobody else would end it, and the next login would wait for its page.
  if (cancellationToken.Requested()) oAuth.CancelAuthentication();
  co_await engine::FirstOf(left, authentication);
  co_return authentication.Get();
}

engine::Task<TokenPtr> RefreshTokenAsync(IOAuthManager& oAuth, engine::Token cancellationToken) {
  const engine::CompletionSource<void> left;
  const auto leaving = cancellationToken.OnCancel([left] { left.Cancel(); });
  const auto renewal = oAuth.RefreshToken();
  co_await engine::FirstOf(left, renewal);
  co_return renewal.Get();
}

}  // namespace backend::oauth
