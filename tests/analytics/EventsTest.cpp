/*
 * Runs the TLog event functions and compares the text each receiving service gets with the exact
 * line expected. Most tests walk a table that pairs an action with its result, and because the
 * services are drained after every action, a case sees only what it caused itself. Records for
 * "Host" pass through a queue and need steps before they arrive, so they are read with Records(),
 * while "Sdk" and "Usage" are read directly with Take(). Facts and preferences set at the start of
 * a test supply the values that the event functions look up themselves.
 */
#include <functional>

#include "AnalyticsFixture.h"
#include "engine/store/Preferences.h"
#include "game/analytics/TLog.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/events/WalletEvents.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::ElementsAreArray;

using EventsTest = AnalyticsTest;

// The expected texts also fix the order of the fields, so reordering them in an event breaks its
// case. Some values are converted on the way: CdFeature takes seconds and sends milliseconds, so
// .total = 60 becomes cd_ms=60000 and .left = 5 becomes cd_left=5000. In LevelRecord, use_step=28
// agrees with 25 real steps plus 5 for one extraStep5 minus 2 left, and real_strategy=5 with 25 -
// 20.
TEST_F(EventsTest, HaveTheExpectedNamesAndFields) {
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[] { TLog::DailybounsPopupClose(12); }, "dailybouns_popup_close duraiton=12"},
      {[] { TLog::EndlessGiftClick(1, 7, 3); }, "endless_gift_click source=1 ID=7 Eventid=3 NowCycle=2 NowIndex=5"},
      {[] { TLog::PremiumPopup("open", 3, ""); }, "premium_popup action=open source=3 num=29.99"},
      {[] { TLog::RateShow(1, "", ""); }, "rate_show record=1"},
      {[] {
         // Names and values alternate in one flat list. The record keeps the given order, b before
         // a, and does not sort by name.
         TLog::AddWithBaseParams("pairs", {"b", "1", "a", "2"});
       },
       "pairs b=1 a=2"},
      {[] { TLog::TalkChoice("click", "gem", -1, 3); },
       "talk_choice chapter_id=3001 line_id=0 line_seq=0 story_id= scene=0 talk=0 action=click currency=gem "
       "click_num=3"},
      {[] { TLog::GamePassReward(4, true); }, "gamepass_reward gamepass_reward_level=4 gamepass_reward_type=VIP"},
      {[] { TLog::CdFeature({.configId = "A1_03", .total = 60, .left = 5, .gemCost = 9, .result = 2}); },
       "cd_feature ID=A1_03 cd_ms=60000 cd_left=5000 diamond=0 gem_cost=0 cd_level=0 cd_times=1 unique_id= action=2"},
      {[] { TLog::TaskFinished(5, 10, "", "", 0, 0, "Door", 3001, 0, 2); },
       "task_finished record=5 coin_cost=10 choose_order=2 task_name=Door chapter=3001 chapter_order=0"},
      {[] { TLog::LevelRecord({.level = 9, .step = 20, .realStep = 25, .leftStep = 2, .extraStep5 = 1, .mode = "a"}); },
       "level_record current_level=9 is_first=0 step=20 left_step=2 extra_step_5=1 extra_step_3=0 use_step=28 "
       "self_booster=0 status=0 auto_booster=0 strategy=0 real_strategy=5 hard_num=0 fail_times=0 level_start_power=0 "
       "mode=a"},
      {[] { TLog::ClosetPageShow(27); }, "closet_page_show character_id=6"},
      {[] { TLog::ThinkingCoinCost(5, 21); }, "coin_cost_new amount=5 change_scene=1"},
      {[] { TLog::ThinkingDiamondGet(10, 6, "p1", "x"); },
       "diamond_get_new amount=10 change_scene=6+p1 change_scene_detail=x"},
      {[] {
         // The asset passed here does not appear in the Host record, which carries only the level
         // and the flag.
         TLog::SkiChestLevelup(std::vector<TLog::Asset>{{3, "A1_01", 2}}, 4, true);
       },
       "ski_chest_levelup_new level=4 if_first=True"},
      {[] { TLog::Send(TLog::BubbleFeature{.cd_ms = 5, .source2 = TLog::BubbleSource("1203")}); },
       "bubble_feature cd_ms=5 is_click=0 result=0 action=0 action_result=0 diamond=0 cd_left=0 source2=+1203 "
       "has_ad_button=0 total_adtimes=0 left_adtimes=0 unique_id= bubble_type= bubble_type_new= bubble_rate_type= "
       "is_multiads_bubble=0"},
      {[] { TLog::StorePayment({.product = "gems", .status = 1, .localPrice = "4.99"}); },
       "store_payment type=gems payment_status=1 num= local_currency= local_price=4.99 purchase_fail= order_id= "
       "source_type=11 session_id="},
      {[] {
         // The extra pairs follow the session id in the record.
         TLog::StoreShowNew("Dialog5", 11, {{"source_from", "11_24+A"}});
       },
       "store_show session_id=Dialog5 source_from=11_24+A"},
  };
  // The table holds functions that have not run yet, so providing the facts after it is early
  // enough. Chapter 3001, for example, reaches talk_choice although that call does not pass it.
  Facts::Instance().Provide("endless_gift_index", [] { return 2; });
  Facts::Instance().Provide("endless_gift_cycle", [] { return 5; });
  Facts::Instance().Provide("story.chapter_id", [] { return 3001; });
  for (const auto& [tell, record] : cases) {
    tell();
    // ElementsAre with one text also fails if an action sends a second Host record.
    EXPECT_THAT(Records(), ElementsAre(record));
  }
}

// 1000 letters, two bytes each in UTF-8, still go out as one message without a prefix. One more
// letter gives two pieces, and no letter is cut in half. The pieces count from 0 and the number
// after "of" is the last index, not the total, so two pieces read "0 of 1" and "1 of 1".
TEST_F(EventsTest, LogsLongTextsInPieces) {
  std::string letters;
  for (int i = 0; i < 1000; ++i) letters += "é";
  TLog::LogLongText(letters, engine::LogType::Warning);
  TLog::LogLongText(letters + "b", engine::LogType::Error);
  // Text of type Assert leaves no complaint, which is why the list below has three entries for
  // four calls.
  TLog::LogLongText("never", engine::LogType::Assert);
  EXPECT_THAT(std::exchange(complaints_, {}), ElementsAre(letters, "chunk 0 of 1 : " + letters, "chunk 1 of 1 : b"));
  // A number outside the known log types throws instead of falling back to some default type.
  EXPECT_THROW(TLog::LogByType("", static_cast<engine::LogType>(9)), std::out_of_range);
}

// Three texts cannot form pairs, so the whole event is refused, including the complete pair a=1.
// The complaint gives the length of the list.
TEST_F(EventsTest, RefusesAKeyWithoutAValue) {
  TLog::Add("broken", {"a", "1", "b"});
  EXPECT_THAT(Records(), ElementsAre());
  EXPECT_THAT(std::exchange(complaints_, {}), ElementsAre("TrackingPoint Param Count Error! Length: 3"));
}

// With the player loaded, general properties are added after the event name. The test therefore
// checks only both ends of the record, and duration has to stay the last field.
TEST_F(EventsTest, WardrobePagesReportTheirTimeAfterThePlayer) {
  loaded_ = true;
  constexpr engine::UnixTime kOpened(std::chrono::seconds(1'700'000'000));
  // The duration is the clock's time at the call minus the opening time, in milliseconds, so the
  // clock must be set before the page event: 5 seconds give 5000.
  engine::Clock::Instance().SetUnixMs(kOpened + std::chrono::seconds(5));
  TLog::ClothingPageShow(kOpened);
  EXPECT_THAT(Records(), ElementsAre(testing::AllOf(testing::StartsWith("clothing_page_show "),
                                                    testing::EndsWith(" duration=5000"))));
}

// Events told before loading are lost, not postponed. If they were kept back, the second Records()
// would return more than the one chapter_skip.
TEST_F(EventsTest, DropsChapterEventsBeforeTheSaveIsLoaded) {
  TLog::ChapterSkip("ok");
  TLog::ChapterPartX();
  TLog::ChapterPlay(1, 3001, 2, 3, "s", "start");
  EXPECT_THAT(Records(), ElementsAre());
  loaded_ = true;
  TLog::ChapterSkip("ok");
  EXPECT_THAT(Records(), ElementsAre(testing::StartsWith("chapter_skip chapter_id=0 line_id=0 line_seq=0 scene=0 ")));
}

// Codes without a label of their own become 其他 ("other"), as with coin source 5 and item scene 77,
// but an unlisted page goes out as its number, 99. An empty list means that the Sdk hears nothing
// of that event.
TEST_F(EventsTest, SendsReadableLabelsToTheSdk) {
  const std::pair<std::function<void()>, std::vector<std::string>> cases[] = {
      {[] { TLog::ThinkingCoinCost(5, 5); }, {"coin_cost amount=5 change_scene=其他"}},
      {[] { TLog::ThinkingDiamondGet(10, 6, "p1", ""); },
       {"diamond_get amount=10 change_scene=商店获得-p1 change_scene_detail= change_scene_origin=6+p1"}},
      {[] { TLog::ThinkingEnergyGet(5, 2007, ""); }, {}},
      {[] { TLog::ThinkingItemCost("A1", "2,1", 1, 77); },
       {"item_cost item_id=A1 item_type=9 item_num=1 use_scene=其他"}},
      {[] { TLog::ThinkingPageShow(99); }, {"page_show page_name=99"}},
      {[] { TLog::Test(); }, {"DebugTest test=test test1=1"}},
      {[] { TLog::ThinkingError("a", "b"); }, {"corvel_error condition=a stack_trace=b"}},
      {[] { TLog::ThinkingException("a", "b"); }, {"corvel_exception condition=a stack_trace=b"}},
      {[] { TLog::Send(TLog::CdFeatureEndTe{.item_id = "A1"}); },
       {"cd_feature_end_te item_id=A1 cd_level=0 cd_times=0 cd_start_cd=0 cd_start_gem=0 cd_unlock_cdleft=0 "
        "cd_unlock_gem=0 action2=其他"}},
      {[] {
         // An asset of kind 0 has no id here and is sent with the number 1 as its id. Kind 3 keeps
         // its text id, so asset_id can be a number or a text within the same list.
         TLog::SkiActivityEndreward(std::vector<TLog::Asset>{{0, "", 5}, {3, "A1_01", 2}});
       },
       {R"(ski_activity_endreward asset_info=[{"asset_id":1,"asset_type":"体力","asset_num":5},)"
        R"({"asset_id":"A1_01","asset_type":"棋子","asset_num":2}])"}},
      {[] {
         // Unlike the ski event, this one sends its assets without a type.
         TLog::ThinkingTaskComplete(7, 0, std::vector<TLog::Asset>{{1, "2", 50}});
       },
       {R"(task_complete task_id=7 task_sorting=0 asset_info=[{"asset_id":"2","asset_num":50}])"}},
      {[] {
         // The same kind of list is sent under other field names here, so the events cannot share
         // one JSON layout.
         TLog::ThinkingCoinActivityEndreward(std::vector<TLog::Asset>{{3, "A1_01", 2}});
       },
       {R"(coin_activity_endreward asset_info=[{"reward_info_id":"A1_01","reward_info_num":2}])"}},
  };
  // No step is needed between telling and taking, as these events reach the Sdk during the call.
  for (const auto& [tell, events] : cases) {
    tell();
    EXPECT_THAT(Take("Sdk"), ElementsAreArray(events));
  }
}

TEST_F(EventsTest, StoreClicksReportWhatOpenedTheStore) {
  // The session id is the given "s" followed by the clock's seconds, so a fixed time makes it
  // predictable.
  engine::Clock::Instance().SetUnixMs(engine::UnixTime(std::chrono::seconds(1'700'000'000)));
  TLog::ThinkingShopShow(4, "pack7", "s", 6);
  // Discards the show event at the Sdk so that the next Take holds only the click. The Host copy
  // is still queued and comes out below, before the click.
  Take("Sdk");
  TLog::ThinkingShopClick("gem", "s", TLog::StorePayType::Diamond);
  // The click is not told its source. It repeats what the preceding show was given, source 4 with
  // "pack7", as a label for the Sdk and as a number for the Host.
  EXPECT_THAT(Take("Sdk"), ElementsAre("shop_click goods_id=gem pay_type=钻石 source_type=玩家主动点击礼包入口-pack7 "
                                       "seeesion_id=s1700000000"));
  EXPECT_THAT(Records(),
              ElementsAre("shop_show_new source_type=4-pack7 seeesion_id=s1700000000 source_from=6",
                          "shop_click_new goods_id=gem pay_type=钻石 source_type=4-pack7 seeesion_id=s1700000000"));
}

TEST_F(EventsTest, MilestonesGoToTheAdvertisers) {
  // The providers capture these by reference, so a case can change the day halfway through the
  // table.
  int day = 1, parts = 11;
  Facts::Instance().Provide("day_number", [&] { return day; });
  Facts::Instance().Provide("story.parts", [&] { return parts; });
  loaded_ = true;
  // The counts begin just below a milestone: the next show is number 2 and the next click number
  // 20. The calls after those reach 3 and 21 and report nothing.
  engine::Preferences::Instance().SetInt("kAdTotalShowCountKey", 1);
  engine::Preferences::Instance().SetInt("kAdTotalClickCountKey", 19);
  // The order of the cases matters, because the counts go on from case to case and the day stays 2
  // once it has been set. On day 1 level 45 is also reported with the prefix active1_, but on day
  // 2 level 5 is reported without one.
  const std::pair<std::function<void()>, std::vector<std::string>> cases[] = {
      {[] { TLog::LevelX(45); }, {"level_45", "active1_level_45"}},
      {[] { TLog::LevelX(46); }, {}},
      {[] { TLog::LevelX(55); }, {}},
      {[] { TLog::ActiveDAdShownT(7); }, {"active1_ad_shown_10"}},
      {[] { TLog::ActiveDAdShownT(8); }, {"active1_ad_shown_10", "active1_ad_imp_8"}},
      {[] { TLog::ActiveDAdShownT(31); }, {}},
      {[] { TLog::AddAdShowCount(); }, {"ad_shown_2"}},
      {[] { TLog::AddAdShowCount(); }, {}},
      {[] { TLog::AddAdClickCount(); }, {"ad_click_20"}},
      {[] { TLog::AddAdClickCount(); }, {}},
      {[] { TLog::ChapterPartX(); }, {"chapter_part_11", "active1_part_11"}},
      {[&] { day = 2, TLog::LevelX(5); }, {"level_5"}},
      {[] { TLog::ActiveDAdClickT(3); }, {"active1_ad_click_3"}},  // the run began on the first day
  };
  for (const auto& [reach, milestones] : cases) {
    reach();
    // Milestones go to Usage alone, so the Host must stay empty.
    EXPECT_THAT(Records(), ElementsAre());
    EXPECT_THAT(Take("Usage"), ElementsAreArray(milestones));
  }
}

// Values wait in a batch in which a later value replaces an earlier one of the same name, so
// coin=5 is never sent. No timer is seen to send the batch here: it leaves during the call that
// sets the level.
TEST_F(EventsTest, BatchesUserPropertiesForAMinute) {
  Seconds(10);
  TLog::ThinkingUserCoin(5);
  TLog::ThinkingUserCoin(6);
  EXPECT_THAT(Take("Sdk"), ElementsAre());
  Seconds(5);
  TLog::ThinkingUserLevel(2);
  EXPECT_THAT(Take("Sdk"), ElementsAre("setUser coin=6 level=2"));
  // About 50 seconds after the last sending, level=3 still waits. The two properties that are set
  // once skip the batch and leave it untouched.
  Seconds(50);
  TLog::ThinkingUserLevel(3);
  TLog::ThinkingUserIfPay(true);
  TLog::ThinkingUserFirstPayTime(engine::DateTime::TryParse("2024-05-01 20:30").value());
  EXPECT_THAT(Take("Sdk"),
              ElementsAre("setUserOnce if_pay=True", "setUserOnce thinking_user_first_pay_Time=2024-05-01 20:30:00"));
  // The first flush sends the waiting level, and the second finds nothing to send and stays
  // silent.
  TLog::FlushUserSet();
  TLog::FlushUserSet();
  EXPECT_THAT(Take("Sdk"), ElementsAre("setUser level=3"));
}

}  // namespace
}  // namespace game
