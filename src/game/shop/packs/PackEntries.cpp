#include "game/shop/packs/PackEntries.h"

#include <algorithm>

#include "engine/scene/Every.h"
#include "game/shop/packs/PackOffers.h"

namespace game {

void PackEntries::OnEnabled() {
  Refresh();
  Start(engine::Every(1, [this] { Refresh(); }));
}

void PackEntries::Refresh() {
  const PackOffers::Packs packs = PackOffers::ForButtons();
  const size_t shown = std::min(packs.size(), static_cast<size_t>(Most));
  while (entries_.size() < shown) {
    entries_.emplace_back(*PackerEntry->Object().CopyTo(*PackerEntry->Object().Parent()).Get<CommonPackerEntry>());
  }
  for (size_t i = 0; i < entries_.size(); ++i) {
    entries_[i]->Object().SetActive(i < shown);
    if (i < shown) entries_[i]->Offer(*packs[i], static_cast<TLog::StoreShowSourceFrom>(OpenFrom));
  }
}

}  // namespace game
