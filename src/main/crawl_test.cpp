// A finger goes through every door around the games, and the back key behind it.
#include <gmock/gmock.h>

#include <regex>

#include "app/build_env.h"
#include "app/look/lock.h"
#include "app/look/tabs.h"
#include "engine/application.h"
#include "engine/date_time.h"
#include "engine/screen.h"
#include "engine/scroll_area.h"
#include "engine/text_field.h"
#include "main/learners.h"
#include "main/screen_rehearsal.h"
#include "minigames/framework/mini_game.h"

namespace {
using engine::Scene;
using engine::Vector2;

/// Where each door of a place leads: nowhere while nobody has gone through it.
using Map = std::map<std::string, std::map<std::string, std::string>>;
constexpr char backKey[] = "the back key", code[] = "the right code", theEnd[] = "the end";

/// One run of the program.
class Crawler : public engine::Rehearsal {
 public:
  Crawler(const std::string& start, Map& map) : Rehearsal(start), map(map) { FollowNewest(); }

  /// Goes through the nearest new door, again and again. True if one of them ends the program.
  bool Crawl() {
    Arrive("");
    for (int left = 1000; const auto door = NextDoor(); left--) {
      if (!left) throw engine::InvalidOperationException("Goes round and round at " + place);
      std::string& to = map[place][*door];
      Open(*door);
      Arrive(*door);
      if (engine::application.IsQuitting()) return to = theEnd, true;
      to = place;
    }
    return false;
  }

 private:
  void Arrive(const std::string& by) {
    const auto isGame = [] {
      return minigames::framework::MiniGameCatalog::Find(Scene::All().back()->Name()) != nullptr;
    };
    const auto hasDoors = [&] {
      Seconds(1.5);
      while (isGame()) PressBack(), PressBack(), Seconds(1);  // a run asks first
      Look();
      return doors.size() > 1;
    };
    if (!Until(hasDoors, 20)) throw engine::InvalidOperationException(place + " has no way on");
    std::string here;
    for (auto* scene : Scene::All()) here += scene->Name() + " ";
    if (here == "ScProfile ScHub " && doors.size() < 5)  // other menus come with what is learnt
      FindLearner("Week")(Scene::Find("ScProfile")->container);
    for (auto& [name, at] : doors) here += "/" + name;
    // Locks and questions look the same, whatever they are about.
    const bool asks = doors.contains(code) || doors.contains("Answer1");
    if (!asks || !place.starts_with(here)) place = here + (asks ? " after " + by : "");
    for (auto& [name, at] : doors) map[place].try_emplace(name);
  }
  /// Whatever would answer a touch, by its name. Of a list, its first things will do.
  void Look() {
    static const std::regex number("[0-9a-f]{8}-[0-9a-f-]{27}|[0-9]+");
    doors = {{backKey, {}}};
    std::map<const engine::Node*, int> lists;
    for (auto* listener : Scene::FindAll<engine::IPointerClick>()) {
      const auto& node = dynamic_cast<engine::Component*>(listener)->node;
      const auto* button = node.Find<engine::Button>();
      const auto* list = node.FindAbove<engine::ScrollArea>();
      if ((button && !button->isInteractable) || (list && ++lists[&list->node] > 4)) continue;
      if (auto* field = node.Find<engine::TextField>(); field && field->text.empty())
        field->text = "Kid " + std::to_string(map.size());
      std::string name = node.name;
      if (!name.starts_with("Answer")) name = std::regex_replace(name, number, "");
      if (name == "Key") name = code;
      const bool isTwo = node.Find<app::look::Tabs>();
      const float side = isTwo ? node.Need<engine::Widget>().GetSize().width / 4 : 0;
      for (const float x : {-side, side}) {
        const Vector2 at =
            engine::Camera::MainView().WorldToScreen(node.World().Apply({x, 0, 0})).Flat();
        const auto* under = engine::screen.Under(at);
        if (under && under->IsUnder(node)) doors.emplace(x > 0 ? "other " + name : name, at);
      }
    }
  }
  void Open(const std::string& door) {
    if (door == backKey) return PressBack();
    if (door != code) return Tap(doors.at(door));
    auto& lock = app::look::Modal::AllOn().back()->node.Need<app::look::Lock>();
    const std::string born = std::to_string(engine::DateTime::Now().Parts().year - 30);
    for (char digit : lock.settings.accepts(born) ? born : "2580") lock.Type(digit - '0');
  }
  /// The first one on the way to it.
  std::optional<std::string> NextDoor() {
    std::map<std::string, std::string> first{{place, ""}, {theEnd, ""}};
    std::vector<std::string> reached{place};
    for (size_t i = 0; i < reached.size(); i++)
      for (const std::string from = reached[i]; auto& [door, to] : map[from]) {
        const std::string step = i ? first[from] : door;
        if (to.empty()) return step;
        if (first.emplace(to, step).second) reached.push_back(to);
      }
    return {};
  }

  Map& map;
  std::map<std::string, Vector2> doors;
  std::string place;
};

/// Where people may begin. What one start has shown isn't looked at from the next.
class CrawlTest : public testing::TestWithParam<std::vector<const char*>> {
 public:
  CrawlTest() { app::isDevelopmentBuild = false; }  // those wait for a server that isn't there
  ~CrawlTest() override { app::isDevelopmentBuild = true; }
};

TEST_P(CrawlTest, TheButtonsThatLeadBackLeadWhereTheKeyDoes) {
  OpenAny("ScProfile");  // in an empty folder
  Map map;
  for (const char* start : GetParam())
    while (Crawler(start, map).Crawl()) continue;
  EXPECT_GT(map.size(), 20);
  const auto sceneOf = [](const std::string& place) { return place.substr(0, place.find('/')); };
  for (auto& [place, ways] : map)
    for (auto& [door, to] : ways) {
      const std::string& back = ways.at(backKey);
      const bool leadsBack = door == "Leave" || door == "Back" || door == "KeyClose";
      if (leadsBack && !to.empty() && !back.empty())
        EXPECT_EQ(sceneOf(to), sceneOf(back)) << door << " at " << place;
      else if (to == theEnd)
        EXPECT_EQ(door, "Answer1") << "at " << place;
    }
}

INSTANTIATE_TEST_SUITE_P(, CrawlTest,
                         testing::Values(std::vector{"WumbaFamilyIntro"},
                                         std::vector{"MainMenu", "ScLoginAccess"}),
                         [](auto& info) { return std::string(info.param[0]); });

}  // namespace
