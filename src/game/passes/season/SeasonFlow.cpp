#include "game/passes/season/SeasonFlow.h"

#include <utility>

#include "engine/scene/Every.h"
#include "game/analytics/events/PassEvents.h"
#include "game/core/services/MonoSingleton.h"
#include "game/data/DataTableUtils.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/passes/season/dialogs/GamePassExpDialog.h"
#include "game/passes/season/dialogs/PassRewardDialog.h"
#include "game/passes/season/dialogs/PassStartDialog.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/grants/IAPManager.h"
#include "game/ui/AtCounter.h"
#include "game/ui/FormQueue.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

using View = PassStartDialog::View;

const DRMergePurchaseItem& Gold() {
  return *DataTableUtils::GetPurchaseItem("BoutiqueDay");
}

// Whether the season is running. Resumes it if it ended only because the clock was ahead.
bool IsStillRunning(SeasonPass& pass) {
  return pass.ResumeActivity() || pass.HasStarted();
}

// Whether the gold row would still give something.
bool CanOfferGoldRow(SeasonPass& pass) {
  return !pass.Model().isVIP && !pass.Levels().GoldRowRewards().empty();
}

// Closes the pages that belong to a running season, and the notice that it is over.
void CloseOutdated(const PassEdition& edition) {
  for (const int form : {edition.unlock, edition.start, edition.screen}) UIExtension::CloseUIForm(form);
}

// Whether the player is being told something about this pass, or will be in a moment.
bool IsTelling(const PassEdition& edition) {
  const FormQueue& queue = FormQueue::Instance();
  return queue.IsRequested(edition.start) || queue.IsRequested(edition.rewards) || queue.IsRequested(edition.reminder);
}

// Tells the player about the end of a season, or about its beginning and its new tasks, one after the other. If the
// player knows that the season is over and nothing is left to claim, the next one simply begins.
void ShowNews(SeasonPass& pass) {
  if (IsTelling(pass.Edition())) return;
  if (pass.CheckActivityEnd()) {
    if (!pass.HasEndMark() && !pass.CanReStartActivity()) return;
    if (!pass.HasEndMark() && !pass.Levels().CheckHaveRewardCanClaim()) return SeasonFlow::BeginNextSeason(pass);
    pass.SetEndMark();
    return PassStartDialog::Open(pass.Edition(), View::Over);
  }
  if (!pass.HasStarted()) return;
  if (pass.Model().isFirstShowAfterActivityStart) PassStartDialog::Open(pass.Edition(), View::Begun);
  if (pass.HasNewTasks()) PassStartDialog::Open(pass.Edition(), View::NewTasks);
}

// Checks the season once a second. On the home page only its end and the beginning of a new one may come up at any
// time.
class SeasonWatch : public MonoSingleton<SeasonWatch> {
 public:
  void OnFirstFrame() override { Start(engine::Every(1, Update)); }

 private:
  static void Update() {
    if (SceneTransition::Instance().IsLoading()) return;
    SeasonPass& pass = LanternPass();
    const bool isOver = pass.Model().startYear > 0 && !pass.HasStarted();
    const bool isNews = isOver || pass.HasEndMark() || pass.Model().isFirstShowAfterActivityStart;
    if (AtCounter::Instance().IsOpen() || (isNews && HomePage::IsFree())) return SeasonFlow::CheckStartActivity(pass);
    // Yesterday's tasks must not take today's progress, nor let the home page promise their stars
    if (pass.HasStarted()) pass.RefreshAllTaskWhenDayChange(false);
  }
};

}  // namespace

void SeasonFlow::Watch() {
  SeasonWatch::Instance();
}

void SeasonFlow::CheckStartActivity(SeasonPass& pass) {
  const bool hasResumed = pass.ResumeActivity();
  const bool hasEnded = !pass.HasStarted() && pass.EndActivity();
  if (hasResumed || hasEnded) CloseOutdated(pass.Edition());
  if (pass.StartActivity() || hasEnded || hasResumed) Orders().Changed();  // the pass has a card beside them
  if (pass.HasStarted()) pass.RefreshAllTaskWhenDayChange(false);
  ShowNews(pass);
}

void SeasonFlow::OnClickEntry(SeasonPass& pass) {
  const PassEdition& edition = pass.Edition();
  if (!IsStillRunning(pass)) return CheckStartActivity(pass);
  pass.RefreshAllTaskWhenDayChange(false);
  if (!edition.repeats && pass.HasStarted() == SeasonPass::Complete)
    return PassStartDialog::Open(edition, View::AllTaken);
  if (pass.Model().isFirstShowAfterActivityStart) return PassStartDialog::Open(edition, View::Begun);
  if (pass.HasNewTasks()) return PassStartDialog::Open(edition, View::NewTasks);
  if (pass.Tasks().GetLeftFinishedTask() > 0) return PassStartDialog::Open(edition, View::DoneTasks);
  UIExtension::OpenUIForm(edition.screen, GamePassExpDialog::Home, true);
}

// ---- after the end

void SeasonFlow::FinishSeason(SeasonPass& pass) {
  if (IsStillRunning(pass)) return;
  if (pass.Levels().CheckHaveRewardCanClaim()) return PassRewardDialog::ShowLeft(pass, [&pass] { FinishSeason(pass); });
  if (!CanOfferGoldRow(pass)) return BeginNextSeason(pass);
  PassRewardDialog::OfferGoldRow(pass, [&pass] {
    if (pass.Model().isVIP) return BeginNextSeason(pass);
    UIExtension::OpenUIForm(pass.Edition().reminder, {}, true, true);
  });
}

void SeasonFlow::BeginNextSeason(SeasonPass& pass) {
  if (IsStillRunning(pass) || IAPManager::IsPaymentPending(pass.Edition().gold))
    return;  // the purchase still needs this season
  pass.ReStartActivity();
  if (!pass.CheckActivityEnd()) CheckStartActivity(pass);
}

// ---- the gold row

std::string SeasonFlow::GoldRowPrice() {
  return "$" + engine::ToText(Shop().GetPrice(Gold()));
}

const std::string& SeasonFlow::GoldRowProductId() {
  return Gold().ProductIdAndroid;
}

void SeasonFlow::RegisterGoldRow(const PassEdition& edition) {
  const auto isOwned = [&edition](const std::string&) { return PassOf(edition).Model().isVIP; };
  const auto give = [&edition](const std::string&) {
    SeasonPass& pass = PassOf(edition);
    pass.Levels().OnPurchased();
    const bool isLate = pass.CheckActivityEnd();
    const GrantedRewards left = isLate ? pass.Levels().TakeLeft() : GrantedRewards();
    CompletePurchase(Gold(), {});
    if (isLate) RewardDialog::Open(left, [&pass] { BeginNextSeason(pass); });  // which has waited for this
    TLog::EventGamepassPurchase();
  };
  IAPManager::Instance().AddProductGroup(edition.gold, {isOwned, give});
}

}  // namespace game
