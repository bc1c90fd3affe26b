#include "family/service/wumba_family_service_backend.h"

namespace family::service {

engine::Task<std::string> WumbaFamilyServiceBackend::LoadSubtitles(std::string, std::string,
                                                                   engine::Token) {
  throw engine::NotImplementedException("LoadSubtitles");
  co_return "";
}

}  // namespace family::service
