#include "app/storage/file_base_data_storage.h"

#include "app/storage/data_persistence.h"
#include "app/storage/memory_data_storage.h"
#include "app/storage/recovery.h"
#include "engine/earlier_file.h"
#include "engine/files_test.h"
#include "engine/preferences.h"

namespace app::storage {
namespace {
using engine::WriteFile;

struct Progress final : engine::Stored<Progress> {
  int rounds = 0;
  std::vector<float> facts;
  template <class V>
  void Describe(V&& field) {
    field("rounds", rounds);
    field("facts", facts);
  }
};

class Stores : public engine::FilesTest {
 protected:
  std::unique_ptr<FileBaseDataStorage> Open() {
    return std::make_unique<FileBaseStorageWithId>(
        std::make_shared<ObjectFileStorer>(std::make_shared<JsonUtilitySerializor>(), file), "Ada");
  }
  std::unique_ptr<FileBaseDataStorage> Loaded() {
    auto store = Open();
    store->Load();
    return store;
  }
  const std::filesystem::path file = folder / "data/profile.json";
};

TEST_F(Stores, ReadBackWhatTheySaved) {
  auto store = Open();
  int changes = 0;
  const auto ear = std::make_shared<engine::Living>();
  store->onDataChanged.Add(ear.get(), [&](IFullDataStorage&) { changes++; });
  const auto progress = std::make_shared<Progress>();
  store->Set("progress", progress);
  store->Set("same", progress);
  store->Set("none", nullptr);
  store->SetString("UserType", "child");
  store->DeleteKey("missing");
  progress->rounds = 7;  // after it was set
  EXPECT_EQ(changes, 5);
  store->Save();
  EXPECT_EQ(changes, 5);
  EXPECT_EQ(engine::ReadFile(file),
            R"({"dataKeys":["progress","same","none","UserType"],"dataValues":[{"$reference":0},)"
            R"({"$reference":0},null,{"$reference":1}],"$references":[{"type":"Progress",)"
            R"("fields":{"rounds":7,"facts":[]}},{"type":"StringWrapper","fields":)"
            R"({"wrapped":"child"}}]})");

  const auto next = Loaded();
  EXPECT_EQ(next->Get<Progress>("progress")->rounds, 7);
  EXPECT_EQ(next->Get("progress"), next->Get("same"));
  EXPECT_EQ(next->Get<Progress>("none"), nullptr);
  EXPECT_EQ(next->GetString("UserType"), "child");
  EXPECT_EQ(next->GetString("other"), std::nullopt);
  EXPECT_THROW(next->Get("other"), engine::KeyNotFoundException);
  next->DeleteAll();
  next->Save();
  EXPECT_EQ(engine::ReadFile(file), R"({"dataKeys":[],"dataValues":[]})");
  EXPECT_TRUE(Loaded()->GetAllKeys().empty());
}

TEST_F(Stores, KeepWhatTheyHoldAndTheFileIfItCantBeRead) {
  const std::string whole = R"({"dataKeys":["a","b","c"],"dataValues":[null,null]})";
  const std::string broken[] = {"", whole.substr(0, whole.size() / 2), "null",
                                R"({"dataKeys":["a","a"],"dataValues":[null,null]})"};
  auto store = Open();
  EXPECT_THROW(store->Load(), engine::DirectoryNotFoundException);
  WriteFile(file, whole);
  store->Load();
  for (auto& text : broken) {
    WriteFile(file, text);
    EXPECT_ANY_THROW(store->Load()) << text;
    EXPECT_TRUE(store->WasReset());
    EXPECT_EQ(store->GetAllKeys(), (std::vector<std::string>{"a", "b"}));
    store->Save();
  }
  store->Load();
  EXPECT_FALSE(store->WasReset());
  std::vector<std::string> kept;
  for (auto& beside : engine::FilesIn(file.parent_path())) kept.push_back(engine::ReadFile(beside));
  for (auto& text : broken) EXPECT_EQ(std::ranges::count(kept, text), text.empty() ? 0 : 1) << text;
}

/// A disk may spoil what it holds.
TEST_F(Stores, GoBackToTheSaveBeforeABrokenOne) {
  const auto save = [](IFullDataStorage& store, int rounds) {
    const auto progress = std::make_shared<Progress>();
    progress->rounds = rounds;
    store.Set("progress", progress);
    store.Save();
  };
  const std::optional<std::string> faults[] = {"", "{\"dataKeys\":[\"prog", "[]", std::nullopt};
  for (auto& fault : faults) {
    SCOPED_TRACE(fault.value_or("the file is gone"));
    const auto spoil = [&] { fault ? WriteFile(file, *fault) : engine::DeleteFile(file); };
    auto store = Open();
    for (int rounds : {1, 2, 3}) save(*store, rounds);
    EXPECT_FALSE(Loaded()->HasLost());
    for (int times = 0; times < 2; times++) {  // what is broken never takes the earlier one's place
      spoil();
      store = Loaded();
      EXPECT_EQ(store->Get<Progress>("progress")->rounds, 2);
      EXPECT_TRUE(store->HasLost());
      EXPECT_FALSE(store->WasReset());
      save(*store, 4);
    }
    for (int rounds : {5, 6}) save(*store, rounds);
    spoil();
    EXPECT_EQ(Loaded()->Get<Progress>("progress")->rounds, 5);

    store = Open();
    store->DeleteAll();
    store->Save();
    spoil();
    EXPECT_ANY_THROW(Loaded()) << "who deletes all wants nothing back";
  }
}

TEST_F(Stores, WithTheSameBesideThemBringNothingBackThatWasDeleted) {
  const auto open = [&] {
    return FileBaseDataStorage(std::make_shared<ObjectFileStorer>(
        std::make_shared<JsonUtilitySerializor>(), file, false, Beside::TheSame));
  };
  auto store = open();
  store.SetString("login", "secret");
  store.SetString("UserType", "child");
  store.Save();
  store.DeleteKey("login");
  store.Save();
  for (auto& spoilt : {file, engine::EarlierFile(file)}) {
    WriteFile(spoilt, "half a fi");
    auto next = open();
    next.Load();
    EXPECT_EQ(next.GetString("UserType"), "child");
    EXPECT_FALSE(next.HasKey("login"));
    next.SetString("stars", "3");
    next.Save();
  }
}

TEST_F(Stores, GoBackForASingleRecord) {
  auto store = Open();
  const auto progress = std::make_shared<Progress>();
  store->Set("progress", progress);
  for (int rounds : {1, 2}) {
    progress->rounds = rounds;
    store->SetString("latest", std::to_string(rounds));
    store->Save();
  }
  std::string text = engine::ReadFile(file);
  text.replace(text.find(R"("rounds":2)"), 10, R"("rounds":"")");
  WriteFile(file, text);
  store = Loaded();
  store->SetString("latest", "3");
  store->Save();  // before somebody asks for the record
  EXPECT_EQ(GetSafe<Progress>(*store, "progress")->rounds, 1);
  EXPECT_TRUE(store->HasLost());
  EXPECT_EQ(store->GetString("latest"), "3");
  EXPECT_NE(engine::ReadFile(file.string() + ".broken").find(R"("rounds":"")"), text.npos);
}

TEST_F(Stores, ReplaceNoBrokenFileBeforeThereIsACopy) {
  WriteFile(file, "half a fi");
  const std::filesystem::path copy = file.string() + ".broken";
  std::filesystem::create_directory(copy);  // in its way, like a full disk
  auto store = Open();
  EXPECT_THROW(store->Load(), engine::ArgumentException) << "the game goes on";
  EXPECT_THROW(store->Save(), engine::IOException);
  EXPECT_EQ(engine::ReadFile(file), "half a fi");
  std::filesystem::remove(copy);
  store->Save();
  EXPECT_EQ(engine::ReadFile(copy), "half a fi");
  EXPECT_TRUE(Loaded()->GetAllKeys().empty());
}

TEST_F(Stores, OfAnotherVersionLoseNothing) {
  const std::string text =
      R"({"dataKeys":["new","changed","known"],"dataValues":[{"$reference":0},{"$reference":1},)"
      R"({"$reference":2}],"$references":[{"type":"Garden","fields":{"trees":[3,{"kind":"oak"}]}},)"
      R"({"type":"Progress","fields":{"rounds":{"won":3},"facts":[]}},)"
      R"({"type":"Progress","fields":{"rounds":5,"facts":[0.1]}}]})";
  WriteFile(file, text);
  const auto store = Loaded();
  EXPECT_EQ(store->Get<Progress>("known")->rounds, 5);
  EXPECT_THROW(store->Get<Progress>("changed"), engine::InvalidCastException);
  store->Save();
  EXPECT_EQ(engine::ReadFile(file), text);
}

TEST_F(Stores, ReadTheFileAgainWhereAValueIsOfAnotherClass) {
  auto store = Open();
  store->Set("progress", std::make_shared<Progress>());
  store->SetString("text", "saved");
  store->SetString("set", "saved");
  store->Save();
  const auto wrong = std::make_shared<StringWrapper>();
  store->Set("progress", wrong);
  store->SetString("set", "later");
  store->SetString("added", "later");
  EXPECT_NE(store->Get<Progress>("progress"), nullptr);
  EXPECT_EQ(store->Get("progress"), wrong) << "what was set stays";
  EXPECT_EQ(store->GetString("text"), "saved");
  EXPECT_EQ(store->GetString("set"), "later");
  EXPECT_EQ(store->GetString("added"), "later");
  store->Save();
  EXPECT_THROW(store->Get<Progress>("progress"), engine::InvalidCastException);
}

TEST_F(Stores, WithNothingNewLeaveWhatAnotherCopyOfTheGameSaved) {
  auto first = Open();
  first->SetString("stars", "1");
  first->Save();
  const auto idle = Loaded();
  first->SetString("stars", "2");
  first->Save();
  idle->SetString("stars", "1");
  idle->Save();
  EXPECT_EQ(Loaded()->GetString("stars"), "2");
  engine::DeleteFile(file);
  idle->Save();
  EXPECT_EQ(Loaded()->GetString("stars"), "1");
}

/// As in a synchronised folder, where another device may play at the same time.
TEST_F(Stores, KeepWhatAnotherCopyOfTheGameSavedBesideTheirOwn) {
  const auto save = [](IFullDataStorage& store, const std::string& stars) {
    store.SetString("stars", stars);
    store.Save();
  };
  const auto before = [&] { return Loaded()->GetEarlier<StringWrapper>("stars")->wrapped; };
  const auto tablet = Open(), phone = Open();
  save(*tablet, "tablet 1");
  save(*phone, "phone 1");
  save(*phone, "phone 2");
  EXPECT_EQ(before(), "tablet 1") << "also where nothing was there when the game began";
  save(*tablet, "tablet 2");
  save(*tablet, "tablet 3");
  EXPECT_EQ(before(), "phone 2");
  engine::WriteFile(file, "half a fi");
  save(*tablet, "tablet 4");
  EXPECT_EQ(before(), "phone 2") << "a broken file takes nobody's place";
}

TEST_F(Stores, SurviveKillsAndFullDisks) {
  const auto progress = std::make_shared<Progress>();
  progress->facts.resize(5'000);
  auto store = Open();
  store->Set("progress", progress);
  auto save = [&] {
    progress->rounds++;
    progress->facts.assign(5'000, float(progress->rounds));
    store->Save();
  };
  for (int i = 0; i < 15; i++) {
    const int saved = progress->rounds;
    engine::KillWhile(save, i * 373 % 5000);
    const auto read = Loaded()->Get<Progress>("progress");
    ASSERT_GT(read->rounds, saved) << "a round that was saved is lost";
    EXPECT_EQ(read->facts, std::vector(5'000, float(read->rounds)));
    progress->rounds = read->rounds;
    if (const auto earlier = engine::EarlierFile(file); exists(earlier))
      engine::FromJson<DataPersistenceObjectModel>(engine::ReadFile(earlier));
  }
  for (const size_t room : {0, 5'000}) {
    EXPECT_FALSE(engine::WritesWithin(room, save));
    EXPECT_EQ(Loaded()->Get<Progress>("progress")->rounds, progress->rounds);
  }
}

TEST(MemoryStores, HoldWhatTheyAreGiven) {
  MemoryDataStorage store;
  store.SetString("text", "value");
  store.Set("progress", std::make_shared<Progress>());
  store.Set("none", nullptr);
  EXPECT_EQ(store.GetString("text"), "value");
  EXPECT_EQ(store.GetString("none"), std::nullopt);
  EXPECT_THROW(store.Get<StringWrapper>("progress"), engine::InvalidCastException);
  store.DeleteKey("none");
  EXPECT_EQ(store.GetAllKeys(), (std::vector<std::string>{"text", "progress"}));
  store.Dispose();
  EXPECT_EQ(store.GetString("text"), std::nullopt);
}

class PreferenceStores : public engine::FilesTest {};

TEST_F(PreferenceStores, KnowTheirKeys) {
  DataPersistence store("Family"), other("Other");
  for (auto* key : {"a", "b", "a"}) store.SetString(key, key);
  other.SetString("c", "");
  EXPECT_EQ(engine::preferences.Get("FamilyKEYS_DATA"), "a+b");
  EXPECT_EQ(DataPersistence("Family").GetAllKeys(), (std::vector<std::string>{"a", "b"}));
  store.DeleteKey("a");
  store.DeleteKey("missing");
  EXPECT_EQ(store.GetString("a"), std::nullopt);
  EXPECT_EQ(store.GetAllKeys(), (std::vector<std::string>{"b"}));
  store.DeleteAll();
  EXPECT_FALSE(other.HasKey("c")) << "it clears all of them";
  EXPECT_EQ(DataPersistence("Family").GetAllKeys(), (std::vector<std::string>{""}));
}

TEST(Serializers, ReadWhatTheyWrote) {
  Progress progress;
  progress.rounds = 3;
  progress.facts = {.1f, 2};
  JsonSerializor json;
  EXPECT_EQ(json.Serialize(progress), R"({"rounds":3,"facts":[0.1,2]})");
  json.IndentSerialization = true;
  EXPECT_EQ(json.Deserialize<Progress>(json.Serialize(progress)).facts, progress.facts);
  EXPECT_THROW(json.Deserialize<Progress>("{"), engine::ArgumentException);

  BsonSerializor bson;
  auto bytes = bson.Serialize(progress);
  EXPECT_EQ(bson.Deserialize<Progress>(bytes).facts, progress.facts);
  bytes.resize(9);
  EXPECT_THROW(bson.Deserialize<Progress>(bytes), engine::ArgumentException);

  const auto streaming = [](auto serializer) { ObjectFileStorer(serializer, "file", true); };
  streaming(std::make_shared<JsonSerializor>());
  EXPECT_THROW(streaming(std::make_shared<JsonUtilitySerializor>()),
               engine::InvalidOperationException);
}

}  // namespace
}  // namespace app::storage
