#include "game/ui/HomePage.h"

#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

HomePage* HomePage::Find() {
  return UIExtension::GetUIForm<HomePage>(UIFormType::UIMainForm);
}

void HomePage::HighlightTopBarItem(int sortingOrder, TopBarItem item, int formType) {
  const HomePage* page = Find();
  if (!page) return;
  for (BaseCurrentCell* cell : page->CellsOf(item)) {
    if (cell) cell->Highlight(sortingOrder, formType);
  }
}

void HomePage::RemoveHighlightTopBarItem(TopBarItem item) {
  const HomePage* page = Find();
  if (!page) return;
  for (BaseCurrentCell* cell : page->CellsOf(item)) {
    if (cell) cell->RemoveHightlight(false);
  }
}

void HomePage::FollowForm(int sortingOrder, int formType) {
  const HomePage* page = Find();
  if (!page) return;
  for (const TopBarItem item : kTopBarItems) {
    for (BaseCurrentCell* cell : page->CellsOf(item)) {
      if (cell) cell->FollowForm(sortingOrder, formType);
    }
  }
}

void HomePage::HighlightLiveAndDiamondBar(int sortingOrder, int formType) {
  for (const TopBarItem item : {TopBarItem::Energy, TopBarItem::Diamonds}) {
    HighlightTopBarItem(sortingOrder, item, formType);
  }
}

void HomePage::RemoveHighlightOfLiveAndDiamondBar() {
  for (const TopBarItem item : {TopBarItem::Energy, TopBarItem::Diamonds}) RemoveHighlightTopBarItem(item);
}

}  // namespace game
