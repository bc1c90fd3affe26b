#include "cloudsync/profiles/sync_profile_manager.h"

#include <gmock/gmock.h>

#include "cloudsync/synchronization/synchronizer_test.h"
#include "engine/errors_test.h"

namespace cloudsync::profiles {
namespace {
using app::Profile;
using app::ProfilePtr;
using engine::ErrorOf;
using synchronization::SynchronizationException;
using synchronization::SynchronizerPtr;
using synchronization::ToldSynchronizer;
using testing::ElementsAre;
using enum synchronization::SynchronizationState;

ProfilePtr Child(const std::string& id) { return std::make_shared<Profile>(id); }

class SyncProfileManagerTest : public testing::Test {
 protected:
  SyncProfileManagerTest() { made->Initialize(); }

  ToldSynchronizer& Of(const std::string& id) {
    return dynamic_cast<ToldSynchronizer&>(*synchronizers->Get(*Child(id)));
  }
  void Wait() {
    for (int frame = 0; frame < 10; frame++) engine::loop.Frame();
  }
  std::string Ids() {
    std::string ids;
    for (auto& profile : manager->Profiles()) ids += profile->Id();
    return ids;
  }

  const std::shared_ptr<app::ProfileServiceStub> service =
      std::make_shared<app::ProfileServiceStub>(std::vector{Child("2"), Child("3")}, .05);
  const std::shared_ptr<synchronization::ProfileSynchronizerManager> synchronizers =
      engine::Object::Make<synchronization::ProfileSynchronizerManager>(
          std::make_shared<app::FuncFactory<SynchronizerPtr, ProfilePtr>>(
              [](auto profile) { return engine::Object::Make<ToldSynchronizer>(profile); }));
  const std::shared_ptr<SyncProfileManager> made = engine::Object::Make<SyncProfileManager>(
      std::make_shared<app::ProfileManager>(4), service, synchronizers);
  const std::shared_ptr<ISyncProfileManager> manager = made;
};

TEST_F(SyncProfileManagerTest, WhoeverIsHereSendsWhatItReaches) {
  const auto stored = std::make_shared<app::ProfileManagerState>();
  stored->profiles = {std::make_shared<Profile>("1")};
  manager->SetState(stored);
  manager->Add(Child("2"));
  for (auto* id : {"1", "2"}) EXPECT_TRUE(synchronizers->Contains(*Child(id))) << id;
}

TEST_F(SyncProfileManagerTest, TakesOverTheServicesList) {
  manager->Add(Child("1"));
  manager->Add(Child("2"));
  const auto request = manager->Synchronize();
  Wait();
  EXPECT_EQ(Ids(), "12") << "nobody goes before all is in the cloud";
  const auto first = synchronizers->Get(*Child("1"));
  Of("1").End(Synchronized);
  Wait();
  EXPECT_EQ(Ids(), "23");
  EXPECT_EQ(dynamic_cast<ToldSynchronizer&>(*first).calls, "None dispose ");
  EXPECT_FALSE(request.Ended());
  Of("2").End(Synchronized);
  Of("3").End(Synchronized);
  Wait();
  EXPECT_EQ(request.Get().size(), 2);
}

TEST_F(SyncProfileManagerTest, DoesNotJudgeWhoComesOrGoesWhileTheServiceAnswers) {
  manager->Add(Child("2"));
  const auto request = manager->Synchronize();
  manager->Add(Child("1"));
  manager->Remove(*Child("2"));
  Wait();
  EXPECT_EQ(Ids(), "13");
  manager->Remove(*Child("1"));  // in the middle of its synchronisation
  Of("3").End(Synchronized);
  Wait();
  EXPECT_TRUE(request.Succeeded());
}

TEST_F(SyncProfileManagerTest, EndsWithTheFirstFailureThatIsNotCaught) {
  for (auto* id : {"1", "2", "3"}) manager->Add(Child(id));
  std::string asked;
  const auto synchronize = [&](const std::string& caught) {
    asked.clear();
    const auto request = manager->Synchronize({}, [&asked, caught](auto& profile, auto&) {
      asked += profile->Id();
      return caught.find(profile->Id()) != caught.npos;
    });
    Wait();
    if (synchronizers->Contains(*Child("1"))) Of("1").Fail(SynchronizationException(None));
    Wait();
    for (auto* id : {"2", "3"})
      if (synchronizers->Contains(*Child(id))) Of(id).Fail(engine::IOException("full"));
    if (synchronizers->Contains(*Child("1"))) Of("1").Fail(SynchronizationException(None));
    Wait();
    return request;
  };
  const auto failed = [](const auto& request) {
    try {
      request.Get();
    } catch (const ProfileSynchronizationException& error) {
      return error.Profile->Id();
    }
    return std::string();
  };
  EXPECT_EQ(failed(synchronize("")), "1");
  EXPECT_EQ(asked, "1");
  EXPECT_EQ(failed(synchronize("12")), "3");
  EXPECT_EQ(asked, "1123") << "its removal and its synchronisation";
  EXPECT_EQ(synchronize("123").Get().size(), 2);
  EXPECT_EQ(Ids(), "123");
}

/// An error and all that led to it: whoever logs out looks there for what can be mended.
std::string Causes(const std::exception_ptr& error) {
  try {
    std::rethrow_exception(error);
  } catch (const engine::Exception& exception) {
    const std::string name = exception.TypeName();
    return exception.Inner() ? name + " < " + Causes(exception.Inner()) : name;
  } catch (const engine::Cancelled&) {
    return "Cancelled";
  }
}

/// Whatever goes wrong, the profile and its synchroniser stay.
TEST_F(SyncProfileManagerTest, LetsNobodyGoWhoseProgressIsNotInTheCloud) {
  const ProfilePtr ann = Child("1");
  manager->Add(ann);
  auto request = manager->SynchronizedRemove(ann);
  const auto causes = [&] {
    engine::Flow::RunReady();
    request.Ignore();
    return Causes(request.result->error);
  };
  const std::string failed = "ProfileSynchronizationException < SynchronizationException < ";
  const auto full = std::make_exception_ptr(engine::IOException("full"));

  Of("1").Fail(SynchronizationException(NonSynchronized, full));
  EXPECT_EQ(causes(), failed + "IOException");

  request = manager->SynchronizedRemove(ann);
  Of("1").unexpectedError = full;
  Of("1").End(Synchronized);
  EXPECT_EQ(causes(), failed + "IOException") << "neither state nor fault tells of it";
  Of("1").unexpectedError = nullptr;

  request = manager->SynchronizedRemove(ann);
  const auto other = synchronization::Synchronize(Of("1"));
  EXPECT_EQ(causes(), failed + "Cancelled") << "another request took its place";

  engine::CancellationSource cancellation;
  request = manager->SynchronizedRemove(ann, cancellation);
  cancellation.Cancel();
  engine::Flow::RunReady();
  EXPECT_TRUE(request.WasCancelled());

  EXPECT_EQ(Ids(), "1");
  EXPECT_EQ(Of("1").calls.find("dispose"), std::string::npos);
  request = manager->SynchronizedRemove(ann);
  Of("1").End(Synchronized);
  engine::Flow::RunReady();
  EXPECT_EQ(Ids(), "");
}

/// Each attempt to add a profile brings an object of its own.
TEST_F(SyncProfileManagerTest, ForgetsWhoCouldNotBeAdded) {
  const auto failed = manager->SynchronizedAdd(Child("1"));
  Of("1").Fail(SynchronizationException(None));
  engine::Flow::RunReady();
  EXPECT_THROW(failed.Get(), ProfileSynchronizationException);
  EXPECT_EQ(synchronizers->GetState(), Synchronized);

  const ProfilePtr ann = Child("1");
  const auto replaced = manager->SynchronizedAdd(ann);
  const auto added = manager->SynchronizedAdd(ann);
  engine::Flow::RunReady();
  EXPECT_THROW(replaced.Get(), ProfileSynchronizationException);
  Of("1").End(Synchronized);
  engine::Flow::RunReady();
  EXPECT_EQ(Ids(), "1") << "the request that took its place goes on";
}

TEST_F(SyncProfileManagerTest, MakesNobodyTwiceWhereAnAnswerWasLost) {
  struct Service : app::ProfileServiceStub {
    bool isHeard = false;
    engine::Task<ProfilePtr> Create(std::string name, engine::Token token) override {
      const auto child = co_await ProfileServiceStub::Create(name, token);
      if (!isHeard) throw engine::IOException("Request timeout");
      co_return child;
    }
  };
  const auto forgetful = std::make_shared<Service>();
  const auto kids = engine::Object::Make<SyncProfileManager>(
      std::make_shared<app::ProfileManager>(4), forgetful, synchronizers);
  const auto make = [&](const char* name) {
    const auto creation = kids->SynchronizedCreate(name, {});
    Wait();
    return creation;
  };
  EXPECT_THROW(make("Max ").Get(), engine::IOException);
  EXPECT_EQ(make("Max").Get()->Id(), "0");
  forgetful->isHeard = true;
  EXPECT_EQ(make("Max").Get()->Id(), "1") << "another child may have that name";
  EXPECT_EQ(kids->Count(), 2);
}

TEST_F(SyncProfileManagerTest, DeletesWhatIsDeletedOnTheService) {
  const auto unknown = manager->SynchronizedDelete(Child("2"));
  EXPECT_EQ(ErrorOf([&] { unknown.Get(); }), "Profile Profile(2) is unknown");

  const ProfilePtr ben = Child("2"), eve = Child("9");
  for (auto& profile : {ben, eve}) manager->Add(profile);
  const auto of = [&](auto& profile) {
    return std::dynamic_pointer_cast<ToldSynchronizer>(synchronizers->TryGet(*profile));
  };
  const auto bens = of(ben), eves = of(eve);
  const auto deletion = manager->SynchronizedDelete(ben),
             refused = manager->SynchronizedDelete(eve);
  Wait();
  EXPECT_TRUE(deletion.Succeeded());
  EXPECT_EQ(bens->calls, "allow dispose ");
  EXPECT_THROW(refused.Get(), engine::ArgumentException);
  EXPECT_EQ(eves->calls, "");
  EXPECT_EQ(Ids(), "9");
}

TEST_F(SyncProfileManagerTest, TellsOfChangesWhenTheyAreInTheCloud) {
  const auto ear = std::make_shared<engine::Living>();
  std::string heard;
  const auto listen = [&](engine::Event<app::IProfile&>& event, const std::string& what) {
    event.Add(ear.get(), [&heard, what](auto& profile) { heard += what + profile.Id() + " "; });
  };
  listen(manager->onAdded, "+");
  listen(manager->onRemoved, "-");
  listen(manager->onUpdated, "~");
  listen(manager->onSelected, "!");
  const ProfilePtr ann = Child("1");
  listen(ann->onInternalUpdate, "changed ");
  const auto end = [&] {
    Of("1").End(Synchronized);
    engine::Flow::RunReady();
    return std::exchange(heard, "");
  };

  manager->SynchronizedAddAndSelect(ann);
  EXPECT_EQ(heard, "");
  EXPECT_EQ(end(), "+1 !1 ");
  manager->SynchronizedUpdate(ann);
  EXPECT_EQ(std::exchange(heard, ""), "changed 1 ");
  EXPECT_EQ(end(), "~1 ");
  const auto synchronizer = synchronizers->Get(*ann);
  manager->SynchronizedRemove(ann);
  EXPECT_EQ(end(), "-1 ");

  manager->SynchronizedAdd(ann);
  EXPECT_EQ(end(), "+1 ");
  manager->Clear();
  EXPECT_EQ(Ids(), "");
  EXPECT_TRUE(synchronizers->Synchronizers().empty());

  const auto creation = manager->SynchronizedCreate("Max");
  Wait();
  EXPECT_EQ(manager->Get(creation.Get()->Id())->Nickname(), "Max");
}

}  // namespace
}  // namespace cloudsync::profiles
