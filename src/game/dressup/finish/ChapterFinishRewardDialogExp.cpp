/*
 * Shows the gifts of a finished chapter as a row of cells, then grants them and lets each cell's
 * gift fly to its goal. The looks are worked out before the box opens, shown with the other gifts
 * in ShowRewards() and unlocked in TakeRewards(), so looks_ has to be filled first. ShowRewards()
 * also leaves count_ behind, with which FlyGifts() walks over the same cells.
 */
#include "game/dressup/finish/ChapterFinishRewardDialogExp.h"

#include "engine/anim/Tween.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/data/FindRow.h"
#include "game/data/rows/DressRows.h"
#include "game/dressup/CharaGroupManager.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/home/pagebar/BottomPageSwitchPanel.h"
#include "game/player/PlayerHooks.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

// Used for the text on the cells as well as for what is granted, so the two can't differ.
constexpr int kGiftCoins = 300, kFreeLivesMinutes = 20;

}  // namespace

void ChapterFinishRewardDialogExp::Open(engine::Vec2 position) {
  UIExtension::OpenUIForm<ChapterFinishRewardDialogExp>(std::make_shared<engine::Vec2>(position), true);
}

void ChapterFinishRewardDialogExp::BeforeScaleAnimation(const engine::Value& userData) {
  // Without a position in the user data, the start of the box is left as it is here.
  if (const auto position = userData.Object<engine::Vec2>()) SetBoxStart(*position);
  ChapterGiftDialog::BeforeScaleAnimation(userData);
  const UserModel& user = User().Model();
  looks_ = EarnedLooks::Of(user.FinishTaskIDs, user.CurrentCharacter);
  SkinCellParent->SetActive(false);
}

void ChapterFinishRewardDialogExp::ShowRewards() {
  constexpr float kSmall = 0.1f, kSeconds = 0.3f;
  std::vector<ChapterFinishSkinCellData> gifts;
  // Looks get a cell only if the wardrobe is unlocked, but TakeRewards() passes them to
  // UnlockPart() in either case.
  if (CharaGroupManager::IsWardrobeUnlocked()) {
    for (const int id : looks_.worn) {
      gifts.push_back({ChapterFinishSkinCellData::Skin, FindRow<DRWardrobe>(id)->SpriteName, ""});
    }
  }
  gifts.push_back({ChapterFinishSkinCellData::Coin, "", "+" + engine::ToText(kGiftCoins)});
  gifts.push_back({ChapterFinishSkinCellData::Energy, "", "+" + engine::ToText(kFreeLivesMinutes) + "min"});
  // Two looks make four gifts together with the coins and lives, and RefreshUI() then picks its
  // smaller layout.
  count_ = static_cast<int>(gifts.size());
  SkinCellParent->SetActive(true);
  UIExtension::ResumeChildren(count_, SkinCell->Object(), *SkinCellParent, [&](int i, engine::SceneObject& cell) {
    cell.Get<ChapterFinishSkinCell>()->RefreshUI(gifts[i], count_);
    cell.Place().SetScale(kSmall);
    engine::Tween(cell).Scale(1, kSeconds).Ease(engine::Ease::InOutQuad);
  });
  CharaGroupManager::CheckHaveAnyCharaUnlockWhenChapterFinish();
  AwaitLastTap();
}

void ChapterFinishRewardDialogExp::TakeRewards() {
  constexpr int kMinute = 60;
  TLog::CoinGain("chapter_finished", kGiftCoins, Facts::Instance().Number("match_level"), User().Model().ChapterID,
                 "free_get", "");
  // Granting comes before the animation, because FlyGifts() needs the flight that Grant() returns.
  const Flight coins = Grant(RewardHelper::MakeReward("2", kGiftCoins));
  // The time is passed in seconds: 20 * 60 = 1200.
  PlayerHooks::Instance().AddFreeLives(kFreeLivesMinutes * kMinute);
  WardrobeManager::UnlockPart(looks_.worn, UnlockPartState::Own);
  WardrobeManager::UnlockPart(looks_.others, UnlockPartState::None);
  // The flights start from the cells, so the cells are hidden only after the launch.
  FlyGifts(coins);
  SkinCellParent->SetActive(false);
}

void ChapterFinishRewardDialogExp::FlyGifts(const Flight& coins) {
  constexpr float kSeconds = 0.8f;
  const auto* pages = UIExtension::GetUIForm<BottomPageSwitchPanel>();
  // The page bar may not be open, and then the looks fly without a goal object. The same goes for
  // the lives below.
  const engine::SceneObject* wardrobe = pages ? pages->ButtonOf(PageType::Wardrobe) : nullptr;
  const LandingPlace* lives = LandingPlace::Find(Goal::Lives);
  for (int i = 0; i < count_; ++i) {
    const auto& cell = *SkinCellParent->Child(i).Get<ChapterFinishSkinCell>();
    switch (cell.Type()) {
      case ChapterFinishSkinCellData::Coin:
        TrailEffectUI::FlyReward(Goal::Coins, &cell.Object(), coins, TrailEffectUI::kWon);
        break;
      case ChapterFinishSkinCellData::Energy:
        TrailEffectUI::ShowLife(&cell.Object(), lives ? &lives->Object() : nullptr, kSeconds);
        break;
      case ChapterFinishSkinCellData::Skin:
        TrailEffectUI::ShowSkinImage(&cell.Object(), wardrobe, cell.Picture(), kSeconds);
    }
  }
}

}  // namespace game
