#include <algorithm>
#include <memory>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Motions.h"
#include "engine/anim/person/Person.h"
#include "engine/base/run/Clock.h"
#include "engine/input/Input.h"
#include "game/ads/JLAdManager.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/match/LevelSounds.h"
#include "game/match/dialogs/CandyStartDialog.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/match/play/screen/CandyGameScene.h"
#include "game/match/prizes/ConsecutiveSuccessHelper.h"
#include "game/match/prizes/HardLevelRewardDialog.h"
#include "game/match/prizes/LuckySpinDialog.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/UiSounds.h"
#include "game/ui/dialogs/NewUserGuideUI.h"
#include "game/ui/flights/EffectManager.h"

// How one level follows another.
namespace game {

namespace {

// Returns a callback for a dialog. It does nothing if the page is gone by the time the dialog is answered.
template <class... A>
auto Answer(CandyGameScene& page, void (CandyGameScene::*act)(A...)) {
  return [page = engine::Ref(&page), act](A... arguments) {
    if (page) ((*page).*act)(std::forward<A>(arguments)...);
  };
}

template <class Data>
void OpenWith(int form, Data data) {
  UIExtension::OpenUIForm(form, std::make_shared<Data>(std::move(data)), true);
}

}  // namespace

// ---- the beginning

void CandyGameScene::LayOut() {
  isOver_ = false;
  Fan->SetActive(false);
  Lesson->End();
  run_.emplace();
  run_->Board().Happened.Add(engine::On<&CandyGameScene::OnHappened>(this));
  const LevelRecord& level = run_->Record();
  LevelText->SetText(ThreeMatchUtils::NameOf(level.level, level.type == LevelType::Bonus));
  ScoreBar->Fill(run_->ScoreFor(1), run_->ScoreFor(2), run_->ScoreFor(3));
  UIExtension::ResumeChildren(static_cast<int>(level.goals.size()), GoalList->Child(0), *GoalList, [](int, auto&) {});
  Board->Begin(*run_);
  Board->SetOpen(false);
}

void CandyGameScene::Open() {
  isOver_ = false;
  Lesson->Begin(run_->Record());
  Board->SetOpen(true);
  if (Lesson->IsShown()) Board->HintSoon();
}

// Continues an unfinished level at once. If the game had ended during its last move, the level ends now.
engine::Routine CandyGameScene::Enter() {
  const bool goesOn = run_->HasBegun();
  co_await engine::Until([] { return !SceneTransition::Instance().IsLoading(); });
  if (goesOn) {
    Open();
  } else {
    AskToPlay();
  }
}

void CandyGameScene::AskToPlay() {
  OpenWith(UIFormType::CandyStartDialog,
           CandyStartDialogData{.levelNum = run_->Record().level,
                                .levelType = run_->Record().type,
                                .position = run_->Position(),
                                .needs = Needs(),
                                .freeBoosters = FreeBoosters(),
                                .PlayAction = Answer(*this, &CandyGameScene::Play),
                                .CloseAction = [] { ThreeMatchUtils::BackToMain(false); }});
  NewUserGuideUI::ShowGuide(NewUserGuideUI::ThreeMatchGame2);
  OfferHelp();
}

// Offers help after every third loss. Players who come back later get the offer as well, until they play.
void CandyGameScene::OfferHelp() const {
  constexpr int kLossesForOffer = 3;
  const int losses = ThreeMatchUtils::GetLevelFailTimes(run_->Record().level);
  if (losses == 0 || losses % kLossesForOffer != 0 || !FreeBoosters().empty()) return;
  OpenWith(UIFormType::ConsecutiveFailPropDialog, ConsecutiveFailPropDialogData{.ConfirmBlock = SaveHelp});
}

void CandyGameScene::Play(const std::vector<CandyBoosterType>& taken) {
  NewUserGuideUI::CloseGuide(NewUserGuideUI::ThreeMatchGame2);
  const auto gift = run_->TakeGift();
  std::vector<CandyBoosterType> freeBoosters = ThreeMatch().Model().paidHelp;
  if (ConsecutiveSuccessHelper::ConsecutiveSuccessBonusEnable(run_->Record().level)) {
    for (const CandyBoosterType booster : ConsecutiveSuccessHelper::GetBonusProp()) freeBoosters.push_back(booster);
  }
  Open();
  run_->PlaceBoosters(taken, freeBoosters);
  Refresh();
  if (gift) ShowGift(*gift);
}

void CandyGameScene::ShowGift(CandyBoosterType gift) {
  Lesson->ExplainGift(gift);
  if (gift == CandyBoosterType::Step5) return ShowMoreMoves();
  HighlightBooster(gift);
}

void CandyGameScene::ShowMoreMoves() const {
  SoundExtension::PlaySound(UiSounds::Reward);
  engine::Motions::Play(MovesText->Object(), "merge");
  EffectManager::ParticlesOn(MovesText->Object(), "stars").Play();
}

void CandyGameScene::End() {
  isOver_ = true;
  Board->SetOpen(false);
  Lesson->End();
  UIExtension::CloseUIForm(UIFormType::QuitGameDialog);  // there is nothing left to leave
}

// ---- won

engine::Routine CandyGameScene::Finish() {
  constexpr int kHard = 1;
  constexpr float kPauseSeconds = 0.6f;
  End();
  const int position = run_->Position(), level = run_->Record().level;
  HardLevelRewardData reward{.level = level, .closeAction = Answer(*this, &CandyGameScene::ShowPrize)};
  if (position == kHard) reward.coins = HardLevelSimpleRewardDialog::Pay(level);
  engine::Routine flights = AwaitFlights();
  co_await std::move(flights);
  EncourgeText->StartAnimation();
  ShowFan();
  SoundExtension::PlaySound(LevelSounds::Win);
  co_await engine::Seconds(kPauseSeconds);
  engine::Routine celebration = Celebrate();
  co_await std::move(celebration);
  co_await engine::Seconds(kPauseSeconds);
  if (position < kHard) co_return ShowPrize();
  OpenWith(position == kHard ? UIFormType::HardLevelSimpleRewardDialog : UIFormType::HardLevelRewardDialog,
           std::move(reward));
}

engine::Routine CandyGameScene::AwaitFlights() {
  constexpr double kMaxSeconds = 1.5;
  const double latest = engine::Clock::Instance().GameTime() + kMaxSeconds;
  const auto haveLanded = [this, latest] {
    const std::vector<LevelGoalCell*> goals = GoalList->GetBelow<LevelGoalCell>();
    return std::all_of(goals.begin(), goals.end(), [](const auto* goal) { return goal->IsAtRest(); }) ||
           engine::Clock::Instance().GameTime() > latest;
  };
  co_await engine::Until(haveLanded);
}

engine::Routine CandyGameScene::Celebrate() {
  constexpr float kMaxPause = 0.1f, kTotalSeconds = 1.2f;
  LevelBoard& board = run_->Board();
  const float pause = std::min(kMaxPause, kTotalSeconds / static_cast<float>(std::max(run_->Record().moves, 1)));
  const auto isHurried = [] { return engine::Input::Instance().Down(); };
  while (!isHurried() && board.TurnMoveIntoTrick()) co_await engine::Seconds(pause);
  board.SetOffTricks();
  const auto isDone = [&board, isHurried] { return board.IsAtRest() || isHurried(); };
  co_await engine::Until(isDone);
}

void CandyGameScene::ShowFan() {
  constexpr std::string_view kPersons = "persons/";
  const DRCharacters* person = User().GetCurrentDRCharacter();
  if (!person || !person->PrefabPath.starts_with(kPersons)) return;
  engine::ShowPicture(*Fan, "person/" + person->PrefabPath.substr(kPersons.size()) + "?face=smile&crop=bust");
  if (auto* figure = Fan->Get<engine::Person>()) {
    figure->SetClothes(WholeLook::SkinsOf(WholeLook::Of(User().Model().CurrentCharacter)));
  }
  Fan->SetActive(true);
  engine::Motions::Play(*Fan, "dialogOpen");
}

void CandyGameScene::ShowPrize() {
  const LevelPrize& prize = run_->Prize();
  LuckySpinDialog::OpenSpinDialog({.levelNum = run_->Record().level,
                                   .levelType = run_->Record().type,
                                   .stars = std::max(ScoreBar->Stars(), 1),
                                   .RewardCoinCount = prize.coins,
                                   .RewardDiamondCount = prize.diamonds,
                                   .CloseAction = Answer(*this, &CandyGameScene::TakePrize)});
}

// Gives what the ad has added, and goes on. The basic reward was given before.
void CandyGameScene::TakePrize(bool, int, int diamonds) {
  const int more = diamonds - run_->Prize().diamonds;
  if (more > 0) User().AddDiamond(more, {.exParam = "level"});
  ThreeMatchUtils::OnGoingToNextLevel(PuzzleMatchManager::CurrentLevel());
  LayOut();
  AskToPlay();
}

// ---- lost

// Offers more moves for an ad, which is possible once per level.
void CandyGameScene::OfferSteps() {
  End();
  if (run_->HasMoreSteps()) return GiveUp();
  OpenWith(UIFormType::MoreStepWatchAdDialog,
           MoreStepWatchAdDialogData{.missing = Needs(),
                                     .DismissAction = Answer(*this, &CandyGameScene::GiveUp),
                                     .GetAction = Answer(*this, &CandyGameScene::WatchAdForSteps)});
}

// If the ad isn't watched to its end, the player is asked again.
void CandyGameScene::WatchAdForSteps() {
  waitsForAd_ = true;
  const auto add = [page = engine::Ref(this)] { return page ? page->AddSteps() : SaveHelp({}); };
  const auto askAgain = [page = engine::Ref(this)] {
    if (page) page->Start(page->OfferStepsAgain());
  };
  JLAdManager::Instance().ShowRewardedAD({.placement = AdsTuKey::kLevelGetStep,
                                          .rewarded = add,
                                          .rewardedWithoutAd = add,
                                          .failed = [askAgain](int) { askAgain(); },
                                          .closed = askAgain,
                                          .refused = askAgain});
}

// Waits for the dialog to close, since the ad may fail before that. Does nothing if the player has given up by then.
engine::Routine CandyGameScene::OfferStepsAgain() {
  co_await engine::Until([] { return !UIExtension::HasUIForm(UIFormType::MoreStepWatchAdDialog); });
  if (waitsForAd_) OfferSteps();
}

void CandyGameScene::AddSteps() {
  if (!std::exchange(waitsForAd_, false)) return SaveHelp({});  // too late for this attempt
  UIExtension::CloseUIForm(UIFormType::MoreStepWatchAdDialog);
  run_->AddSteps(LevelRun::kMoreSteps);
  Open();
  ShowMoreMoves();
}

void CandyGameScene::GiveUp() {
  waitsForAd_ = false;
  const std::vector<LevelNeed> missing = Needs();
  const bool costsLife = run_->Lose();
  OpenWith(UIFormType::CandyLossDialog, CandyLossDialogData{.missing = missing,
                                                            .costsLife = costsLife,
                                                            .AgainAction = Answer(*this, &CandyGameScene::PlayAgain),
                                                            .HomeAction = [] { ThreeMatchUtils::BackToMain(true); }});
}

void CandyGameScene::PlayAgain() {
  LayOut();
  AskToPlay();
}

void CandyGameScene::SaveHelp(const ConsecutiveFailPropDialogData& help) {
  std::vector<CandyBoosterType>& kept = ThreeMatch().Model().paidHelp;
  kept.insert(kept.end(), help.SpawnBoosterList.begin(), help.SpawnBoosterList.end());
  kept.push_back(CandyBoosterType::Step5);
  ThreeMatch().Save();
  auto* start = UIExtension::GetUIForm<CandyStartDialog>();
  if (start) start->ShowFreeBoosters(FreeBoosters());
}

// ---- leaving

// If the player is waiting for an ad that never comes, offers more moves again instead.
void CandyGameScene::AskToLeave() {
  const auto leave = [] {
    LevelRun::Leave();
    ThreeMatchUtils::BackToMain(false);
  };
  if (isOver_) return waitsForAd_ ? OfferSteps() : void();
  if (!run_->LeavingCostsLife()) return leave();
  OpenWith(
      UIFormType::QuitGameDialog,
      QuitGameDialogData{.levelNum = run_->Record().level, .levelType = run_->Record().type, .ConfirmBlock = leave});
}

}  // namespace game
