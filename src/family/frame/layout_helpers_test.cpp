#include <gmock/gmock.h>

#include "engine/canvas.h"
#include "engine/layout.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "family/frame/force_update_rects.h"
#include "family/frame/language_dependant_font_size.h"
#include "family/frame/parent_rect_fitter.h"
#include "family/frame/rect_extensions.h"
#include "family/frame/safe_area.h"
#include "family/frame/ui_max_size.h"
#include "family/frame/view_supporting_orientation_change.h"

namespace family::frame {
namespace {
using engine::AddFilling;
using engine::AddWidget;
using engine::Node;
using engine::Rehearsal;
using engine::Scene;
using engine::Size;
using engine::Widget;

Node& AddCanvas(Scene& scene) { return engine::AddCanvas(scene, "Canvas", 0); }

TEST(ButtonAnimationTest, ThePressedFaceMovesDownAndKeepsItsSize) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Node& button = AddWidget(AddCanvas(scene), "Button", {100, 50}).node;
    button.Add<ButtonAnimation>().surface = &AddFilling(button, "Face", {.left = 7});
    button.Find<ButtonAnimation>()->surface->pivot = {0, 1};
  }});
  auto& face = *rehearsal.Get<ButtonAnimation>().surface;
  for (auto [pressed, middle] : {std::pair{false, 2.f}, {true, -1.f}}) {
    rehearsal.Get<ButtonAnimation>().SetPressed(pressed);
    rehearsal.Frames(1);
    EXPECT_EQ(face.GetSize(), Size(93, 46));
    EXPECT_EQ(face.node.position.y + face.Middle().y, middle);
    EXPECT_EQ(RectExtensions::GetTop(face), pressed ? 3 : 0);
  }
}

TEST(UIMaxSizeTest, WhatIsTooLargeShowsItsContentInTheMiddleOrShrinks) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Node& frame = AddWidget(AddCanvas(scene), "Frame", {300, 90}).node;
    auto& limit = frame.Add<UIMaxSize>();
    limit.useMaxWidth = limit.useMaxHeight = true;
    limit.content = &AddFilling(frame, "Content");
    AddWidget(frame, "Alone", {500, 50}).node.Add<UIMaxSize>().useMaxWidth = true;
  }});
  const auto& content = rehearsal.Get<Widget>("Content");
  rehearsal.Frames(1);
  EXPECT_EQ(content.GetSize(), Size(100, 90));
  EXPECT_EQ(rehearsal.Get<Widget>("Alone").GetSize(), Size(100, 50));
  rehearsal.Get<Widget>("Frame").sizeDelta.width = 101;
  rehearsal.Frames(1);
  EXPECT_EQ(content.GetSize(), Size(99, 90)) << "padding is whole";
  rehearsal.Get<Widget>("Frame").sizeDelta.width = 80;
  rehearsal.Frames(1);
  EXPECT_EQ(content.GetSize(), Size(80, 90));
  EXPECT_EQ(rehearsal.Get<Widget>("Alone").GetSize(), Size(80, 50));
}

TEST(ParentRectFitterTest, ContentFillsItsPlaceEachTimeItComes) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Node& place = AddWidget(AddCanvas(scene), "Place", {0, 0}).node;
    auto& fitter = AddWidget(place, "Content", {100, 50}).node.Add<ParentRectFitter>();
    fitter.idealParentSize = {100, 50};
  }});
  auto& place = rehearsal.Get<Widget>("Place");
  Node& content = rehearsal.Find("Content");
  rehearsal.Frames(2);
  EXPECT_EQ(content.scale.x, 1) << "there is no room yet";
  place.sizeDelta = {300, 100};
  rehearsal.Frames(2);
  EXPECT_EQ(content.scale.x, 2);
  place.sizeDelta = {50, 50};
  rehearsal.Frames(2);
  EXPECT_EQ(content.scale.x, 2);
  content.Switch(false);
  content.Switch(true);
  rehearsal.Frames(2);
  EXPECT_EQ(content.scale.y, .5f);
}

TEST(ViewSupportingOrientationChangeTest, FollowsTheScreenAndIsRightWhenItComes) {
  struct Sheet : ViewSupportingOrientationChange {
    std::string seen;
    void ChangeOrientation() override { seen += engine::ToText(orientation) + " "; }
  };
  const engine::Finally restore(
      [before = engine::screen.pixels] { engine::screen.pixels = before; });
  engine::screen.pixels = {800, 600};
  Rehearsal rehearsal(
      {.build = [](Scene& scene) { AddCanvas(scene).AddChild("Sheet").Add<Sheet>(); }});
  auto& sheet = rehearsal.Get<Sheet>();
  rehearsal.Frames(2);
  EXPECT_EQ(sheet.seen, "");
  engine::screen.pixels = {600, 800};
  rehearsal.Frames(2);
  EXPECT_EQ(sheet.seen, "Portrait ");
  sheet.SetVisible(false);
  rehearsal.Frames(2);
  engine::screen.pixels = {800, 600};
  sheet.SetVisible(true);
  rehearsal.Frames(2);
  EXPECT_EQ(sheet.seen, "Portrait LandscapeLeft ");
}

TEST(SafeAreaTest, ItsNeighboursKeepTheirDistanceFromTheEdge) {
  const engine::Finally restore(
      [before = engine::screen.pixels] { engine::screen.pixels = before; });
  engine::screen.pixels = {800, 600};
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Node& canvas = AddCanvas(scene);
    auto& safe = engine::AddSafeArea(canvas);
    safe.node.Add<UISafeArea>();
    auto& bar = AddFilling(canvas, "Bar");
    bar.anchorMax.y = .9f;
    bar.node.Add<SafeAreaAnchorAdjustment>();
    auto& adjustment = *bar.node.Find<SafeAreaAnchorAdjustment>();
    adjustment.rect = &bar;
    adjustment.safeArea = &safe;
    adjustment.defaultPadding = {.top = 20, .bottom = 30};
  }});
  const auto& bar = rehearsal.Get<Widget>("Bar");
  EXPECT_EQ(RectExtensions::GetTop(bar), 0) << "its anchor is further in already";
  EXPECT_EQ(RectExtensions::GetBottom(bar), 30);
  std::string said;
  for (auto& entry : rehearsal.TakeLog()) said += entry.text + "\n";
  EXPECT_EQ(said,
            "safeArea: (0.00, 0.00) 800 x 600\ncurrentResolution: 800 x 600\n"
            "canvasResolution: 960 x 720\nsafeAreaOffset: (0.00, 0.00)\n");
  rehearsal.Get<SafeAreaAnchorAdjustment>().defaultPadding.top = 100;
  engine::screen.pixels = {2400, 1080};
  rehearsal.Frames(3);
  EXPECT_NEAR(RectExtensions::GetTop(bar), 28, .01f);
}

TEST(ForceUpdateRectsTest, WhoeverAsksHearsOfTheNewSizesInTheSameFrame) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Node& page = AddWidget(AddCanvas(scene), "Page", {300, 300}).node;
    page.Add<ForceUpdateRects>();
    Node& outer = AddWidget(page, "Outer", {300, 0}).node;
    outer.Add<engine::Column>();
    Node& inner = AddWidget(outer, "Inner", {300, 0}).node;
    inner.Add<engine::Column>();
    AddWidget(inner, "Line", {300, 40});
  }});
  auto& update = rehearsal.Get<ForceUpdateRects>();
  float height = 0;
  int told = 0;
  rehearsal.Get<Widget>("Line").sizeDelta.height = 70;
  update.ForceUpdateAtEndOfFrame([&] { ADD_FAILURE() << "somebody asked later"; });
  update.ForceUpdateAtEndOfFrame([&] {
    height = rehearsal.Get<Widget>("Outer").GetSize().height;
    told++;
  });
  rehearsal.Frames(2);
  EXPECT_EQ(height, 70);
  EXPECT_EQ(told, 1);
}

TEST(LanguageDependantFontSizeTest, LettersAreAsHighAsTheLanguageAllows) {
  auto& texts = engine::GetTexts();
  const engine::Finally restore([&, before = texts.Selected()] { texts.Select(before); });
  texts.Select("en");
  Rehearsal rehearsal({.build = [](Scene& scene) {
    Node& label = AddCanvas(scene).AddChild("Label");
    label.Add<engine::Label>("Play");
    label.Add<LanguageDependantFontSize>();
  }});
  rehearsal.Frames(1);
  for (auto [language, height] : {std::pair{"en", 13.f}, {"pt-BR", 9.f}, {"it", 12.f}}) {
    texts.Select(language);
    EXPECT_EQ(rehearsal.Get<engine::Label>().height, height) << language;
  }
}

}  // namespace
}  // namespace family::frame
