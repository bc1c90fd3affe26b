#include "backend/oauth/back_to_game_page.h"

#include "engine/texts.h"

namespace backend::oauth {
namespace {

/// One of the critters is glad, in the colours of `app/look/`.
constexpr char form[] = R"html(<!doctype html>
<html lang="{0}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>{1}</title>
<body style="margin: 0; height: 100vh; display: flex; flex-direction: column; align-items: center;
  justify-content: center; background: #d6f1f4; color: #2a2b5a; font: 700 8vmin sans-serif">
<svg viewBox="-60 -52 120 112" style="height: 40vmin; margin-bottom: 4vmin">
  <ellipse cy="53" rx="46" ry="5" fill="#2a2b5a" opacity=".14"/>
  <g fill="#8fd14f" stroke="#5ea52b" stroke-width="2">
    <ellipse cx="-20" cy="46" rx="13" ry="6"/><ellipse cx="20" cy="46" rx="13" ry="6"/>
  </g>
  <rect x="-48" y="-42" width="96" height="84" rx="41" fill="#5ea52b"/>
  <rect x="-48" y="-42" width="96" height="78" rx="39" fill="#8fd14f"/>
  <ellipse cx="-29" cy="-27" rx="9" ry="5" fill="#fff" opacity=".7" transform="rotate(-32 -29 -27)"/>
  <g fill="#ff6f61" opacity=".5"><circle cx="-34" cy="11" r="7"/><circle cx="34" cy="11" r="7"/></g>
  <path d="M-32 -3a10 10 0 0 1 20 0M12 -3a10 10 0 0 1 20 0" fill="none" stroke="#2a2b5a"
    stroke-width="6" stroke-linecap="round"/>
  <ellipse cy="13" rx="14" ry="10" fill="#2a2b5a"/><ellipse cy="18" rx="8" ry="4" fill="#ff6f61"/>
</svg>
{1}
</body>
</html>
)html";

}  // namespace

std::string BackToGamePage() {
  const engine::Texts& texts = engine::GetTexts();
  return engine::Format(form, {texts.Selected(), texts.Get("Browser", "BackToGame")});
}

}  // namespace backend::oauth
