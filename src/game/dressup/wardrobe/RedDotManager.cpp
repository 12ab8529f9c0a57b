#include "game/dressup/wardrobe/RedDotManager.h"

#include <algorithm>
#include <iterator>

#include "engine/store/Preferences.h"
#include "game/dressup/wardrobe/WardrobeManager.h"

namespace game {
namespace {

using namespace WardrobeManager;

bool HasNewThingsOf(int character, const std::vector<int>& parts) {
  return std::any_of(parts.begin(), parts.end(), [=](int part) { return HasNewThings(character, part); });
}

bool AnybodyHasNewThingsOf(const std::vector<int>& parts) {
  return std::any_of(std::begin(CharmCharacterId), std::end(CharmCharacterId),
                     [&](int character) { return HasNewThingsOf(character, parts); });
}

bool AnybodyHasEarned() {
  return std::any_of(std::begin(CharmCharacterId), std::end(CharmCharacterId), CheckHaveAnyCharmRewardCanGet);
}

// The checks, in the order of RedDotType.
constexpr bool (*kReasons[])(const RedDotManager&) = {
    [](const RedDotManager&) { return engine::Preferences::Instance().GetInt("storiesRedPoint") == 0; },
    [](const RedDotManager&) { return HasCharacters() && HasNewCharacters(); },
    [](const RedDotManager& dot) {
      return (HasCharacters() && HasNewThings()) || AnybodyHasNewThingsOf(dot.wardrobePartList);
    },
    [](const RedDotManager& dot) { return IsNewCharacter(dot.characterId); },
    [](const RedDotManager& dot) { return HasNewThings(ShowCharcterId(), dot.wardrobePart); },
    [](const RedDotManager& dot) { return HasCharacters() && CheckHaveAnyCharmRewardCanGet(dot.characterId); },
    [](const RedDotManager& dot) { return GetRedDotWardrobeId(dot.wardrobeId); },
    [](const RedDotManager& dot) { return HasNewThingsOf(ShowCharcterId(), dot.wardrobePartList); },
    [](const RedDotManager&) { return HasCharacters() && AnybodyHasEarned(); },
    [](const RedDotManager& dot) { return HasNewThingsOf(dot.characterId, dot.wardrobePartList); },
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
