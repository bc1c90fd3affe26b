#include "cloudsync/synchronization/cloud_storage_synchronizer.h"

#include "backend/http/http_status_code.h"
#include "cloudsync/storage/cloud_storage_utility.h"
#include "engine/blanks.h"
#include "engine/cause.h"
#include "engine/random.h"

namespace cloudsync::synchronization {
using backend::http::HttpStatusCode;
using engine::Format;
using engine::Task;
using storage::CloudStorageBackendException, storage::CloudStorageNetworkException;
using enum SynchronizationState;

namespace {

constexpr double untilRestart = 1e9;  // seconds

/// None if there is no such resource.
std::optional<Commit> CommitIn(const Task<storage::MetadataResult>& asked) {
  try {
    return Commit(asked.Get().metadata);
  } catch (const CloudStorageBackendException& error) {
    if (error.StatusCode != int(HttpStatusCode::NotFound)) throw;
    return {};
  }
}

/// With which the cloud refused. None if something else went wrong.
std::optional<HttpStatusCode> StatusIn(const FaultPtr& fault) {
  const auto* refusal =
      engine::FindCause<CloudStorageBackendException>(fault ? fault->Inner() : nullptr);
  return refusal ? std::optional(HttpStatusCode(refusal->StatusCode)) : std::nullopt;
}

/// Of its content. Empty where the store doesn't tell.
std::string HashIn(const Commit& remote) {
  for (auto* key : {"content-md5", "md5hash"})
    if (const auto found = remote.Metadata().find(key);
        found != remote.Metadata().end() && found->second)
      return *found->second;
  return "";
}

}  // namespace

engine::Color CloudStorageSynchronizerSettings::AnyBrightColor() {
  const float hue = engine::randomScenery.Float(0, 6);
  const auto channel = [&](float at) {
    const float distance = std::fmod(at + hue, 6.f);
    return 1 - .7f * std::clamp(std::min(distance, 4 - distance), 0.f, 1.f);
  };
  return {channel(5), channel(3), channel(1)};
}

// ---------------------------------------------------------------- requests

bool CloudStorageSynchronizer::IsPaused() const { return engine::loop.realTime < pausedUntil; }

void CloudStorageSynchronizer::EndPause() {
  if (pausedUntil < untilRestart) pausedUntil = 0;
}

double CloudStorageSynchronizer::PauseAfter(int status) const {
  using enum HttpStatusCode;
  switch (HttpStatusCode(status)) {
    case RequestEntityTooLarge:
    case RequestUriTooLong:
      return untilRestart;
    case TooManyRequests:
      return settings.tooManyRequestsPauseDuration / 1000.;
    case InternalServerError:
    case BadGateway:
    case ServiceUnavailable:
    case GatewayTimeout:
    case InsufficientStorage:
      return settings.backendIssuePauseDuration / 1000.;
    default:
      return 0;
  }
}

Task<SynchronizationState> CloudStorageSynchronizer::Synchronize(SynchronizationState fromState,
                                                                 engine::Token cancellation) {
  if (IsPaused()) {
    const auto rest = engine::TimeSpan::Seconds(pausedUntil - engine::loop.realTime);
    DebugMessage(
        "Synchronize",
        " is paused until: " + (engine::DateTime::Now() + rest).ToText("MM/dd/yyyy HH:mm:ss"),
        ++requestTokenCounter);
    co_return fromState;
  }
  const auto request =
      co_await engine::Outcome(SynchronizerBase::Synchronize(fromState, cancellation));
  try {
    fromState = request.Get();
    unexpectedError = nullptr;
  } catch (const std::exception&) {
    unexpectedError = std::current_exception();
    engine::LogException(unexpectedError);
  }
  co_return fromState;
}

SynchronizationException CloudStorageSynchronizer::FaultFrom(SynchronizationState state,
                                                             int requestToken) const {
  const auto error = std::current_exception();
  DebugMessage("ParseCloudStorageException",
               "Failed synchronization attempt with Exception: " + MessageOf(error) + ".",
               requestToken);
  // The next request goes on from here, and nobody can go on from a fault.
  if (state == Faulted && fault) state = fault->State;
  return SynchronizationException(state == Faulted ? None : state, error);
}

Task<SynchronizationState> CloudStorageSynchronizer::SynchronizeState(SynchronizationState from,
                                                                      int requestToken,
                                                                      engine::Token cancellation) {
  const auto attempt =
      co_await engine::Outcome(from == Faulted ? RecoverState(requestToken, cancellation)
                                               : ResolveState(from, requestToken, cancellation));
  try {
    co_return attempt.Get();
  } catch (const CloudStorageBackendException& error) {
    const double pause = PauseAfter(error.StatusCode);
    if (pause) Pause(pause);
    const auto next = FaultFrom(from, requestToken);
    // The login may have expired while there was no network: only this request could notice.
    const bool mayRenew = error.StatusCode == int(HttpStatusCode::Unauthorized) &&
                          StatusIn(fault) != HttpStatusCode::Unauthorized;
    if (pause || error.StatusCode == int(HttpStatusCode::NotFound) ||
        (fault && fault->RecoverAttempts && !mayRenew))
      throw next;
    DebugMessage("SynchronizationState", "Hot retry before fault", requestToken);
    fault = std::make_shared<SynchronizationException>(next);
    fault->RecoverAttempts++;
    state = Faulted;
  } catch (const CloudStorageNetworkException&) {
    throw FaultFrom(from, requestToken);
  } catch (const std::exception& error) {
    // What a login server says that has ended the login.
    if (error.what() != std::string("Error 400 --> Invalid grant")) throw;
    DebugMessage("SynchronizeState",
                 Format("Unrecoverable {0} error. Pausing Synchronizer until game is restarted.",
                        error.what()),
                 requestToken);
    Pause(untilRestart);
    throw FaultFrom(from, requestToken);
  }
  co_return co_await SynchronizeState(Faulted, requestToken, cancellation);
}

Task<SynchronizationState> CloudStorageSynchronizer::RecoverState(int requestToken,
                                                                  engine::Token cancellation) {
  if (!fault) throw engine::InvalidOperationException("There is no fault to recover from");
  const auto last = fault;
  if (!last->Inner()) co_return Faulted;  // only a newer program mends that
  const auto status = StatusIn(last);
  const bool renews = status == HttpStatusCode::Unauthorized;
  DebugMessage("SynchronizeState",
               Format(renews ? "Trying to resolve {0}" : "Retrying to resolve {0}.",
                      status ? ToText(*status) : MessageOf(last->Inner())),
               requestToken);
  if (renews) co_await CloudStorageService->RefreshToken(cancellation);
  co_return co_await ResolveState(last->State, requestToken, cancellation);
}

// ---------------------------------------------------------------- both copies
//
// A reply without an identifier isn't the store's: asking for it fails then.

Task<SynchronizationState> CloudStorageSynchronizer::ResolveState(SynchronizationState from,
                                                                  int requestToken,
                                                                  engine::Token cancellation) {
  const auto say = [&](const char* message) {
    DebugMessage("ResolveState", message, requestToken);
  };
  say("Comparing with remote...");
  DebugMessage("Peek", "Peeking...", requestToken);
  const auto asked = co_await engine::Outcome(
      CloudStorageService->GetMetadata(RemoteResourcePath, {}, cancellation));
  if (!cancellation.Requested()) hasAnswer = true;  // else another request is on its way
  const auto remote = CommitIn(asked);
  const auto local = GetLocal();
  if (!remote) {
    if (local) co_await Create(local, requestToken, cancellation);
    co_return Synchronized;
  }
  switch (local ? local->CompareTo(*remote) : 1) {
    case 0:
      say("Already up to date.");
      break;
    case 1:
      co_await Pull(requestToken, cancellation);
      break;
    case -1:
      co_await Push(*remote, requestToken, cancellation);
      break;
    case app::ICommit::IsOutdated:
      engine::LogWarning(ToString() + " is out of date with remote. App update required.");
      fault = std::make_shared<OutdatedClientSynchronizationException>(from);
      co_return Faulted;
    default:
      throw engine::ArgumentOutOfRangeException("Commits can't be compared so");
  }
  co_return Synchronized;
}

Task<void> CloudStorageSynchronizer::Create(app::CommitPtr local, int requestToken,
                                            engine::Token cancellation) {
  DebugMessage("Create", "Creating...", requestToken);
  auto created = co_await CloudStorageService->Create(
      {.File = local->Data(), .Metadata = storage::GetUnmanagedMetadata(*local)},
      RemoteResourcePath, {}, cancellation);
  DebugMessage("Create",
               Format("Created resource {0} last modified {1}", created.PathToResource,
                      created.metadata["last-modified"]),
               requestToken);
  // Another device may have created it a moment later: only the next comparison tells what is
  // there.
  storage::GetIdentifier(created);
  OnSent(*local, created);
}

Task<void> CloudStorageSynchronizer::Pull(int requestToken, engine::Token cancellation) {
  DebugMessage("Pull", "Pulling...", requestToken);
  const auto read = co_await CloudStorageService->Read(RemoteResourcePath, {}, cancellation);
  if (cancellation.Requested()) std::rethrow_exception(engine::cancelled);
  const auto commit = std::make_shared<Commit>(read.File, read.metadata);
  storage::GetIdentifier(read);
  // While that was on its way, the child may have played on.
  if (const auto local = GetLocal(); local && local->CompareTo(*commit) != 1)
    throw CloudStorageBackendException(int(HttpStatusCode::PreconditionFailed),
                                       "The local copy has changed");
  SetLocal(commit);
  seenHash = storage::CalculateBase64EncodedMD5(read.File);
}

Task<void> CloudStorageSynchronizer::Push(Commit remote, int requestToken,
                                          engine::Token cancellation) {
  DebugMessage("Push", "Pushing...", requestToken);
  const std::string identifier = storage::GetIdentifier(remote);
  if (engine::IsBlank(identifier))
    throw CloudStorageBackendException(int(HttpStatusCode::PreconditionFailed),
                                       "resource identifier can't be null or empty");
  if (seenHash.empty() || HashIn(remote) != seenHash) co_await PrepareToReplace(cancellation);
  const auto local = GetLocal();
  const auto updated =
      co_await CloudStorageService->Update({.Identifier = identifier,
                                            .File = local->Data(),
                                            .Metadata = storage::GetUnmanagedMetadata(*local)},
                                           RemoteResourcePath, {}, cancellation);
  storage::GetIdentifier(updated);
  OnSent(*local, updated);
  seenHash = storage::CalculateBase64EncodedMD5(local->Data());
}

}  // namespace cloudsync::synchronization
