#include "game/debug/bot/CounterRun.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/scene/World.h"
#include "game/debug/bot/BoardInput.h"
#include "game/debug/bot/BotHabits.h"
#include "game/debug/bot/CurrentScreen.h"
#include "game/debug/bot/DismissPopUps.h"
#include "game/debug/bot/PlaySessions.h"
#include "game/debug/bot/TopUp.h"
#include "game/debug/bot/Wishes.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/screens/MergeUI.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/bar/MergeOrderUI.h"
#include "game/orders/bar/SideCards.h"
#include "game/orders/dialogs/MergeItemDialog.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/refill/MergeAddEnergyDialog.h"
#include "game/shop/refill/MergeAddEnergyFreeDialog.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

using engine::Seconds;

// Checks only the coins. A bot that may buy gives itself the items.
bool HasCoinsForTask() {
  const DressUpManager::Tasks& tasks = DressUpManager::Instance().CurrentTaskList();
  const auto offered = std::min<std::ptrdiff_t>(std::ssize(tasks), TaskTerms::kOffered);
  return std::any_of(tasks.begin(), tasks.begin() + offered, [](const DressUpSectionModel& one) {
    return TaskTerms::GetUnlockCost(*one.task) <= User().Model().CoinCount;
  });
}

MergeOrderItem* FindDoneOrder() {
  const auto guests = engine::World::Instance().Root().GetBelow<MergeOrderItem>();
  const auto done = std::find_if(guests.begin(), guests.end(), [](const auto* guest) { return guest->IsOrderDone(); });
  return done == guests.end() ? nullptr : *done;
}

bool IsServing() {
  const auto* guests = engine::World::Instance().FindByClass<MergeOrderUI>();
  return guests && !guests->IsClickable();
}

bool IsOnCooldown(const Board::Cell& box) {
  return Cooldowns::IsItemCoolingDownRuntime(*box.itemStatus);
}

bool AreAllOnCooldown(int boxType) {
  const Board::Cell* box = BoardInput::FindBox(boxType);
  return box && IsOnCooldown(*box);
}

// Finds the dialog that sells energy for gems. It opens when the player runs out.
MergeAddEnergyDialog* FindEnergyOffer() {
  auto* offer = UIExtension::GetUIForm<MergeAddEnergyDialog>();
  return offer ? offer : UIExtension::GetUIForm<MergeAddEnergyDialog>(UIFormType::MergeAddEnergyNormalDialog);
}

// Accepts energy if a dialog offers some. Returns whether one did.
bool TakeEnergy() {
  if (MergeAddEnergyDialog* offer = FindEnergyOffer()) {
    TopUp::Diamonds();
    offer->ClickDiamondButton();
    return true;
  }
  auto* present = UIExtension::GetUIForm<MergeAddEnergyFreeDialog>();
  if (present) present->ClickAddEnergy();
  return present != nullptr;
}

void TakeReward() {
  if (auto* reward = UIExtension::GetUIForm<RewardDialog>()) reward->OnRewardBtnClick();
}

}  // namespace

engine::Routine CounterRun::Play(bool buysNothing) {
  constexpr double kLook = 0.5, kMerging = 180, kBox = 60, kShort = 20;
  buysNothing_ = buysNothing;
  co_await Seconds(kLook);
  co_await Run("MergeAllItems", MergeAllItems(false), kMerging);
  while (CurrentScreen::IsAtCounter() && !CanPayTask()) {
    BotHabits::DestroyUnwanted();
    UseFreeEnergy();
    co_await Run("ClickRewardToBoard", ClickRewardToBoard(), kShort);
    co_await Run("CoUseBoxWithLife", CoUseBoxWithLife(MergeItemType::ToolBox), kBox);
    co_await Run("CollectAllSpecialItem", CollectAllSpecialItem(), kShort);
    if (const int box = Wishes::WantedBox()) {
      if (buysNothing_ && AreAllOnCooldown(box)) PlaySessions::SleepUntilNext();
      co_await Run("ClickBoxUtilBoardFilled", ClickBoxUtilBoardFilled(box), kBox);
    }
    co_await Run("MergeAllItems", MergeAllItems(true), kMerging);
    co_await Run("ClickFinishedOrders", ClickFinishedOrders(), kShort);
    co_await Seconds(kLook);
  }
  AtCounter::Instance().GoHome();
  co_await Seconds(1);
}

bool CounterRun::CanPayTask() const {
  return buysNothing_ ? TaskTerms::CanPayTask() : HasCoinsForTask();
}

double CounterRun::WithThinkingTime(double seconds) const {
  constexpr double kThinking = 1;
  return buysNothing_ ? seconds + kThinking : seconds;
}

// ---- merging

engine::Routine CounterRun::MergeAllItems(bool usesOtherItems) {
  constexpr int kMax = 100, kFewMerges = 5;
  for (merges_ = 0; merges_ < kMax; ++merges_) {
    const auto pair = Wishes::FindPair();
    if (!pair) break;
    const bool otherMoves = pair->other->itemStatus->itemMoveable;
    co_await Seconds(WithThinkingTime(
        BoardInput::DragOnto(otherMoves ? *pair->other : *pair->one, otherMoves ? *pair->one : *pair->other)));
    if (FindDoneOrder() || CanPayTask()) co_return;
  }
  if (usesOtherItems && merges_ <= kFewMerges) co_await UseOtherItems();
}

engine::Routine CounterRun::UseOtherItems() {
  constexpr int kEnoughMerges = 3;
  constexpr double kChests = 60, kBoxes = 300, kShort = 20;
  const int merges = merges_;
  co_await Run("UseAllCustomBox", UseAllCustomBox(), kChests);
  co_await Run("UseAllBoxWithLife", UseAllBoxWithLife(), kBoxes);
  co_await Run("CollectAllSpecialItem", CollectAllSpecialItem(), kShort);
  if (merges > kEnoughMerges) co_return;
  if (!buysNothing_) co_await Run("FinishAllItemCD", FinishAllItemCD(), kShort);
  co_await Run("UseAllMagicBall", UseAllMagicBall(), kShort);
  co_await Run("UseScissorsItem(", UseScissorsItem(), kShort);
  if (merges > 0) co_return;
  co_await Run("ClickCustomerItems", ClickCustomerItems(), kShort);
  const bool isPatient = buysNothing_ && MainBoard::Instance().IsHadEmptySlot();
  if (currencyClicks_ == 0 && !isPatient) co_await Run("RandomSellItems", RandomSellItems(), kShort);
}

// ---- boxes

engine::Routine CounterRun::ClickBoxUtilBoardFilled(int boxType) {
  constexpr int kRounds = 100;
  constexpr double kBetween = 0.25;
  Cell* box = BoardInput::FindBox(boxType);
  if (!box) {
    engine::Log::Info(engine::Format("[AutoRunGame] CoClickBoxUtilBoardFilled() Missing Box {0}", boxType));
    co_return;
  }
  if (buysNothing_ && IsOnCooldown(*box)) co_return;
  const ItemRecord used = box->itemStatus;
  for (int round = 0; round < kRounds && box->itemStatus == used; ++round) {
    BoardInput::Tap(*box);
    co_await HandleTapResult(*box);
    if (!MainBoard::Instance().IsHadEmptySlot() || CanPayTask() || IsOnCooldown(*box)) co_return;
    co_await Seconds(WithThinkingTime(kBetween));
  }
}

// Deals with what may follow a tap on the box: it cools down, or the player has run out of energy.
engine::Routine CounterRun::HandleTapResult(Cell& box) {
  constexpr double kRead = 0.5, kReward = 1, kShort = 20;
  if (IsOnCooldown(box)) co_await Run("UseAcceleratorItem", UseAcceleratorItem(box), kShort);
  if (IsOnCooldown(box) && !buysNothing_) BoardInput::SkipCooldown(box);
  co_await Seconds(kRead);
  if (MergeAddEnergyDialog* offer = buysNothing_ ? FindEnergyOffer() : nullptr) {
    offer->CloseButton();
    co_await EndSession();
    co_return;
  }
  if (!TakeEnergy()) co_return;
  co_await Seconds(kReward);
  TakeReward();
}

// Uses up the energy that is still in chests, then sleeps.
engine::Routine CounterRun::EndSession() {
  constexpr double kChests = 60;
  DismissPopUps();
  co_await Run("UseAllCustomBox", UseAllCustomBox(), kChests);
  if (Power().PowerCount() == 0) PlaySessions::SleepUntilNext();
}

// ---- guests

engine::Routine CounterRun::ClickFinishedOrders() {
  constexpr int kMax = 10;
  constexpr double kServing = 3, kPause = 1;
  for (int i = 0; i < kMax; ++i) {
    MergeOrderItem* guest = FindDoneOrder();
    if (!guest) co_return;
    guest->OnBtnClickDone();
    const double latest = engine::Clock::Instance().GameTime() + kServing;
    while (IsServing() && engine::Clock::Instance().GameTime() < latest) co_await engine::NextFrame();
    co_await Seconds(WithThinkingTime(kPause));
    auto* question = UIExtension::GetUIForm<MergeItemDialog>();
    if (question) question->OnClickSubmit();
  }
}

engine::Routine CounterRun::ClickRewardToBoard() {
  constexpr double kBetween = 0.5;
  while (!Orders().Model().OrderReward.empty() && MainBoard::Instance().IsHadEmptySlot()) {
    auto* card = engine::World::Instance().FindByClass<OrderRewardCon>();
    if (card) card->OnRewardClick();
    co_await Seconds(kBetween);
  }
}

}  // namespace game
