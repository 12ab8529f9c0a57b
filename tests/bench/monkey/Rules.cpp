/*
 * Compares the state of the running game after an action with what was remembered from earlier
 * actions, and collects a sentence for each broken rule. A stage callback notes which pages belong
 * to a scene change; the checks run from Broken and append to one shared list, which Broken hands
 * over and empties. Several rules count calls of Broken rather than time, so they hold only if it
 * is called once per action.
 */
#include "bench/monkey/Rules.h"

#include <algorithm>
#include <utility>

#include "engine/app/VisibleObject.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Group.h"
#include "engine/ui/Pointer.h"
#include "framework/flow/ProcedureComponent.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/scenes/ProcedureChangeScene.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/FormQueue.h"
#include "support/Complaints.h"

namespace game {
namespace {

using framework::UIForm;

// Excludes the higher groups, whose forms stay over all scenes: the curtain and toasts.
constexpr const char* kPages[] = {"Default-0", "Bar-1", "Dialog-0"};

// Returns the pages from the lowest to the highest.
std::vector<const UIForm*> Pages() {
  // Groups are appended in the order of kPages, so the last element is the highest page;
  // CloseButton and CheckCloseButton rely on that.
  std::vector<const UIForm*> pages;
  for (const char* group : kPages) {
    const auto& forms = GameEntry::UI().GetUIGroup(group)->Forms();
    pages.insert(pages.end(), forms.begin(), forms.end());
  }
  return pages;
}

// Without a slash, rfind returns npos, and adding 1 wraps to 0, so the whole name is kept.
std::string NameOf(const UIForm& form) {
  const std::string& asset = form.AssetName();
  return asset.substr(asset.rfind('/') + 1);
}

std::string Place() {
  std::string place;
  for (const UIForm* page : Pages()) place += " " + NameOf(*page);
  return place;
}

// Returns the highest page with a button to close it, and that button.
std::pair<const UIForm*, engine::VisibleObject> CloseButton() {
  // The outer loop runs over pages from the top, so the order in which buttons were found doesn't
  // decide between pages. A button that takes no taps is passed over, and a lower page may then be
  // returned.
  const std::vector<engine::VisibleObject> buttons = engine::FindVisible("CloseBtn");
  const std::vector<const UIForm*> pages = Pages();
  for (auto page = pages.rbegin(); page != pages.rend(); ++page) {
    for (const engine::VisibleObject& button : buttons) {
      if (button.object->IsBelow((*page)->Object()) && engine::TakesTaps(*button.object)) return {*page, button};
    }
  }
  return {nullptr, {}};
}

}  // namespace

Rules::Rules(engine::App& app) {
  NoteComplaints(broken_);
  // The callback keeps `this`, so the object must stay in place while the app runs.
  app.AddToStage(engine::Stage::Free, "the last scene's pages", [this] { NoteScene(); });
}

std::vector<std::string> Rules::Broken() {
  engine::Log::Instance().SetFilter(engine::Log::Filter::All);  // a player's log has only errors
  if (ProxyManager::Instance().HasLoaded()) {
    CheckSums();
    ProxyManager::Instance().ReportUnsaved();
  }
  CheckPages();
  CheckReaction();
  CheckCloseButton();
  CheckProgress();
  // The vector itself stays the same object, so the reference given to NoteComplaints remains
  // valid.
  return std::exchange(broken_, {});
}

void Rules::NoteScene() {
  if (!GameEntry::Procedure().Current<ProcedureChangeScene>()) return;
  for (const UIForm* page : Pages()) newestOfLastScene_ = std::max(newestOfLastScene_, page->SerialId());
}

void Rules::CheckSums() {
  const UserModel& user = User().Model();
  const Purse now{user.CoinCount, user.DiamondCount, user.CoinGet - user.CoinCost, user.DiamondGet - user.DiamondCost};
  // The first call has no earlier purse and compares the new one with itself, which finds no
  // difference.
  const Purse last = std::exchange(purse_, now).value_or(now);
  // Compares changes, not totals. If coins go from 100 to 130 while 50 were gained and 20 spent,
  // both sides are 30.
  if (now.coins - last.coins != now.coinsMoved - last.coinsMoved) broken_.push_back("coins came or went uncounted");
  if (now.gems - last.gems != now.gemsMoved - last.gemsMoved) broken_.push_back("gems came or went uncounted");
  if (std::min({now.coins, now.gems, user.LiveCount}) < 0) broken_.push_back("the player owes something");
}

void Rules::CheckPages() {
  if (SceneTransition::Instance().IsLoading()) return;
  for (const UIForm* page : Pages()) {
    const bool isOld = page->SerialId() <= newestOfLastScene_ && FormQueue::Instance().EndsWithScene(page->SerialId());
    if (isOld) broken_.push_back(NameOf(*page) + " has come along from another scene");
  }
}

// A closing dialog ignores taps, but then it must really close.
void Rules::CheckReaction() {
  constexpr int kLongest = 12;
  // Starts from an empty map, so a page that reacts again or is gone loses its count.
  std::map<int, int> silent;
  for (const UIForm* page : Pages()) {
    if (engine::Group::AllowsUse(page->Object())) continue;
    const int count = silent[page->SerialId()] = silent_[page->SerialId()] + 1;
    // Equality reports a page once, at the 12th silent action in a row, and not again at the 13th.
    if (count == kLongest) broken_.push_back(NameOf(*page) + " neither reacts nor goes");
  }
  silent_ = std::move(silent);
}

void Rules::CheckCloseButton() {
  const auto& [page, button] = CloseButton();
  const engine::SceneObject* top =
      page ? engine::Pointer::TopAt(engine::picture::ToPixel(button.box.Centre())) : nullptr;
  const auto* above = top ? top->GetAbove<UIForm>() : nullptr;
  // `above` is null if there is no page, which also keeps back() from an empty vector. A form
  // outside the listed pages is found at end() and so never counts as covering.
  const std::vector<const UIForm*> pages = Pages();
  // A dialog without such a button may lie above the page, and lift counters over everything below
  const bool covered = above && page == pages.back() &&
                       std::find(pages.begin(), pages.end(), above) < std::find(pages.begin(), pages.end(), page);
  const std::string now = covered ? top->Path() + " covers the close button of " + NameOf(*page) : "";
  // Something must cover the same button at two calls in a row, so a passing overlap isn't
  // reported.
  if (!now.empty() && now == covered_) broken_.push_back(now);
  covered_ = now;
}

void Rules::CheckProgress() {
  const std::string place = engine::Format("{0} things,{1}", engine::VisibleObjects().size(), Place());
  // The first call after a change sets 0, and the 200th repetition makes IsLocked true. Changes
  // that alter neither the page names nor the number of visible things don't count as progress.
  still_ = std::exchange(place_, place) == place ? still_ + 1 : 0;
  if (IsLocked()) broken_.push_back("nothing leads on from" + Place());
}

}  // namespace game
