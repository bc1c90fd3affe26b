#include <gtest/gtest.h>

#include <fstream>

#include "app/profiles/profile_file.h"
#include "app/profiles/profile_manager_storer.h"
#include "app/profiles/profile_service.h"
#include "app/profiles/profile_session_manager.h"
#include "app/storage/memory_data_storage.h"
#include "engine/errors_test.h"
#include "engine/files.h"
#include "engine/rehearsal.h"

namespace app {
namespace {
using engine::ErrorOf;

struct Shoes final : engine::Stored<Shoes, IProfileMetadata> {
  int size = 0;
  bool Equals(const IProfileMetadata& other) const override {
    const auto* shoes = dynamic_cast<const Shoes*>(&other);
    return shoes && shoes->size == size;
  }
  template <class V>
  void Describe(V&& field) {
    field("size", size);
  }
};

ProfilePtr Child(const std::string& id, const std::string& name = "") {
  return std::make_shared<Profile>(id, name);
}

struct ProfilesTest : testing::Test, IObserver<ProfileManagerStatePtr> {
  struct Listener : engine::Object {
    std::string heard;
  };
  std::shared_ptr<Listener> ear = engine::Object::Make<Listener>();
  std::shared_ptr<ProfileManager> manager = std::make_shared<ProfileManager>(2);
  ProfilePtr ann = Child("7", "Ann"), bob = Child("8", "Bob");

  ProfilesTest() {
    const auto tell = [&](engine::Event<IProfile&>& event, const char* what) {
      event.Add(ear.get(),
                [this, what](IProfile& profile) { ear->heard += what + profile.Id() + " "; });
    };
    tell(manager->onAdded, "+");
    tell(manager->onRemoved, "-");
    tell(manager->onUpdated, "~");
    tell(manager->onSelected, "!");
  }
  void OnNext(const ProfileManagerStatePtr& state) override {
    ear->heard += "[" + std::to_string(state->profiles.size()) + state->current + "] ";
  }
  std::string Heard() { return std::exchange(ear->heard, ""); }
};

TEST_F(ProfilesTest, TellWhatChanges) {
  auto subscription = manager->Subscribe(*this);
  const auto second = manager->Subscribe(*this);
  manager->AddAndSelect(ann);
  manager->SetCurrent(*ann);
  manager->Add(bob);
  EXPECT_EQ(Heard(), "[0] +7 [1] !7 [17] +8 [27] ");
  EXPECT_EQ(ErrorOf([&] { manager->Add(ann); }), "Profile(7) would provoke an excess of capacity");
  manager->Update(*bob);
  manager->Remove(*Child("7"));
  EXPECT_EQ(Heard(), "~8 [27] -7 [17] ");
  EXPECT_FALSE(manager->Current());
  for (auto& [call, error] : std::vector<std::pair<std::function<void()>, std::string>>{
           {[&] { manager->Add(Child("8", "Eve")); }, "Profile(8) has already been added"},
           {[&] { manager->Remove(*ann); }, "Profile(7) has not been added"},
           {[&] { manager->Update(*ann); }, "Profile(7) not added"},
           {[&] { manager->SetCurrent(*ann); }, "Profile(7) not added"}})
    EXPECT_EQ(ErrorOf(call), error);
  manager->Add(ann);
  EXPECT_EQ(manager->Current(), ann) << "it is the current one again";
  subscription = {};
  Heard();
  manager->Clear();
  EXPECT_EQ(Heard(), "");
}

TEST_F(ProfilesTest, ComeBackFromTheirStore) {
  storage::MemoryDataStorage store;
  ProfileManagerStorer storer(*manager, store);
  storer.Initialize();
  ann->GetOrCreate<Shoes>()->size = 31;
  manager->AddAndSelect(ann);
  manager->Add(bob);

  ProfileManager other(1);
  ProfileManagerStorer otherStorer(other, store);
  otherStorer.Initialize();
  EXPECT_EQ(other.Current()->Nickname(), "Ann");
  EXPECT_EQ(other.Current()->Get<Shoes>()->size, 31);
  EXPECT_EQ(other.Capacity(), 2);
  const std::string text = engine::ToJson(*manager->GetState());
  auto read = engine::FromJson<ProfileManagerState>(text);
  EXPECT_TRUE(read.profiles[0]->Get<Shoes>()->Equals(*ann->Get<Shoes>()));
  EXPECT_TRUE(read.profiles[1]->Metadata().empty());
  read = engine::FromJson<ProfileManagerState>(R"({"profiles":[null,{"id":"9"},null]})");
  ASSERT_EQ(read.profiles.size(), 1);
  EXPECT_EQ(read.profiles[0]->Id(), "9");
}

TEST_F(ProfilesTest, HaveOneSessionEachAndOneThatPlays) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  manager->Add(ann);
  const auto sessions = engine::Object::Make<ProfileSessionManagerStub>(manager);
  sessions->Initialize();
  manager->Add(bob);
  EXPECT_EQ(sessions->Sessions().size(), 2);
  EXPECT_FALSE(sessions->GetCurrent());
  EXPECT_EQ(ErrorOf([&] { sessions->Create(ann); }), "Profile(7) already added");

  auto play = sessions->Start(ann);
  rehearsal.Seconds(2);
  play = sessions->Start(bob);
  rehearsal.Seconds(2);
  EXPECT_EQ(sessions->GetCurrent()->GetProfile(), bob);
  auto& time = dynamic_cast<ProfilePlaySession&>(*play.Get());
  time.Pause();
  EXPECT_FALSE(sessions->GetCurrent());
  rehearsal.Seconds(5);
  time.Resume();
  rehearsal.Seconds(1);
  const auto quit = sessions->Quit(bob);
  EXPECT_EQ(quit.Get(), play.Get());
  EXPECT_NEAR(time.Elapsed().TotalSeconds(), 3, .1);
  EXPECT_TRUE(time.endDateTime);

  manager->Remove(*bob);
  EXPECT_EQ(sessions->Sessions().size(), 1);
  sessions->Dispose();
}

TEST_F(ProfilesTest, AreServedWithoutAnAccount) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  const auto service = std::make_shared<ProfileServiceStub>();
  const auto await = [&](auto task) {
    rehearsal.Until([&] { return task.Ended(); }, 1);
    return task.Get();
  };
  const auto eve = await(service->Create("Eve", {}));
  EXPECT_EQ(eve->Id(), "0");
  EXPECT_EQ(await(service->Create("Sue", {}))->Id(), "1");
  await(service->Delete(eve, {}));
  EXPECT_EQ(await(service->Create("Tom", {}))->Id(), "2") << "1 is Sue's";
  engine::WriteFile(ProfileFile("3"), "{}");
  EXPECT_EQ(await(service->Create("Max", {}))->Id(), "4") << "3 has left its progress";
  engine::DeleteFile(ProfileFile("3"));
  const auto old = engine::PersistentDataPath() / "profile_5.json";
  engine::WriteFile(old, "{}");
  EXPECT_EQ(await(service->Create("Ida", {}))->Id(), "6") << "the same, by an older version";
  engine::DeleteFile(old);
  await(service->Delete(Child("6"), {}));
  EXPECT_EQ(await(service->Create("Eva", {}))->Id(), "7") << "6 was somebody else";
  await(service->Update(Child("2", "Tim"), {}));
  EXPECT_EQ(await(service->Get("2", {}))->Nickname(), "Tim");
  EXPECT_EQ(await(service->GetProfiles({})).size(), 4);
  EXPECT_EQ(ErrorOf([&] { await(service->Get("0", {})); }), "This should be a status code");
  ProfileServiceStub next({Child("0"), Child("1"), Child("7")});
  await(next.Delete(Child("1"), {}));
  await(next.Delete(Child("7"), {}));
  EXPECT_EQ(await(next.Create("Leo", {}))->Id(), "2") << "1 was there before the start";
}

TEST(ProfileFiles, StayInTheirFolder) {
  EXPECT_EQ(ProfileFile("Zoë 7..").filename(), "profile_Zoë 7...json");
  for (std::string id : {"../7", "a\\b", "App"})
    EXPECT_THROW(ProfileFile(id), engine::ArgumentException) << id;
  EXPECT_THROW(ProfileFile(std::string("a\0b", 3)), engine::ArgumentException);
}

}  // namespace
}  // namespace app
