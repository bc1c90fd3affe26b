#include "modes/challenge/challenge_mode.h"

namespace modes::challenge {
using core::Multiplication;
namespace {

using Facts = std::vector<Multiplication>;

Facts Row(int table, int from = 1, int to = 10) {
  Facts facts;
  for (int multiplicand = from; multiplicand <= to; multiplicand++)
    facts.push_back({table, multiplicand});
  return facts;
}

/// What counts for a fact counts in both orders: 2x7 and 7x2. Of two levels the higher one holds.
struct Objective {
  int level;
  Facts facts;
};

std::shared_ptr<core::Chapter> MakeChapter(const std::string& title, int singleTable,
                                           const std::vector<Objective>& objectives) {
  auto chapter = engine::Object::Make<core::Chapter>();
  chapter->name = chapter->title = title;
  chapter->isSingleTableChapter = singleTable > 0;
  chapter->singleTable = singleTable;
  for (auto& [level, facts] : objectives)
    for (const auto& [one, other] : facts)
      for (const Multiplication fact : {Multiplication{one, other}, Multiplication{other, one}}) {
        int& target = chapter->At(fact).level;
        target = std::max(target, level);
      }
  return chapter;
}

}  // namespace

/// Every table once; then the facts again by how hard they are, until all are known by heart.
std::shared_ptr<ChapterCollection> MakeChapters() {
  const Facts squares{{2, 2}, {3, 3}, {4, 4}, {5, 5}, {6, 6}, {7, 7}, {8, 8}, {9, 9}};
  const Facts trickySix{{6, 7}, {6, 8}, {6, 9}, {7, 8}, {7, 9}, {8, 9}};
  const Facts threes{{3, 4}, {3, 6}, {3, 7}, {3, 8}, {3, 9}}, fours = Row(4, 6, 9);
  const Facts all = core::MultiplicationTableRange().Multiplications();

  auto chapters = engine::Object::Make<ChapterCollection>();
  chapters->maxActivityPerStage = 6;  // with more, slow children lose too often
  for (auto& chapter : {
           MakeChapter("Double Trouble", 2, {{1, Row(2)}}),
           MakeChapter("Ten Town", 10, {{1, Row(10)}}),
           MakeChapter("High Five", 5, {{1, Row(5)}, {2, Row(10, 2, 9)}}),
           MakeChapter("Four Corners", 4, {{1, Row(4)}, {2, Row(2, 2, 9)}}),
           MakeChapter("Three Cheers", 3, {{1, Row(3)}, {2, Row(5, 2, 9)}}),
           MakeChapter("Cloud Nine", 9, {{1, Row(9)}, {2, Row(4, 3, 8)}}),
           MakeChapter("Six Pack", 6, {{1, Row(6)}, {2, Row(3, 3, 8)}}),
           MakeChapter("Eight Legs", 8, {{1, Row(8)}, {2, Row(9, 3, 9)}}),
           MakeChapter("Lucky Seven", 7, {{2, Row(7, 2, 9)}}),
           MakeChapter("Square Dance", 0, {{3, squares}, {3, Row(10, 2, 9)}}),
           MakeChapter("The Tricky Six", 0, {{3, trickySix}, {3, Row(2, 3, 9)}}),
           MakeChapter("Three-Four Fair", 0, {{3, threes}, {3, fours}, {3, Row(5, 3, 9)}}),
           MakeChapter("Quick Feet", 0, {{4, Row(2, 3, 9)}, {4, Row(5, 3, 9)}}),
           MakeChapter("Tricky Six Return", 0, {{4, trickySix}, {4, Row(10, 2, 9)}}),
           MakeChapter("Barn Dance", 0, {{4, squares}, {4, threes}}),
           MakeChapter("Fair by Night", 0, {{4, fours}, {5, Row(2, 3, 9)}}),
           MakeChapter("Foot of the Hill", 0, {{5, Row(5, 3, 9)}, {5, Row(10, 2, 9)}}),
           MakeChapter("Half Way Up", 0, {{5, threes}, {5, fours}}),
           MakeChapter("Top of the Hill", 0, {{5, squares}, {5, trickySix}, {3, Row(1)}}),
           MakeChapter("All Together Now", 0, {{5, all}}),
       })
    chapters->Add(chapter);
  return chapters;
}

}  // namespace modes::challenge
