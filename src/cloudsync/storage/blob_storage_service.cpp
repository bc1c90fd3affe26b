#include "cloudsync/storage/blob_storage_service.h"

#include "cloudsync/storage/cloud_storage_utility.h"
#include "engine/blanks.h"
#include "engine/uri.h"

namespace cloudsync::storage {
using engine::Task;
using engine::Token;
using engine::WebHeaders;
using engine::WebReply;

namespace {

constexpr std::string_view metadataPrefix = "x-ms-meta-";

/// What the store itself tells of each file.
MetadataMap OwnMetadata(const std::string& path, const WebHeaders& headers) {
  MetadataMap metadata{{"filename", path.substr(path.rfind('/') + 1)},
                       {"identifier", headers.Get("etag")}};
  for (auto* name : {"etag", "createdon", "last-modified", "content-md5", "content-length"})
    metadata[name] = headers.Get(name);
  return metadata;
}

MetadataMap GenerateMetadata(const std::string& path, const WebReply& reply) {
  if (!reply.headers.Get("etag") || IsPage(reply)) RefuseReply(reply);
  MetadataMap metadata = OwnMetadata(path, reply.headers);
  for (auto& [name, value] : reply.headers) {
    const std::string lower = ToLower(name);
    if (!lower.starts_with(metadataPrefix)) continue;
    auto& known = metadata[lower.substr(metadataPrefix.size())];
    if (!known) known = value;
  }
  return metadata;
}

}  // namespace

Task<UpdateResult> BlobStorageService::Create(CreateRequest create, std::string uri,
                                              Progress progress, Token token) {
  // Whatever a server has said, what is there is never replaced so.
  WebHeaders headers{{"if-none-match", "*"},
                     {"content-md5", CalculateBase64EncodedMD5(create.File)}};
  return PutRequest(std::move(create), std::move(uri), std::move(headers), std::move(progress),
                    token);
}

Task<UpdateResult> BlobStorageService::Update(UpdateRequest update, std::string uri,
                                              Progress progress, Token token) {
  if (engine::IsBlank(update.Identifier))
    throw engine::ArgumentNullException("Identifier can't be null.");
  WebHeaders headers{{"if-match", update.Identifier},
                     {"content-md5", CalculateBase64EncodedMD5(update.File)}};
  co_return co_await PutRequest({.File = std::move(update.File),
                                 .ContentType = std::move(update.ContentType),
                                 .Metadata = std::move(update.Metadata)},
                                std::move(uri), std::move(headers), std::move(progress), token);
}

Task<UpdateResult> BlobStorageService::PutRequest(CreateRequest file, std::string uri,
                                                  WebHeaders headers, Progress progress,
                                                  Token token) {
  if (engine::IsBlank(file.ContentType))
    throw engine::ArgumentException("ContentType cannot be null or empty!");
  AssertLowerCase(file.Metadata);
  const std::string path = engine::Uri::FromText(uri).path;
  const MetadataMap own = OwnMetadata(path, {});
  for (auto& [key, value] : file.Metadata) {
    if (own.contains(key)) throw engine::ArgumentException("The store itself writes " + key);
    if (value) headers.emplace_back(std::string(metadataPrefix) + key, *value);
  }
  headers.emplace_back("x-ms-blob-type", "BlockBlob");
  headers.emplace_back("Content-Type", file.ContentType);

  const WebReply reply = co_await SendRequest({.method = "PUT",
                                               .url = uri,
                                               .headers = std::move(headers),
                                               .body = std::move(file.File),
                                               .timeout = timeout},
                                              progress, token);
  UpdateResult result;
  result.PathToResource = path;
  result.metadata = GenerateMetadata(path, reply);
  for (auto& [key, value] : file.Metadata) result.metadata[key] = value;
  co_return result;
}

Task<ReadResult> BlobStorageService::Read(std::string uri, Progress progress, Token token) {
  const std::string path = engine::Uri::FromText(uri).path;
  WebReply reply = co_await SendRequest({.url = uri, .timeout = timeout}, progress, token);
  ReadResult result;
  result.metadata = GenerateMetadata(path, reply);
  // Without a length in its head, half a reply looks whole.
  const auto hash = result.metadata["content-md5"];
  if (hash && *hash != CalculateBase64EncodedMD5(reply.body)) RefuseReply(reply);
  result.File = std::move(reply.body);
  co_return result;
}

Task<MetadataResult> BlobStorageService::GetMetadata(std::string uri, Progress progress,
                                                     Token token) {
  const std::string path = engine::Uri::FromText(uri).path;
  const WebReply reply =
      co_await SendRequest({.method = "HEAD", .url = uri, .timeout = timeout}, progress, token);
  MetadataResult result;
  result.metadata = GenerateMetadata(path, reply);
  co_return result;
}

Task<void> BlobStorageService::Delete(std::string uri, std::string identifier, Progress progress,
                                      Token token) {
  if (engine::IsBlank(identifier)) throw engine::ArgumentNullException("identifier can't be null.");
  const WebReply reply = co_await SendRequest(
      {.method = "DELETE", .url = uri, .headers = {{"if-match", identifier}}, .timeout = timeout},
      progress, token);
  if (IsPage(reply)) RefuseReply(reply);
}

}  // namespace cloudsync::storage
