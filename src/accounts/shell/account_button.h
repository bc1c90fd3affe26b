// Opens the menu of the account, and shows who is logged in.
#pragma once

#include "accounts/account.h"
#include "app/look/widgets.h"
#include "menus/common/idle_clock.h"

namespace accounts::shell {

/// They differ by shape, too.
void DrawLight(app::look::Painter& paint, Connection connection, float seconds);

class AccountButton : public engine::Picture {
 public:
  const Account* account = nullptr;
  bool isSmall = false;  // also where there is room for the name

  AccountButton() { isTouchable = true; }
  void LateUpdate() override;
  void Draw(app::look::Painter& paint) override;

 private:
  bool hasName = false;
};

/// In a row.
engine::Button& AddAccountButton(engine::Node& row, const Account& account, bool isSmall);

}  // namespace accounts::shell
