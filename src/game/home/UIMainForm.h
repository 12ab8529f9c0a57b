#pragma once

#include <functional>

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"
#include "game/dressup/choice/ChangeSkinView.h"
#include "game/dressup/wardrobe/RedDotManager.h"
#include "game/home/entries/EntryIcon.h"
#include "game/home/greeting/HomeGreeting.h"
#include "game/home/page/DressUpPanels.h"
#include "game/home/page/TaskCard.h"
#include "game/match/lives/LiveCurrentCell.h"
#include "game/match/lives/ThreeMatchButton.h"
#include "game/passes/gifts/PiggyBankFilling.h"
#include "game/shop/packs/PackEntries.h"
#include "game/shop/store/ShopCurrentCell.h"
#include "game/tasks/cells/HomeDressEnterBtn.h"
#include "game/ui/HomePage.h"
#include "game/ui/counters/Counters.h"

namespace game {

/// The home page. It lies over this chapter's character, shows the next task and leads to everything else.
class UIMainForm : public HomePage {
  PARTS((Counters, Counters_), (engine::SceneObject, LivesArea), (LiveCurrentCell, LiveCurrentCell_),
        (EntryIcon, LevelEntry), (ThreeMatchButton, LevelEntry_), (PackEntries, IAPArea),
        (engine::SceneObject, MoreLeftArea), (EntryIcon, DailyBounsBtn), (EntryIcon, EndlessGiftBtn),
        (EntryIcon, PiggyBankEntry), (PiggyBankFilling, PiggyBankFilling_), (EntryIcon, NoAdsEntry),
        (engine::SceneObject, RightArea), (engine::Several<EntryIcon>, RightArea_),
        (engine::SceneObject, MoreRightArea), (engine::SceneObject, SisterArea),
        (engine::Several<EntryIcon>, SisterArea_), (engine::SceneObject, BottomMainPanel), (EntryIcon, WardrobeBtn),
        (RedDotManager, NewInWardrobe), (EntryIcon, StoreEntrance), (RedDotManager, StoreEntrancePoint),
        (HomeDressEnterBtn, DressUpBtn), (EntryIcon, CollectionBtn), (ShopCurrentCell, ShopCurrentCell_),
        (TaskCard, TaskBtn), (engine::Button, ThreeMatchBtn), (DressUpPanels, DressUpPanels_),
        (ChangeSkinView, ChangeSkinView_))
  CLICKS(ClickTaskBtn, ClickThreeMatchBtn, ClickDressUpBtn)

 public:
  MainFormStatus CurrentStatus() const override { return status_; }
  int TabBarSelectIndex() const override { return DressUpPanels_->TabBarSelectIndex(); }
  /// Returns nullptr while the page is not open.
  static UIMainForm* Find();

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  void ShowPanels(std::function<void()> done = {}) override;
  void HidePanels(std::function<void()> done = {}) override;
  void ShowDiamonds(bool show) override { show ? diamonds_.Show(true) : diamonds_.Hide(true); }
  bool ArePanelsHidden() override { return Panels().AreHidden(); }
  void ShowTaskDialog() override;
  void RouteToSkinView(const DressUpSectionModel& task) override;
  bool ShowUnchosenTask() override;
  void UpdateTaskProgress() override;
  void UpdateExpProgress(std::function<void()> call = {}) override;
  void ShowWardrobeBtn(const engine::SceneObject& from) override;

  // Tasks

  void ClickTaskBtn();
  /// Lists finished tasks, so that the player can change their looks.
  void ClickDressUpBtn();

  void ClickThreeMatchBtn();

  /// Checks whether something should open by itself.
  void OpenCheck() { greeting_.OpenCheck(); }

 protected:
  BaseCurrentCell* CellOf(TopBarItem item) const override;

 private:
  SlidingPanels& Panels() { return status_ == Home ? panels_ : DressUpPanels_->Panels(); }
  void BackToHome();
  void RefreshEntries();
  /// Keeps the arc of places in the middle while the wardrobe, the first of them, is still closed.
  void CentrePlaces();
  void OnEntriesChanged(engine::Args&) { RefreshEntries(); }
  void OnSkins(engine::Args&) { UpdateTaskProgress(); }
  /// Refreshes what may have changed while the page was hidden.
  void RefreshPage();
  void CheckTaskArrow();

  SlidingPanels panels_, diamonds_;
  engine::Vec2 bottom_;  ///< where the bottom panel stands if there is no page bar below it
  HomeGreeting greeting_{*this};
  MainFormStatus status_ = Home;
  bool isArcWhole_ = true;
};

}  // namespace game
