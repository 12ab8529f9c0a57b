#include "engine/base/files/Files.h"
#include "engine/store/Settings.h"
#include "game/core/utils/TimeUtils.h"
#include "game/settings/ScoreGuideUI.h"
#include "game/ui/UIExtension.h"
#include "launch/Road.h"
#include "support/LinkedContent.h"

namespace game {
namespace {

class RatingTest : public RoadTest {
 protected:
  RatingTest() { content_ = linked_.Path(); }
  /// Starts the game with this remote configuration.
  void BeginWith(const std::string& phones) {
    engine::WritableFolder(linked_).Write("remote.json", R"({"values": {"kEvaluationShouldShow": {)" + phones + "}}}");
    Begin();
    ASSERT_TRUE(Sees("PlayButton"));
  }
  /// Returns whether the dialog opens.
  bool Ask() {
    wentOn_ = 0;
    ScoreGuideUI::Show([this] { ++wentOn_; });
    hands_->Wait(0.6);
    return UIExtension::HasUIForm<ScoreGuideUI>();
  }

  int wentOn_ = 0;

 private:
  LinkedContent linked_;
};

TEST_F(RatingTest, IsAskedForOnlyWhereTheConfigurationWantsIt) {
  const struct {
    const char* phones;
    bool asks, goesOn;
  } cases[] = {
      {R"("ios": {"version": 0, "should_show": true}, "android": {"version": 0, "should_show": false})", false, true},
      {R"("ios": {}, "android": {"version": 99999, "should_show": false})", true, false},
      {R"("android": {"version": 0, "should_show": true})", false, false}};
  for (const auto& [phones, asks, goesOn] : cases) {
    SCOPED_TRACE(phones);
    BeginWith(phones);
    EXPECT_EQ(Ask(), asks);
    EXPECT_EQ(wentOn_, goesOn);
  }
}

TEST_F(RatingTest, IsNotAskedForTooOften) {
  BeginWith(R"("ios": {}, "android": {"version": 0, "should_show": true})");
  GoHome();
  const struct {
    int submitted, postponed, secondsSince;
    bool asks;
  } cases[] = {{0, 0, TimeUtils::DaySeconds, true},
               {0, 1, TimeUtils::DaySeconds - 10, false},
               {0, 1, TimeUtils::DaySeconds, true},
               {0, 2, TimeUtils::DaySeconds, false},
               {1, 0, TimeUtils::DaySeconds, false}};
  engine::Settings& settings = engine::Settings::Instance();
  for (const auto& [submitted, postponed, secondsSince, asks] : cases) {
    SCOPED_TRACE(testing::Message() << submitted << postponed << secondsSince);
    settings.SetInt("PrefsKey-Submit-Count", submitted);
    settings.SetInt("PrefsKey-Later-Count", postponed);
    settings.SetString("PrefsKey-Timestamp",
                       engine::ToText(TimeUtils::NowTimeStamp() - std::chrono::seconds(secondsSince)));
    EXPECT_EQ(Ask(), asks);
    EXPECT_EQ(wentOn_, !asks);
    if (!asks) continue;
    hands_->Tap("CloseBtn");
    hands_->Wait(0.6);
    EXPECT_EQ(wentOn_, 1) << "the player has closed it";
  }
}

}  // namespace
}  // namespace game
