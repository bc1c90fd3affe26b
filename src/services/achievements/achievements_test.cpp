#include <gtest/gtest.h>

#include "engine/errors_test.h"
#include "engine/rehearsal.h"
#include "services/achievements/achievement_installers.h"

namespace services::achievements {
using engine::ErrorOf;
using engine::Object;

struct Stars : app::IStateable<int> {
  std::shared_ptr<int> count = std::make_shared<int>(5);
  std::shared_ptr<int> GetState() override { return count; }
  void SetState(std::shared_ptr<int> to) override { count = to; }
};

struct Says : AchievementComponent<>, IAchievementEvaluator, engine::IDispose {
  bool answer = true;
  int asked = 0, disposed = 0;
  bool Evaluate() override { return asked++, answer; }
  void Dispose() override { disposed++; }
};

std::shared_ptr<Achievement> Make(std::string name) {
  auto achievement = Object::Make<Achievement>();
  achievement->name = std::move(name);
  return achievement;
}

TEST(AchievementTest, HoldsWhenAllEnabledEvaluatorsDo) {
  const auto first = Make("First");
  EXPECT_TRUE(first->Evaluate());
  auto &yes = first->AddComponent<Says>(), &no = first->AddComponent<Says>(),
       &last = first->AddComponent<Says>();
  no.answer = false;
  EXPECT_FALSE(first->Evaluate());
  EXPECT_EQ(yes.asked, 1);
  EXPECT_EQ(last.asked, 0);
  no.enabled = false;
  EXPECT_TRUE(first->Evaluate());

  first->Achieve();
  EXPECT_EQ(ErrorOf([&] { first->Achieve(); }), "Achievement('First') already accomplished");
  const auto state = first->GetState();
  EXPECT_EQ(state->guid, "First");
  EXPECT_TRUE(state->accomplished && !state->seen);
  first->SetState(std::make_shared<AchievementData>("Other", false, true));
  EXPECT_TRUE(!first->Accomplished() && first->Seen());
}

TEST(AchievementTest, ComparesAStateWithItsGoal) {
  Stars stars;
  const auto five = Make("Five");
  auto& both = five->AddComponent<AchievementEqualsEvaluator<int>>();
  five->AddComponent<AchievementComparableEvaluator<int>>();
  five->Initialize();
  EXPECT_EQ(ErrorOf([&] { both.Evaluate(); }),
            "Source not found in achievement Achievement('Five')");
  auto& goal = five->AddComponent<AchievementComponent<int>>();
  goal.SetSource(&stars);
  for (const auto mode :
       {AchievementEquivalenceMode::Equatable, AchievementEquivalenceMode::Comparable}) {
    goal.equivalenceMode = mode;
    goal.target = 6;
    EXPECT_FALSE(goal.Evaluate() || both.Evaluate() || five->Evaluate());
    goal.PullState();
    EXPECT_TRUE(goal.Evaluate() && both.Evaluate() && five->Evaluate());
  }
  goal.target = 8;
  goal.PushState();
  EXPECT_EQ(*stars.count, 8);
}

TEST(AchievementTest, IsShownWithAPictureFromAFile) {
  const auto drawn = Make("Drawn");
  auto& picture = drawn->AddComponent<ThumbnailImageFromBytes>();
  drawn->Initialize();
  EXPECT_THROW(picture.Initialize(), engine::ArgumentException);
  picture.imageBytes.assign("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\1\2\0\0\0\x40", 24);
  picture.Initialize();
  EXPECT_EQ(drawn->image->size, (engine::Size{258, 64}));
}

// ---------------------------------------------------------------- the manager

/// Makes what begins with its letter.
struct Loader : IAchievementLoader, IPrioritizable {
  static inline std::string asked;
  char letter;
  int priority;
  Loader(char letter, int priority) : letter(letter), priority(priority) {}
  int Priority() const override { return priority; }
  bool Supports(const std::string& resource) const override { return resource != "Nobody"; }
  std::shared_ptr<IAchievement> Load(const std::string& resource) override {
    asked += letter;
    if (resource == "Broken") throw engine::IOException("disk");
    return resource[0] == letter ? Make(resource) : nullptr;
  }
};

struct AchievementManagerTest : testing::Test {
  std::shared_ptr<Achievement> bound = Make("Bound"), added = Make("Added");
  std::string events;
  std::optional<engine::Rehearsal> rehearsal;

  AchievementManagerTest() {
    Loader::asked.clear();
    bound->AddComponent<AchievementComponent<int>>().target = 5;
    rehearsal.emplace(engine::SceneSetup{.build = [this](engine::Scene& scene) {
      auto& container = scene.container;
      container.Bind(std::static_pointer_cast<app::IStateable<int>>(std::make_shared<Stars>()));
      for (const auto& [letter, priority] : {std::pair{'A', 5}, {'B', 10}})
        container.Bind<IAchievementLoader>(std::make_shared<Loader>(letter, priority));
      AchievementManagerMonoInstaller& installer =
          scene.AddChild().Add<AchievementManagerMonoInstaller>();
      installer.achievements = {bound};
      installer.achievementResources = {"A star"};
      installer.InstallBindings(container);
      auto& controller = scene.AddChild("Controller").Add<AchievementController>();
      controller.achievements = {added};
      controller.achievementResources = {"B side"};
      controller.installOnStart = controller.uninstallOnDestroy = true;
    }});
    auto& all = Manager();
    const auto note = [&](auto& event, char sign) {
      event.Add(&rehearsal->GetScene().root,
                [this, sign](auto& about) { events += sign + about.Guid() + " "; });
    };
    note(all.onAchievementAdded, '+');
    note(all.onAchievementRemoved, '-');
    note(all.onAchievementAccomplished, '!');
  }
  IAchievementManager& Manager() {
    return rehearsal->GetScene().container.Need<IAchievementManager>();
  }
  std::string Names() {
    std::string names;
    for (auto& achievement : Manager().Achievements()) names += achievement->Guid() + " ";
    return names;
  }
};

TEST_F(AchievementManagerTest, HoldsWhatIsBoundLoadedAndAddedByAScene) {
  rehearsal->Frames(1);
  EXPECT_EQ(Names(), "Bound A star Added B side ");
  EXPECT_EQ(Loader::asked, "BAB");
  EXPECT_TRUE(Manager().Evaluate(*bound));  // with what is bound for its component
  Manager().Achieve(*bound);
  EXPECT_THROW(Manager().Achieve(*bound), engine::InvalidOperationException);
  Destroy(rehearsal->Find("Controller"));
  rehearsal->Frames(1);
  EXPECT_EQ(Names(), "Bound A star ");
  EXPECT_EQ(events, "+Added +B side !Bound -Added -B side ");
}

TEST_F(AchievementManagerTest, SaysWhatIsWrong) {
  rehearsal->Frames(1);
  auto& all = Manager();
  const auto stranger = Make("X");
  EXPECT_EQ(ErrorOf([&] { all.Add(nullptr); }), "Achievement is null");
  EXPECT_EQ(ErrorOf([&] { all.Add(bound); }), "Achievement Achievement('Bound') already contained");
  EXPECT_EQ(ErrorOf([&] { all.Remove(*stranger); }),
            "Achievement Achievement('X') is not contained");
  EXPECT_EQ(ErrorOf([&] { all.Evaluate(*stranger); }),
            "The achievement Achievement('X') has not been added");
  for (auto* nothing : {"Nobody", "C"})
    EXPECT_EQ(ErrorOf([&] { all.Load(nothing); }),
              std::string(nothing) + " was not found: No compatible loader");
  EXPECT_EQ(ErrorOf([&] { all.Load("Broken"); }), "Broken was not found");
}

TEST_F(AchievementManagerTest, LetsGoOfWhatItHeld) {
  rehearsal->Frames(1);
  auto removed = Make("Removed"), cleared = Make("Cleared");
  auto &one = removed->AddComponent<Says>(), &other = cleared->AddComponent<Says>();
  removed->dontUnload = true;
  Manager().Add(removed);
  Manager().Add(cleared);
  const std::weak_ptr<IAchievement> isKept = removed;
  Manager().Remove(*removed);
  EXPECT_EQ(one.disposed, 1);
  removed.reset();
  EXPECT_FALSE(isKept.expired());
  events.clear();
  Manager().Clear();
  EXPECT_EQ(events, "-Bound -A star -Added -B side -Cleared ");
  EXPECT_EQ(Names(), "");
  EXPECT_EQ(other.disposed, 0);  // not before the scene ends
  rehearsal->Get<AchievementController>().uninstallOnDestroy = false;
  const auto kept = isKept.lock();
  rehearsal.reset();
  EXPECT_EQ(other.disposed, 1);
  EXPECT_EQ(one.disposed, 1) << "it was removed before";
}

}  // namespace services::achievements
