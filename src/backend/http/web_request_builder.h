// What requests for tokens share. The rest of a request is set as it stands in WebRequest.
#pragma once

#include "engine/record.h"
#include "engine/web_request.h"

namespace backend::http {

/// Records are short. A reader makes much more of a text, and that is the memory of a tablet.
constexpr size_t longestRecord = 1 << 20;

struct WebRequestBuilder {
  /// Each takes the place of one with its name. Without a list the request stays as it is.
  static void SetHeaders(engine::WebRequest& request, const engine::WebHeaders* headers) {
    if (!headers) return;
    for (auto& [name, value] : *headers) request.headers.Set(name, value);
  }
  /// Fields that the reply lacks keep their values, and an error doesn't repeat it: it holds
  /// secrets.
  template <engine::Record T>
  static T DeserializeJsonResponse(const engine::WebReply& reply) {
    if (reply.body.empty())
      throw engine::InvalidOperationException("There is no json body to deserialize");
    return engine::FromJson<T>(reply.body);
  }
};

}  // namespace backend::http
