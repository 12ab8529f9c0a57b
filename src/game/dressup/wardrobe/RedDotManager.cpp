#include "game/dressup/wardrobe/RedDotManager.h"

#include <algorithm>
#include <iterator>

#include "engine/store/Preferences.h"
#include "game/dressup/wardrobe/WardrobeManager.h"

namespace game {
namespace {

using namespace WardrobeManager;

bool HasNewItemsOf(int character, const std::vector<int>& parts) {
  return std::any_of(parts.begin(), parts.end(), [=](int part) { return GetRedDotWardrobePart(character, part); });
}

bool AnybodyHasNewItemsOf(const std::vector<int>& parts) {
  return std::any_of(std::begin(CharmCharacterId), std::end(CharmCharacterId),
                     [&](int character) { return HasNewItemsOf(character, parts); });
}

bool AnybodyHasCharmReward() {
  return std::any_of(std::begin(CharmCharacterId), std::end(CharmCharacterId), CheckHaveAnyCharmRewardCanGet);
}

// The checks, in the order of RedDotType.
constexpr bool (*kReasons[])(const RedDotManager&) = {
    [](const RedDotManager&) { return engine::Preferences::Instance().GetInt("storiesRedPoint") == 0; },
    [](const RedDotManager&) { return HasCharacters() && HasNewCharacters(); },
    [](const RedDotManager& dot) {
      return (HasCharacters() && HasNewItems()) || AnybodyHasNewItemsOf(dot.wardrobePartList);
    },
    [](const RedDotManager& dot) { return IsNewCharacter(dot.characterId); },
    [](const RedDotManager& dot) { return GetRedDotWardrobePart(ShowCharcterId(), dot.wardrobePart); },
    [](const RedDotManager& dot) { return HasCharacters() && CheckHaveAnyCharmRewardCanGet(dot.characterId); },
    [](const RedDotManager& dot) { return GetRedDotWardrobeId(dot.wardrobeId); },
    [](const RedDotManager& dot) { return HasNewItemsOf(ShowCharcterId(), dot.wardrobePartList); },
    [](const RedDotManager&) { return HasCharacters() && AnybodyHasCharmReward(); },
    [](const RedDotManager& dot) { return HasNewItemsOf(dot.characterId, dot.wardrobePartList); },
};

}  // namespace

void RedDotManager::OnCreated() {
  EventManager::Instance().AddEventListener(EventId::WardrobeRedDotsChanged,
                                            engine::On<&RedDotManager::OnRefreshRedDot>(this));
}

void RedDotManager::OnDestroyed() {
  EventManager::Instance().RemoveEventListener(EventId::WardrobeRedDotsChanged,
                                               engine::On<&RedDotManager::OnRefreshRedDot>(this));
}

void RedDotManager::Refresh() {
  const bool shows = std::any_of(mRedDotTypeList.begin(), mRedDotTypeList.end(),
                                 [this](RedDotType type) { return kReasons[static_cast<size_t>(type)](*this); });
  if (Reddot) Reddot->SetActive(shows);
  if (RedNew) RedNew->SetActive(shows);
}

}  // namespace game
