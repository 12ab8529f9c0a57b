#include <algorithm>
#include <cstdlib>

#include "engine/base/text/Format.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/debug/console/DeskActions.h"
#include "game/debug/console/Gifts.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/passes/gifts/PiggyBankFillDialog.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/player/PlayerHooks.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr int kMany = 10000;

void AddDiamonds(int count) {
  User().AddDiamond(
      count,
      {.exParam = "debug add", .scene = DiamondTransferScene::Debug, .OpenFrom = TLog::StoreShowSourceFrom::Debug});
}

void AddLive(const TesterInput&) {
  User().AddLive(1);
  DebugLogHelper::LogCommond("增加1点生命");
}

void AddEnergy(const TesterInput& input) {
  constexpr int kMax = 9999;  // the source of every single point is saved
  const int count = std::clamp(input.Number(), -kMax, kMax);
  if (count > 0) return Power().AddPower(kOtherPower, count, true);
  Power().CostPower(CostPowerScene::MergeItem, std::abs(count), true);
  PlayerHooks::Instance().PassTaskDone(PassTask::SpendEnergy, std::abs(count));
}

// Adds one finished tool of each kind that tasks may cost.
void AddTools(const TesterInput&) {
  constexpr int kTools[] = {MergeItemType::Mirror, MergeItemType::Razor, MergeItemType::Cotton};
  auto& board = *ProxyManager::Get<MergeProxy>();
  for (const int tool : kTools) {
    const int finished = ItemConfig::GetMaxLevel(tool);
    if (!ItemConfig::GetMergeItem(tool, finished)) return UIManager::Toast("No such items");
    board.Model().storedSpecialItems.push_back(MakeItem(tool, finished, MergeItemSource::Other, TDGetSourceKey::Other));
  }
  board.Save();
}

// Fills the piggy bank as a task at this price would.
void FillPiggyBank(const TesterInput& input) {
  if (!PiggyBank().IsPiggyBankEnabled()) return UIManager::Toast("There is no piggy bank at the moment");
  UIExtension::CloseUIForm(UIFormType::DebugDialog);
  PiggyBank().AddDiamond(input.Number());
  PiggyBankFillDialog::OpenFirst();
}

constexpr TesterAction kPurseActions[] = {
    {"Add10000Coin", [](const TesterInput&) { Gifts::Coins(kMany); }},
    {"OnClickAddCoin", [](const TesterInput& input) { User().AddCoin(input.Number(), true, kOtherCoins); }},
    {"Add10000Diamond", [](const TesterInput&) { Gifts::Diamonds(kMany); }},
    {"OnClickAddDiamond", [](const TesterInput& input) { AddDiamonds(input.Number()); }},
    {"Add1Live", AddLive},
    {"OnClickAddEnergy", AddEnergy},
    {"AddSpecialStoryItem", AddTools},
    {"AddNoConsume", [](const TesterInput&) { LiveCDManager::Instance().StartLifeNotConsumeCountDown(300); }},
    {"FillPiggyBank", FillPiggyBank},
};

}  // namespace

void Gifts::Coins(int count) {
  User().AddCoin(count, true, kOtherCoins);
  DebugLogHelper::LogCommond(engine::Format("增加{0}金币", count));
}

void Gifts::Diamonds(int count) {
  AddDiamonds(count);
  TLog::DiamondGain("debug", count, 0, 0);
  DebugLogHelper::LogCommond(engine::Format("增加{0}钻石", count));
}

std::span<const TesterAction> DeskActions::Purse() {
  return kPurseActions;
}

}  // namespace game
