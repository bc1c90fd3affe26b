// For tests of the family's frame.
#pragma once

#include <gtest/gtest.h>

#include "engine/rehearsal.h"
#include "family/frame/wumba_family_installer.h"

namespace family {

/// One run of the program in which the frame is there, with that scene open.
class FamilyVisit : public engine::Rehearsal {
 public:
  explicit FamilyVisit(const std::string& scene = "FamilyCharacters")
      : Rehearsal(scene, {.bindings = [](auto&) { frame::InstallFamily(); }}) {
    FollowNewest();
  }
  core::WumbaFamilyManager& Manager() const { return core::WumbaFamilyManager::Need(); }

  /// What analytics heard since the last call and begins so, without that.
  std::vector<std::string> TakeEvents(const std::string& start) {
    std::vector<std::string> events;
    const std::string before = "Analytics Event: " + start;
    for (auto& entry : TakeLog())
      if (entry.text.starts_with(before)) events.push_back(entry.text.substr(before.size()));
    return events;
  }
  /// For at most ten seconds.
  template <class T>
  T Await(const engine::Task<T>& task) {
    EXPECT_TRUE(Until([&] { return task.Ended(); }, 10));
    return task.Get();
  }
};

}  // namespace family
