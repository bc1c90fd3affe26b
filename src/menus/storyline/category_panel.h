// What the panel of categories and its button look like.
#pragma once

#include "menus/storyline/storyline_category_view.h"

namespace menus::storyline {

/// An open book with the number of stories, in the upper right corner.
StorylineCategoryButton& AddCategoryButton(engine::Node& safeArea);
StorylineCategoryView& AddCategoryPanel(engine::Node& canvas);

}  // namespace menus::storyline
