#include "game/passes/daily/DailyBounsDialog.h"

#include "engine/anim/Motions.h"
#include "engine/scene/Every.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/PageEvents.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/widgets/ScrollContent.h"

namespace game {
namespace {

constexpr int kInRow = 4;
constexpr engine::Vec2 kCellPitch{81.5f, 95};

// Whether `day` is the last one in the first, third, fifth row and so on.
bool IsSpecial(int day) {
  constexpr int kTwoRows = 2 * kInRow;
  return day % kTwoRows == kInRow;
}

const char* BackgroundOf(int day, DailyBounsState state) {
  if (IsSpecial(day)) return "day-gold";
  if (state == DailyBounsState::Received) return "day-done";
  return state == DailyBounsState::WaitReceive ? "day-now" : "day";
}

}  // namespace

void DailyBonusCell::Fresh(const DRMergeDailyBouns& day, DailyBounsState state, bool canTake) {
  constexpr float kRaised = 10, kTakenAlpha = 0.55f;
  const bool isTaken = state == DailyBounsState::Received;
  Body->Place().SetAnchored({0, canTake ? kRaised : 0});
  bg->SetPicture(BackgroundOf(day.Id, state));
  effect->SetActive(canTake);
  dateText->SetText(LocalText("60202", day.Id));
  good->SetSprite(RewardHelper::GetRewardSpriteIcon(day.BounsItem));
  good->SetAlpha(isTaken ? kTakenAlpha : 1);
  sumTex->SetText("x" + engine::ToText(day.BounsItemNum));
  sumTex->Object().SetActive(!isTaken && !canTake);
  ok->SetActive(isTaken);
}

void DailyBounsDialog::BeforeScaleAnimation(const engine::Value&) {
  enum { Nothing = 0, Present = 2 };
  opened_ = TimeUtils::GetTimeStampSeconds();
  ShowDays();
  Start(engine::Every(1, [this] { Update(); }));
  const bool hasPresent = DailyBonus().HasPresent();
  TLog::DailybounsPopupShow(hasPresent ? Present : Nothing, DailyBonus().NextDay() + 1,
                            DailyBonus().Model().CycleIndex);
  TLog::ThinkingShowPageDailyBonus();
}

void DailyBounsDialog::ShowDays() {
  const bool hasPresent = DailyBonus().HasPresent();
  const std::vector<const DRMergeDailyBouns*>& days = All<DRMergeDailyBouns>();
  const int next = shownDay_ = DailyBonus().NextDay(), count = static_cast<int>(days.size());
  const engine::Vec2 first = Day->Object().Place().Anchored();
  UIExtension::ResumeChildren(count, Day->Object(), *Days, [&](int day, engine::SceneObject& cell) {
    const engine::Vec2 place{static_cast<float>(day % kInRow), -static_cast<float>(day / kInRow)};
    cell.Place().SetAnchored(first + place * kCellPitch);
    cell.Get<DailyBonusCell>()->Fresh(*days[day], DailyBonus().GetDailyBounsState(day), hasPresent && day == next);
  });
  Content->Place().SetHeight(static_cast<float>((count + kInRow - 1) / kInRow) * kCellPitch.y + 24);
  Collect->SetActive(hasPresent);
  if (next < count) ScrollTo(*DayList, Days->Child(next), true);
  if (hasPresent) {
    constexpr engine::Vec2 kBelow{0, -30};
    Collect->Place().SetAnchored(Days->Child(next).Place().Anchored() + kBelow);
    engine::Motions::Play(*Collect, "ready");
  }
}

void DailyBounsDialog::Update() {
  Time->SetText(TimeUtils::GetTimeFormatDisZero());
  const bool hasPresent = DailyBonus().HasPresent();  // this may begin the next round
  if (hasPresent != Collect->Active() || DailyBonus().NextDay() != shownDay_) ShowDays();
}

void DailyBounsDialog::OnClickCollect() {
  if (!DailyBonus().HasPresent()) return ShowDays();  // the clock was set back a moment ago
  const int day = DailyBonus().NextDay();
  if (!TryClaim()) return;
  const auto present = DailyBonus().ReceiveDailyBouns(day);
  if (!present) return;
  const DRMergeDailyBouns& row = *All<DRMergeDailyBouns>()[day];
  TLog::DailybounsPopupClick(1, day + 1, row.BounsItem, DailyBonus().Model().CycleIndex);
  RewardDialog::Open(*present);
  EventManager::Instance().NotifyEvent(EventId::DailyBonusChanged);
  ShowDays();
  Close();
}

void DailyBounsDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  TLog::DailybounsPopupClose(static_cast<int>(TimeUtils::SecondsSince(opened_)));
  BaseDialog::OnClose(isShutdown, userData);
}

}  // namespace game
