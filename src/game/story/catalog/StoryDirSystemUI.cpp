#include "game/story/catalog/StoryDirSystemUI.h"

#include "game/home/pagebar/BottomPageSwitchPanel.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UiSounds.h"

namespace game {
namespace {

BottomPageSwitchPanel* Bar() {
  return UIExtension::GetUIForm<BottomPageSwitchPanel>();
}

}  // namespace

StoryDirSystemUI::StoryDirSystemUI() : ChapterCatalog(UiSounds::Page) {}

void StoryDirSystemUI::OnOpen(const engine::Value& userData) {
  ChapterCatalog::OnOpen(userData);
  const auto data = userData.Object<Data>();
  if (data && data->ReturnFromStory) Start(MarkPage());
}

void StoryDirSystemUI::ShowAll(bool afterStory) {
  ShowChapters(afterStory);
}

// Marks this page as open in the bar, which appears a little later than the page.
engine::Routine StoryDirSystemUI::MarkPage() {
  co_await engine::Until([] { return Bar() != nullptr; });
  Bar()->ChangePageToShowStatusWithoutEvent(PageType::Story);
}

// Closes the page by letting the bar turn to another one. Otherwise the bar would still show this one as open.
void StoryDirSystemUI::Leave() {
  if (BottomPageSwitchPanel* bar = Bar()) bar->TryShowDefaultPage();
  Close();
}

}  // namespace game
