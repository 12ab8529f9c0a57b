/*
 * Checks how game events become records: when they are sent, when they are dropped and which facts
 * about the game are added to them. Events wait in a queue that is emptied as frames pass, so a
 * test calls TLog or Usage, steps the clock, and takes what has arrived at Host or Sdk. Taking
 * removes the records, so each check sees only what came since the one before. Facts come from
 * functions that a test provides, and they are used only once loaded_ is true.
 */
#include "AnalyticsFixture.h"
#include "game/analytics/TLog.h"
#include "game/analytics/Usage.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/records/Snapshot.h"

namespace game {
namespace {

using testing::ElementsAre;

using RecordsTest = AnalyticsTest;

TEST_F(RecordsTest, SendsEventsOneByOneInOrder) {
  for (const char* id : {"A", "B", "C"}) TLog::BagShow(id);
  std::vector<int64_t> frames;
  std::vector<std::string> records;
  // Notes the frame in which each record arrives, so that frames[i] belongs to records[i]. The
  // queue is served in frames divisible by 5, with one event each time at normal speed.
  while (records.size() < 3) {
    Step();
    for (std::string& record : Take("Host")) {
      records.push_back(std::move(record));
      frames.push_back(engine::Clock::Instance().Frame());
    }
  }
  EXPECT_THAT(records, ElementsAre("bag_show ID=A", "bag_show ID=B", "bag_show ID=C"));
  EXPECT_EQ(frames[0] % 5, 0);
  EXPECT_EQ(frames[1] - frames[0], 5);
  EXPECT_EQ(frames[2] - frames[1], 5);
}

TEST_F(RecordsTest, FollowsGameSpeedAndFlushesOnPauseOrExit) {
  // At 20 times the speed, one turn of the queue sends 20 events instead of one. Five steps
  // contain exactly one turn, so 20 of the 50 events have gone and 30 are left for the pause.
  engine::Clock::Instance().SetTimeScale(20);
  for (int i = 0; i < 50; ++i) TLog::BagShow("A");
  Step(5);
  EXPECT_EQ(Take("Host").size(), 20u);
  app_->SetWindowState(true, false);
  EXPECT_EQ(Take("Host").size(), 30u);
  TLog::BagShow("A");
  // Destroying the app must send what still waits, without another frame.
  app_.reset();
  EXPECT_EQ(Take("Host").size(), 1u);
}

TEST_F(RecordsTest, SendsAdStatisticsByTheNumberOfTheirStep) {
  framework::Recorder& recorder = framework::Recorder::Instance();
  Usage::SspSend(1001922, 2, 20, "search", "unit");
  Usage::SspSend(1001922, 5, 20, "search", "unit");
  // Last returns null if there is no such record. The two steps above lead to a fill record but to
  // no click.
  ASSERT_TRUE(recorder.Last("Usage", "sendSSPFill"));
  EXPECT_FALSE(recorder.Last("Usage", "sendSSPClick"));
  Usage::RecordForQuarven("/AD", {{"a", "1"}});
  EXPECT_TRUE(recorder.Last("Usage", "recordForQuarven"));
  Usage::RecordAdRequest(1003985);
  EXPECT_EQ(recorder.Last("Usage", "/QUARVEN/AD_REQUEST")->Get("adspace"), "1003985");
  Usage::RecordByType(3, "/AD", "shown");
  EXPECT_EQ(recorder.Last("Usage", "recordByType")->Get("value"), "shown");
}

TEST_F(RecordsTest, SendsNothingForTesters) {
  TLog::BagShow("before");
  framework::Outside::Instance().Device().SetUseTestConfig(true);
  // The setting counts at the moment of the call. This event is dropped for good and not held
  // back, although the setting is off again by the time the queue is served.
  TLog::BagShow("while");
  framework::Outside::Instance().Device().SetUseTestConfig(false);
  TLog::BagShow("after");
  EXPECT_THAT(Records(), ElementsAre("bag_show ID=before", "bag_show ID=after"));
}

TEST_F(RecordsTest, AddsKnownGameFactsToEvents) {
  // The coin value is already present, so the later check shows that a fact replaces what the
  // caller has set.
  Properties properties{{"type", "1"}, {"coin", "x"}};
  TLog::AddBasicParams(properties);
  EXPECT_EQ(properties.Count(), 2) << "nothing is added before the saved game is loaded";

  loaded_ = true;
  Facts::Instance().Provide("coin", [] { return 12; });
  // As a float this is slightly less than 4.99, yet the event must carry the short text.
  Facts::Instance().Provide("total_pay", [] { return 4.99f; });
  Facts::Instance().Provide("ski_activity_level", [] { return 3; });
  TLog::AddBasicParams(properties);
  EXPECT_EQ(properties.Get("coin"), "12");
  EXPECT_EQ(properties.Get("total_pay"), "4.99");
  // Facts can go by another name in the event: ski_activity_level becomes user_ski_level.
  EXPECT_EQ(properties.Get("user_ski_level"), "3");
  // Nothing provides this one, so it gets a fixed default, unlike idf below, which is omitted.
  EXPECT_EQ(properties.Get("branch_id"), "-1");
  // The length of a UUID written with its hyphens.
  EXPECT_EQ(properties.Get("daily_session_id").size(), 36u);
  EXPECT_FALSE(properties.Has("idf")) << "unknown values are left out";

  // Known facts that nobody provides are no reason for a complaint; providing one under an unknown
  // name is.
  EXPECT_THAT(complaints_, ElementsAre());
  Facts::Instance().Provide("coins", [] { return 1; });
  EXPECT_THAT(complaints_, ElementsAre("there is no fact \"coins\""));
}

TEST_F(RecordsTest, DescribesBoardStorageAndOrders) {
  using Kind = Snapshot::Item::Kind;
  // Has one item for each case: a ready box, a box cooling down, an item that cannot be moved, a
  // locked one and a bubble. The orders are deliberately not sorted.
  const Snapshot snapshot{
      .board = {{.id = "B1_02", .kind = Kind::Box},
                {.id = "A1_03",
                 .createdFrom = 2,
                 .createdFromText = "order",
                 .kind = Kind::Box,
                 .cooldownLeft = 30,
                 .cooldownTotal = 60,
                 .cooldownPrice = 5},
                {.id = "C2_01", .movable = false},
                {.id = "C2_02", .locked = true, .movable = false},
                {.id = "D2_07", .kind = Kind::Bubble, .diamondPrice = 9}},
      .storage = {{.id = "A2_01"}},
      .orders = {{"12", {"A2_04", "A2_05"}, 20, 7}, {"11", {"A2_04", "B2_01"}, 10, 5}, {"13", {"B2_01"}, 1, 1}},
      .isProducedBy = [](std::string_view item, const std::vector<std::string_view>& boxes) {
        // In this test a box produces the items that share its first letter, so A2_04 comes from
        // A1_03.
        return std::any_of(boxes.begin(), boxes.end(), [&](std::string_view box) { return box[0] == item[0]; });
      }};
  Properties properties;
  AddBoardParams(snapshot, properties);
  // An item is written as createdFrom+createdFromText~id. C2_01 and the bubble appear only in
  // lists of their own, and the locked C2_02 in none. The gem price follows the time left: 5 * 30
  // / 60 = 2.5, rounded to 3. Orders are sorted by id, and their coins, items and values keep that
  // same sequence. Only box A1_03 is cooling down: order 11 needs one item from it (cd1), order 12
  // two (cd2) and order 13 none.
  const std::pair<const char*, const char*> expected[] = {
      {"board_snapshot", "0+~B1_02,2+order~A1_03"},
      {"bag_snapshot", "0+~A2_01"},
      {"box_list", "A1_03,B1_02"},
      {"cd_box_list", "A1_03"},
      {"box_cdleft_list", "30"},
      {"box_gem_list", "3"},
      {"grey_item_list", "C2_01"},
      {"bubble_list", "D2_07"},
      {"bubble_gem_list", "9"},
      {"order_list", "11,12,13"},
      {"order_coin_list", "10,20,1"},
      {"order_items", "A2_04,B2_01;A2_04,A2_05;B2_01"},
      {"order_value_list", "5,7,1"},
      {"cd1_order_list", "11"},
      {"cd1_order_items", "A2_04,B2_01"},
      {"cd2_order_list", "12"},
      {"cd2_order_items", "A2_04,A2_05"},
  };
  for (const auto& [key, value] : expected) EXPECT_EQ(properties.Get(key), value) << key;

  Properties none;
  AddBoardParams({}, none);
  // The fallback "?" tells an empty value from a missing one: the list of orders is present but
  // empty, while their coins are left out.
  EXPECT_EQ(none.Get("order_list", "?"), "");
  EXPECT_FALSE(none.Has("order_coin_list"));
}

TEST_F(RecordsTest, AddsGameFactsToSdkEvents) {
  TLog::ThinkingInit();
  // Taking the two records of the start also removes them, before the event under test is sent.
  EXPECT_THAT(Take("Sdk"), ElementsAre(testing::HasSubstr("new_device version= device_id="),
                                       testing::StartsWith("setUserOnce user_device_id=")));
  loaded_ = true;
  Facts::Instance().Provide("gem", [] { return 50; });
  TLog::SkiActivityShow();
  const auto* event = framework::Recorder::Instance().Last("Sdk", "ski_activity_show");
  ASSERT_NE(event, nullptr);
  // The fact gem appears under the name diamond_new in events for the SDK.
  EXPECT_EQ(event->Get("diamond_new"), "50");
  EXPECT_EQ(event->Get("group"), "广告组");
}

}  // namespace
}  // namespace game
