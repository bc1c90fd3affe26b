#include "family/core/ui_compatibility_manager.h"

#include "engine/format.h"
#include "engine/log.h"

namespace family::core {
namespace {

void LogColored(const char* color, const std::string& text) {
  engine::Log(engine::Format("<color=#{0}>{1}</color>", color, text));
}

}  // namespace

engine::Task<void> UICompatibilityManager::ShowUIModal(std::string source,
                                                       engine::Token cancellation,
                                                       Progress progress) {
  if (!std::ranges::count(sources, source)) {
    if (sources.empty() && beforeShowUIModalCommand)
      co_await beforeShowUIModalCommand->Execute(cancellation, progress);
    if (!std::ranges::count(sources, source)) {  // nor has it come meanwhile
      LogColored("00FF00", "Added source: " + source);
      sources.push_back(std::move(source));
    }
  }
  Tell("ShowUIModal", "00FFFF");
}

engine::Task<void> UICompatibilityManager::CloseUIModal(std::string source,
                                                        engine::Token cancellation,
                                                        Progress progress) {
  if (std::erase(sources, source)) LogColored("FF0000", "Removed source: " + source);
  if (sources.empty() && afterClosingUIModalCommand)
    co_await afterClosingUIModalCommand->Execute(cancellation, progress);
  Tell("CloseUIModal", "FF00FF");
}

void UICompatibilityManager::Tell(const char* call, const char* color) const {
  LogColored(color, engine::Format("{0} sources: {1}", call, sources.size()));
}

}  // namespace family::core
