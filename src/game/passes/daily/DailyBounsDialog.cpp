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

// Whether no present waits any more.
bool IsRoundOver(int days) {
  const int next = DailyBonus().GetIndexByState(DailyBounsState::WaitReceive);
  return next >= days || DailyBonus().GetDailyBounsState(next) != DailyBounsState::WaitReceive;
}

// How a day looks: its background, and the colour of its name.
struct DayLook {
  const char* background;
  const char* colour;
};
constexpr DayLook kNormal{"day", "#5182BD"}, kReward{"day-now", "#7C36B6"}, kEffect{"day-gold", "#925731"};

}  // namespace

void DailyBonusCell::Fresh(const DRMergeDailyBouns& day, DailyBounsState state, bool isNewDay) {
  constexpr float kRaised = 10.4f;
  const bool isNext = state == DailyBounsState::WaitReceive, isTaken = state == DailyBounsState::Received;
  const DayLook& look = IsSpecial(day.Id) ? kEffect : isNext ? kReward : kNormal;
  Body->Place().SetAnchored({0, isNext && isNewDay ? kRaised : 0});
  Bg->SetPicture(look.background);
  Effect->SetActive(IsSpecial(day.Id));
  DateText->SetText(LocalText("60202", day.Id));
  DateText->SetColour(*engine::Colour::Parse(look.colour));
  Good->SetSprite(RewardHelper::GetRewardSpriteIcon(day.BounsItem));
  SumTex->SetText("x " + engine::ToText(day.BounsItemNum));
  for (const auto& mark : {Mask_, Ok}) mark->SetActive(isTaken);
}

void DailyBounsDialog::BeforeScaleAnimation(const engine::Value&) {
  enum { Nothing = 0, Present = 2 };
  opened_ = TimeUtils::GetTimeStampSeconds();
  TLog::DailybounsPopupShow(DailyBonus().IsNewDay() ? Present : Nothing,
                            DailyBonus().GetIndexByState(DailyBounsState::WaitReceive) + 1,
                            DailyBonus().Model().CycleIndex);
  TLog::ThinkingShowPageDailyBonus();
  ShowDays();
  Start(engine::Every(1, [this] { Update(); }));
}

// A round that is over starts again on the next day, which has no present of its own.
void DailyBounsDialog::ShowDays() {
  const std::vector<const DRMergeDailyBouns*>& days = All<DRMergeDailyBouns>();
  const int count = static_cast<int>(days.size());
  if (DailyBonus().IsNewDay() && IsRoundOver(count)) DailyBonus().Reset();
  const bool isNewDay = DailyBonus().IsNewDay();
  const engine::Vec2 first = Day->Object().Place().Anchored();
  UIExtension::ResumeChildren(count, Day->Object(), *Days, [&](int day, engine::SceneObject& cell) {
    const engine::Vec2 place{static_cast<float>(day % kInRow), -static_cast<float>(day / kInRow)};
    cell.Place().SetAnchored(first + place * kCellPitch);
    cell.Get<DailyBonusCell>()->Fresh(*days[day], DailyBonus().GetDailyBounsState(day), isNewDay);
  });
  Content->Place().SetHeight(static_cast<float>((count + kInRow - 1) / kInRow) * kCellPitch.y + 24);
  const int next = DailyBonus().GetIndexByState(DailyBounsState::WaitReceive);
  if (next < count) ScrollTo(*DayList, Days->Child(next), true);
  Collect->SetActive(isNewDay);
  if (isNewDay) {
    constexpr engine::Vec2 kBelow{0, -32};
    Collect->Place().SetAnchored(Days->Child(next).Place().Anchored() + kBelow);
    engine::Motions::Play(*Collect, "ready");
  }
}

void DailyBounsDialog::Update() {
  Time->SetText(TimeUtils::GetTimeFormatDisZero());
  if (DailyBonus().IsNewDay() != Collect->Active()) ShowDays();
}

void DailyBounsDialog::OnClickCollect() {
  const int day = DailyBonus().GetIndexByState(DailyBounsState::WaitReceive);
  const auto present = DailyBonus().ReceiveDailyBouns(day);
  if (!present) return ShowDays();  // the clock was set back a moment ago
  const DRMergeDailyBouns& row = *All<DRMergeDailyBouns>()[day];
  TLog::DailybounsPopupClick(1, day + 1, row.BounsItem, DailyBonus().Model().CycleIndex);
  ShowDays();
  EventManager::Instance().NotifyEvent(EventId::DailyBonusChanged);
  RewardDialog::Open(*present);
  Close();
}

void DailyBounsDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  TLog::DailybounsPopupClose(static_cast<int>(TimeUtils::SecondsSince(opened_)));
  BaseDialog::OnClose(isShutdown, userData);
}

}  // namespace game
