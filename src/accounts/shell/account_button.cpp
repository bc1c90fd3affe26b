#include "accounts/shell/account_button.h"

#include "accounts/shell/button_punch_scale.h"
#include "app/look/icons.h"
#include "engine/canvas.h"

namespace accounts::shell {
using namespace app::look;
using namespace app::look::palette;

void DrawLight(Painter& paint, Connection connection, float seconds) {
  if (connection == Connection::Progress) {
    paint.Arc({0, 0}, 9, 5, 0, 360, 0xD5DAEA_rgb);
    return paint.Arc({0, 0}, 9, 5, std::fmod(seconds, 1.f) * 360, 100, 0x6C7FD0_rgb);
  }
  const bool isOk = connection == Connection::Ok;
  paint.Ellipse({0, 0}, {24, 24}, isOk ? deepLeaf : 0xD9483F_rgb);
  if (isOk) return Icon(paint, icons::tick, {0, 0}, 16, white);
  paint.Line({0, -5}, {0, 1}, 4, white);
  paint.Ellipse({0, 6}, {4, 4}, white);
}

/// Where a title needs the room, only the light shows.
void AccountButton::LateUpdate() {
  hasName = !isSmall && !account->name.empty() && engine::Canvas::GetSize().width > 1200;
  const float letters = Painter::TextWidth(account->name, 26);
  const float sign = account->connection ? 76 : 48;
  node.Need<engine::Widget>().SetWidth(hasName ? std::min(260.f, letters + sign) : 72);
}

void AccountButton::Draw(Painter& paint) {
  const float pressed = EaseOut(node.FindAbove<engine::Button>()->Pressed());
  const Size size = GetSize();
  const auto connection = account->connection;
  paint.RoundBox({0, 0}, {size.width, 52}, 26,
                 {white.Faded(.94f), Mix(cream, 0xD3DAF2_rgb, pressed).Faded(.94f), creamLip, 4});
  if (connection) {
    auto place = paint.Place({hasName ? size.width / -2 + 28 : 12, 0});
    DrawLight(paint, *connection, node.Need<menus::common::IdleClock>().Seconds());
  }
  if (!hasName)
    return Icon(paint, connection ? icons::person : icons::sliders, {connection ? -14.f : 0, 0}, 30,
                softInk);
  const float left = connection ? 48 : 20, room = size.width - left - 20;
  const float wide = paint.TextWidth(account->name, 26);
  paint.Text(account->name, {(left - 20) / 2, -1}, 26 * std::min(1.f, room / wide), softInk);
}

engine::Button& AddAccountButton(engine::Node& row, const Account& account, bool isSmall) {
  engine::Node& node = AddWidget(row, "Account", {72, 64}).node;
  auto& button = node.Add<engine::Button>();
  node.Add<ButtonPunchScale>();
  node.Add<menus::common::IdleClock>();
  auto& face = node.Add<AccountButton>();
  face.account = &account;
  face.isSmall = isSmall;
  return button;
}

}  // namespace accounts::shell
