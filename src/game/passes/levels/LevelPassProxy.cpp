/*
 * Keeps the claimed and unlocked levels of the level pass, sells its packs and tracks its guide. A
 * purchase reaches UnlockPayItem through the callbacks that OnRegister hands to the IAPManager,
 * and adds levels to paiedLevels. Claim then records a level for one side and grants what Rewards
 * reads from the table. Both save, send LevelPassClaimed and call Changed, so that pages can
 * follow the saved model.
 */
#include "game/passes/levels/LevelPassProxy.h"

#include <memory>

#include "engine/base/values/Contains.h"
#include "engine/store/Settings.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/lessons/UIGuideType.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/grants/IAPManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

const DRLevelPassPayPackConfig* FindPack(const std::string& productId) {
  return FindRow<DRLevelPassPayPackConfig>([&](const auto& pack) { return pack.ProductIdAndroid == productId; });
}

}  // namespace

// The settings are asked before the delegated constructor runs, and thus before it can save
// anything under this name.
LevelPassProxy::LevelPassProxy() : LevelPassProxy(engine::Settings::Instance().Has(kName)) {}

// Players who meet the pass late begin at their own level: the free rewards up to it count as claimed.
LevelPassProxy::LevelPassProxy(bool returning) : ModelProxy(kName) {
  if (returning) return;
  // A new save at merge level 4 starts with 2, 3 and 4 claimed. Paid rewards are left out, so a
  // pack bought later still gives them for these levels.
  for (int level = FirstLevel(); level <= GetReachedLevel(); ++level) Model().claimedFreeItems.push_back(level);
  Save();
}

bool LevelPassProxy::CheckLevelPassActivityOpen() {
  return ABTestHelper::Instance().NewGamePass() != ABTestHelper::Exp1;
}

// ---- levels

int LevelPassProxy::TopLevel() const {
  // Taking the last row as the top relies on the table being in ascending order of level.
  const auto& rows = All<DRLevelPassConfig>();
  return rows.empty() ? 0 : rows.back()->Id;
}

int LevelPassProxy::GetReachedLevel() const {
  return User().MergeLevel();
}

int LevelPassProxy::GetLevelPassLevel() const {
  const int reached = GetReachedLevel();
  // The scan goes upwards, so the oldest unclaimed reward wins. If 3 and 5 both wait for a player
  // at 6, the result is 3; if nothing waits, it is 6.
  for (int level = FirstLevel(); level <= reached; ++level) {
    if (CanClaim(level, TrackSide::Free) || CanClaim(level, TrackSide::Paid)) return level;
  }
  return reached;
}

bool LevelPassProxy::HasWaitingReward() const {
  // GetLevelPassLevel falls back to the player's own level when nothing waits, so its result has
  // to be tested again.
  const int next = GetLevelPassLevel();
  return CanClaim(next, TrackSide::Free) || CanClaim(next, TrackSide::Paid);
}

bool LevelPassProxy::IsClaimed(int level, TrackSide side) const {
  return engine::Contains(side == TrackSide::Free ? Model().claimedFreeItems : Model().claimedPayItems, level);
}

bool LevelPassProxy::IsUnlocked(int level) const {
  return engine::Contains(Model().paiedLevels, level);
}

RewardList LevelPassProxy::Rewards(int level, TrackSide side) const {
  const DRLevelPassConfig* row = FindRow<DRLevelPassConfig>(level);
  if (!row) return {};
  // These fields tell where the rewards come from. ParseRewards receives them along with the ids
  // and amounts of the chosen side.
  const Reward reasons{.SourceSceneType = PowerSceneType::LevelPass,
                       .DiamondTransferScene = DiamondTransferScene::LevelPass,
                       .ItemGetType = TDGetSourceKey::LevelPass};
  const bool isFree = side == TrackSide::Free;
  return ParseRewards(isFree ? row->FreeItemId : row->PayItemId, isFree ? row->FreeItemNum : row->PayItemNum, reasons);
}

GrantedRewards LevelPassProxy::Claim(int level, TrackSide side) {
  // Only a level without a row is refused here. Whether the reward is reached, unlocked and
  // unclaimed is for the caller to check with CanClaim.
  if (!FindRow<DRLevelPassConfig>(level)) return {};
  (side == TrackSide::Free ? Model().claimedFreeItems : Model().claimedPayItems).push_back(level);
  // The claim is recorded before anything is granted, so code that reacts to the grant or to the
  // event already finds the level claimed.
  Save();
  TLog::EventLevelpassCollect(level, static_cast<int>(side));
  GrantedRewards granted = GrantAll(Rewards(level, side));
  EventManager::Instance().NotifyEvent(EventId::LevelPassClaimed);
  // This does nothing unless the guide is waiting for the player to take a reward.
  EndGuide(ToReward);
  Changed();
  return granted;
}

// ---- packs

const DRLevelPassPayPackConfig* LevelPassProxy::FindPayPackConfig(int level) const {
  // Both ends belong to the pack: one for 2 to 10 is found for 2 and for 10, but not for 11.
  return FindRow<DRLevelPassPayPackConfig>(
      [=](const auto& pack) { return pack.PayPackFloor <= level && level <= pack.PayPackUpper; });
}

void LevelPassProxy::OfferPaid(int level) {
  const DRLevelPassPayPackConfig* pack = FindPayPackConfig(level);
  if (pack) UIExtension::OpenUIForm(UIFormType::LevelPassUnlockDialog, pack->Id, true);
}

void LevelPassProxy::OnRegister() {
  // The shop knows packs only by product id. An id that matches no pack counts as not owned and
  // gives nothing. Both callbacks capture this proxy, so it must live as long as they can be
  // called.
  const auto isOwned = [this](const std::string& productId) {
    const DRLevelPassPayPackConfig* pack = FindPack(productId);
    return pack && IsUnlocked(pack->PayPackUpper);
  };
  const auto give = [this](const std::string& productId) {
    if (const DRLevelPassPayPackConfig* pack = FindPack(productId)) UnlockPayItem(*pack);
  };
  IAPManager::Instance().AddProductGroup(kProductGroup, {isOwned, give});
}

void LevelPassProxy::UnlockPayItem(const DRLevelPassPayPackConfig& pack) {
  for (int level = pack.PayPackFloor; level <= pack.PayPackUpper; ++level) {
    // Skipping unlocked levels keeps paiedLevels free of duplicates when packs overlap or one is
    // given twice.
    if (!IsUnlocked(level)) Model().paiedLevels.push_back(level);
  }
  Save();
  CountPurchase(pack.ProductIdAndroid);
  EventManager::Instance().NotifyEvent(EventId::LevelPassClaimed);
  Changed();
}

// ---- the guide

bool LevelPassProxy::IsGuideAt(GuidePhase phase) const {
  if (!ABTestHelper::Instance().UseLevelPassDialog() || !CheckLevelPassActivityOpen()) return false;
  if (Model().levelPassGuidePhase != phase) return false;
  // The way back comes after the claim, so it needs no waiting reward. The other phases need a
  // free one at the level the player has just reached.
  return phase == ToWayBack || CanClaim(GetReachedLevel(), TrackSide::Free);
}

bool LevelPassProxy::BeginGuide() const {
  if (!IsGuideAt(ToPass)) return false;
  EventManager::Instance().NotifyEvent(EventId::UIGuideStarted, {UIGuideType::LevelPass});
  return true;
}

void LevelPassProxy::NextGuide() {
  constexpr int kLevelOfTurns = 2;
  ++Model().levelPassGuidePhase;
  // The guide runs again if its first turn ends at level 2: the phase goes from ToWayBack to Shown
  // and at once back to ToPass, while guideTurn becomes 1. At level 3 or above it stays at Shown.
  if (Model().levelPassGuidePhase == Shown && GetReachedLevel() == kLevelOfTurns) {
    ++Model().guideTurn;
    Model().levelPassGuidePhase = ToPass;
  }
  Save();
}

void LevelPassProxy::EndGuide(GuidePhase phase) const {
  // Only the event is sent here; the saved phase moves on in NextGuide. A call for another phase
  // is ignored, so Claim and the page can call this every time.
  if (Model().levelPassGuidePhase != phase) return;
  EventManager::Instance().NotifyEvent(EventId::UIGuideEnded, {UIGuideType::LevelPass});
}

}  // namespace game
