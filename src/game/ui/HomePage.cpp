#include "game/ui/HomePage.h"

#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

HomePage* HomePage::Find() {
  return UIExtension::GetUIForm<HomePage>(UIFormType::UIMainForm);
}

bool HomePage::IsFree() {
  HomePage* page = Find();
  const bool isPaying = FormQueue::Instance().IsRequested(UIFormType::TaskDialog);  // a look is chosen right after that
  return page && page->CurrentStatus() == Home && !page->ArePanelsHidden() && !isPaying;
}

void HomePage::HighlightTopBarItem(int sortingOrder, TopBarItem item, int formType) {
  const HomePage* page = Find();
  if (BaseCurrentCell* cell = page ? page->CellOf(item) : nullptr) cell->Highlight(sortingOrder, formType);
}

void HomePage::RemoveHighlightTopBarItem(TopBarItem item) {
  const HomePage* page = Find();
  if (BaseCurrentCell* cell = page ? page->CellOf(item) : nullptr) cell->RemoveHightlight(false);
}

void HomePage::FollowForm(int sortingOrder, int formType) {
  const HomePage* page = Find();
  if (!page) return;
  for (const TopBarItem item : kTopBarItems) {
    if (BaseCurrentCell* cell = page->CellOf(item)) cell->FollowForm(sortingOrder, formType);
  }
}

void HomePage::HighlightLiveAndDiamondBar(int sortingOrder, int formType) {
  for (const TopBarItem item : {TopBarItem::Lives, TopBarItem::Diamonds}) {
    HighlightTopBarItem(sortingOrder, item, formType);
  }
}

void HomePage::RemoveHighlightOfLiveAndDiamondBar() {
  for (const TopBarItem item : {TopBarItem::Lives, TopBarItem::Diamonds}) RemoveHighlightTopBarItem(item);
}

}  // namespace game
