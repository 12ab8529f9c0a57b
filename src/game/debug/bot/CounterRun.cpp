#include "game/debug/bot/CounterRun.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/debug/bot/BoardInput.h"
#include "game/debug/bot/CurrentScreen.h"
#include "game/debug/bot/TopUp.h"
#include "game/debug/bot/Wishes.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/screens/bar/MergeBottomUI.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/bar/MergeOrderUI.h"
#include "game/orders/dialogs/MergeItemDialog.h"
#include "game/scenes/SceneProcedures.h"
#include "game/shop/refill/MergeAddEnergyDialog.h"
#include "game/shop/refill/MergeAddEnergyFreeDialog.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

using engine::Seconds;

constexpr double kShort = 20;

MergeOrderItem* FindDoneOrder() {
  const MergeOrderUI* bar = BoardInput::OrderBar();
  if (!bar) return nullptr;
  const auto& orders = bar->CurrentOrderItems();
  const auto done = std::find_if(orders.begin(), orders.end(), [](const auto& order) { return order->IsOrderDone(); });
  return done == orders.end() ? nullptr : done->Get();
}

bool IsServing() {
  const MergeOrderUI* bar = BoardInput::OrderBar();
  return bar && !bar->IsClickable();
}

void TakeReward() {
  if (auto* reward = UIExtension::GetUIForm<RewardDialog>()) reward->OnRewardBtnClick();
}

}  // namespace

engine::Routine CounterRun::Play() {
  constexpr double kLook = 0.5, kMerging = 180, kBox = 60;
  co_await Run("MergeAllItems", MergeAllItems(false), kMerging);
  co_await Run("ClickRewardToBoard", ClickRewardToBoard(), kShort);
  co_await Run("MergeAllItems", MergeAllItems(false), kMerging);
  do {
    if (const int box = Wishes::GetWantedBoxType()) {
      co_await Run("ClickBoxUtilBoardFilled", ClickBoxUtilBoardFilled(box), kBox);
    }
    co_await Run("MergeAllItems", MergeAllItems(true), kMerging);
    co_await Run("ClickFinishedOrders", ClickFinishedOrders(), kShort);
    // The only box that gives what the guests want may be among the rewards for serving them
    co_await Run("ClickRewardToBoard", ClickRewardToBoard(), kShort);
    co_await Seconds(kLook);
    if (!CurrentScreen::IsAtCounter()) co_return;
  } while (!IsTaskFinished());
  co_await GoHome();
}

engine::Routine CounterRun::GoHome() {
  AtCounter::Instance().GoHome();
  co_await Seconds(1);
}

bool CounterRun::IsTaskFinished() {
  const MergeBottomUI* bar = BoardInput::Bar();
  return bar && bar->IsTaskFinished();
}

// ---- merging

engine::Routine CounterRun::MergeAllItems(bool usesOtherItems) {
  constexpr int kMax = 100, kFewMerges = 5;
  int merges = 0;
  for (; merges < kMax; ++merges) {
    const MergeUI* screen = BoardInput::Screen();
    const auto pair =
        screen ? Hints::FindPairs(MainBoard::Instance(), screen->TheOrders(), false) : std::optional<Hints::Pair>();
    if (!pair) break;
    const bool otherMoves = pair->other->itemStatus->itemMoveable;
    Cell &dragged = otherMoves ? *pair->other : *pair->one, &target = otherMoves ? *pair->one : *pair->other;
    co_await Seconds(PauseOf(BoardInput::FlyMerge(dragged, target)));
    if (FindDoneOrder() || IsTaskFinished()) co_return;
  }
  if (usesOtherItems && merges <= kFewMerges) co_await UseOtherItems(merges);
}

// ---- boxes

Board::Cell* CounterRun::FindBest(int itemType) const {
  return MainBoard::Instance().FindMergeItemMaxLevel(itemType);
}

Board::Cell* CounterRun::FindBox(int itemType) const {
  for (const int type : {itemType, BoxItemRules::GetBoxTypeByItemType(itemType)}) {
    Cell* item = type == 0 ? nullptr : FindBest(type);
    if (item && ItemRules::IsBox(*item->itemStatus)) return item;
  }
  return nullptr;
}

bool CounterRun::IsOnCooldown(const Cell& box) {
  return Cooldowns::IsItemCoolingDownRuntime(*box.itemStatus);
}

engine::Routine CounterRun::ClickBoxUtilBoardFilled(int itemType) {
  constexpr int kRounds = 100;
  constexpr double kBetween = 0.25;
  Cell* box = FindBox(itemType);
  if (!box) {
    const int missing = BoxItemRules::GetBoxTypeByItemType(itemType);
    if (missing != 0) {
      engine::Log::Info(engine::Format("[AutoRunGame] CoClickBoxUtilBoardFilled() Missing Box {0}", missing));
    }
    co_return;
  }
  const ItemRecord used = box->itemStatus;
  for (int round = 0; round < kRounds && box->itemStatus == used; ++round) {
    BoardInput::Tap(*box);
    co_await HandleTapResult(*box);
    if (!MainBoard::Instance().IsHadEmptySlot() || IsTaskFinished() || !MayOpen(*box)) co_return;
    co_await Seconds(PauseOf(kBetween));
  }
}

engine::Routine CounterRun::HandleTapResult(Cell& box) {
  if (IsOnCooldown(box)) {
    co_await Run("UseAcceleratorItem", UseAcceleratorItem(box), kShort);
    co_await Run("FinishAllItemCD", FinishAllItemCD(), kShort);
  }
  if (IsOnCooldown(box)) BoardInput::StopItemCDByDiamond(box);
  co_await TakeEnergy();
}

// Accepts energy if a dialog offers some.
engine::Routine CounterRun::TakeEnergy() {
  constexpr double kRead = 0.5, kReward = 1;
  for (const int form : {UIFormType::MergeAddEnergyDialog, UIFormType::MergeAddEnergyNormalDialog}) {
    const engine::Ref<MergeAddEnergyDialog> offer = UIExtension::GetUIForm<MergeAddEnergyDialog>(form);
    if (!offer) continue;
    TopUpDiamonds();
    co_await Seconds(kRead);
    if (offer) offer->ClickDiamondButton();
    co_await Seconds(kReward);
    TakeReward();
  }
  const engine::Ref<MergeAddEnergyFreeDialog> present = UIExtension::GetUIForm<MergeAddEnergyFreeDialog>();
  if (!present) co_return;
  co_await Seconds(kRead);
  if (present) present->ClickAddEnergy();
  co_await Seconds(kReward);
  TakeReward();
}

// ---- guests

engine::Routine CounterRun::ClickFinishedOrders() {
  constexpr int kMax = 10;
  constexpr double kServing = 3, kPause = 1;
  for (int i = 0; i < kMax; ++i) {
    MergeOrderItem* guest = FindDoneOrder();
    if (!guest) co_return;
    if (auto* counter = GameEntry::Procedure().Current<ProcedureMergeScene>()) counter->Touched();
    guest->OnBtnClickDone();
    const double latest = engine::Clock::Instance().GameTime() + kServing;
    while (IsServing() && engine::Clock::Instance().GameTime() < latest) co_await engine::NextFrame();
    co_await Seconds(PauseOf(kPause));
    auto* question = UIExtension::GetUIForm<MergeItemDialog>();
    if (question) question->OnClickSubmit();
  }
}

engine::Routine CounterRun::ClickRewardToBoard() {
  constexpr double kBetween = 0.5;
  while (!Orders().Model().OrderReward.empty() && MainBoard::Instance().IsHadEmptySlot()) {
    const MergeOrderUI* bar = BoardInput::OrderBar();
    auto* card = bar ? bar->Object().GetComponentInChildren<OrderRewardCon>() : nullptr;
    if (card) card->OnRewardClick();
    co_await Seconds(kBetween);
  }
}

}  // namespace game
