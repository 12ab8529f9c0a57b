#include "game/match/prizes/LuckySpinDialog.h"

#include <memory>
#include <utility>

#include "engine/anim/Tween.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/data/DataTableUtils.h"
#include "game/data/SoundExtension.h"
#include "game/match/LevelSounds.h"
#include "game/match/widgets/LevelMessages.h"
#include "game/ui/UIExtension.h"

namespace game {

void LuckySpinDialog::OpenSpinDialog(LuckySpinDialogData data) {
  UIExtension::OpenUIForm<LuckySpinDialog>(std::make_shared<LuckySpinDialogData>(std::move(data)));
}

engine::Value LuckySpinDialog::Sample() {
  return std::make_shared<LuckySpinDialogData>();
}

void LuckySpinDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  SpinArea_->RollingBlock.Add([this](float factor) { DoubleBtnCoinText->SetText(engine::ToText(Multiplied(factor))); });
  SpinArea_->SpinFinishBlock.Add([this](bool watched, float factor) { Finish(watched, factor); });
  DiamondBtn->AddClick([this] { Report("click", "ad_get"); });
}

float LuckySpinDialog::DoubledMultipe(float ang) {
  constexpr float kMaxTurn = 30, kFullTurn = 360;
  constexpr std::pair<float, float> kFactors[] = {{6, 2}, {18, 1.5f}, {kMaxTurn, 1.2f}};
  const float fromMiddle = ang <= kMaxTurn ? ang : kFullTurn - ang;
  for (const auto& [end, factor] : kFactors) {
    if (fromMiddle <= end) return factor;
  }
  return 1;
}

void LuckySpinDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr int kCoins = 2;
  const auto data = userData.Object<LuckySpinDialogData>();
  data_ = data ? *data : LuckySpinDialogData();
  const bool hasGems = data_.RewardDiamondCount > 0;
  const std::string coins = "+" + engine::ToText(data_.RewardCoinCount);
  OnlyCoinContain->SetActive(!hasGems);
  CoinAndDiamondContain->SetActive(hasGems);
  for (engine::Image* heap : {CoinHeap.Get(), CoinHeap2.Get()}) {
    heap->SetSprite(DataTableUtils::GetResourceSprite(kCoins, data_.RewardCoinCount));
  }
  GemHeap->SetSprite(DataTableUtils::GetDiamondSprite(data_.RewardDiamondCount));
  CoinText->SetText(coins);
  LittleCoinText->SetText(coins);
  DiamondText->SetText("+" + engine::ToText(data_.RewardDiamondCount));
  NormalBtnCoinText->SetText(engine::ToText(data_.RewardDiamondCount));
  SpinArea_->RefreshUI({.SourceType = SpinAreaSourceTypeLevel,
                        .RewardDiamondCount = data_.RewardDiamondCount,
                        .SubArr = {{0.2f, 1.2f}, {0.2f, 1.5f}, {0.2f, 2}, {0.2f, 1.5f}, {0.2f, 1.2f}}});
  SpinArea_->StartPointShake();
  ShowStars();
  Report("show", "");
}

void LuckySpinDialog::ShowStars() {
  constexpr float kFirstDelay = 0.35f, kDelayOfEach = 0.22f, kSeconds = 0.35f;
  for (int i = 0; i < static_cast<int>(Stars.size()); ++i) {
    const bool isWon = i < data_.stars;
    ShowStar(*Stars[i], isWon);
    if (!isWon) continue;
    const float delay = kFirstDelay + kDelayOfEach * static_cast<float>(i);
    Stars[i]->Object().Place().SetScale(0);
    engine::Tween(Stars[i]->Object()).Scale(1, kSeconds).Ease(engine::Ease::OutBack).Delay(delay);
    DelayAction(delay, [] { SoundExtension::PlaySound(LevelSounds::Count); });
  }
}

int LuckySpinDialog::Multiplied(float factor) const {
  return static_cast<int>(factor * static_cast<float>(data_.RewardDiamondCount));
}

void LuckySpinDialog::Finish(bool watched, float factor) {
  if (!watched) Report("click", "free_get");
  if (data_.CloseAction) data_.CloseAction(watched, data_.RewardCoinCount, Multiplied(factor));
  Close();
}

void LuckySpinDialog::Report(const char* action, const char* click) const {
  constexpr int kWon = 1;
  if (data_.levelType == LevelType::Normal) TLog::LevelSuccess(kWon, engine::ToText(data_.levelNum), action, click);
}

}  // namespace game
