#include <gmock/gmock.h>

#include "app/analytics/debug_log_analytics.h"
#include "engine/awake_screen.h"
#include "engine/input.h"
#include "engine/screen.h"
#include "family/kids/nursery_test.h"
#include "family/service/wumba_family_service_stub.h"
#include "family/video/video_screen_view_controller.h"

namespace family::video {
namespace {

TEST(SubtitlesTest, ReadsBothFormatsAndSkipsWhatIsUnreadable) {
  const std::string vtt =
      "WEBVTT\r\nX-TIMESTAMP-MAP=LOCAL:00:00:00.000\r\n\r\n00:01.000 --> 00:04.500\r\nHel\r\nlo\r\n"
      "\r\n00:05.000 --> 00:06.000 align:start\r\nnever\r\n\r\n1:02:03.250 --> 01:02:04.000\nend";
  const auto blocks = VTTParser().LoadText(vtt);
  ASSERT_EQ(blocks.size(), 2u);
  EXPECT_EQ(std::tuple(blocks[0].From, blocks[0].To, blocks[0].Text), std::tuple(1, 4.5, "Hello"));
  EXPECT_EQ(std::tuple(blocks[1].From, blocks[1].Text), std::tuple(3723.25, "end"));

  const auto numbered = SRTParser().LoadText(
      "x\n 7 \n00:00:05,500 --> 00:00:07,000\nTwo\nlines\n\n8\n00:60:00 --> 00:61:00\n1 --> 2\n-");
  ASSERT_EQ(numbered.size(), 2u);
  EXPECT_EQ(std::tuple(numbered[0].Index, numbered[0].From, numbered[0].To, numbered[0].Text),
            std::tuple(7, 5.5, 7, "Twolines"));
  EXPECT_EQ(std::tuple(numbered[1].Index, numbered[1].From), std::tuple(8, 86400));  // a day
}

TEST(SubtitlesTest, ShowsEachInItsTime) {
  VTTParser parser;
  EXPECT_EQ(parser.GetForTime(0), nullptr);
  parser.LoadFromString("00:01.000 --> 00:02.000\na\n\n00:02.000 --> 00:03.000\nb\n");
  parser.LoadFromResourcesPath("missing.vtt");
  EXPECT_EQ(parser.GetForTime(.5), &SubtitleBlock::Blank);
  EXPECT_EQ(parser.GetForTime(1)->Text, "a");
  EXPECT_EQ(parser.GetForTime(2)->Text, "b");
  EXPECT_EQ(parser.GetForTime(3), nullptr);
}

TEST(VideoSettingsTest, FindsTheShapeOfTheScreenAndTheLanguage) {
  const VideoSettings film{.settings = {{.name = "none"},
                                        {.name = "4:3", .width = 4, .height = 3},
                                        {.name = "16:9",
                                         .externalVideoUrl = "all",
                                         .width = 16,
                                         .height = 9,
                                         .localizations = {{"de", "german"}}}}};
  EXPECT_EQ(film.GetClosestVideoSettingToRatio(1.3f).name, "4:3");
  const auto& wide = film.GetClosestVideoSettingToRatio(1.78f);
  EXPECT_EQ(wide.GetURLForLanguageCode("de") + wide.GetURLForLanguageCode("fr"), "germanall");
}

class VideoScreenTest : public testing::Test {
 protected:
  void Open(std::shared_ptr<VideoSettings> film) {
    visit.Await(visit.Manager().ProfileManager->SynchronizedCreate("Ann"));
    visit.Await(engine::Scene::Load("VideoScreen", engine::LoadMode::Single,
                                    {.bindings = [=](auto& container) { container.Bind(film); }})
                    ->opened);
    visit.Seconds(1);
  }
  bool HasLeft() {
    return visit.Until([] { return !engine::Scene::Find("VideoScreen"); }, 4);
  }
  void Touch(int fingers) {
    for (int i = 0; i < fingers; i++) engine::input.Press({100.f + 100 * i, 100}, i);
    visit.Frames(1);
    for (int i = 0; i < fingers; i++) engine::input.Release({100.f + 100 * i, 100}, i);
    visit.Frames(2);
  }
  kids::Nursery visit;
};

TEST_F(VideoScreenTest, OnlyFourFingersTwiceFindTheWayPastIt) {
  Open(std::make_shared<VideoSettings>(
      VideoSettings{.settings = {{.externalVideoUrl = "film", .width = 16, .height = 9}}}));
  EXPECT_TRUE(engine::AwakeScreen::IsAny());
  const auto& skip = *visit.Get<VideoScreenView>().skipButton;
  for (int fingers : {3, 3, 4}) Touch(fingers);
  EXPECT_FALSE(skip.IsOn());
  Touch(4);
  visit.Seconds(.5);
  ASSERT_TRUE(skip.IsOn());
  int ends = 0;
  visit.Get<VideoScreenView>().OnVideoComplete.Add(&skip, [&](auto&) { ends++; });
  visit.Tap("Skip");
  visit.Tap("Skip");
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(engine::AwakeScreen::IsAny());
  EXPECT_TRUE(HasLeft());
}

TEST_F(VideoScreenTest, OtherLanguagesReadWhatIsSaid) {
  const engine::Finally english([] { engine::GetTexts().Select("en"); });
  engine::GetTexts().Select("de");
  Open(std::make_shared<VideoSettings>(
      VideoSettings{.settings = {{.externalVideoUrl = "film", .width = 16, .height = 9}},
                    .httpLiveStreamingLink = "streams"}));
  EXPECT_EQ(visit.Get<SubtitleDisplayer>().Text(), "example subtitle line 1");
  auto& view = visit.Get<VideoScreenView>();
  view.videoPlayer->onError("Player having difficulty streaming video: wait");
  visit.Seconds(3);
  EXPECT_EQ(visit.Get<SubtitleDisplayer>().Text(), "example subtitle line 2");
  view.videoPlayer->onError("broken");
  visit.TakeLog();
  EXPECT_TRUE(HasLeft());
}

TEST_F(VideoScreenTest, AFilmBeginsWithoutWhatASilentServerShouldSay) {
  struct Silent : service::WumbaFamilyServiceStub {
    Text LoadSubtitles(std::string, std::string, engine::Token) override {
      return engine::CompletionSource<std::string>();
    }
  };
  const engine::Finally english([] { engine::GetTexts().Select("en"); });
  engine::GetTexts().Select("de");
  visit.Manager().Service = engine::Object::Make<Silent>();
  Open(std::make_shared<VideoSettings>(
      VideoSettings{.settings = {{.externalVideoUrl = "film", .width = 16, .height = 9}},
                    .httpLiveStreamingLink = "streams"}));
  EXPECT_FALSE(engine::AwakeScreen::IsAny());
  visit.Seconds(app::longestSilence);
  EXPECT_TRUE(engine::AwakeScreen::IsAny());
}

TEST_F(VideoScreenTest, AFilmThatIsNowhereKeepsNobody) {
  for (auto& film : {VideoSettings{.settings = {{.width = 16, .height = 9}}}, VideoSettings()}) {
    Open(std::make_shared<VideoSettings>(film));
    visit.TakeLog();
    EXPECT_TRUE(HasLeft());
  }
}

}  // namespace
}  // namespace family::video
