#include "game/ui/counters/Counters.h"

namespace game {

void Counters::Highlight(int sortingOrder, int formId) {
  for (BaseCurrentCell* cell : std::initializer_list<BaseCurrentCell*>{Level(), Power(), Coins(), Diamonds()}) {
    if (cell) cell->Highlight(sortingOrder, formId);
  }
}

void Counters::RemoveHighlight() {
  for (BaseCurrentCell* cell : std::initializer_list<BaseCurrentCell*>{Level(), Power(), Coins(), Diamonds()}) {
    if (cell) cell->RemoveHightlight(false);
  }
}

}  // namespace game
