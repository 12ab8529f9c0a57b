#include "game/passes/gifts/EndlessGiftDialog.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/anim/person/Rig.h"
#include "engine/scene/Every.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/SoundExtension.h"
#include "game/player/days/DailyProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/StoreSource.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/grants/IAPManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

constexpr float kPitch = 123.3f;
constexpr auto kName = "EndlessGift", kPage = "EndlessGiftDialog";

void ReportPurchase(const DREndlessGift& row, const std::string& problem) {
  TLog::StorePurchase(kName, static_cast<int>(TLog::StorePayType::Money), row.Price,
                      static_cast<int>(StoreSource::EndlessGift), problem);
  TLog::ThinkingShopClick(kName, kPage, TLog::StorePayType::Money);
}

}  // namespace

// ---- a gift

void EndlessGiftItem::Fresh(const Reward& reward) {
  Icon->SetSprite(RewardHelper::GetRewardSpriteIcon(reward.ConfigId));
  Num->SetText("x" + engine::ToText(reward.Num));
}

void EndlessGiftCell::OnCreated() {
  auto& figure = Lock->GetOrAdd<engine::Skeleton>();
  figure.SetRig(engine::Rigs::Instance().Find("skeletons/gift-lock"));
  figure.SetSkin("violet");
  figure.SetCatchesPointer(false);
}

void EndlessGiftCell::Fresh(const EndlessGiftManager::Gift& gift, bool isFirst, std::function<void()> take) {
  constexpr auto kClosed = "idle";
  const int type = gift.row->Type;
  engine::Tweens::Kill(Object());  // it may still move away since the dialog was last closed
  Object().Place().SetScale(1);
  Now->SetActive(isFirst);
  FreeSpr->SetActive(type == EndlessGiftManager::Free);
  AdSpr->SetActive(type == EndlessGiftManager::ForAd);
  MoneySpr->SetActive(type == EndlessGiftManager::ForMoney);
  Price->SetText("$" + gift.row->Price);
  for (const auto& part : {Mask, Lock}) part->SetActive(!isFirst);
  if (LockFigure().AnimationName() != kClosed) LockFigure().SetAnimation(kClosed, true);
  for (const auto& cord : {CordLeft, CordRight}) cord->SetAlpha(1);
  Button->Object().Place().SetScale(1);
  Button->SetInteractable(isFirst);
  UIExtension::AddClickListener(*Button, std::move(take));
  UIExtension::ResumeChildren(
      static_cast<int>(gift.rewards.size()), RewardItem->Object(), *Rewards,
      [&](int i, engine::SceneObject& item) { item.Get<EndlessGiftItem>()->Fresh(gift.rewards[i]); });
}

void EndlessGiftCell::CutLoose(float seconds) {
  engine::Tween(Button->Object()).Scale(0, seconds);
  for (const auto& cord : {CordLeft, CordRight}) engine::Tween(*cord).Alpha(0, seconds);
}

void EndlessGiftCell::Unlock() {
  constexpr int kUnlockSound = 2035;
  SoundExtension::PlaySound(kUnlockSound);
  LockFigure().SetAnimation("open", false);
}

// ---- the dialog

void EndlessGiftDialog::RegisterProducts() {
  const auto isOwned = [](const std::string& productId) {
    const auto next = EndlessGiftManager::Next(1);
    return next.empty() || next.front().row->ProductIdAndroid != productId;
  };
  const auto give = [](const std::string& productId) {
    RewardDialog::Open(EndlessGiftManager::ReceivePaid(productId));
    CountPurchase(productId);
  };
  IAPManager::Instance().AddProductGroup(kName, {isOwned, give});
}

void EndlessGiftDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  top_ = Temple->Object().Place().Anchored();
}

void EndlessGiftDialog::BeforeScaleAnimation(const engine::Value& userData) {
  source_ = userData.Get<int>().value_or(0);
  if (source_ == 0) ProxyManager::Get<DailyProxy>()->PopEndlessGift();  // once a day it opens by itself
  moving_.Stop();
  UpdateContent();
  Start(engine::Every(1, [this] { Update(); }));
  if (gifts_.empty()) return;
  std::string ids;
  for (const auto& gift : gifts_) ids += engine::ToText(gift.row->Id) + ",";
  TLog::EndlessGiftShow(source_ == 0 ? 0 : 1, gifts_.front().row->EventId, ids);
}

void EndlessGiftDialog::UpdateContent() {
  constexpr int kShown = 4;
  gifts_ = EndlessGiftManager::Next(kShown);
  isTaken_ = false;
  UIExtension::ResumeChildren(static_cast<int>(gifts_.size()), Temple->Object(), *Content,
                              [&](int i, engine::SceneObject& cell) {
                                cell.Get<EndlessGiftCell>()->Fresh(gifts_[i], i == 0, [this] { OnClickBtn(); });
                                cell.Place().SetAnchored(top_ - engine::Vec2{0, kPitch * static_cast<float>(i)});
                              });
  SendLog();
}

void EndlessGiftDialog::Update() {
  CoolDown->SetText(TimeUtils::FormatActivityTime(EndlessGiftManager::GetCountDown()));
  const auto next = EndlessGiftManager::Next(1);
  const bool isOther = !next.empty() && !gifts_.empty() && next.front().row != gifts_.front().row;
  if (isOther && !isTaken_) UpdateContent();  // the weekend has begun or ended, or the gift was paid for late
}

void EndlessGiftDialog::SendLog() const {
  if (gifts_.empty()) return;
  const int type = gifts_.front().row->Type;
  if (type == EndlessGiftManager::ForAd) TLog::AdUiShow(AdsTuKey::kEndlessgift);
  constexpr int kFromEndlessGift = 14;
  if (type != EndlessGiftManager::ForMoney) return;
  TLog::StoreShowNew(kPage + engine::ToText(TimeUtils::GetTimeStampMilSeconds()), kFromEndlessGift);
}

void EndlessGiftDialog::OnClickBtn() {
  if (isTaken_ || !Opened()) return;
  const DREndlessGift& row = *gifts_.front().row;
  if (!EndlessGiftManager::IsNext(row)) return UpdateContent();
  const std::function<void()> give = GiveCallback();
  if (row.Type == EndlessGiftManager::Free) give();
  if (row.Type == EndlessGiftManager::ForAd)
    JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kEndlessgift, give, JLAdManager::kBackupAdFollows);
  if (row.Type == EndlessGiftManager::ForMoney) {
    const auto bought = [give, &row](const std::string& productId) {
      give();
      CountPurchase(productId);
      ReportPurchase(row, "");
    };
    const auto refused = [&row](int code) { ReportPurchase(row, engine::ToText(code)); };
    IAPManager::Instance().BuyProductID(row.ProductIdAndroid, {.group = kName, .give = bought, .refused = refused});
  }
  TLog::EndlessGiftClick(source_, row.EventId, row.Id);
}

std::function<void()> EndlessGiftDialog::GiveCallback() {
  return [gift = gifts_.front(), opening = SerialId(), self = engine::Ref(this)] {
    const auto isShown = [=] { return self && self->SerialId() == opening && self->IsFirst(*gift.row); };
    if (isShown()) self->isTaken_ = true;
    RewardDialog::Open(EndlessGiftManager::ReceiveReward(gift), [=] {
      if (isShown()) self->moving_ = self->Start(self->UpdateItemListAni());
    });
  };
}

bool EndlessGiftDialog::IsFirst(const DREndlessGift& row) const {
  return Object().ActiveInTree() && !gifts_.empty() && gifts_.front().row == &row;
}

// The gift that was taken goes, the others move up, and the next one opens.
engine::Routine EndlessGiftDialog::UpdateItemListAni() {
  constexpr float kCut = 0.2f, kSeconds = 0.6f, kAway = 10;
  constexpr double kOpen = 3;
  Cell(0).CutLoose(kCut);
  co_await engine::Seconds(kCut);
  engine::Tween(Cell(0)).Scale(0, kSeconds).Ease(engine::Ease::InOutBack);
  for (int i = 0; i < std::ssize(gifts_); ++i) {
    engine::Tween(Cell(i)).AnchoredY(i == 0 ? kAway : kPitch, kSeconds).Relative().Ease(engine::Ease::InOutBack);
  }
  co_await engine::Seconds(kSeconds);
  if (gifts_.size() > 1) Cell(1).Unlock();
  co_await engine::Seconds(kOpen);
  UpdateContent();
}

}  // namespace game
