#include "game/story/catalog/StoryDirSystemUI.h"

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/home/pagebar/BottomPageSwitchPanel.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

BottomPageSwitchPanel* Bar() {
  return UIExtension::GetUIForm<BottomPageSwitchPanel>();
}

}  // namespace

StoryDirSystemUI::StoryDirSystemUI() : ChapterCatalog(true) {}

void StoryDirSystemUI::ShowAll() {
  const int chapter = User().Model().ChapterID;
  const bool afterStory = OpenData().source == OnPageBarAfterStory;
  ShowChapters(CharacDirSysHelper::GetAllDirModel(),
               afterStory ? StoryLineManager::Instance().FindPreId(chapter) : chapter);
  if (OpenData().ReturnFromStory && ABTestHelper::Instance().PageSwitchExp() > 0) Start(MarkPage());
}

// Marks this page as open in the bar, which appears a little later than the page.
engine::Routine StoryDirSystemUI::MarkPage() {
  co_await engine::Until([] { return Bar() != nullptr; });
  Bar()->ChangePageToShowStatusWithoutEvent(PageType::Story);
}

engine::Routine StoryDirSystemUI::TurnBarHere() {
  constexpr int kPriority = 2;
  co_await engine::Until([] { return Bar() != nullptr; });
  Bar()->AddTempUserData({{PageSwitchButton::ID_StoryCharacterDirSystemUISource, AfterStory, kPriority}});
  Bar()->ChangeAndShowPage(PageType::Story);
}

// Closes the page by letting the bar turn to another one. Otherwise the bar would still show this one as open.
void StoryDirSystemUI::Leave() {
  if (BottomPageSwitchPanel* bar = Bar()) bar->TryShowDefaultPage();
  Close();
}

}  // namespace game
