#include "game/events/race/CoinMatchDialog.h"

#include <algorithm>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/base/text/Numbers.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/core/LocalText.h"
#include "game/data/SoundExtension.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/screens/BoardSounds.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/scenes/SceneProcedures.h"
#include "game/scenes/WayToCounter.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using Racer = CoinMatchCharacter;

constexpr float kGrowSeconds = 0.2f;  // seconds until the pins have grown to their full size

std::vector<Racer>& Runners() {
  return CoinMatch().Model().AllCharactersData;
}

// Whether `a` is drawn in front of `b`: the player comes first, then the racers by rank.
bool IsBefore(const Racer& a, const Racer& b) {
  if (a.IsPlayer || b.IsPlayer) return a.IsPlayer && !b.IsPlayer;
  return std::pair(a.RoundCurrentRank, a.Index) < std::pair(b.RoundCurrentRank, b.Index);
}

bool HasArrived(const Racer& racer) {
  return racer.LastPoint >= CoinMatchManager::kSteps;
}

// Pins on the prizes are smaller, because the round's target is shown right above them.
float SizeOf(const Racer& racer) {
  constexpr float kScaleOnPrize = 0.7f;
  return HasArrived(racer) ? kScaleOnPrize : 1;
}

}  // namespace

void CoinMatchPlayerItem::Fresh(const CoinMatchCharacter& racer) {
  CoinNum->SetText(engine::ToText(racer.Coin));
  Rank->SetText(engine::ToText(racer.RoundCurrentRank));
  RankBg->SetActive(racer.RoundCurrentRank > 0);
}

void CoinMatchDialog::BeforeScaleAnimation(const engine::Value&) {
  if (Runners().empty() || Racers.size() < Runners().size()) return UGuiForm::Close();
  AddEventListener(EventId::CoinRaceRanked, engine::On<&CoinMatchDialog::OnRanked>(this));
  AddEventListener(EventId::CoinRaceRoundStarted, engine::On<&CoinMatchDialog::OnRoundStarted>(this));
  CountDownText->Follow([] { return ActivityManager::Instance().SecondsLeft(CoinMatch().ActivityName()); });
  ShowRound();
  for (const Racer& racer : Runners()) {
    engine::SceneObject& pin = Racers[racer.Index]->Object();
    pin.Place().SetScale(0);
    engine::Tween(pin).Scale(SizeOf(racer), kGrowSeconds);
  }
  DelayAction(kGrowSeconds, [this] { FlyAll(); });
  SetOpenAnimationCall([] { BoardHooks::Instance().GuideMayContinue(); });
  TLog::CoinActivityShow();
}

engine::Value CoinMatchDialog::Sample() {
  if (CoinMatch().Model().AllCharactersData.empty()) CoinMatch().StartRace(0);
  return {};
}

void CoinMatchDialog::ShowRound() {
  isResultShown_ = false;
  const int round = CoinMatchManager::Round();
  TitleText->SetText(LocalText("66093", round));
  RoundTarget->SetText(engine::ToText(CoinMatchManager::GetTargetConfigData(round)));
  for (const auto& pin : Racers) pin->moving.Stop();
  Settle(0);
}

void CoinMatchDialog::OnRoundStarted(engine::Args& args) {
  ShowRound();
  if (args.Get<bool>(0).value_or(false)) DelayAction(kGrowSeconds, [this] { ShowTips(); });
}

void CoinMatchDialog::ShowTips() {
  constexpr float kSeconds = 5.2f;  // with the time in which they open
  const int round = CoinMatchManager::Round();
  const std::string goal = LocalText("66098", CoinMatchManager::GetTargetConfigData(round));
  CommonRewardTip::ForceHide();
  CommonRewardTip::Add(Racers.front()->Object(), goal, {}, kSeconds);
  roundTip_ = CommonRewardTip::Add(*RewardBtn1, LocalText("66100", 1), CoinMatchManager::GetRewardExcelData(round, 1),
                                   kSeconds, CommonRewardTip::Money::ByAmount);
}

void CoinMatchDialog::ClickRewardBtn(int place) {
  constexpr float kSeconds = 5;
  if (!roundTip_) ExplainPrize(place, kSeconds);
}

void CoinMatchDialog::ExplainPrize(int place, float seconds) const {
  const engine::SceneObject* boxes[] = {RewardBtn1.Get(), RewardBtn2.Get(), RewardBtn3.Get()};
  CommonRewardTip::Show(*boxes[place - 1], LocalText("66100", place),
                        CoinMatchManager::GetRewardExcelData(CoinMatchManager::Round(), place), seconds,
                        CommonRewardTip::Money::ByAmount);
}

std::vector<engine::SceneObject*> CoinMatchDialog::GuideTrans(int line) const {
  if (line > 0) return {line == 1 ? InfoBar.Get() : Finish.Get()};
  std::vector<engine::SceneObject*> pins;
  for (const auto& pin : Racers) pins.insert(pins.end(), {&pin->Object(), &pin->CoinPlate()});
  return pins;
}

void CoinMatchDialog::OnClickButton() {
  if (!GuideFlags::IsBlocked()) CoinMatchManager::Instance().OpenNextRound(false);
  Close();
  if (!GameEntry::Procedure().Current<ProcedureMergeScene>()) GoToCounter();
}

// ---- who stands where

engine::SceneObject& CoinMatchDialog::PlatformOf(const Racer& racer) const {
  engine::SceneObject* const boxes[] = {RewardBtn1.Get(), RewardBtn2.Get(), RewardBtn3.Get()};
  if (HasArrived(racer)) return *boxes[std::clamp(racer.RoundFinalRank, 1, 3) - 1];
  return Steps[std::clamp<size_t>(racer.LastPoint, 0, Steps.size() - 1)]->Object();
}

engine::Vec2 CoinMatchDialog::PlaceOf(const Racer& racer) const {
  // Offsets from the middle of the step to the foot of each pin, in widths of a pin: the player first, then the others
  // by rank.
  constexpr engine::Vec2 kBeside[] = {{0, 0}, {-1, 0.1f}, {1, 0.1f}, {-0.55f, 0.6f}, {0.55f, 0.6f}};
  // Distance from the foot of a pin to its middle, in heights of a pin. The first prize stands higher than the others
  constexpr float kFoot = 0.5f, kFootOnFirst = 0.24f, kFootOnPrize = 0.4f;
  size_t before = 0;
  for (const Racer& other : Runners()) {
    before += other.LastPoint == racer.LastPoint && IsBefore(other, racer) && !HasArrived(racer);
  }
  const engine::Place& pin = Racers[racer.Index]->Object().Place();
  const engine::Place& page = Object().Place();
  const engine::Vec2 size = pin.Size() * page.WorldScale() * SizeOf(racer);
  const engine::Vec2 beside = kBeside[std::min(before, std::size(kBeside) - 1)] * size.x;
  const float foot = !HasArrived(racer) ? kFoot : racer.RoundFinalRank == 1 ? kFootOnFirst : kFootOnPrize;
  engine::Vec2 place = PlatformOf(racer).Place().World() + beside + engine::Vec2{0, size.y * foot};
  const float reach = (page.Width() * page.WorldScale().x - size.x) / 2;  // keeps the whole pin on the page
  place.x = std::clamp(place.x, page.World().x - reach, page.World().x + reach);
  return place;
}

void CoinMatchDialog::Settle(float seconds) {
  std::vector<const Racer*> racers;
  for (const Racer& racer : Runners()) racers.push_back(&racer);
  std::sort(racers.begin(), racers.end(), [](const Racer* a, const Racer* b) { return IsBefore(*b, *a); });
  for (const Racer* racer : racers) {
    CoinMatchPlayerItem& pin = *Racers[racer->Index];
    pin.Fresh(*racer);
    pin.Object().SetLastSibling();
    if (!pin.moving.Running()) engine::Tween(pin.Object()).World(PlaceOf(*racer), seconds);
    engine::Tween(pin.Object()).Scale(SizeOf(*racer), seconds);
  }
  const int player = CoinMatch().GetPlayer().LastPoint;
  for (int i = 0; i < static_cast<int>(Steps.size()); ++i) Steps[i]->SetPicture(i <= player ? "step-done" : "step");
}

void CoinMatchDialog::FlyAll() {
  constexpr float kSettleSeconds = 0.15f;
  for (const Racer& racer : Runners()) {
    CoinMatchPlayerItem& pin = *Racers[racer.Index];
    if (racer.Point != racer.LastPoint && !pin.moving.Running()) pin.moving = Start(Fly(racer.Index));
  }
  Settle(kSettleSeconds);
  CheckRoundEnd();
}

engine::Routine CoinMatchDialog::Fly(int index) {
  constexpr float kHopSeconds = 0.5f, kHopHeight = 0.4f, kSettleSeconds = 0.15f;
  engine::SceneObject& pin = Racers[index]->Object();
  while (Runners()[index].LastPoint != Runners()[index].Point) {
    Racer& racer = Runners()[index];
    racer.LastPoint = std::min(racer.LastPoint + 1, racer.Point);  // back in one hop if coins were lost
    CoinMatch().Save();
    engine::Tween(pin).Jump(PlaceOf(racer), kHopHeight, kHopSeconds).Ease(engine::Ease::OutSine);
    co_await engine::Seconds(kHopSeconds);
    // Not `racer`, because another race may have begun
    if (Runners()[index].IsPlayer) SoundExtension::PlaySound(BoardSounds::Land);
    Settle(kSettleSeconds);
  }
  Racers[index]->moving = {};
  CheckRoundEnd();
}

void CoinMatchDialog::CheckRoundEnd() {
  constexpr int kPlaces = 3;
  const CoinMatchModel& race = CoinMatch().Model();
  if (isResultShown_ || !CoinMatch().IsRunning() || race.CurrentRoundIsOpen || race.CurrentRound == 0) return;
  const auto hasLanded = [this](const Racer& racer) {
    return HasArrived(racer) && !Racers[racer.Index]->moving.Running();
  };
  const auto landed = std::count_if(Runners().begin(), Runners().end(), hasLanded);
  if (!hasLanded(CoinMatch().GetPlayer()) && landed < kPlaces) return;
  isResultShown_ = true;
  if (race.IsHasReward) {
    const bool hasWon = CoinMatch().GetPlayer().RoundCurrentRank <= kPlaces;
    UIExtension::OpenUIForm(hasWon ? UIFormType::CoinMatchCongratulationsDialog
                                   : UIFormType::CoinMatchUnfortunatelyDialog);
  } else {
    OpenAfterRound();
  }
}

}  // namespace game
