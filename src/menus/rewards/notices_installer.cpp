#include "app/installer.h"
#include "menus/rewards/notice_banner.h"

namespace menus::rewards {

app::Installer DescribeNotices() {
  return {.profile = [](engine::Container& container) { container.BindNew<NoticeBannerLoader>(); }};
}

}  // namespace menus::rewards
