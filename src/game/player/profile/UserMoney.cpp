#include "game/player/profile/UserMoney.h"

#include "engine/base/text/Format.h"
#include "engine/store/Settings.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/core/services/EventManager.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/player/PlayerHooks.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/Sums.h"

namespace game {
namespace {

void Notify(EventId id, engine::Args args = {}) {
  EventManager::Instance().NotifyEvent(id, std::move(args));
}

// Changes a balance, and both totals of what was gained or spent. Returns the actual change.
int Change(int& balance, int count, int& gained, int& gainedToo, int& spent, int& spentToo) {
  const int before = balance;
  balance = Sum(balance, count);
  const int change = balance - before;
  int& total = change > 0 ? gained : spent;
  total = Sum(total, std::abs(change));
  (change > 0 ? gainedToo : spentToo) = total;
  return change;
}

void ReportCoins(const UserModel& model, int change, CoinTransferScene scene, std::string_view exParam, int orderId) {
  if (change > 0) {
    TLog::ThinkingCoinGet(change, scene, exParam, orderId);
    TLog::ThinkingUserTotalCoinGet(model.CoinGet);
  } else {
    TLog::ThinkingCoinCost(-change, scene);
    TLog::ThinkingUserTotalCoinConsum(model.CoinCost);
  }
  TLog::ThinkingUserCoin(model.CoinCount);
}

void ReportDiamonds(const UserModel& model, int change, const UseDiamondExtParameters& parameters) {
  const std::string detail = engine::Format("{0}+{1}", parameters.scene, parameters.exParam);
  if (change > 0) {
    TLog::ThinkingDiamondGet(change, parameters.scene, parameters.exParam, detail);
    TLog::ThinkingUserTotalDiamondGet(model.DiamondGet);
  } else {
    TLog::ThinkingDiamondCost(-change, parameters.scene, parameters.exParam, detail);
    TLog::ThinkingUserTotalDiamondConsum(model.DiamondCost);
  }
  TLog::ThinkingUserDiamond(model.DiamondCount);
}

}  // namespace

void UserMoney::AddCoin(int count, bool notify, CoinTransferScene scene, std::string_view exParam, int fromOrderId) {
  UserModel& model = Model();
  const int change =
      Change(model.CoinCount, count, model.CoinGet, model.coin_get_acc, model.CoinCost, model.coin_cost_acc);
  if (change == 0) return;
  ReportCoins(model, change, scene, exParam, fromOrderId);
  if (change > 0) PlayerHooks::Instance().PassTaskDone(PassTask::GainCoins, change);
  DebugLogHelper::LogCommond("金币变化：" + engine::ToText(change));
  Save();
  if (change > 0 || scene == CoinTransferScene::SellMergeItem) Notify(EventId::CoinsAdded, {change, scene, exParam});
  if (notify) Notify(EventId::CoinsChanged);
}

void UserMoney::AddDiamond(int count, const UseDiamondExtParameters& parameters) {
  UserModel& model = Model();
  const int change = Change(model.DiamondCount, count, model.DiamondGet, model.diamond_get_acc, model.DiamondCost,
                            model.diamond_cost_acc);
  if (change == 0) return;
  ReportDiamonds(model, change, parameters);
  if (change < 0) PlayerHooks::Instance().PassTaskDone(PassTask::SpendDiamonds, -change);
  Save();
  if (parameters.notify) Notify(EventId::DiamondsChanged);
}

bool UserMoney::UseDiamond(int count, const UseDiamondExtParameters& parameters) {
  const int price = std::abs(count);
  if (price > Model().DiamondCount) {
    PlayerHooks::Instance().OfferDiamonds(price, parameters);
    return false;
  }
  AddDiamond(-price, parameters);
  return true;
}

void UserMoney::AddLive(int count, bool notify) {
  Model().LiveCount = Sum(Model().LiveCount, count);
  Save();
  if (notify) Notify(EventId::LivesChanged);
}

void UserMoney::SetReadyToMinusLive(bool ready) {
  SetAndSave(Model().ReadyToMinusLive, ready);
}

}  // namespace game
