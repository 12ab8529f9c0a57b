#include "game/dressup/charm/CharmRewardDialog.h"

#include "engine/anim/Motions.h"
#include "engine/base/text/Numbers.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/home/pagebar/BottomPageSwitchPanel.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr auto kCoins = "2", kGems = "3";
constexpr TopBarItem kLifted[] = {TopBarItem::Diamonds, TopBarItem::Coins};

const char* SourceOf(const DRCharmReward& row) {
  return row.Type == 0 ? "total_charm_reward" : "character_charm_reward";
}

}  // namespace

engine::Value CharmRewardDialog::Sample() {
  constexpr int kHighest = 16;
  return kHighest;
}

void CharmRewardDialog::OnInit(const engine::Value& userData) {
  UGuiForm::OnInit(userData);
  engine::Motions::Play(*Glow, "glowTurn");
}

void CharmRewardDialog::OnOpen(const engine::Value& userData) {
  constexpr int kFanfareSound = 2020, kCoinPictures = 2;
  constexpr float kLiftSeconds = 0.2f;
  UGuiForm::OnOpen(userData);
  const bool isHomeOpen = HomePage::Find() != nullptr;
  CoinCell->Object().SetActive(!isHomeOpen);
  DiamondCell->Object().SetActive(!isHomeOpen);
  DelayAction(kLiftSeconds, [this] { LiftCounters(); });
  row_ = &RequireRow<DRCharmReward>(userData.Get<int>().value_or(0));
  SkinImage->Object().SetActive(!row_->SpriteName.empty());
  SkinImage->SetPicture(row_->SpriteName);
  Sums->SetActive(row_->Coin > 0 || row_->Diamond > 0);
  CoinImage->Object().SetActive(row_->Coin > 0);
  CoinImage->SetSprite(DataTableUtils::GetResourceSprite(kCoinPictures, row_->Coin));
  TxtCoinCount->SetText("+" + engine::ToText(row_->Coin));
  DiamondImage->Object().SetActive(row_->Diamond > 0);
  DiamondImage->SetSprite(DataTableUtils::GetDiamondSprite(row_->Diamond));
  TxtDiamondCount->SetText("+" + engine::ToText(row_->Diamond));
  SoundExtension::PlaySound(kFanfareSound);
}

void CharmRewardDialog::LiftCounters() {
  for (const TopBarItem item : kLifted) HomePage::HighlightTopBarItem(SortingOrder() + 1, item, FormId());
}

void CharmRewardDialog::OnDepthChanged(int, int) {
  LiftCounters();
}

void CharmRewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  UGuiForm::OnClose(isShutdown, userData);
  if (isShutdown) return;
  for (const TopBarItem item : kLifted) HomePage::RemoveHighlightTopBarItem(item);
}

void CharmRewardDialog::OnTapToContinue() {
  constexpr float kViewSeconds = 3;
  if (!TryClaim()) return;
  if (WardrobeManager::CheckCharmRewardIsHaveGot(row_->Type, row_->Level)) return Close();
  Take(CoinImage->Object(), kCoins, row_->Coin);
  Take(DiamondImage->Object(), kGems, row_->Diamond);
  TakeSkins();
  WardrobeManager::RecordCharmReward(row_->Type, row_->Level);
  DelayAction(kViewSeconds, [this] { Close(); });
}

void CharmRewardDialog::Take(const engine::SceneObject& from, const char* currency, int count) {
  if (count <= 0) return;
  const Reward reward = RewardHelper::MakeReward(
      currency, count, {.DiamondTransferScene = DiamondTransferScene::CharmRewardDialog, .exParam = "charm"});
  const int level = Facts::Instance().Number("match_level"), chapter = User().Model().ChapterID;
  const bool isCoins = reward.RewardType == RewardType::Coin;
  if (isCoins) {
    TLog::CoinGain(SourceOf(*row_), count, level, chapter, "", "");
  } else {
    TLog::DiamondGain(SourceOf(*row_), count, level, chapter);
  }
  TrailEffectUI::FlyReward(reward, &from, Grant(reward), isCoins ? TrailEffectUI::kWon : TrailEffectUI::kWonSilently);
}

// Includes skins that the player could already buy in the wardrobe.
void CharmRewardDialog::TakeSkins() {
  if (row_->SpriteName.empty()) return;
  WardrobeManager::UnlockPart(row_->Skin, UnlockPartState::Own);
  for (const int id : row_->Skin) {
    if (WardrobeManager::GetUnlockPartState(id) != UnlockPartState::Own) WardrobeManager::UpdatePartOwnState(id);
  }
  const auto* pages = UIExtension::GetUIForm<BottomPageSwitchPanel>();
  const engine::SceneObject* wardrobe = pages ? pages->ButtonOf(PageType::Wardrobe) : nullptr;
  TrailEffectUI::ShowSkinImage(&SkinImage->Object(), wardrobe, *SkinImage, 0.8f);
}

}  // namespace game
