#include <set>

#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/data/DataTableComponent.h"
#include "framework/forms/FormClasses.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/Awaited.h"
#include "game/core/Moments.h"
#include "game/data/rows/StartRows.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/home/UIMainForm.h"
#include "game/home/entries/EventEmptyState.h"
#include "game/home/greeting/PackEntryHelper.h"
#include "game/home/pagebar/BottomPageSwitchPanel.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/SceneProcedures.h"
#include "game/story/catalog/ChapterCatalog.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/AtCounter.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/MergeTipDialog.h"
#include "launch/Road.h"

namespace game {
namespace {

class HomePageTest : public RoadTest {
 protected:
  void SetUp() override {
    Begin();
    GoHome();
  }

  static UIMainForm& Page() { return *UIExtension::GetUIForm<UIMainForm>(); }
  static engine::SceneObject& Part(const char* name) { return *Page().Object().FindInChildren(name); }
  static bool Shows(const char* name) { return !engine::FindVisible(name).empty(); }
  static std::string TextOf(const char* name) { return Part(name).Get<engine::Label>()->Text(); }
  static int OpenForms() {
    int open = 0;
    for (const DRUIForm* form : GameEntry::DataTable().Table<DRUIForm>()->All())
      open += UIExtension::HasUIForm(form->Id);
    return open;
  }
};

TEST_F(HomePageTest, DialogsLiftOneCounterAtATime) {
  constexpr int kNoTaps = 0;
  MergeTipDialog::Open("A tip", "The counters lie under it.");
  hands_->Wait(1);
  const UGuiForm& tip = *UIExtension::GetUIForm(UIFormType::MergeTipDialog);
  const auto lift = [&](TopBarItem item, int formId) {
    HomePage::HighlightTopBarItem(tip.SortingOrder() + 1, item, formId);
    hands_->Step();
  };
  const struct {
    TopBarItem item;
    const char* part;
    bool isLifted = true;
  } cases[] = {{TopBarItem::Energy, "Energy"},
               {TopBarItem::Lives, "LiveCurrentCell"},
               {TopBarItem::Diamonds, "Diamond"},
               {TopBarItem::Coins, "Coin"},
               {TopBarItem::Merge, "ThreeMatchBtn"},
               {TopBarItem::Level, "LevelFrame", false},  // leads nowhere without a level pass
               {TopBarItem::Shop, "ShopCurrentCell"}};
  for (const auto& one : cases) {
    lift(one.item, tip.FormId());
    for (const auto& other : cases) {
      const engine::SceneObject* top = engine::Pointer::TopOn(Part(other.part));
      EXPECT_EQ(top && top->IsWithin(Part(other.part)), &one == &other && one.isLifted) << one.part << other.part;
    }
    HomePage::RemoveHighlightTopBarItem(one.item);
    hands_->Step();
  }

  lift(TopBarItem::Diamonds, kNoTaps);
  EXPECT_FALSE(CanReach("Diamond"));
  lift(TopBarItem::Diamonds, tip.FormId());
  hands_->Tap("Diamond");
  hands_->Wait(1);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::MergeTipDialog));
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::MergePurchaseDialog));
}

// A dialog that is requested while it closes opens again above the others.
TEST_F(HomePageTest, LiftedCountersStayBelowDialogsThatOpenLater) {
  const auto openTip = [] { MergeTipDialog::Open("A tip", "It closes, and comes back."); };
  openTip();
  hands_->Wait(1);
  UIExtension::CloseUIForm(UIFormType::MergeTipDialog);
  UIExtension::OpenUIForm(UIFormType::RefillLiveDialog);
  openTip();
  hands_->Wait(1);
  ASSERT_TRUE(UIExtension::HasUIForm(UIFormType::RefillLiveDialog));
  ASSERT_TRUE(UIExtension::HasUIForm(UIFormType::MergeTipDialog));
  EXPECT_FALSE(CanReach("Diamond"));
}

TEST_F(HomePageTest, AsksForARatingOnceFromLevelFour) {
  for (const int level : {3, 4, 5}) {
    User().SetMergeLevel(level);
    PackEntryHelper::CheckPack();
    hands_->Wait(0.5);
    EXPECT_EQ(UIExtension::HasUIForm(UIFormType::ScoreGuideUI), level == 4);
    UIExtension::CloseUIForm(UIFormType::ScoreGuideUI);
    hands_->Wait(0.5);
  }
}

TEST_F(HomePageTest, TheFillingPiggyBankLeadsToTheNewLevel) {
  constexpr int kHasPiggyBank = 6;
  const auto shows = [](int form) { return UIExtension::HasUIForm(form); };
  Silence({"PackEntryHelper::CheckPack"});
  for (const bool hasGems : {true, false}) {
    SCOPED_TRACE(hasGems);
    User().SetMergeLevel(kHasPiggyBank);
    User().Model().LevelsWithReward = {kHasPiggyBank};
    if (hasGems) PiggyBank().AddDiamond(1);
    Moments::Instance().Run(Moment::HomeAfterTask);
    hands_->Wait(1);
    EXPECT_EQ(shows(UIFormType::PiggyBankFillDialog), hasGems);
    EXPECT_EQ(shows(UIFormType::LevelUpRewardDialog), !hasGems);
    if (hasGems) {
      hands_->Await("TapAnywhere");
      hands_->Tap("TapAnywhere");
      hands_->Wait(1);
    }
    EXPECT_TRUE(shows(UIFormType::LevelUpRewardDialog));
    hands_->Tap("LevelUpRewardDialog/Panel/CloseBtn");
    hands_->Wait(1);
  }
}

TEST_F(HomePageTest, EveryFormAndHomeEntryIsRegistered) {
  EXPECT_THAT(*awaited, testing::IsEmpty());
  const std::set<std::string> comeOtherwise = {"LaunchPage"};
  for (const DRUIForm* form : GameEntry::DataTable().Table<DRUIForm>()->All()) {
    if (comeOtherwise.contains(form->AssetName)) continue;
    EXPECT_TRUE(framework::FormClasses::Instance().Has(form->AssetName)) << form->AssetName;
  }
  for (const EntryIcon* icon : Page().Object().GetBelow<EntryIcon>(engine::SceneObject::Hidden::Include)) {
    EXPECT_TRUE(HomeEntries::Find(icon->Object().Name())) << icon->Object().Name();
  }
}

TEST_F(HomePageTest, EveryButtonOpensAForm) {
  std::vector<std::string> buttons;
  for (const engine::Button* button : Page().Object().GetBelow<engine::Button>()) {
    if (button->Interactable()) buttons.push_back(button->Object().Name());
  }
  EXPECT_THAT(buttons, testing::IsSupersetOf({"Energy", "Diamond", "ShopCurrentCell", "TaskBtn", "ThreeMatchBtn"}));
  for (const std::string& button : buttons) {
    if (button == "ThreeMatchBtn" || button == "LevelEntry") continue;  // these lead to other scenes
    if (button == "DressUpBtn") continue;                               // has nothing to show yet
    SCOPED_TRACE(button);
    const int before = OpenForms();
    hands_->Tap(button);
    hands_->Wait(0.5);
    EXPECT_GT(OpenForms(), before);
    hands_->Back();
    hands_->Wait(0.5);
    EXPECT_EQ(OpenForms(), before);
  }
}

TEST_F(HomePageTest, EntryFollowsItsRegisteredRules) {
  EXPECT_FALSE(Shows("PiggyBankEntry")) << "the piggy bank is empty";
  static bool shows, ready;
  static int opened;
  shows = ready = true;
  opened = 0;
  HomeEntries::Register("PiggyBankEntry", {.open = [] { ++opened; },
                                           .shows = [] { return shows; },
                                           .isReady = [] { return ready; },
                                           .secondsLeft = [] { return int64_t{90}; }});
  hands_->Wait(1.1);
  EXPECT_TRUE(Shows("PiggyBankEntry/RedPoint"));
  EXPECT_EQ(Part("PiggyBankEntry").FindInChildren("Label")->Get<engine::Label>()->Text(), "1m 30s");
  hands_->Tap("PiggyBankEntry");
  EXPECT_EQ(opened, 1);
  ready = false;
  hands_->Wait(1.1);
  EXPECT_FALSE(Shows("PiggyBankEntry/RedPoint"));
  shows = false;
  hands_->Tap("PiggyBankEntry");
  EXPECT_EQ(opened, 1) << "it has ended since the last update";
  shows = true;
  hands_->Wait(1.1);
  EXPECT_TRUE(Shows("PiggyBankEntry"));
  shows = false;
  hands_->Wait(1.1);
  EXPECT_FALSE(Shows("PiggyBankEntry"));
}

TEST_F(HomePageTest, EveryEventEntryStaysReachable) {
  static std::string opened;
  static std::set<std::string> there;
  const std::vector<std::string> events = {"GamePassExpEntry", "CoinMatchEntry",   "BtnLuckyWheelBtn",
                                           "CatFeedEntry",     "ActivitySkiEntry", "ActivitySpringEntry",
                                           "BranchStoryBtn"};
  for (const std::string& event : events) {
    HomeEntries::Register(event,
                          {.open = [event] { opened = event; }, .shows = [event] { return there.contains(event); }});
  }
  const std::set<std::string> all(events.begin(), events.end());
  for (const auto& now : {all, {"BranchStoryBtn", "CatFeedEntry"}, all}) {
    there = now;
    hands_->Wait(1.1);
    for (const std::string& event : now) {
      hands_->Tap(event);
      EXPECT_EQ(opened, event);
    }
    EXPECT_GT(Part("CatFeedEntry").Place().World().y, Part("BranchStoryBtn").Place().World().y) << "in their order";
  }
}

TEST_F(HomePageTest, PlacesStandInTheMiddleBeforeAndAfterTheWardrobeOpens) {
  constexpr int kMila = 23;
  constexpr float kTolerance = 2;
  const auto x = [](const char* place) { return Part(place).Place().World().x; };
  EXPECT_NEAR((x("StoreEntrance") + x("ShopCurrentCell")) / 2, x("BottomMainPanel"), kTolerance);
  WardrobeManager::UnlockCharacters(kMila);
  hands_->Wait(2);
  EXPECT_NEAR((x("WardrobeBtn") + x("ShopCurrentCell")) / 2, x("BottomMainPanel"), kTolerance);
  EXPECT_NEAR(x("DressUpBtn"), x("BottomMainPanel"), kTolerance);
}

TEST_F(HomePageTest, TaskCardShowsWhetherTheTaskIsAffordable) {
  const DRTaskList& next = *DressUpManager::Instance().GetCurrentTaskModel()->task;
  EXPECT_EQ(TextOf("TaskPrice"), engine::ToText(next.UnlockCost));
  EXPECT_EQ(TextOf("txtTaskProgress"), "0%");
  EXPECT_TRUE(Shows("TaskTip"));
  User().AddCoin(-User().Model().CoinCount, true, kOtherCoins);
  hands_->Wait(0.1);
  EXPECT_FALSE(Shows("TaskTip"));
}

TEST_F(HomePageTest, TaskCardShowsMissingToolOnceCoinsSuffice) {
  constexpr int kWithLadder = 207;
  StoryLineManager::Instance().SwitchNextPart();
  DressUpManager& tasks = DressUpManager::Instance();
  tasks.SwitchChapterOrTaskGroup(true, false);
  while (tasks.CurrentTaskList().front().task->Id != kWithLadder) {
    tasks.RemoveTask(tasks.CurrentTaskList().front().task->Id);
    if (tasks.CurrentTaskList().empty()) tasks.CheckNeedSwitchTaskList(true);
  }
  const int price = tasks.GetCurrentTaskModel()->task->UnlockCost;
  User().AddCoin(1, true, kOtherCoins);
  hands_->Wait(0.1);
  EXPECT_EQ(TextOf("TaskPrice"), engine::ToText(price));
  User().AddCoin(price, true, kOtherCoins);
  hands_->Wait(0.1);
  EXPECT_THAT(TextOf("TaskPrice"), testing::HasSubstr("0/1"));
  EXPECT_FALSE(Shows("TaskTip"));
}

TEST_F(HomePageTest, FinishedLooksCanBeChosenAgain) {
  hands_->Tap("DressUpBtn");
  hands_->Wait(0.5);
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::GlobalToast)) << "nothing was chosen yet";
  EXPECT_EQ(Page().CurrentStatus(), UIMainForm::Home);
  constexpr int kWetDress = 2;
  User().AddFinishTask(kWetDress);
  hands_->Tap("DressUpBtn");
  hands_->Wait(1);
  EXPECT_EQ(Page().CurrentStatus(), UIMainForm::DressUp);
  EXPECT_FALSE(Shows("ThreeMatchBtn"));
  EXPECT_EQ(engine::FindVisible("ContenImage").size(), 1u);
  hands_->Tap("MakeUpTab");
  hands_->Wait(0.5);
  EXPECT_TRUE(Shows("LockIcon")) << "no task for the face is finished";
  hands_->Back();
  hands_->Wait(1);
  EXPECT_EQ(Page().CurrentStatus(), UIMainForm::Home);
  EXPECT_TRUE(Shows("ThreeMatchBtn"));
  EXPECT_FALSE(Shows("MakeUpTab"));
}

TEST_F(HomePageTest, RedDotStaysUntilTheStoryCatalogueOpens) {
  auto& badge = *Part("storeEntrancePoint").Get<RedDotManager>();
  badge.Refresh();
  EXPECT_TRUE(badge.Object().Find("Reddot")->Active());
  engine::Preferences::Instance().SetInt("storiesRedPoint", 1);
  EventManager::Instance().NotifyEvent(EventId::WardrobeRedDotsChanged);
  EXPECT_FALSE(badge.Object().Find("Reddot")->Active());
}

TEST_F(HomePageTest, PageBarAppearsOnlyInItsExperiment) {
  const float before = Part("TaskBtn").Place().World().y;
  engine::Preferences::Instance().SetInt("div_pageswitch_1103", 1);
  Begin();
  ASSERT_TRUE(Sees("TaskBtn"));
  WaitForCurtain();
  EXPECT_GT(Part("TaskBtn").Place().World().y, before);
  EXPECT_TRUE(Shows("HomePageBtn"));
  Page().HidePanels();
  EXPECT_FALSE(Shows("HomePageBtn")) << "the bar is hidden while the panels are";
  Page().ShowPanels();
  hands_->Wait(0.5);
  hands_->Tap("StoryPageBtn");
  hands_->Wait(1);
  hands_->Tap("HomePageBtn");
  hands_->Wait(1);
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(Reaches<ProcedureMergeScene>());
  WaitForCurtain();
  EXPECT_FALSE(Shows("HomePageBtn")) << "the bar belongs to the home scene";
}

TEST_F(HomePageTest, PagesOfTheBarOpenAndCloseTheirForms) {
  engine::Preferences::Instance().SetInt("div_pageswitch_1103", 1);
  Begin();
  ASSERT_TRUE(Sees("TaskBtn"));
  WaitForCurtain();
  auto& bar = *UIExtension::GetUIForm<BottomPageSwitchPanel>();
  const auto shows = [&](PageType page, int form) {
    bar.ChangeAndShowPage(page);
    hands_->Wait(0.5);
    return UIExtension::HasUIForm(form);
  };
  int calls = 0;
  const BottomPageSwitchPanel::DisplayEvent count([&](int, const auto&) { ++calls; });
  for (int time = 0; time < 2; ++time) {
    bar.AddCustomDisplayPageEvent(PageType::Wardrobe, UIFormType::WardrobeOneForm, true, count, true);
  }
  EXPECT_TRUE(shows(PageType::Wardrobe, UIFormType::WardrobeOneForm));
  EXPECT_TRUE(bar.AddExtralUIToCurPage(UIFormType::SettingDialog, true, true));
  hands_->Wait(0.5);
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::SettingDialog));
  EXPECT_TRUE(bar.TryShowDefaultPage());
  EXPECT_TRUE(bar.IsDefaultPage());
  hands_->Wait(1);
  for (const int form : {UIFormType::WardrobeOneForm, UIFormType::SettingDialog}) {
    EXPECT_FALSE(UIExtension::HasUIForm(form)) << form;
  }
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::UIMainForm)) << "lies below all pages";
  EXPECT_TRUE(shows(PageType::Wardrobe, UIFormType::WardrobeOneForm));
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::SettingDialog)) << "belonged to the page until that was hidden";
  EXPECT_EQ(calls, 1) << "was added once, and removed when it was called";
  bar.HideCurPage();
  hands_->Wait(0.5);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::WardrobeOneForm));
  EXPECT_TRUE(bar.AddExtralUIToCurPage(UIFormType::SettingDialog, false, false));
  bar.ShowCurPage();
  hands_->Wait(0.5);
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::WardrobeOneForm));
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::SettingDialog));
  bar.RemoveExtralUIFromCurPage(UIFormType::SettingDialog, false, true);
  hands_->Wait(0.5);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::SettingDialog));

  bar.AddTempUserData({{PageSwitchButton::ID_StoryDirSystemUISource, ChapterCatalog::AtHome, 1}});
  EXPECT_FALSE(shows(PageType::Story, UIFormType::StoryDirSystemUI)) << "the first of equal priority counts";
  EXPECT_TRUE(shows(PageType::Story, UIFormType::StoryDirSystemUI)) << "that was for one time only";
  EXPECT_TRUE(bar.ButtonAccessor()[PageType::Story]->IsSelected());
}

TEST_F(HomePageTest, PageWithoutEventsTellsWhenTheyComeUp) {
  engine::SceneObject& object =
      Page().Object().Adopt(engine::Layouts::Instance().Make<EventEmptyState>("EventEmptyState"));
  auto& page = *object.Get<EventEmptyState>();
  const auto shows = [&](const char* part) { return object.FindInChildren(part)->Active(); };
  page.ShowWelcomeState();
  EXPECT_TRUE(shows("gift"));
  EXPECT_EQ(object.FindInChildren("txtSubTitle")->Get<engine::Label>()->Text(), "From level 26");
  page.ShowEventOnWayState();
  EXPECT_FALSE(shows("gift"));
  EXPECT_NE(shows("man"), shows("woman"));
}

TEST_F(HomePageTest, CounterLeadsToTheTaskDialog) {
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(Reaches<ProcedureMergeScene>());
  WaitForCurtain();
  AtCounter::Instance().GoToTasks();
  ASSERT_TRUE(Reaches<ProcedureDressUpScene>());
  WaitForCurtain();
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::TaskDialog));
}

}  // namespace
}  // namespace game
