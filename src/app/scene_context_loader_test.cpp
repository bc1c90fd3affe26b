#include "app/scene_context_loader.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"
#include "engine/scene_catalog.h"
#include "engine/screen.h"

namespace app {
namespace {
using engine::LoadMode;
using engine::Scene;
using Relationship = LoadSceneRelationship;

class SceneLoaders : public testing::Test {
 protected:
  SceneLoaders() {
    for (auto* name : {"A", "B", "C"}) engine::SceneCatalog::Add(name, [](Scene&) {});
    engine::SceneCatalog::Add("Broken", [](Scene&) { throw engine::Exception("broken"); });
    Scene::onClosed.Add(ear.get(), [this](Scene& scene) { closed += scene.Name() + " "; });
  }
  ISceneContextLoader& LoaderOf(const std::string& scene) {
    return Scene::Find(scene)->container.Need<SceneContextLoader>();
  }
  void Load(const std::string& from, const std::string& scene, LoadMode mode, Relationship to) {
    const size_t releases = engine::assetReleases;
    const auto loader = LoaderOf(from).LoadSceneAsync(scene, mode, to);
    rehearsal.Frames(12);
    EXPECT_EQ(engine::assetReleases, releases + 1);
    EXPECT_EQ(loader.Get()->Context(), Scene::Find(scene));
  }
  std::string Open() {
    std::string open;
    for (auto* scene : Scene::All()) {
      auto* parent = SceneContextExtensions::GetParentContext(*scene);
      open += scene->Name() + (parent ? "<" + parent->Name() : "") + " ";
    }
    return open;
  }

  std::string closed;
  std::shared_ptr<engine::Living> ear = std::make_shared<engine::Living>();
  std::shared_ptr<SceneContextLoader::Settings> settings =
      std::make_shared<SceneContextLoader::Settings>();
  engine::Rehearsal rehearsal{engine::SceneSetup{
      .name = "Hub",
      .bindings = [this](engine::Container& container) { container.Bind(settings); }}};
};

TEST_F(SceneLoaders, AChildReplacesTheOthersBelowTheNewestFirst) {
  Load("Hub", "A", LoadMode::Additive, Relationship::Child);
  Load("Hub", "B", LoadMode::Additive, Relationship::Child);
  EXPECT_EQ(Open(), "Hub A<Hub B<Hub ");
  Load("Hub", "C", LoadMode::Single, Relationship::Child);
  EXPECT_EQ(closed, "B A ");
  EXPECT_EQ(Open(), "Hub C<Hub ");
}

TEST_F(SceneLoaders, ANewSceneHasThreeFramesToItself) {
  const auto loader = LoaderOf("Hub").LoadSceneAsync("A", LoadMode::Additive, Relationship::Child);
  ASSERT_TRUE(rehearsal.Until([] { return Scene::Find("A"); }, 1));
  rehearsal.Frames(2);
  EXPECT_FALSE(loader.Ended());
  rehearsal.Frames(1);
  EXPECT_TRUE(loader.Succeeded());
}

TEST_F(SceneLoaders, ASiblingReplacesTheSceneThatAsksForIt) {
  Load("Hub", "A", LoadMode::Additive, Relationship::Child);
  Load("A", "B", LoadMode::Single, Relationship::Sibling);
  EXPECT_EQ(Open(), "Hub B<Hub ");
  Load("Hub", "C", LoadMode::Single, Relationship::Sibling);
  EXPECT_EQ(Open(), "C ") << "at the top, it replaces everything";
}

TEST_F(SceneLoaders, OneThatCantOpenReplacesNone) {
  Load("Hub", "A", LoadMode::Additive, Relationship::Child);
  for (auto relationship : {Relationship::Sibling, Relationship::Child, Relationship::None}) {
    const auto broken = LoaderOf("A").LoadSceneAsync("Broken", LoadMode::Single, relationship);
    rehearsal.Frames(12);
    EXPECT_THROW(broken.Get(), engine::Exception);
    EXPECT_EQ(Open(), "Hub A<Hub ");
  }
}

TEST_F(SceneLoaders, WhatClosesMeanwhileWantsNoChildAnyMore) {
  for (const int frames : {0, 1}) {
    Load("Hub", "A", LoadMode::Additive, Relationship::Child);
    const auto child = LoaderOf("A").LoadSceneAsync("B", LoadMode::Additive, Relationship::Child);
    rehearsal.Frames(frames);
    Scene::Find("A")->Close();
    rehearsal.Frames(12);
    EXPECT_TRUE(child.WasCancelled());
    EXPECT_EQ(Open(), "Hub ");
  }
}

TEST_F(SceneLoaders, OfTwoQuickPressesTheLastWinsAndTheScreenIsNeverEmpty) {
  Load("Hub", "A", LoadMode::Additive, Relationship::Child);
  for (int apart = 0; apart < 6; apart++) {
    for (auto* scene : {"B", "C", "A"}) {
      auto& pressed = LoaderOf(Scene::All().back()->Name());
      pressed.LoadSceneAsync(scene, LoadMode::Single, Relationship::Sibling).Ignore();
      for (int frame = 0; frame < apart; frame++) {
        rehearsal.Frames(1);
        ASSERT_EQ(Scene::All().size(), 2) << Open();
      }
    }
    rehearsal.Frames(12);
    EXPECT_EQ(Open(), "Hub A<Hub ");
  }
}

TEST_F(SceneLoaders, OverlappingAndFailedLoadsKeepTheirBindingsToThemselves) {
  auto text = [](const char* text) {
    return
        [=](engine::Container& container) { container.Bind(std::make_shared<std::string>(text)); };
  };
  auto& hub = LoaderOf("Hub");
  const auto broken =
      hub.LoadSceneAsync("Broken", LoadMode::Additive, Relationship::Child, text("broken"));
  const auto a = hub.LoadSceneAsync("A", LoadMode::Additive, Relationship::Child, text("a"));
  const auto b = hub.LoadSceneAsync("B", LoadMode::Additive, Relationship::None, text("b"));
  rehearsal.Frames(12);
  EXPECT_THROW(broken.Get(), engine::Exception);
  EXPECT_EQ(a.Get()->Context()->container.Need<std::string>(), "a");
  EXPECT_EQ(b.Get()->Context()->container.Need<std::string>(), "b");
  EXPECT_EQ(Open(), "Hub A<Hub B ");
  const auto wrong = hub.LoadSceneAsync("A", LoadMode::Single, Relationship(3));
  EXPECT_THROW(wrong.Get(), engine::ArgumentOutOfRangeException);
  EXPECT_EQ(Open(), "Hub A<Hub B ");
}

TEST_F(SceneLoaders, AContractFindsTheSceneAbove) {
  settings->scenes = {{{"A"}, "Profile", ""}, {{"B"}, "", "Other"}, {{"B"}, "", "Profile"}};
  Load("Hub", "A", LoadMode::Additive, Relationship::Child);
  Load("Hub", "B", LoadMode::Additive, Relationship::Child);
  EXPECT_EQ(Open(), "Hub A<Hub B<A ");
  EXPECT_EQ(SceneContextExtensions::GetAncestorContexts(*Scene::Find("B")).size(), 2);
  const auto unloading = LoaderOf("B").UnloadSceneAsync("A");
  rehearsal.Frames(2);
  EXPECT_TRUE(unloading.Succeeded());
  EXPECT_EQ(Open(), "Hub B ");
  for (auto relationship : {Relationship::Sibling, Relationship::None}) {
    const auto orphan = LoaderOf("B").LoadSceneAsync("B", LoadMode::Single, relationship);
    rehearsal.Frames(12);
    EXPECT_THROW(orphan.Get(), engine::InvalidOperationException);
    EXPECT_EQ(Open(), "Hub B ") << "nothing closes for a scene that can't open";
  }
}

TEST_F(SceneLoaders, ALoadMayBeHeldBackAndIsMadeTheActiveScene) {
  auto& container = Scene::Find("Hub")->container;
  container.BindNew<SceneContextLoaderSetActiveSceneDecorator>();
  std::shared_ptr<engine::SceneLoad> held;
  const auto loader = container.Need<SceneContextLoaderSetActiveSceneDecorator>().LoadSceneAsync(
      "A", LoadMode::Additive, Relationship::Child, nullptr, nullptr, [&](auto load) {
        held = load;
        held->allowActivation = false;
      });
  rehearsal.Frames(12);
  EXPECT_TRUE(Scene::IsLoaded("A"));
  EXPECT_EQ(Scene::Find("A"), nullptr);
  EXPECT_FLOAT_EQ(held->Progress(), .9f);
  held->allowActivation = true;
  rehearsal.Frames(12);
  EXPECT_EQ(Scene::Active()->Name(), "A");
  EXPECT_EQ(held->Progress(), 1);
}

}  // namespace
}  // namespace app
