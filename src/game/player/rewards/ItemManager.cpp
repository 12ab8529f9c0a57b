/*
 * Translates the server's item ids into lives, currencies and boosters. Both public functions look
 * the id up in kItems and then branch on its kind: GetReward hands the item out through the
 * player's profile or PlayerHooks, and RewardNum reads the current amount from the same places. A
 * new id needs an entry in the table, and a new kind also needs a case in both functions.
 */
#include "game/player/rewards/ItemManager.h"

#include "engine/base/run/Log.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/player/PlayerHooks.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

enum class Kind { Lives, Diamonds, Coins, Booster, FreeLives, TimedBooster };
struct ServerItem {
  int firstId, lastId;
  Kind kind;
  // The booster that `firstId` stands for; the following ids count up from it.
  int firstBooster = 0;
};
// The ranges include both ends and must not overlap, since the first match wins.
constexpr ServerItem kItems[] = {
    {1, 1, Kind::Lives},       {2, 2, Kind::Diamonds},      {3, 3, Kind::Coins},
    {4, 12, Kind::Booster, 0}, {101, 101, Kind::FreeLives}, {102, 106, Kind::TimedBooster, 5},
};

const ServerItem* FindItem(int id) {
  for (const ServerItem& item : kItems) {
    if (id >= item.firstId && id <= item.lastId) return &item;
  }
  engine::Log::Error("The server's item " + engine::ToText(id) + " is unknown");
  return nullptr;
}

int BoosterOf(const ServerItem& item, int id) {
  // Id 4 gives booster 0 and id 12 gives 8; id 104 gives 5 + 104 - 102 = 7. For kinds other than
  // boosters the result has no meaning.
  return item.firstBooster + id - item.firstId;
}

void ReportBooster(int booster, int count, const std::string& source) {
  constexpr int kMoreSteps = 9;
  // Booster 9 has a code of its own in analytics; the others are reported by their number. Of the
  // ids in kItems, only 106 leads to it: 5 + 106 - 102.
  const int code = booster == kMoreSteps ? static_cast<int>(TLog::Constant::BoosterAdd5Step) : booster;
  TLog::BoosterGain(code, Facts::Instance().Number("match_level"), source, count, 0);
}

}  // namespace

void ItemManager::GetReward(const ServerItemData& item, const std::string& source) {
  const ServerItem* kind = FindItem(item.id);
  if (!kind) return;
  UserProxy& user = User();
  PlayerHooks& hooks = PlayerHooks::Instance();
  const int level = Facts::Instance().Number("match_level"), chapter = user.Model().ChapterID;
  // Computed for every kind, but only the two booster cases use it.
  const int booster = BoosterOf(*kind, item.id);
  switch (kind->kind) {
    case Kind::Lives:
      return user.AddLive(item.num);
    case Kind::Diamonds:
      user.AddDiamond(item.num, {.exParam = source});
      return TLog::DiamondGain(source, item.num, level, chapter);
    case Kind::Coins:
      user.AddCoin(item.num, true, CoinTransferScene::Other, source);
      return TLog::CoinGain(source, item.num, level, chapter, "", "");
    case Kind::FreeLives:
      return hooks.AddFreeLives(item.num);
    case Kind::Booster:
      return hooks.AddBooster(booster, item.num, source);
    case Kind::TimedBooster:
      hooks.AddTimedBooster(booster, item.num);
      // The count in this report is the item's number of seconds.
      return ReportBooster(booster, item.num, source);
  }
}

int ItemManager::RewardNum(int id) {
  const ServerItem* kind = FindItem(id);
  // An unknown id has been logged by FindItem and counts as nothing owned.
  if (!kind) return 0;
  const UserModel& user = User().Model();
  switch (kind->kind) {
    case Kind::Lives:
      return user.LiveCount;
    case Kind::Diamonds:
      return user.DiamondCount;
    case Kind::Coins:
      return user.CoinCount;
    case Kind::FreeLives:
      return PlayerHooks::Instance().FreeLivesLeft();
    case Kind::Booster:
    case Kind::TimedBooster:
      // Timed and ordinary ids of one booster give the same number: 9 and 102 both lead to booster
      // 5.
      return PlayerHooks::Instance().BoosterAmount(BoosterOf(*kind, id));
  }
  return 0;
}

}  // namespace game
