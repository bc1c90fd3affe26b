#include "engine/record.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

enum class Mood { Calm, Happy = 7 };

struct Named {
  std::string name;
  template <class V>
  void Describe(V&& field) {
    field("name", name);
  }
};

struct Pet : Named {
  int legs = 4;
  std::string shown;
  template <class V>
  void Describe(V&& field) {
    Named::Describe(field);
    field("legs", legs);
    field("shown", shown);
  }
  void BeforeWrite() { shown = name + "!"; }
  void AfterRead() { shown = "read " + name; }
};

struct Thing : SharedRecord {
  std::shared_ptr<SharedRecord> inside;
  int weight = 0;
  template <class V>
  void Describe(V&& field) {
    field("inside", inside);
    field("weight", weight);
  }
};
struct Unknown : Thing {};

struct Child : Named {
  Mood mood = Mood::Calm;
  float share = 0;
  uint64_t ticks = 0;
  bool tired = false;
  std::optional<std::string> nickname;
  std::vector<Pet> pets;
  std::vector<std::vector<int>> grid;
  std::map<std::string, double> marks;
  std::vector<std::shared_ptr<SharedRecord>> things;
  template <class V>
  void Describe(V&& field) {
    Named::Describe(field);
    field("mood", mood);
    field("share", share);
    field("ticks", ticks);
    field("tired", tired);
    field("nickname", nickname);
    field("pets", pets);
    field("grid", grid);
    field("marks", marks);
    field("things", things);
  }
};

TEST(Records, AreWrittenInTheirOrderAndReadBack) {
  Child child;
  EXPECT_EQ(ToJson(child),
            R"({"name":"","mood":0,"share":0,"ticks":0,"tired":false,"nickname":null,"pets":[],)"
            R"("grid":[],"marks":{},"things":[]})");
  child.name = "Zoë \"Z\"\n";
  child.mood = Mood::Happy;
  child.share = .1f;
  child.ticks = UINT64_MAX;
  child.nickname = "";
  child.pets.resize(1);
  child.pets[0].name = "Rex";
  child.grid = {{1, -2}, {}};
  child.marks["maths"] = 1 / 3.;
  const std::string text = ToJson(child);
  EXPECT_EQ(text,
            R"({"name":"Zoë \"Z\"\n","mood":7,"share":0.1,"ticks":18446744073709551615,)"
            R"("tired":false,"nickname":"","pets":[{"name":"Rex","legs":4,"shown":"Rex!"}],)"
            R"("grid":[[1,-2],[]],"marks":{"maths":0.3333333333333333},"things":[]})");
  Child again = FromJson<Child>(text);
  EXPECT_EQ(again.pets[0].shown, "read Rex");
  EXPECT_EQ(ToJson(again), text);
}

TEST(Records, AreReadOverWhatIsThere) {
  Child child;
  child.name = "Ada";
  child.nickname = "A";
  child.grid = {{1}};
  ReadJson(R"({"mood":7,"nickname":null,"more":{"x":[1]},"grid":[[2,3]]})", child);
  EXPECT_EQ(child.name, "Ada");
  EXPECT_EQ(child.mood, Mood::Happy);
  EXPECT_FALSE(child.nickname);
  EXPECT_EQ(child.grid, (std::vector<std::vector<int>>{{2, 3}}));
}

TEST(Records, SharedOnesStaySharedAndKeepTheirClass) {
  RecordTypes::Add<Thing>("Thing");
  auto bag = std::make_shared<Thing>(), apple = std::make_shared<Thing>();
  apple->weight = 3;
  bag->inside = apple;
  apple->inside = bag;  // around in a circle
  Child child;
  child.things = {bag, nullptr, apple, bag};
  const std::string text = ToJson(child);
  Child again;
  CopyRecord(child, again);
  bag->inside = apple->inside = nullptr;
  ASSERT_EQ(again.things.size(), 4);
  EXPECT_EQ(again.things[0], again.things[3]);
  EXPECT_EQ(again.things[1], nullptr);
  auto& read = dynamic_cast<Thing&>(*again.things[2]);
  EXPECT_EQ(read.weight, 3);
  EXPECT_EQ(std::exchange(read.inside, nullptr), again.things[0]);

  std::string other = text;
  while (other.find("Thing") != std::string::npos) other.replace(other.find("Thing"), 5, "Spell");
  EXPECT_EQ(FromJson<Child>(other).things[0], nullptr);
  child.things = {std::make_shared<Unknown>()};
  EXPECT_THROW(ToJson(child), ArgumentException);
}

TEST(Records, UnreadableTextSaysWhere) {
  struct Case {
    std::string text, says;
  };
  const Case cases[] = {
      {"", "parse error"},
      {"[1]", "it is no record"},
      {R"({"name":"Ada)", "column 13"},
      {R"({"pets":[{},{"legs":"four"}]})", "pets[1].legs is no such whole number"},
      {R"({"pets":[{"legs":3000000000}]})", "pets[0].legs is no such whole number"},
      {R"({"pets":[7]})", "pets[0] is no record"},
      {R"({"tired":1})", "tired is no truth"},
      {R"({"ticks":-1})", "ticks is no such whole number"},
      {R"({"things":[{"reference":9}]})", "things[0] is no known reference"},
      {R"({"things":[{"reference":0}],"references":[5]})", "references[0] is no record"},
      {std::string(100000, '['), "parse error"},
  };
  for (auto& [text, says] : cases) {
    try {
      FromJson<Child>(text);
      ADD_FAILURE() << text;
    } catch (const ArgumentException& error) {
      EXPECT_NE(std::string(error.what()).find(says), std::string::npos) << error.what();
    }
  }
}

}  // namespace
}  // namespace engine
