#pragma once

#include <functional>

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"
#include "game/dressup/choice/ChangeSkinView.h"
#include "game/home/badges/RedDotManager.h"
#include "game/home/entries/EntryIcon.h"
#include "game/home/greeting/HomeGreeting.h"
#include "game/home/page/DressUpPanels.h"
#include "game/home/page/TaskCard.h"
#include "game/match/lives/ThreeMatchButton.h"
#include "game/passes/gifts/PiggyBankMeal.h"
#include "game/shop/packs/PackEntries.h"
#include "game/tasks/cells/HomeDressEnterBtn.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/counters/Counters.h"
#include "game/ui/counters/LiveCurrentCell.h"

namespace game {

/// The home page: whoever is dressed in this chapter, the next task, and a way to everything else.
class UIMainForm : public UGuiForm {
  PARTS((engine::SceneObject, ValueArea), (Counters, counters_), (LiveCurrentCell, LiveCurrentCell_),
        (EntryIcon, LevelEntry), (ThreeMatchButton, LevelEntry_), (PackEntries, IAPArea), (EntryIcon, DailyBounsBtn),
        (EntryIcon, EndlessGiftBtn), (EntryIcon, PiggyBankEntry), (PiggyBankMeal, PiggyBankMeal_),
        (engine::SceneObject, RightArea), (engine::Several<EntryIcon>, rightArea_),
        (engine::SceneObject, MoreRightArea), (engine::SceneObject, SisterArea),
        (engine::Several<EntryIcon>, sisterArea_), (engine::SceneObject, BottomMainPanel), (EntryIcon, WardrobeBtn),
        (RedDotManager, NewInWardrobe), (EntryIcon, StoreEntrance), (RedDotManager, storeEntrancePoint),
        (HomeDressEnterBtn, DressUpBtn), (EntryIcon, CollectionBtn), (ShopCurrentCell, ShopCurrentCell_),
        (TaskCard, TaskBtn), (engine::Button, ThreeMatchBtn), (DressUpPanels, DressUpPanels_),
        (ChangeSkinView, ChangeSkinView_))
  CLICKS(ClickTaskBtn, ClickThreeMatchBtn, ClickDressUpBtn)

 public:
  /// At home all entries are there; while somebody is dressed anew, the finished tasks.
  enum MainFormStatus { Home, DressUp };
  MainFormStatus CurrentStatus() const { return status_; }
  /// None while it is not open.
  static UIMainForm* Find();

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  // Whoever shows something on the stage has the page make room for it

  /// What belongs to the present status slides in or away.
  void ShowPanels(std::function<void()> done = {});
  void HidePanels(std::function<void()> done = {});
  /// Something is shown there now.
  bool MakesRoom() { return Panels().AreHidden(); }

  // Tasks

  void ClickTaskBtn();
  /// Opens the dialog of tasks.
  void ShowTaskDialog();
  /// A paid task is shown on the stage: there may be something to choose first.
  void RouteToSkinView(const DressUpSectionModel& task) { ChangeSkinView_->RouteToSkinView(task); }
  /// The bar of the chapter grows to where the player stands now.
  void UpdateTaskProgress();
  /// The same for the merge level.
  void UpdateExpProgress(std::function<void()> call = {});
  /// Finished ones, to choose their looks anew.
  void ClickDressUpBtn();

  void ClickThreeMatchBtn();

  /// The wardrobe has just opened: its button comes, and a picture flies to it.
  void ShowWardrobeBtn(const engine::SceneObject& from);

  /// Lifts all counters above a form that changes them.
  void HighlightCounters(int sortingOrder, int formId) { counters_->Highlight(sortingOrder, formId); }
  void RemoveHighlightOfCounters() { counters_->RemoveHighlight(); }

  /// Looks whether something may come up by itself.
  void OpenCheck() { greeting_.OpenCheck(); }

 private:
  SlidingPanels& Panels() { return status_ == Home ? panels_ : DressUpPanels_->Panels(); }
  void BackToHome();
  void RefreshEntries();
  /// Events for which the column at the right has no room stand beside it.
  void SpreadEntries();
  void OnEntriesChanged(engine::Args&) { RefreshEntries(); }
  void OnSkins(engine::Args&) { UpdateTaskProgress(); }
  /// Much may have changed while the page was away.
  void CatchUp();
  void CheckTaskArrow();

  SlidingPanels panels_;
  HomeGreeting greeting_{*this};
  MainFormStatus status_ = Home;
};

}  // namespace game
