#include "minigames/framework/notice_view.h"

namespace minigames::framework {

engine::Task<void> NoticeView::Show(std::string titleText, std::string contentText, int delay,
                                    int duration, bool hide) {
  co_await engine::Delay(delay / 1000.);
  content->text = std::move(contentText);
  title->text = std::move(titleText);
  animator->SetTrigger("show");
  audioEventManager->Play(*wrongAnswerSfx);
  co_await engine::Delay(duration / 1000.);
  if (hide) animator->SetTrigger("hide");
}

}  // namespace minigames::framework
