/*
 * Carries out the testers' item buttons: it turns typed text into item rows, makes records from
 * them and hands these to the board, or passes the item's ConfigId to the orders or an event's
 * pile. Handlers that use Place call Changed once after their loop, while CreateItemForDebug uses
 * Receive and refreshes the screen itself. kItemActions ties the button names to the handlers and
 * marks those that need the counter.
 */
#include <algorithm>
#include <optional>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "game/ads/balloon/FloatGiftManager.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/debug/board/BoardActions.h"
#include "game/debug/bot/BoardInput.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/screens/MergeUI.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

// ItemRecord works like a pointer, so callers can still set fields of the record through a const
// handle.
ItemRecord Make(const DRMergeItem& row) {
  return MakeItem(row.ItemType, row.Level, MergeItemSource::Other, TDGetSourceKey::Other);
}

void Create(const TesterInput& input) {
  BoardActions::CreateItemForDebug(BoardActions::ParseItems(input.Text()));
  BoardActions::ShowResult();
}

// Creates the items that the side story's letter at the counter asks for.
void CreateForLetter(const TesterInput&) {
  const std::vector<std::string> needs = BoardHooks::Instance().NeededByLetter();
  if (needs.empty()) return;
  // A need that finds no room does not stop the next one from being tried.
  for (const std::string& need : needs) BoardActions::CreateItemForDebug(BoardActions::ParseItems(need));
  BoardActions::ShowResult();
}

void CreateBesideOrders(const TesterInput& input) {
  for (const DRMergeItem* row : BoardActions::ParseItems(input.Text())) {
    game::Orders().AddOrderReward(
        {row->ConfigId, {static_cast<int>(MergeItemSource::Other), TDGetSourceKey::Other}, 1});
  }
  BoardActions::ShowResult();
}

void CreateGrey(const TesterInput& input) {
  for (const DRMergeItem* row : BoardActions::ParseItems(input.Text())) {
    const ItemRecord item = Make(*row);
    // The record is made immovable before Place, so the board does not receive it as a movable
    // one.
    item->itemMoveable = false;
    MainBoard::Instance().Place(item);
  }
  MainBoard::Instance().Changed();
  BoardActions::ShowResult();
}

ItemRecord InBubble(const DRMergeItem& row) {
  constexpr int kSeconds = 600, kShort = 60;
  const ItemRecord item = Make(row);
  item->itemBubble = true;
  // The record's own countdown gets 600 seconds, starting now, while BubbleData carries a separate
  // cd of 60.
  item->itemTotalCD = kSeconds;
  item->itemCDStartTime = TimeUtils::GetTimeStampSeconds();
  item->CDGuid = engine::NewGuid();
  item->BubbleData = MergeBubbleConfig{
      .id = row.ConfigId, .cd = kShort, .rate = 1, .IPUExpGroup = ABTestHelper::Instance().GetBubbleIPUExpGroup()};
  return item;
}

void CreateBubbles(const TesterInput& input) {
  for (const std::string& id : engine::Split(input.Text(), ',')) {
    if (id.empty()) continue;
    // The id holds no comma any more, so at most one row comes back and front() is enough. Looking
    // the ids up singly lets the banner name the unknown one, and the rest are still handled.
    const auto items = BoardActions::ParseItems(id);
    if (items.empty()) {
      BoardActions::Say("MergeItem找不到ID " + id);
    } else if (items.front()->DiamondPrice < 1) {
      BoardActions::Say("该棋子钻石价格为0，无法产生气泡 ");
    } else {
      MainBoard::Instance().Place(InBubble(*items.front()));
    }
  }
  MainBoard::Instance().Changed();
  BoardHooks::Instance().GuideMayContinue();
  BoardActions::ShowResult();
}

void CallBalloon(const TesterInput& input) {
  FloatGiftManager::SetInterTime(engine::Parse<int>(input.Text()));
  BoardActions::ShowResult();
}

// Puts items on the event's pile: three for "CAT_02-3", one for "CAT_02", ten of the first level for no text.
template <class Event>
void CreateForEvent(const TesterInput& input) {
  constexpr int kMax = 1000;
  auto& event = *ProxyManager::Get<Event>();
  const int type = event.Kind().itemType;
  // Without text this becomes the ConfigId of the type's level 1 item plus "-10", so the parsing
  // below serves both cases.
  const std::string text = input.Text().empty() ? ItemConfig::GetMergeItem(type, 1)->ConfigId + "-10" : input.Text();
  const std::vector<std::string> parts = engine::Split(text, '-');
  const auto items = BoardActions::ParseItems(parts.front());
  // No dash means 1. "CAT_02-5000" gives 5000, which min cuts to 1000 below, and "CAT_02-x" gives
  // no count, so nothing is added.
  const std::optional<int> count = parts.size() == 2 ? engine::TryParse<int>(parts[1]) : 1;
  // An item of another type does not go on this event's pile; it ends the action without a
  // message.
  if (items.empty() || items.front()->ItemType != type || !count) return;
  event.AddNewItemToStoredList({items.front()->ConfigId, MergeItemSource::Other, TDGetSourceKey::Other, "debug"},
                               std::min(*count, kMax));
  BoardActions::ShowResult();
}

constexpr TesterAction kItemActions[] = {
    {"CreateMergeItem", Create, BoardActions::kAtCounter},
    {"CreateGreyItem", CreateGrey, BoardActions::kAtCounter},
    {"CreateBubble", CreateBubbles, BoardActions::kAtCounter},
    {"CreateMergeItemIntoOrder", CreateBesideOrders},
    {"CreateCatFoodMergeItem", CreateForEvent<CatFeedProxy>},
    {"CreateActivitySkiMergeItem", CreateForEvent<ActivitySkiProxy>},
    {"CreateActivitySpringMergeItem", CreateForEvent<ActivitySpringProxy>},
    {"CreateBranchStoryMergeItem", CreateForLetter, BoardActions::kAtCounter},
    {"SetFloatGift", CallBalloon},
};

}  // namespace

std::vector<const DRMergeItem*> BoardActions::ParseItems(const std::string& text) {
  std::vector<const DRMergeItem*> items;
  for (const std::string& piece : engine::Split(text, ',')) {
    const auto id = engine::TryParse<int>(piece);
    // Text that parses as a number is looked up as a row id, other text as a name.
    // "A2_05,12,A2_05" gives up to three rows in that order, duplicates included.
    const DRMergeItem* row = id ? FindRow<DRMergeItem>(*id) : ItemConfig::GetMergeItem(piece);
    if (row) items.push_back(row);
  }
  return items;
}

void BoardActions::Say(const std::string& text) {
  if (const MergeUI* screen = BoardInput::Screen()) screen->ShowBanner(text);
}

void BoardActions::CreateItemForDebug(const std::vector<const DRMergeItem*>& items) {
  for (const DRMergeItem* row : items) {
    // The first item that is not received ends the loop, and the items received before it stay.
    if (MainBoard::Instance().Receive(Make(*row))) continue;
    UIManager::Toast("No room");
    break;
  }
  MergeUI* screen = BoardInput::Screen();
  if (screen) screen->Refresh(engine::World::Instance().FindByName("MergeDebugButton"));
}

std::span<const TesterAction> BoardActions::Items() {
  return kItemActions;
}

}  // namespace game
