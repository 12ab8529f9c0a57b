// The home page, which lies over the stage. Its panels slide away while something is shown on the stage. entries/ has
// the buttons at its sides, each visible only while it leads somewhere. greeting/ opens what comes up by itself, in a
// fixed order. pagebar/ is the bar that leads to the home scene's other pages.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/core/testing/TestConfig.h"
#include "game/home/UIDressMainForm.h"
#include "game/home/UIMainForm.h"
#include "game/home/Unfinished.h"
#include "game/home/greeting/PackEntryHelper.h"
#include "game/home/pagebar/BottomPageSwitchPanel.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/passes/gifts/PiggyBankFillDialog.h"
#include "game/passes/levels/LevelPassProxy.h"
#include "game/story/catalog/ChapterCatalog.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

void OpenStories() {
  ChapterCatalog::OpenDirSystemDialog(UIFormType::StoryCharacterDirSystemUI, ChapterCatalog::AtHome);
}

void OpenBook() {
  CollectionManager::Instance().OpenCollectionUI();
}

bool HasGiftsInBook() {
  const RedPointSystem* gifts = CollectionManager::Instance().RedPoints();
  return gifts && gifts->GetRedPointNodeByName(CollectionManager::kRootNodeName)->pointNum > 0;
}

// Shows how the piggy bank fills for the first time, or else the way to the rewards of a new level. The piggy bank
// leads there, too, when it closes.
void ShowWhatTheTaskBrought() {
  constexpr float kPause = 0.5f;
  HomePage* page = HomePage::Find();
  if (!page || PiggyBankFillDialog::OpenFirst() || LevelPass().BeginGuide()) return;
  page->DelayAction(kPause, LevelUpRewardDialog::ShowPending);
}

void RegisterEntries() {
  HomeEntries::Register("TestButton", {.form = UIFormType::DebugDialog, .shows = TestConfig::IsEnableDebug});
  HomeEntries::Register("StoreEntrance", {.form = UIFormType::StoryCharacterDirSystemUI, .open = OpenStories});
  HomeEntries::Register("CollectionBtn", {.open = OpenBook, .isReady = HasGiftsInBook});
}

}  // namespace
}  // namespace game

void game::Rooms::Home() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<UIMainForm>();
  forms.Add<UIDressMainForm>();
  forms.Add<BottomPageSwitchPanel>();
  RegisterEntries();
  Moments& moments = Moments::Instance();
  moments.Register("FinishWhatWasLeft", FinishWhatWasLeft);
  moments.Register("PackEntryHelper::CheckPack", PackEntryHelper::CheckPack);
  moments.Register("ShowWhatTheTaskBrought", ShowWhatTheTaskBrought);
}
