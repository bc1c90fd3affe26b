// A stand that sells what notifications tell of, and shows the headline of any news feed.
#include <unicode/utf8.h>

#include "app/look/emoji_icon.h"
#include "app/look/text_line.h"
#include "engine/layout.h"
#include "services/notifications/demo/inventory.h"
#include "services/notifications/demo/news_feed_reader.h"
#include "services/notifications/game_notification_manager.h"

namespace services::notifications::demo {
using namespace app::look;
using engine::Node;

namespace {

// ---------------------------------------------------------------- the newspaper

/// One line without marks, and no longer than anybody reads.
std::string Readable(std::string text, int32_t longest) {
  if (int32_t(text.size()) > longest) {
    U8_SET_CP_START(reinterpret_cast<const uint8_t*>(text.data()), 0, longest);
    text = text.substr(0, longest) + "…";
  }
  for (size_t begin; (begin = text.find('<')) != text.npos;) {
    const size_t end = text.find('>', begin);
    text.erase(begin, end == text.npos ? 1 : end - begin + 1);
  }
  std::ranges::replace(text, '\n', ' ');
  return text;
}

class Newspaper : public engine::Component {
 public:
  engine::TextField* address = nullptr;
  engine::Label *title = nullptr, *headline = nullptr;
  NewsFeedReader* reader = nullptr;

  void Read() {
    headline->text = "…";
    reader->GetFirstItem(address->text, [this](std::optional<NewsItem> item) {
      title->text = item ? Readable(item->title, 40) : "No news";
      headline->text = item ? Readable(item->description, 160) : "is good news";
    });
  }
};

void Sheet(Painter& paint, Size size) {
  const float left = size.width / -2 + 36, right = -left, top = size.height / -2;
  paint.SoftBox({0, 12}, size, 14, 18, palette::ink.Faded(.25f));
  paint.RoundBox({0, 0}, size, 14, {palette::white, palette::cream, palette::creamLip, 6});
  for (float y : {top + 118, top + 128})
    paint.Line({left, y}, {right, y}, y > top + 120 ? 3 : 6, palette::ink);
  constexpr float lines[] = {1, .94f, .98f, .6f};
  for (int column = 0; column < 2; column++)
    for (int i = 0; i < 4; i++) {
      const float x = column ? 18 : left, width = right - 18, y = -top - 100 + i * 22;
      paint.Line({x, y}, {x + width * lines[(i + column) % 4], y}, 8, palette::creamLip);
    }
}

/// Behind all that is sold.
void Planks(Painter& paint, Size size) {
  paint.RoundBox({0, 0}, size, 30, {0xF6DDB8_rgb, 0xE9C08E_rgb, 0xC8935F_rgb, 8});
  for (float x = 70 - size.width / 2; x < size.width / 2 - 20; x += 96)
    paint.Line({x, 90 - size.height / 2}, {x, size.height / 2 - 12}, 4, 0xDDAE7A_rgb);
}

void AddNewspaper(Node& parent) {
  auto& area = AddFilling(parent, "News", {.left = 24, .right = 268, .top = 128, .bottom = 24});
  Node& sheet = AddFilling(area.node, "Sheet", {.bottom = 112}).node;
  sheet.Add<engine::Drawing>(Sheet);
  auto& newspaper = sheet.Add<Newspaper>();
  newspaper.reader = &sheet.Add<NewsFeedReader>();
  auto& title = AddFilling(sheet, "Title", {.left = 36, .right = 36, .top = 14, .bottom = -110});
  title.anchorMin.y = 1;
  newspaper.title = &title.node.Add<engine::Label>("The Daily Critter", 64.f);
  newspaper.headline =
      &AddFilling(sheet, "Headline", {.left = 36, .right = 36, .top = 140, .bottom = 124})
           .node.Add<engine::Label>("Nobody has read the news yet", 60.f);

  auto& bar = AddFilling(area.node, "Bar", {.top = -92});
  bar.anchorMax.y = 0;
  Node& line = AddFilling(bar.node, "Line", {.right = 104}).node;
  newspaper.address = &AddTextLine(line, "Address", "Where is the feed?");
  newspaper.address->text = "https://www.nasa.gov/feed/";
  Node& read = AddWidget(bar.node, "Read", {1, .5f}, {-46, 0}, {92, 92}).node;
  read.Add<engine::Button>().onClick.Add(&newspaper, &Newspaper::Read);
  read.Add<ButtonFace>(confirmButton, 88.f);
}

// ---------------------------------------------------------------- the goods

std::shared_ptr<InventoryData> MakeGoods(const char* name, const char* emoji, double minutes) {
  auto data = engine::Object::Make<InventoryData>();
  data->name = data->itemName = name;
  data->icon = EmojiIcon(emoji);
  data->localizedTitle = {"NewsStand", "ready.title", {name}};
  data->localizedBody = {"NewsStand", "ready.body"};
  data->deliveryDelay = minutes;
  data->delayFormat = DeliveryDelayFormat::Minute;
  return data;
}

/// A touch orders one more, and a notification tells when it is ready.
class Goods : public engine::Component {
 public:
  InventoryItem* item = nullptr;
  std::shared_ptr<InventoryData> data;

  void Start() override { item->Initialise(data); }
  void Order() {
    item->OnReceivedItem();
    manager->SendNotification(*data);
  }

 private:
  engine::Inject<IGameNotificationManager> manager;
};

void AddGoods(Node& shelf, std::shared_ptr<InventoryData> data) {
  const Card card = AddCard(shelf, data->itemName, {208, 176});
  auto& item = card.face.Add<InventoryItem>();
  item.icon = &card.face.AddChild("Icon", {-34, 0}).Add<engine::SpriteRenderer>();
  item.quantityLabel = &card.face.AddChild("Quantity", {60, -4}).Add<engine::Label>("", 64.f);
  item.quantityLabel->maxWidth = 72;
  auto& goods = card.button.node.Add<Goods>();
  goods.item = &item;
  goods.data = std::move(data);
  card.button.onClick.Add(&goods, &Goods::Order);
}

}  // namespace

void BuildNewsStand(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Canvas", 0);
  canvas.AddChild("Place").Add<Place>(Meadow);
  Node& stand = engine::AddSafeArea(canvas).node;
  AddFilling(stand, "Planks", {.left = 8, .right = 8, .top = 40, .bottom = 8})
      .node.Add<engine::Drawing>(Planks);
  Node& roof = AddTopStrip(canvas, "Roof", 104);
  roof.Add<engine::Drawing>(Awning);
  AddNewspaper(stand);
  Node& shelf = AddWidget(stand, "Shelf", {1, .5f}, {-132, -52}, {208, 0}).node;
  shelf.Add<engine::Column>().gap = 18;
  AddGoods(shelf, MakeGoods("cookie", "🍪", 1));
  AddGoods(shelf, MakeGoods("kite", "🪁", 5));
  AddGoods(shelf, MakeGoods("balloon", "🎈", 2.5));
}

}  // namespace services::notifications::demo
