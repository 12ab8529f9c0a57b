#include <algorithm>
#include <map>
#include <set>

#include "board/NewItem.h"
#include "engine/anim/person/Skeleton.h"
#include "engine/base/text/Format.h"
#include "events/EventsTest.h"
#include "game/events/board/EventItems.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/merge/board/MainBoard.h"
#include "game/orders/MergeOrderProxy.h"

namespace game {
namespace {

using testing::ElementsAre;

// At the counter while both events are running, with snow and a hungry cat.
class EventItemsTest : public EventsTest {
 protected:
  void SetUp() override {
    EventsTest::SetUp();
    Deliver({"ActivitySki", "ActivityCatFeed"});
    ComeHome(kFriday);
    for (int event = 0; event < 2; ++event) Tap("CloseBtn");
    Tap("ThreeMatchBtn");
    ASSERT_TRUE(Sees("Cell3_3"));
    WaitForCurtain();
    for (Board::Cell& cell : MainBoard::Instance().Cells()) {
      if (!cell.blocked) cell = {.x = cell.x, .y = cell.y};
    }
  }

  static std::string Put(const std::string& configId) {
    const Board::Cell& cell = *MainBoard::Instance().Place(New(configId));
    return engine::Format("Cell{0}_{1}", cell.x, cell.y);
  }
  // Returns the event cards on which the items now in flight land.
  std::set<std::string> Landings() {
    std::map<const engine::SceneObject*, engine::Vec2> flying;
    StepUntil([&] {
      const std::vector<engine::VisibleObject> found = engine::FindVisible("Flights/Item");
      for (const engine::VisibleObject& visible : found) flying[visible.object] = visible.box.Centre();
      return found.empty();
    });
    std::set<std::string> cards;
    for (const char* card : {"OrderActivitySkiItem", "OrderCatFeedItem"}) {
      const engine::Rect box = engine::FindVisible(card).front().box;
      const auto isOnIt = [&](const auto& piece) { return box.Contains(piece.second); };
      if (std::any_of(flying.begin(), flying.end(), isOnIt)) cards.insert(card);
    }
    return cards;
  }
  // Returns what the cat on its card is doing.
  static std::string CatOnCard() {
    return engine::FindVisible("OrderCatFeedItem/catSkel").front().object->Get<engine::Skeleton>()->AnimationName();
  }
  static std::vector<std::string> PileOf(const BoardEvent& event) {
    std::vector<std::string> ids;
    for (const CatFoodRewardItemData& item : event.Model().storedItems) ids.push_back(item.configId);
    return ids;
  }

  static ActivitySkiProxy& Snow() { return *ProxyManager::Get<ActivitySkiProxy>(); }
  static CatFeedProxy& Cats() { return *ProxyManager::Get<CatFeedProxy>(); }
};

TEST_F(EventItemsTest, BoxDropsFlyToTheirEventCard) {
  constexpr int kManyMisses = 100;
  const std::string box = Put("A1_01");
  MainBoard::Instance().Changed();
  hands_->Wait(0.5);
  hands_->Tap(box);
  Snow().Model().boxClickTime = kManyMisses;
  hands_->Tap(box);
  EXPECT_EQ(PileOf(Snow()).size(), 1u);
  EXPECT_THAT(Landings(), ElementsAre("OrderActivitySkiItem"));
  EXPECT_TRUE(Shows("OrderActivitySkiItem/RedDot"));
  ComeHome(kSunday);
  EXPECT_EQ(PileOf(Snow()).size(), 1u);
}

TEST_F(EventItemsTest, OrderRewardsFlyToTheirEventCard) {
  const DRMergeOrder& guest = *Orders().Line().GetRealOrderList().front();
  MergeOrderItemData& record = *Orders().GetOrderData(guest.OrderId, true);
  record.exActCatFoodRewardConfigId = "CAT_02";
  record.exActCatFoodRewardNum = 2;
  for (const std::string& need : MergeOrderProxy::NeedsOf(guest)) Put(need);
  MainBoard::Instance().Changed();
  Orders().Changed();
  hands_->Wait(1);
  hands_->Tap("BtnDoneRectT");
  EXPECT_THAT(PileOf(Cats()), ElementsAre("CAT_02", "CAT_02"));
  ASSERT_TRUE(Sees("Flights/Item"));
  EXPECT_THAT(Landings(), ElementsAre("OrderCatFeedItem"));
  EXPECT_EQ(CatOnCard(), "state1_click");
  hands_->Wait(1);
  EXPECT_EQ(CatOnCard(), "state1_idle");
}

TEST_F(EventItemsTest, LastLevelEndsTheSupplyOfItems) {
  Snow().Model().curLevel = Snow().MaxLevel() - 1;
  EXPECT_TRUE(Snow().CheckUnlockNewMergeItem("SKI_12")->isLast);
  hands_->Wait(0.5);
  EXPECT_FALSE(Shows("OrderActivitySkiItem"));
  EXPECT_TRUE(EventItems::AddActivityItemWithConfigId("SKI_01", 1, "")) << "the main board has no use for it";
  EXPECT_THAT(PileOf(Snow()), testing::IsEmpty());
}

}  // namespace
}  // namespace game
