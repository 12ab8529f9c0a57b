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
#include "game/ui/UIManager.h"
#include "game/ui/UiSounds.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

namespace Wheel = LuckyWheelManager;

std::string NewSpinsText(int64_t seconds) {
  return LocalText("50131", Countdown::AsClock(seconds));
}

void NotifyGuide(EventId id) {
  constexpr int kAtWheel = 2;
  if (ProxyManager::Get<UIGuideProxy>()->Model().IsFinishWheel) return;
  EventManager::Instance().NotifyEvent(id, {UIGuideType::Wheel, kAtWheel});
}

}  // namespace

void LuckyWheelItem::Fresh(const DRLuckyWheel& row) const {
  constexpr int kItem = 4;  // an item; the other types are money or energy, which have icons of their own
  const std::string sign = row.RewardType == kItem ? row.RewardIcon : Wheel::PrizeOf(row).ConfigId;
  Icon->SetSprite(RewardHelper::GetRewardSpriteIcon(sign));
  NumTxt->SetText("x" + engine::ToText(row.Num));
}

void LuckyWheelDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  Wheel::SetLuckyWheelIsEnter();
  Spin1->SetPointer(*Pointer);
  SpinCdTxt->SetFormat(Countdown::AsClock);
  for (const DRLuckyWheel* row : Wheel::Prizes()) {
    FieldOf(*row).Fresh(*row);
  }
  SetOpenAnimationCall([] { NotifyGuide(EventId::UIGuideStarted); });
}

void LuckyWheelDialog::BeforeScaleAnimation(const engine::Value&) {
  opened_ = TimeUtils::GetTimeStampSeconds();
  Spin1->Reset();
  Refresh();
  Start(engine::Every(1, [this] { Update(); }));
  TLog::ThinkingShowPageLuckyWheel();
  TLog::AdUiShow(AdsTuKey::kLuckywheelSpin);
}

// ---- what can be done

void LuckyWheelDialog::Refresh() {
  enum { None, ForAd, Free };
  shownSpins_ = Wheel::GetTimes();
  const int status = Wheel::IsFirstTime() ? Free : shownSpins_ > 0 ? ForAd : None;
  TipsText->SetText(LocalText("50130", shownSpins_));
  if (status == ForAd) TLog::AdShow(AdsTuKey::kLuckywheelSpin);
  TLog::LuckywheelPopupShow(status, shownSpins_);
  ShowButton();
}

void LuckyWheelDialog::Update() {
  TimerTxt->SetText(NewSpinsText(Wheel::SecondsToNewSpins()));
  if (!showPrize_ && Wheel::GetTimes() != shownSpins_) Refresh();  // new spins have come
}

// The button is off while the wheel turns, and for a short cooldown after each spin.
void LuckyWheelDialog::ShowButton() {
  const bool isTurning = static_cast<bool>(showPrize_),
             isCoolingDown = !isTurning && shownSpins_ > 0 && Wheel::GetCoolCD() > 0;
  const bool isFree = Wheel::IsFirstTime(), isOff = isTurning || !Wheel::IsReady();
  SpinFree->SetActive(isFree && !isOff);
  SpinAd->SetActive(!isFree && !isOff);
  SpinOff->SetActive(isOff);
  SpinOffText->SetActive(!isCoolingDown);
  SpinCdTxt->Object().SetActive(isCoolingDown);
  if (isCoolingDown) SpinCdTxt->Follow(Wheel::GetCoolCD, [this] { ShowButton(); });
}

void LuckyWheelDialog::OnClickSpin() {
  NotifyGuide(EventId::UIGuideEnded);
  if (showPrize_) return;
  if (Wheel::IsFirstTime()) return Spin();
  if (Wheel::GetTimes() == 0) {
    TLog::LuckywheelPopupClick(0, 0, 0);
    return UIManager::Toast(NewSpinsText(Wheel::SecondsToNewSpins()));
  }
  if (Wheel::GetCoolCD() > 0) return UIManager::Toast(LocalText("20133"));
  WatchAdForSpin();
}

void LuckyWheelDialog::WatchAdForSpin() {
  JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kLuckywheelSpin, [dialog = engine::Ref(this)] {
    if (dialog && dialog->Object().ActiveInTree() && !dialog->showPrize_) return dialog->Spin();
    RewardDialog::Open(GrantedRewards{Wheel::Draw().prize});
  });
}

// ---- a spin

void LuckyWheelDialog::Spin() {
  const auto& [row, prize] = Wheel::Draw();
  RewardDialogItemData item{prize};
  item.IconInitVect3 = UnderPointer();
  showPrize_ = RewardDialog::OpenLater({item});
  TLog::LuckywheelPopupClick(1, shownSpins_, row.RewardIndex);
  ShowButton();
  Rim->SetFast(true);
  Spin1->Spin();
  Spin1->StopOn(row.RewardIndex, [this, &field = FieldOf(row)] { Start(Celebrate(field)); });
}

// Returns the position of the picture on the topmost field.
engine::Vec3 LuckyWheelDialog::UnderPointer() const {
  const engine::Vec2 hub = Spin1->Object().Place().World(), picture = Fields.front()->Picture().Place().World();
  return {hub.x, hub.y + (picture - hub).Length()};
}

engine::Routine LuckyWheelDialog::Celebrate(const LuckyWheelItem& field) {
  constexpr double kPause = 0.9;
  SoundExtension::PlaySound(UiSounds::Reward);
  engine::SceneObject& picture = field.Picture();
  engine::Motions::Play(picture, "merge");
  EffectManager::ParticlesOn(picture, "glow").Play();
  EffectManager::ParticlesOn(*Pointer, "stars").Play();
  co_await engine::Seconds(kPause);
  ShowPrize();
  Refresh();
}

void LuckyWheelDialog::ShowPrize() {
  Rim->SetFast(false);
  if (const auto show = std::exchange(showPrize_, nullptr)) show();
}

void LuckyWheelDialog::Close(bool ignoreCloseAnima) {
  if (!showPrize_) BaseDialog::Close(ignoreCloseAnima);
}

void LuckyWheelDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  NotifyGuide(EventId::UIGuideEnded);
  if (isShutdown) showPrize_ = nullptr;
  ShowPrize();
  TLog::LuckywheelPopupClose(static_cast<int>(TimeUtils::SecondsSince(opened_)));
  BaseDialog::OnClose(isShutdown, userData);
  EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged);
}

}  // namespace game
