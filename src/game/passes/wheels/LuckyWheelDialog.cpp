/*
 * Shows the lucky wheel and plays a spin whose prize is already decided. A click leads to Spin()
 * directly when it is free, or else through an ad. Spin() draws and grants the prize, stores in
 * showPrize_ how to show it, and lets the wheel stop on its field; then Celebrate() shows it.
 * While showPrize_ is set, further spins, Close() and the refresh each second are held back.
 */
#include "game/passes/wheels/LuckyWheelDialog.h"

#include <utility>

#include "engine/anim/Motions.h"
#include "engine/scene/Every.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/PageEvents.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/SoundExtension.h"
#include "game/passes/wheels/LuckyWheelManager.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/lessons/UIGuideType.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UiSounds.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/widgets/UIGrayGroup.h"

namespace game {
namespace {

namespace Wheel = LuckyWheelManager;

std::string NewSpinsText(int64_t seconds) {
  return LocalText("50131", Countdown::AsClock(seconds));
}

void NotifyGuide(EventId id) {
  constexpr int kAtWheel = 2;
  const bool isKnown = ProxyManager::Get<UIGuideProxy>()->Model().IsFinishWheel;  // from the guide's beginning on
  // Once the wheel's guide is finished, only its start is held back. The end is still sent.
  if (isKnown && id == EventId::UIGuideStarted) return;
  EventManager::Instance().NotifyEvent(id, {UIGuideType::Wheel, kAtWheel});
}

}  // namespace

void LuckyWheelItem::Fresh(const DRLuckyWheel& row) const {
  constexpr int kItem = 4;  // an item; the other types are money or energy, which have icons of their own
  const std::string sign = row.RewardType == kItem ? row.RewardIcon : Wheel::PrizeOf(row).ConfigId;
  Icon->SetSprite(RewardHelper::GetRewardSpriteIcon(sign));
  NumTxt->SetText(engine::ToText(row.Num));
}

void LuckyWheelDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  Wheel::SetLuckyWheelIsEnter();
  Spin1->SetPointer(*Pointer);
  SpinCdTxt->SetFormat(Countdown::AsClock);
  for (const DRLuckyWheel* row : Wheel::Prizes()) {
    // The field is found by RewardIndex and not by the order of the rows. Spin() uses the same
    // lookup, so the wheel stops at the picture of the prize.
    FieldOf(*row).Fresh(*row);
  }
  SetOpenAnimationCall([] { NotifyGuide(EventId::UIGuideStarted); });
}

void LuckyWheelDialog::BeforeScaleAnimation(const engine::Value&) {
  opened_ = TimeUtils::GetTimeStampSeconds();
  Spin1->Reset();
  // Sets shownSpins_, which Update() compares with the present count every second.
  Refresh();
  Start(engine::Every(1, [this] { Update(); }));
  TLog::ThinkingShowPageLuckyWheel();
  TLog::AdUiShow(AdsTuKey::kLuckywheelSpin);
}

// ---- what can be done

void LuckyWheelDialog::Refresh() {
  // These numbers are logged as the status, from 0 for None to 2 for Free, so their order matters.
  // With no spins left the ad button stays visible, but gray.
  enum { None, ForAd, Free };
  shownSpins_ = Wheel::GetTimes();
  const int status = Wheel::IsFirstTime() ? Free : shownSpins_ > 0 ? ForAd : None;
  TipsText->SetText(LocalText("50130", shownSpins_));
  SpinFree->SetActive(status == Free);
  SpinAd->SetActive(status != Free);
  SpinBtn->GetOrAdd<UIGrayGroup>().SetGray(status == None);
  if (status != Free) TLog::AdShow(AdsTuKey::kLuckywheelSpin);
  TLog::LuckywheelPopupShow(status, shownSpins_);
  ShowCooldown();
}

void LuckyWheelDialog::Update() {
  TimerTxt->SetText(NewSpinsText(Wheel::SecondsToNewSpins()));
  // During a spin the count has already dropped, say from 10 to 9. Celebrate() shows that after
  // the prize.
  if (!showPrize_ && Wheel::GetTimes() != shownSpins_) Refresh();  // new spins have come
}

// It doesn't keep the player from spinning again.
void LuckyWheelDialog::ShowCooldown() {
  const bool isCoolingDown = !Wheel::IsFirstTime() && Wheel::GetCoolCD() > 0;
  SpinCdObj->SetActive(isCoolingDown);
  // The callback runs the test again, which hides SpinCdObj once GetCoolCD() is 0.
  if (isCoolingDown) SpinCdTxt->Follow(Wheel::GetCoolCD, [this] { ShowCooldown(); });
}

void LuckyWheelDialog::OnClickSpin() {
  // Ends the guide first, so that a click which starts no spin ends it too.
  NotifyGuide(EventId::UIGuideEnded);
  if (showPrize_) return;
  if (Wheel::IsFirstTime()) return Spin();
  if (Wheel::GetTimes() == 0) return TLog::LuckywheelPopupClick(0, 0, 0);
  WatchAdForSpin();
}

void LuckyWheelDialog::WatchAdForSpin() {
  JLAdManager::Instance().ShowRewardedAD(
      AdsTuKey::kLuckywheelSpin,
      [dialog = engine::Ref(this)] {
        // The dialog may be closed, hidden or already turning when the ad is over. The player has
        // earned the prize all the same, so it is then drawn, granted and shown without the wheel.
        if (dialog && dialog->Object().ActiveInTree() && !dialog->showPrize_) return dialog->Spin();
        RewardDialog::Open(GrantedRewards{Wheel::GetRandomDr().prize});
      },
      JLAdManager::kBackupAdFollows);
}

// ---- a spin

void LuckyWheelDialog::Spin() {
  // Static, because the wheel's routine reads the phases long after this method has returned.
  static constexpr PrizeWheel::Phase kPhases[] = {{1, 10, 10}};
  constexpr float kLarge = 1.5f;
  // The prize is granted and the spin counted here. What follows is only for show.
  const auto& [row, prize] = Wheel::GetRandomDr();
  const LuckyWheelItem& field = FieldOf(row);
  RewardDialogItemData item{prize};
  item.IconSprite = field.Picture().Sprite();
  item.IconInitVect3 = {kLarge, kLarge, kLarge};
  showPrize_ = RewardDialog::OpenLater({item});
  // shownSpins_ still holds the count from before this spin, because Refresh() hasn't run since.
  TLog::LuckywheelPopupClick(1, shownSpins_, row.RewardIndex);
  Rim->SetFast(true);
  Spin1->Spin(kPhases);
  // Must come after PrizeWheel::Spin(), which clears the goal.
  Spin1->StopOn(row.RewardIndex, [this, &field] { Start(Celebrate(field)); });
}

engine::Routine LuckyWheelDialog::Celebrate(const LuckyWheelItem& field) {
  constexpr double kPause = 0.5;
  SoundExtension::PlaySound(UiSounds::Reward);
  engine::SceneObject& picture = field.Picture().Object();
  engine::Motions::Play(picture, "merge");
  EffectManager::ParticlesOn(picture, "glow").Play();
  EffectManager::ParticlesOn(*Pointer, "stars").Play();
  // showPrize_ is still set during the pause, so the dialog can't be closed by Close() or start
  // another spin.
  co_await engine::Seconds(kPause);
  ShowPrize();
  Refresh();
}

void LuckyWheelDialog::ShowPrize() {
  Rim->SetFast(false);
  // Emptied before the call, so that the prize is shown once, whether Celebrate() or OnClose()
  // gets here first.
  if (const auto show = std::exchange(showPrize_, nullptr)) show();
}

void LuckyWheelDialog::Close(bool ignoreCloseAnima) {
  if (!showPrize_) BaseDialog::Close(ignoreCloseAnima);
}

void LuckyWheelDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  NotifyGuide(EventId::UIGuideEnded);
  // At shutdown no new dialog is opened. The prize isn't lost, since Spin() has granted it.
  if (isShutdown) showPrize_ = nullptr;
  ShowPrize();
  TLog::LuckywheelPopupClose(static_cast<int>(TimeUtils::SecondsSince(opened_)));
  BaseDialog::OnClose(isShutdown, userData);
  EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged);
}

}  // namespace game
