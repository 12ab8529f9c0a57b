#include "game/ui/counters/Counters.h"

#include "engine/ui/Group.h"

namespace game {

void Counters::Highlight(int sortingOrder, int formId) {
  for (BaseCurrentCell* cell : std::initializer_list<BaseCurrentCell*>{Level(), Power(), Coins(), Diamonds()}) {
    if (cell) cell->Highlight(sortingOrder, formId);
  }
  Object().GetOrAdd<engine::Group>().SetInteractable(formId != 0);
}

void Counters::RemoveHighlight() {
  for (BaseCurrentCell* cell : std::initializer_list<BaseCurrentCell*>{Level(), Power(), Coins(), Diamonds()}) {
    if (cell) cell->RemoveHightlight(false);
  }
  Object().GetOrAdd<engine::Group>().SetInteractable(true);
}

}  // namespace game
