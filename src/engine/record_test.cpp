#include "engine/record.h"

#include <gtest/gtest.h>

#include "engine/ordered_map.h"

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

struct Thing final : Stored<Thing> {
  std::shared_ptr<SharedRecord> inside;
  int weight = 0;
  template <class V>
  void Describe(V&& field) {
    field("inside", inside);
    field("weight", weight);
  }
};

/// Hides its fields, and keeps its order.
class Diary {
 public:
  OrderedMap<std::string, int> pages;

 private:
  friend RecordAccess;
  int count = 0;
  template <class V>
  void Describe(V&& field) {
    field("count", count);
    field("pages", pages);
  }
  void BeforeWrite() { count = int(pages.size()); }
  void AfterRead() { pages["read"] = count; }
};

struct Family {
  std::vector<Family> children;
  std::shared_ptr<Family> self;
  template <class V>
  void Describe(V&& field) {
    field("children", children);
    field("self", self);
  }
};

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

struct Bag {
  std::vector<std::shared_ptr<SharedRecord>> things;
  template <class V>
  void Describe(V&& field) {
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
  EXPECT_EQ(text, R"({"name":"Zoë \"Z\"\n","mood":7,"share":0.1,"ticks":18446744073709551615,)"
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
  child.ticks = 5;
  ReadJson(R"({"mood":7,"nickname":null,"ticks":null,"more":{"x":[1]},"grid":[[2,3]]})", child);
  EXPECT_EQ(child.ticks, 5);
  EXPECT_EQ(child.name, "Ada");
  EXPECT_EQ(child.mood, Mood::Happy);
  EXPECT_FALSE(child.nickname);
  EXPECT_EQ(child.grid, (std::vector<std::vector<int>>{{2, 3}}));
}

TEST(Records, MayHideTheirFieldsAndKeepTheOrderOfKeys) {
  Diary diary;
  diary.pages = {{"monday", 3}, {"friday", 1}, {"april", 2}};
  diary.pages.erase("friday");
  diary.pages["friday"] = 4;
  const std::string text = ToJson(diary);
  EXPECT_EQ(text, R"({"count":3,"pages":{"monday":3,"april":2,"friday":4}})");
  EXPECT_EQ(
      FromJson<Diary>(text).pages,
      (OrderedMap<std::string, int>{{"monday", 3}, {"april", 2}, {"friday", 4}, {"read", 3}}));
}

TEST(Records, KeepEveryFloat) {
  using Limits = std::numeric_limits<float>;
  Child child;
  for (const float share : {.1f, 16777216.f, Limits::max(), Limits::lowest(), Limits::denorm_min(),
                            7.038531e-26f /* another one if read as a double first */}) {
    child.share = share;
    EXPECT_EQ(FromJson<Child>(ToJson(child)).share, share);
  }
  child.share = Limits::infinity();
  EXPECT_EQ(FromJson<Child>(ToJson(child)).share, Limits::max());
}

TEST(Records, SharedOnesStaySharedAndKeepTheirClass) {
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
}

TEST(Records, OfAnUnknownClassAreKeptAsTheyAre) {
  const std::string text =
      R"({"things":[{"$reference":0},{"$reference":1}],"$references":[)"
      R"({"type":"Spell","fields":{"power":0.1,"words":["hex",null,[true,-3]],)"
      R"("on":{"target":{"$reference":2}}}},)"
      R"({"type":"Thing","fields":{"inside":{"$reference":0},"weight":1}},)"
      R"({"type":"Thing","fields":{"inside":null,"weight":2}}]})";
  Bag bag = FromJson<Bag>(text);
  EXPECT_EQ(ToJson(bag), text);
  bag.things.erase(bag.things.begin());  // what it refers to gets other numbers
  Bag again;
  CopyRecord(bag, again);
  again.things.insert(again.things.begin(), dynamic_cast<Thing&>(*again.things[0]).inside);
  EXPECT_EQ(ToJson(again), text);
}

/// So many that each holds the one before.
template <class T, class Put>
std::shared_ptr<T> Nested(int count, Put put) {
  std::shared_ptr<T> inner;
  for (int i = 0; i < count; i++) {
    auto outer = std::make_shared<T>();
    put(*outer, std::exchange(inner, outer));
  }
  return inner;
}

TEST(Records, WhatCanBeWrittenCanBeRead) {
  Bag bag;
  bag.things = {Nested<Thing>(1000, [](Thing& outer, auto inner) { outer.inside = inner; })};
  const std::string chain = ToJson(bag);
  Bag read = FromJson<Bag>(chain);
  EXPECT_EQ(ToJson(read), chain);

  const auto families =
      Nested<Family>(199, [](Family& outer, auto inner) { outer.self = std::move(inner); });
  const std::string nested = ToJson(*families);
  Family again = FromJson<Family>(nested);
  EXPECT_EQ(ToJson(again), nested);
}

TEST(Records, NestedWithoutEndAreRefused) {
  std::string nested;
  for (int i = 0; i < 50'000; i++) nested += R"({"children":[)";
  for (int i = 0; i < 50'000; i++) nested += "]}";
  EXPECT_THROW(FromJson<Family>(nested), ArgumentException);

  const auto family = std::make_shared<Family>();
  family->self = family;
  EXPECT_THROW(ToJson(*family), InvalidOperationException);
  family->self = nullptr;
}

TEST(Records, NumbersMayStandAsTexts) {
  EXPECT_EQ(FromJson<Child>(R"({"pets":[{"legs":"3"}]})").pets.at(0).legs, 3);
}

TEST(Records, UnreadableTextSaysWhere) {
  struct Case {
    std::string text, says;
  };
  const Case cases[] = {
      {"", "at character 1"},
      {"[1]", "it is no record"},
      {R"({"name":"Ada)", "at character 13"},
      {R"({"share":1e999})", "at character 14"},
      {R"({"share":1e39})", "share is no such number"},
      {R"({"pets":[{},{"legs":"four"}]})", "pets[1].legs is no such whole number"},
      {R"({"pets":[{"legs":"3000000000"}]})", "pets[0].legs is no such whole number"},
      {R"({"pets":[{"legs":3000000000}]})", "pets[0].legs is no such whole number"},
      {R"({"pets":[7]})", "pets[0] is no record"},
      {R"({"tired":1})", "tired is no truth"},
      {R"({"ticks":-1})", "ticks is no such whole number"},
      {R"({"things":[{"$reference":9}]})", "things[0] is no known reference"},
      {R"({"things":[{"$reference":0}],"$references":[5]})", "$references[0] is no record"},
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
