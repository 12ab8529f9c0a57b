#include "game/dressup/wardrobe/RedDotManager.h"

#include <algorithm>
#include <iterator>

#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/story/catalog/ChapterCatalog.h"

namespace game {
namespace {

bool HasNewItemsOf(int character, const std::vector<int>& parts) {
  return std::any_of(parts.begin(), parts.end(),
                     [=](int part) { return WardrobeManager::GetRedDotWardrobePart(character, part); });
}

bool AnybodyHasNewItemsOf(const std::vector<int>& parts) {
  return std::any_of(std::begin(WardrobeManager::CharmCharacterId), std::end(WardrobeManager::CharmCharacterId),
                     [&](int character) { return HasNewItemsOf(character, parts); });
}

bool AnybodyHasCharmReward() {
  return std::any_of(std::begin(WardrobeManager::CharmCharacterId), std::end(WardrobeManager::CharmCharacterId),
                     WardrobeManager::CheckHaveAnyCharmRewardCanGet);
}

// The checks, in the order of RedDotType.
constexpr bool (*kReasons[])(const RedDotManager&) = {
    [](const RedDotManager&) { return ChapterCatalog::HasDot(); },
    [](const RedDotManager&) { return WardrobeManager::HasCharacters() && WardrobeManager::HasNewCharacters(); },
    [](const RedDotManager& dot) {
      return (WardrobeManager::HasCharacters() && WardrobeManager::HasNewItems()) ||
             AnybodyHasNewItemsOf(dot.wardrobePartList);
    },
    [](const RedDotManager& dot) { return WardrobeManager::IsNewCharacter(dot.characterId); },
    [](const RedDotManager& dot) {
      return WardrobeManager::GetRedDotWardrobePart(WardrobeManager::ShowCharcterId(), dot.wardrobePart);
    },
    [](const RedDotManager& dot) {
      return WardrobeManager::HasCharacters() && WardrobeManager::CheckHaveAnyCharmRewardCanGet(dot.characterId);
    },
    [](const RedDotManager& dot) { return WardrobeManager::GetRedDotWardrobeId(dot.wardrobeId); },
    [](const RedDotManager& dot) { return HasNewItemsOf(WardrobeManager::ShowCharcterId(), dot.wardrobePartList); },
    [](const RedDotManager&) { return WardrobeManager::HasCharacters() && AnybodyHasCharmReward(); },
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
