/*
 * Runs a prize wheel whose outcome comes from the server. A tap leads to DoSpin(), directly for a
 * free spin or after a rewarded ad; the wheel turns until the answer names the field to stop on.
 * The prize is then held in drawn_ while the reward panel is shown, and CloseRewardDialog() sends
 * it flying and clears it. A turning wheel or a held prize blocks both another spin and closing
 * the dialog. Counts, cooldown and prizes are read from the shared spin manager at each refresh.
 */
#include "game/passes/wheels/ChristLuckySpinDialog.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/draw/Sprite.h"
#include "engine/scene/Every.h"
#include "engine/ui/layout/RequirePart.h"
#include "framework/outside/Outside.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/SoundExtension.h"
#include "game/match/boosters/BoosterPictures.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"
#include "game/ui/UiSounds.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/flights/EffectMoveManager.h"
#include "game/ui/widgets/UIGrayGroup.h"

namespace game {
namespace {

constexpr const char *kOffline = "30123", *kCoolingDown = "20133", *kNoneLeft = "30168", *kSpinsLeft = "30167";

ChristSpinManager& Spins() {
  return ChristSpinManager::Instance();
}

// Boosters are kept among the items.
Goal GoalOf(std::string_view type) {
  constexpr std::pair<std::string_view, Goal> kCounted[] = {
      {"coin", Goal::Coins}, {"diamond", Goal::Diamonds}, {"energy", Goal::Lives}};
  const auto* found =
      std::find_if(std::begin(kCounted), std::end(kCounted), [=](const auto& one) { return one.first == type; });
  return found == std::end(kCounted) ? Goal::Items : found->second;
}

// Shows the picture that the prize names. We don't have all of them.
void ShowPicture(engine::Image& image, const IAPRewardsItem& prize) {
  constexpr std::pair<std::string_view, int> kBoosters[] = {{"Lollipop", 0},       {"Bomb", 1},
                                                            {"Switch", 2},         {"ColorBomb", 3},
                                                            {"MagicWand", 4},      {"BoardHorizontalBomb", 5},
                                                            {"BoardRoundBomb", 7}, {"BoardColorBomb", 8}};
  // A picture named by the prize wins, then the one for its currency, then the booster table. A
  // type found in none of them leaves the image as it is.
  if (const engine::Sprite* named = engine::Pictures::Instance().Find(prize.icon)) return image.SetSprite(named);
  const Goal goal = GoalOf(prize.type);
  if (goal != Goal::Items) return image.SetSprite(PictureOf(goal));
  for (const auto& [name, booster] : kBoosters) {
    if (name == prize.type) image.SetPicture(BoosterPicture(static_cast<CandyBoosterType>(booster)));
  }
}

bool HasFreeSpin() {
  const auto& info = Spins().ChristSpinInfo();
  // Without info from the server there is no free spin.
  return info && info->user_info.remain_free_num > 0;
}

int SpinsLeft() {
  if (!Spins().ChristSpinInfo()) return 0;
  const UserInfoModel& user = Spins().ChristSpinInfo()->user_info;
  // The number drawn can exceed a limit that was lowered: 5 allowed and 6 drawn gives 0, not -1.
  return std::max(user.daily_draw_limit - user.daily_draw_num, 0);
}

void Toast(const char* key) {
  UIManager::Toast(LocalText(key));
}

}  // namespace

void ChristSpinCell::Refresh(const IAPRewardsItem& prize) {
  const bool isTimed = prize.HasTimeReward();
  ShowPicture(*Icon, prize);
  // Timed prizes show how long they last instead of a number. In the sample data, energy for 1800
  // seconds shows its duration without the Unlimited mark, and BoardColorBomb for 900 seconds
  // shows both.
  NumText->SetText(isTimed ? TimeUtils::DurationText(prize.duration) : engine::ToText(prize.num));
  Unlimited->SetActive(isTimed && prize.type != "energy");
  TopMark->SetActive(prize.type == "coin");
}

engine::Value ChristLuckySpinDialog::Sample() {
  // Goes into the shared manager because the dialog reads its prizes and counts from there.
  Spins().SetChristSpinInfo({.enable = true,
                             .position_list = {1, 2, 3, 4, 5, 6},
                             .prizes = {{.id = 1, .type = "diamond", .num = 5, .way = "count"},
                                        {.id = 2, .type = "coin", .num = 100, .way = "count"},
                                        {.id = 3, .type = "Bomb", .num = 1, .way = "count"},
                                        {.id = 4, .type = "energy", .way = "time", .duration = 1800},
                                        {.id = 5, .type = "Lollipop", .num = 1, .way = "count"},
                                        {.id = 6, .type = "BoardColorBomb", .way = "time", .duration = 900}},
                             .user_info = {.remain_free_num = 1, .daily_draw_limit = 5}});
  return 1;
}

void ChristLuckySpinDialog::WhenEntryHome() {
  enum Source { AtFirstLevel = 2, Later };
  if (!Spins().AutoShowSpinDialogWhenToHome()) return;
  // Cleared before the count is checked, so a visit home with no spins left uses up the request as
  // well.
  Spins().SetAutoShowSpinDialogWhenToHome(false);
  Spins().SetAutoOpened();
  if (!Spins().HasCount()) return;
  const auto& info = Spins().ChristSpinInfo();
  // The source only tells analytics where the dialog was opened from: 2 at the level where spins
  // start, 3 otherwise.
  const bool isAtFirst = info && PuzzleMatchManager::CurrentLevel() == info->start_level;
  UIExtension::OpenUIForm<ChristLuckySpinDialog>(static_cast<int>(isAtFirst ? AtFirstLevel : Later), true);
}

void ChristLuckySpinDialog::OnInit(const engine::Value& userData) {
  BaseDialog::OnInit(userData);
  m_Parent->SetPointer(*Pointer);
}

void ChristLuckySpinDialog::BeforeScaleAnimation(const engine::Value& userData) {
  // Opening without a number counts as source 0.
  source_ = userData.Get<int>().value_or(0);
  m_Parent->Reset();
  m_RewardGo->SetActive(false);
  // Draws what is already known, so the wheel needn't wait for the request below.
  Refresh();
  // Redraws the button each second so that the cooldown counts down and the button recovers when
  // it ends.
  Start(engine::Every(1, [this] { ShowButton(); }));
  TLog::WheelPopup(source_, "show");
  // The answer may come after the dialog is gone, hence the checked reference. A turning wheel
  // isn't redrawn, or its prizes would change while the player watches.
  Spins().RequestChristSpinInfoConfig([self = engine::Ref(this)](bool isNew) {
    if (isNew && self && !self->m_Parent->IsTurning()) self->Refresh();
  });
}

void ChristLuckySpinDialog::Refresh() {
  // Degrees per field. If the wheel had six, each would take 60, and cell 2 would be turned by
  // -120.
  constexpr float kField = 360.0f / PrizeWheel::kFields;
  ShowButton();
  const auto& info = Spins().ChristSpinInfo();
  // Without info the count is 0, so the callback below never gets to read it.
  const int count = info ? static_cast<int>(info->position_list.size()) : 0;
  UIExtension::ResumeChildren(count, m_ChristSpinCell->Object(), m_Parent->Object(), [&](int i, auto& cell) {
    cell.Place().SetTurn(-kField * static_cast<float>(i));
    if (const auto* prize = info->FindRewardById(info->position_list[i])) {
      cell.template Get<ChristSpinCell>()->Refresh(*prize);
    }
  });
}

void ChristLuckySpinDialog::ShowButton() {
  constexpr int kAlways = 5;
  constexpr engine::Colour kCooling{0.7f, 0.7f, 0.7f};
  const bool isFree = HasFreeSpin(), isControl = ABTestHelper::Instance().LuckySpinActivity() == 0;
  // A free spin is enough by itself; otherwise both the daily limit and the manager must allow
  // one.
  const bool canSpin = isFree || (SpinsLeft() > 0 && Spins().IsSpinEnable());
  const int64_t cooldown = Spins().GetAdCd();
  m_SpinFree->SetActive(isFree);
  m_SpinAd->Object().SetActive(!isFree);
  // A free spin or the control group shows the fixed 5. Others see what is left, such as 2 after 3
  // of 5 draws, or no text when they can't spin.
  m_TipsText->SetText(
      isFree || isControl || canSpin ? LocalText(kSpinsLeft, isFree || isControl ? kAlways : SpinsLeft()) : "");
  // The ad button shows the remaining seconds, such as "12S", in place of its usual text.
  engine::RequirePart<engine::Label>(m_SpinAd->Object(), "Text")
      .SetText(cooldown > 0 ? engine::ToText(cooldown) + "S" : LocalText("30165"));
  m_SpinAd->SetColour(cooldown > 0 ? kCooling : engine::Colour());
  m_GrayGroup->GetOrAdd<UIGrayGroup>().SetGray(!canSpin);
}

void ChristLuckySpinDialog::OnClickSpin() {
  // IsTurning() covers the wait for the answer, and drawn_ covers the time from the answer until
  // the prize is collected.
  if (m_Parent->IsTurning() || drawn_) return;
  if (!framework::Outside::Instance().Device().CheckNetworkState()) return Toast(kOffline);
  if (Spins().GetAdCd() > 0) return Toast(kCoolingDown);
  if (HasFreeSpin()) {
    TLog::WheelPopup(source_, "click_start_button");
    return DoSpin();
  }
  if (SpinsLeft() == 0) return Toast(kNoneLeft);
  TLog::WheelPopup(source_, "click_ad_button");
  // By the end of the ad the dialog may be closed or hidden. The spin is then requested anyway,
  // without a wheel, so that the ad wasn't watched for nothing.
  JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kLuckySpin, [self = engine::Ref(this)] {
    if (self && self->Object().ActiveInTree() && !self->m_Parent->IsTurning()) return self->DoSpin();
    Spins().RequestDoSpin([](const auto&) {});
  });
}

// The wheel turns before the server is asked, because the answer may come at once.
void ChristLuckySpinDialog::DoSpin() {
  static constexpr PrizeWheel::Phase kPhases[] = {{3, 10, 10}, {2, 10, 1}};
  m_Parent->Spin(kPhases);
  Rim->SetFast(true);
  // An answer that finds the dialog gone or the wheel at rest is dropped here, since there is
  // nothing left to stop.
  Spins().RequestDoSpin([self = engine::Ref(this)](std::optional<ChristSpinManager::Drawn> drawn) {
    if (self && self->m_Parent->IsTurning()) self->OnResponseSpin(std::move(drawn));
  });
}

void ChristLuckySpinDialog::OnResponseSpin(std::optional<ChristSpinManager::Drawn> drawn) {
  drawn_ = std::move(drawn);
  // No result means that the spin failed. As drawn_ is now empty, the player can try again once
  // the wheel has halted.
  if (!drawn_) {
    Toast(kOffline);
    Rim->SetFast(false);
    ShowButton();
    return m_Parent->Halt();
  }
  const std::vector<int>& fields = Spins().ChristSpinInfo()->position_list;
  const auto field = std::find(fields.begin(), fields.end(), drawn_->id);
  // The server names a prize by id, the wheel by position: with fields 1 to 6, id 4 stops on index
  // 3. An id that isn't on the wheel falls back to index 0; the reward panel still shows the prize
  // that was drawn.
  const int index = field == fields.end() ? 0 : static_cast<int>(field - fields.begin());
  m_Parent->StopOn(index, [this] { SpinOver(); });
}

void ChristLuckySpinDialog::SpinOver() {
  constexpr float kPause = 0.5f;
  SoundExtension::PlaySound(UiSounds::Reward);
  EffectManager::ParticlesOn(*Pointer, "stars").Play();
  // During the pause drawn_ is still set, so neither a tap on the button nor Close() gets in
  // before the panel appears.
  DelayAction(kPause, [this] {
    Rim->SetFast(false);
    m_ChristSpinReward->Refresh(drawn_->prize);
    m_RewardGo->SetActive(true);
    // The spin may have changed the counts and the cooldown, so the button is drawn anew.
    ShowButton();
  });
}

void ChristLuckySpinDialog::CloseRewardDialog() {
  constexpr float kBoosterSeconds = 0.8f;
  // A second tap finds the prize already gone, so it can't fly twice.
  if (!drawn_) return;
  const Goal goal = GoalOf(drawn_->prize.type);
  const engine::Image& picture = m_ChristSpinReward->Picture();
  // Boosters fly as the picture shown on the panel; coins, diamonds and energy use the flight that
  // came with the draw.
  if (goal == Goal::Items) {
    EffectMoveManager::ShowBoosterAnim(&picture.Object(), kBoosterSeconds, picture.Sprite());
  } else {
    TrailEffectUI::FlyReward(goal, &picture.Object(), drawn_->flight,
                             goal == Goal::Lives ? MergeItemAnimation::Straight(0.7f) : TrailEffectUI::kWon);
  }
  // Cleared only after the flight has started, because its goal and data come from the prize. The
  // panel is hidden last, since its picture is where the flight begins.
  drawn_.reset();
  m_RewardGo->SetActive(false);
}

void ChristLuckySpinDialog::Close(bool ignoreCloseAnima) {
  // While the panel is open, closing means collecting the prize, and the dialog itself stays. A
  // second call can then close it.
  if (m_RewardGo->Active()) return CloseRewardDialog();  // it lies on top
  // Ignored during a spin and the pause after it, when a result is still to be shown.
  if (!m_Parent->IsTurning() && !drawn_) BaseDialog::Close(ignoreCloseAnima);
}

void ChristLuckySpinDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  // A prize left here would make OnClickSpin() refuse every tap after the dialog is opened again.
  drawn_.reset();
  BaseDialog::OnClose(isShutdown, userData);
}

}  // namespace game
