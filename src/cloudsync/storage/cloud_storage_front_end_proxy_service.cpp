#include "cloudsync/storage/cloud_storage_front_end_proxy_service.h"

#include "cloudsync/storage/cloud_storage_utility.h"
#include "cloudsync/storage/replies.h"
#include "engine/crypto.h"
#include "engine/record.h"

namespace cloudsync::storage {
using engine::Task;

namespace {

struct Upload {
  std::string File;
  std::optional<MetadataMap> Metadata;
  std::string Identifier;

  template <class V>
  void Describe(V&& field) {
    field("File", File);
    field("Metadata", Metadata);
    field("Md5HashOfFileToReplace", Identifier);
    field("Identifier", Identifier);
  }
};

struct DeleteRequest {
  std::string Md5HashOfFileToDelete;

  template <class V>
  void Describe(V&& field) {
    field("Md5HashOfFileToDelete", Md5HashOfFileToDelete);
  }
};

/// This server tells versions apart by their hashes.
template <class Result>
Result PatchMD5HashIdentifier(Result result) {
  result.metadata["identifier"] = GetText(result, "md5hash");
  return result;
}

}  // namespace

Task<engine::WebReply> CloudStorageFrontEndProxyServiceBase::Ask(std::string method,
                                                                 std::string endpoint,
                                                                 std::string body,
                                                                 Progress progress,
                                                                 engine::Token token) {
  engine::WebRequest request = BuildRequest(method, endpoint);
  request.body = std::move(body);
  if (!request.body.empty()) request.headers.Set("Content-Type", "application/json");
  co_return co_await SendRequest(std::move(request), progress, token);
}

Task<UpdateResult> CloudStorageFrontEndProxyServiceBase::Create(CreateRequest create,
                                                                std::string resourcePath,
                                                                Progress progress,
                                                                engine::Token token) {
  UpdateRequest update{.Identifier = CalculateBase64EncodedMD5(create.File),
                       .File = std::move(create.File),
                       .Metadata = std::move(create.Metadata)};
  return Update(std::move(update), std::move(resourcePath), std::move(progress), token);
}

Task<UpdateResult> CloudStorageFrontEndProxyServiceBase::Update(UpdateRequest update,
                                                                std::string resourcePath,
                                                                Progress progress,
                                                                engine::Token token) {
  AssertLowerCase(update.Metadata);
  Upload upload{.File = engine::Base64(update.File), .Identifier = update.Identifier};
  if (!update.Metadata.empty()) upload.Metadata = std::move(update.Metadata);
  const auto reply = co_await Ask("POST", resourcePath, engine::ToJson(upload), progress, token);
  co_return PatchMD5HashIdentifier(ParseUpdateResult(reply.body));
}

Task<ReadResult> CloudStorageFrontEndProxyServiceBase::Read(std::string resourcePath,
                                                            Progress progress,
                                                            engine::Token token) {
  const auto reply = co_await Ask("GET", resourcePath, "", progress, token);
  co_return PatchMD5HashIdentifier(ParseReadResult(reply.body));
}

Task<MetadataResult> CloudStorageFrontEndProxyServiceBase::GetMetadata(std::string resourcePath,
                                                                       Progress progress,
                                                                       engine::Token token) {
  const auto reply = co_await Ask("GET", "meta/" + resourcePath, "", progress, token);
  co_return PatchMD5HashIdentifier(ParseMetadataResult(reply.body));
}

Task<MetadataListResult> CloudStorageFrontEndProxyServiceBase::GetMetadataList(
    Progress progress, engine::Token token) {
  MetadataListResult list = ParseListResult((co_await Ask("GET", "", "", progress, token)).body);
  for (auto& [path, resource] : list.Inventory) resource = PatchMD5HashIdentifier(resource);
  co_return list;
}

Task<void> CloudStorageFrontEndProxyServiceBase::Delete(std::string resourcePath,
                                                        std::string identifier, Progress,
                                                        engine::Token token) {
  DeleteRequest request{identifier};
  const auto reply = co_await Ask("DELETE", resourcePath, engine::ToJson(request), {}, token);
  if (IsPage(reply)) RefuseReply(reply);
}

}  // namespace cloudsync::storage
